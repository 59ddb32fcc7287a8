using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>A qualifier, and a knockout of its eight quickest.</summary>
/// <param name="initialCompetitors">Without the player.</param>
public class KnockoutTournament(CompetitorData[] initialCompetitors, CompetitorData player)
{
    public const int Places = 8;

    private DragBracketResult[] qualifierScores = [];
    private TournamentTree<CompetitorData, DragBracketResult[]>? tree;

    /// <summary>Also true for the winner after the final, so check <see cref="Finished"/> first.</summary>
    public bool PlayerKnockedOut { get; private set; }

    /// <summary>-1 in the qualifier, 0 in the quarter-final.</summary>
    public int Round => tree?.Round ?? -1;
    public DragRoundType RoundType => (DragRoundType)(Round + 1);
    public bool Finished => tree is not null && tree.Round >= tree.GetTotalRounds();
    public int CompetitorCount => initialCompetitors.Length;

    private TournamentTree<CompetitorData, DragBracketResult[]> Tree =>
        tree ?? throw new InvalidOperationException("There are no brackets before the qualifier has been completed.");

    /// <summary>
    /// Whether the player has won. A tie goes to the player, but a driver who has not finished has not won, even
    /// against a wreck. Two times are a tie when every table shows them alike.
    /// </summary>
    public static bool IsWonByPlayer(DragBracketResult player, DragBracketResult opponent)
    {
        return player.Score < DragSplits.MAX_TIME && Milliseconds(player) <= Milliseconds(opponent);

        static double Milliseconds(DragBracketResult result) => Math.Round(result.Score * 1000.0);
    }

    public static bool PlayerAlreadyInTally(CompetitorData competitor, List<DragBracketResult> tally) =>
        tally.Exists(result => result.Competitor.Equals(competitor));

    /// <param name="scores">One for each competitor of the round, in any order.</param>
    public void CompleteRound(IEnumerable<DragBracketResult> scores)
    {
        DragBracketResult[] sorted = [.. scores.OrderBy(result => result.Score)];
        if (tree is null)
        {
            qualifierScores = sorted;
            tree = new([.. sorted[..Places].Select(result => result.Competitor)]);
        }
        else
        {
            for (int bracket = 0; bracket < tree.GetBracketsInCurrentRound(); bracket++)
                Decide(bracket, sorted);
            if (!tree.MoveToNextRound())
                throw new InvalidOperationException("Could not progress to next round, not all bracket complete");
        }
        PlayerKnockedOut = !GetCurrentCompetitors().Contains(player);
    }

    public CompetitorData GetOpponent()
    {
        const string Caller = "KnockoutTournament.GetNextCompetitor(): ";
        if (tree is null)
            throw new InvalidOperationException(Caller + "Cannot fetch competitor before qualifier has been completed");
        if (PlayerKnockedOut)
            throw new InvalidOperationException(
                Caller
                    + "Player has been knocked out of the tournament. "
                    + "Make sure to ensure that playerKnockedOut is set to true before calling this"
            );
        return tree.GetCurrentOpponent(player)!;
    }

    /// <summary>The result that brought a competitor into a round, which is also the one shown there.</summary>
    public DragBracketResult GetResultBefore(int round, CompetitorData competitor)
    {
        var results =
            round == 0
                ? qualifierScores
                : Enumerable
                    .Range(0, GetBracketsInRound(round - 1))
                    .SelectMany(bracket => Tree.GetBracketData(round - 1, bracket)!);
        return results.First(result => result.Competitor.Equals(competitor));
    }

    public CompetitorData[] GetCurrentCompetitors() => Finished ? [] : GetCompetitorsInRound(Round);

    public CompetitorData[] GetCompetitorsInRound(int round) =>
        round < 0 ? initialCompetitors : [.. Tree.GetCompetitorsInRound(round).OfType<CompetitorData>()];

    public CompetitorData[] GetCompetitorsInBracket(int round, int bracket) =>
        Tree.GetCompetitorsInBracket(round, bracket)!;

    public int GetBracketsInRound(int round) => Tree.GetBracketsInRound(round);

    public CompetitorData? GetWinner(int round, int bracket) => Tree.GetWinner(round, bracket);

    /// <summary>
    /// The final order, in which a competitor who got further stands higher, each with the time of their last race. Of
    /// those who went out in the same round, the ones without a time come last, or giving up would pay better than
    /// losing.
    /// </summary>
    public DragBracketResult[] TallyEndOfRoundScores()
    {
        if (!Finished)
            throw new InvalidOperationException(
                "KnockoutTournament.TallyEndOfRoundScores(): Tournament not complete, ensure tournament is complete before calling tallying"
            );
        var tally = new List<DragBracketResult>();
        for (int round = Round - 1; round >= 0; round--)
        {
            int[] brackets = [.. Enumerable.Range(0, GetBracketsInRound(round))];
            List<CompetitorData?> winners = [.. brackets.Select(bracket => GetWinner(round, bracket))];
            Append(
                brackets
                    .SelectMany(bracket => Tree.GetBracketData(round, bracket)!)
                    .OrderByDescending(result => winners.Contains(result.Competitor)) // by time, a tie could invert them
                    .ThenBy(result => result.Splits!.DidNotFinish)
            );
        }
        Append(qualifierScores);
        return [.. tally];

        void Append(IEnumerable<DragBracketResult> results)
        {
            foreach (var result in results)
                if (!PlayerAlreadyInTally(result.Competitor, tally))
                    tally.Add(result);
        }
    }

    private void Decide(int bracket, DragBracketResult[] results)
    {
        var pair = Array.ConvertAll(GetCompetitorsInBracket(Round, bracket), competitor =>
            results.First(result => result.Competitor.Equals(competitor))
        );
        int own = Array.FindIndex(pair, result => result.Competitor.Equals(player));
        int winner =
            own < 0 ? (pair[1].Score < pair[0].Score ? 1 : 0)
            : IsWonByPlayer(pair[own], pair[1 - own]) ? own
            : 1 - own;
        Tree.SetWinner(bracket, pair[winner].Competitor, pair);
    }
}
