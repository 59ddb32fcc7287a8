/*
 * Runs a tournament of eleven rivals and the player round by round with made-up times and checks
 * who advances and how all twelve are ranked. CompleteRound moves it on: the first call, made
 * through Qualify, takes the qualifying times, and later ones are given a result for each current
 * competitor. xUnit builds the class anew for each case, so each starts before qualifying.
 */
using System;
using System.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class KnockoutTournamentTests
{
    private static readonly CompetitorData[] field = [.. Enumerable.Range(1, 11).Select(id => new Entrant(id))];
    private static readonly CompetitorData player = new Entrant(0);

    private readonly KnockoutTournament tournament = new(field, player);

    [Theory]
    [InlineData(7.5f, false)]
    [InlineData(8.5f, true)]
    public void TheEightQuickestQualify(float time, bool isOut)
    {
        // Rival n takes n seconds, so 7.5 puts seven ahead of the player and 8.5 puts eight, one
        // too many. Neighbours in the ranking meet, so the eighth faces the seventh, field[6].
        Qualify(time);
        Assert.Equal(isOut, tournament.PlayerKnockedOut);
        if (isOut)
            Assert.Throws<InvalidOperationException>(tournament.GetOpponent);
        else
            Assert.Equal(field[6], tournament.GetOpponent());
    }

    [Fact]
    public void APlayerWhoTiesEveryRoundRanksFirst()
    {
        Qualify(7.5f); // last in, and so second in every bracket
        while (!tournament.Finished)
            tournament.CompleteRound(tournament.GetCurrentCompetitors().Select(competitor => Timed(competitor, 20f)));
        // Among rivals a tie goes to the one listed first: 1, 3 and 5 survive the first round and
        // 1 the second. Losers follow by the round they reached, then those who did not qualify.
        Assert.Equal(
            [0L, 1, 3, 5, 2, 4, 6, 7, 8, 9, 10, 11],
            tournament.TallyEndOfRoundScores().Select(result => result.Competitor.Id)
        );
    }

    /// <summary>Tables show milliseconds.</summary>
    [Theory]
    [InlineData(20.0004f, 20f, true)]
    [InlineData(20.001f, 20f, false)]
    [InlineData(20f, 20.001f, true)]
    public void TiesToTheMillisecondGoToThePlayer(float own, float other, bool isWon) =>
        Assert.Equal(isWon, KnockoutTournament.IsWonByPlayer(Timed(player, own), Timed(field[0], other)));

    [Theory]
    [InlineData(0, 8)]
    [InlineData(1, 4)]
    [InlineData(2, 2)]
    public void ForfeitingARoundRanksBelowEveryoneWhoFinished(int round, int place)
    {
        Qualify(0.5f);
        while (!tournament.Finished)
            tournament.CompleteRound(
                tournament
                    .GetCurrentCompetitors()
                    .Select(competitor =>
                        competitor != player ? Timed(competitor, 20f)
                        : tournament.Round == round ? new(player, new DragSplits(3), null!)
                        : Timed(player, 10f)
                    )
            );
        // The first round's losers take places 5 to 8 and the second's 3 and 4; a run without
        // times comes last of its group.
        Assert.Equal(
            place,
            Array.FindIndex(tournament.TallyEndOfRoundScores(), result => result.Competitor == player) + 1
        );
    }

    [Fact]
    public void ThePlayerIsKnockedOutWhenBothTrucksAreWrecked()
    {
        Qualify(0.5f);
        // Has to be read before the round is completed, as the pairing changes with it.
        var opponent = tournament.GetOpponent();
        tournament.CompleteRound(
            tournament
                .GetCurrentCompetitors()
                .Select(competitor =>
                    competitor == player || competitor == opponent
                        ? new(competitor, new DragSplits(3), null!)
                        : Timed(competitor, 20f)
                )
        );
        Assert.True(tournament.PlayerKnockedOut);
        Assert.Contains(opponent, tournament.GetCurrentCompetitors());
    }

    [Fact]
    public void ResultsOfThePreviousRoundCanBeLookedUp()
    {
        Qualify(0.5f);
        Assert.Equal(1f, tournament.GetResultBefore(0, tournament.GetOpponent()).Score);
        tournament.CompleteRound(
            tournament.GetCurrentCompetitors().Select(competitor => Timed(competitor, 20f + competitor.Id))
        );
        // Times of 22 and 23 let rival 2 beat rival 3 and meet the player next. Index 1 looks up
        // that round, index 0 still the qualifying run.
        Assert.Equal(22f, tournament.GetResultBefore(1, tournament.GetOpponent()).Score);
        Assert.Equal(2f, tournament.GetResultBefore(0, tournament.GetOpponent()).Score);
    }

    private static DragBracketResult Timed(CompetitorData competitor, float time) =>
        new(competitor, new DragSplits([time]), null!);

    private void Qualify(float time) =>
        tournament.CompleteRound([
            Timed(player, time),
            .. field.Select(competitor => Timed(competitor, competitor.Id)),
        ]);

    private sealed class Entrant(long id) : CompetitorData(null!, "No. " + id, id);
}
