/*
 * Builds the result, knockout, versus and final screens and the race displays from made-up runs,
 * then reads their texts, colours and images back from the scene. Where a screen animates, the
 * engine is advanced first, so that the final state is read. The class plays two parts for the
 * screens: as phase owner it counts in pagesLeft how often one has ended, and as cash display it
 * keeps the last sum in wallet. Tests that check the wallet therefore set Player.Cash before they
 * build a screen.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using JUXFramework.Lights;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Compares what the screens before and after a run say with what was driven.</summary>
public sealed class ResultScreenTests : GameTest, IPhaseOwner, ICashDisplay
{
    /// <summary>
    /// Expected figures are written with fixed separators, so 12500 reads 12,500 whatever the
    /// machine's language.
    /// </summary>
    private static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    private readonly Placement view = new SceneObject("View").Placement;
    private readonly CompetitorData player = new PlayerCompetitorData(null!, "Mud Hen", 0);
    private readonly CompetitorData[] rivals = [.. Enumerable.Range(1, 11).Select(id => new Rival(id))];
    /// <summary>
    /// The sum last passed to SetFunds; earlier values are lost, so it shows where a count ended,
    /// not how.
    /// </summary>
    private long wallet;
    private int pagesLeft;

    private static LevelInfo Venue => Info.ByType<LevelInfo>().First();

    /// <summary>The rows of a table, from the top: place, name and the two figures.</summary>
    private static string[] Rows =>
        [
            .. SceneObject
                .FindAll<EventLeaderboardScoreUI>()
                .OrderBy(row => row.Placement.SiblingIndex)
                .Select(row =>
                    $"{row.place.Text} {row.playerName.Text}{(row.mark.Enabled ? " (you)" : "")}: {Plain(row.score1)} {Plain(row.score2)}"
                ),
        ];

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(12)]
    public void TheResultsTableShowsPointsAndPrizesForEachPlace(int place)
    {
        // Prizes fall from 1,200 to 100, so no two places pay the same and a shifted row shows up.
        int[] prizes = [.. Enumerable.Range(0, 12).Select(index => 1200 - 100 * index)];
        var info = new FreestyleEventInfo { EventRewards = [.. prizes.Select(prize => (EventReward)prize)] };
        var scores = new EventScores<FreestyleScore>(true);
        foreach (var (index, rival) in rivals.Index())
            scores.Add(new FreestyleScore(rival, 11_000 - 1000 * index, null!));
        scores.Add(new FreestyleScore(player, 0, null!)); // before the run
        // Rivals hold 11,000 down to 1,000 in steps of 1,000, and the player lands halfway between
        // two of them: place 3 gives 9,500, below 10,000 and above 9,000. Place 1 gives 11,500 and
        // place 12 gives 500.
        int points = 12_500 - 1000 * place;
        scores.Add(new FreestyleScore(player, points, null!));
        Player.Cash = 5000;

        // The test goes in twice, as phase owner and as cash display. Against a top prize of
        // 1,200, the sponsor's 600 makes each career reward half the prize: place 3 gets 1,000 and
        // 500.
        _ = new FreestyleLeaderboard(
            scores,
            player,
            info.GetRewards(),
            GameModuleEvent.SponsorRewardsOf(info, 600),
            view,
            Venue,
            this,
            Globals,
            this
        );
        EngineLoop.Advance(5f);
        string[] expected =
        [
            .. rivals
                .Select((rival, index) => (Name: rival.Name, Points: 11_000 - 1000 * index))
                .Append((Name: "Mud Hen (you)", Points: points))
                .OrderByDescending(row => row.Points)
                .Select(
                    (row, index) =>
                        string.Create(
                            culture,
                            $"{(index + 1).AsPlace()} {row.Name}: {row.Points:N0} {prizes[index]:N0}"
                        )
                ),
        ];
        Assert.Equal(expected, Rows);
        var screen = SceneObject.FindFirst<EventLeaderboardUI>()!;
        Assert.All(screen.confettiCannons, cannon => Assert.Equal(place == 1, cannon.Placement.Children.Any()));
        Assert.Equal(place.AsPlace() + " place", screen.title.Text, ignoreCase: true);
        // The wallet ends at the 5,000 set above: the screen shows the prizes without adding them
        // to that sum.
        Assert.Equal(
            (Money(prizes[place - 1]), Money(prizes[place - 1] / 2), 5000L),
            (Plain(screen.playerRewardValue), Plain(screen.careerRewardValue), wallet)
        );
    }

    [Theory]
    [InlineData(8, "Qualified")]
    [InlineData(9, "Not qualified")]
    public void OnlyTheEightQuickestAreShownAsQualified(int place, string verdict)
    {
        // Only the last of three checkpoints is registered, and the penalty counts towards the
        // score: place 8 gives 2.5 + 24 = 26.5, between rival 7 at 26 and rival 8 at 27. Place 9
        // gives 27.5 and falls one row.
        DragSplits own = new(3);
        own.AddPenalty(2.5f);
        own.RegisterCheckpoint(2, 16f + place);
        DragBracketResult[] table =
        [
            .. rivals
                .Select(rival => Timed(rival, 19f + rival.Id))
                .Append(new(player, own, null!))
                .OrderBy(result => result.Score),
        ];
        _ = new DragStandings(table, player, view, Venue, Globals, 0f, KnockoutTournament.Places, this);
        EngineLoop.Advance(1f);
        Assert.Equal(verdict, SceneObject.FindFirst<EventLeaderboardUI>()!.title.Text, ignoreCase: true);
        Assert.Equal(
            string.Create(culture, $"{place.AsPlace()} Mud Hen (you): +0:02.500 0:{18.5f + place:00.000}"),
            Rows[place - 1]
        );
        bool[] faded =
        [
            .. SceneObject
                .FindAll<EventLeaderboardScoreUI>()
                .OrderBy(row => row.Placement.SiblingIndex)
                .Select(row => row.playerName.Color.a < 1f),
        ];
        // Rows below the eighth fade, except the player's own: in ninth place that leaves 10 to
        // 12.
        Assert.Equal(Enumerable.Range(1, 12).Select(row => row > 8 && row != place), faded);
    }

    [Fact]
    public void TheKnockoutTreeLeadsEachWinnerToTheNextRound()
    {
        var tournament = new KnockoutTournament(rivals, player);
        // With 2.5 the player comes in third, after rivals 1 and 2, and so meets rival 3 in the
        // second bracket.
        tournament.CompleteRound([Timed(player, 2.5f), .. rivals.Select(rival => Timed(rival, rival.Id))]);
        // Drivers with odd numbers are quicker, so that upper and lower plates win.
        while (tournament.Round < 2)
            tournament.CompleteRound(
                tournament
                    .GetCurrentCompetitors()
                    .Select(who => Timed(who, who == player ? 20f : 30f + who.Id % 2 * -5f + who.Id * 0.1f))
            );
        // The final is still to be run here. Rivals 1, 5 and 7 and the player won the first round,
        // then the player beat 1 and 5 beat 7, so both rounds have an upper and a lower winner to
        // check.
        _ = new DragKnockout(tournament, player, Venue, view, Globals, this);
        EngineLoop.Advance(3f);

        var tree = SceneObject.FindFirst<DragQualifierMenuUI>()!;
        DragEventIconUI[][] plates = [tree.quaterFinal, tree.semiFinal, tree.final];
        KnockoutLines[][] lines = [tree.quaterFinalLines, tree.semiFinalLines];
        for (int round = 0; round < 2; round++)
            foreach (var (bracket, pair) in lines[round].Index())
            {
                KnockoutLine[] lit =
                [
                    .. new[] { pair.playerA, pair.playerB }.Where(line => line.output.Color.Equals(ThemeColors.Accent)),
                ];
                // Bracket b holds plates 2b and 2b + 1, and its winner moves to plate b of the
                // next round: the lower one of bracket 1 is plate 3 and leads to plate 1.
                // Assert.Single makes sure that just one line of the pair is lit.
                DragEventIconUI winner = plates[round][2 * bracket + (Assert.Single(lit) == pair.playerA ? 0 : 1)];
                Assert.Equal(plates[round + 1][bracket].CompetitorName, winner.CompetitorName);
            }
        foreach (var plate in plates.SelectMany(round => round))
            Assert.Equal(plate.CompetitorName == "Mud Hen", plate.background.Color.Equals(ThemeColors.Cash));
        Assert.Equal(
            ["0:02.500", "0:20.000", "0:20.000"],
            plates.Select(round => round.Single(plate => plate.CompetitorName == "Mud Hen").time.Text)
        ); // with which the player got there
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheVersusScreenShowsEachDriversOwnTimes(bool isWon)
    {
        DragSplits quick = new([5f, 6f, 7f]),
            slow = new(3);
        slow.RegisterCheckpoint(0, 8f);
        // The penalty falls between the first and the second checkpoint, so it belongs to the
        // second section and marks that split. The splits are section times: 8 + 9 + 10 = 27
        // seconds of driving, plus 1.5 makes 28.5.
        slow.AddPenalty(1.5f);
        slow.RegisterCheckpoint(1, 9f);
        slow.RegisterCheckpoint(2, 10f);
        DragBracketResult winner = new(isWon ? player : rivals[0], quick, null!),
            loser = new(isWon ? rivals[0] : player, slow, null!);
        _ = new DragResults(DragRoundType.SemiFinal, winner, loser, Venue, view, Globals, this);
        var screen = SceneObject.FindFirst<VersusScreenUI>()!;
        Assert.Equal("Semi-final", screen.qualifierTitle.Text, ignoreCase: true);
        Assert.Equal(winner.Competitor.Name + " 0:05.000 0:06.000 0:07.000 = 0:18.000", Card(screen.winner));
        // The split with the penalty carries markup after its time, so the text is checked from
        // both ends around it.
        Assert.StartsWith(loser.Competitor.Name + " 0:08.000 0:09.000 <", Card(screen.loser));
        Assert.EndsWith(" 0:10.000 = 0:28.500", Card(screen.loser));
        Assert.Equal(("0:27.000", "+0:01.500"), (screen.loser.drivingTime.Text, screen.loser.penaltyTime.Text));
        Assert.Equal((isWon, !isWon), (IsMarked(screen.winner), IsMarked(screen.loser)));

        static string Card(DragSplitsInfoUI card) =>
            $"{card.playerName.Text} {string.Join(' ', card.splits.Select(split => split.Text))} = {card.totalTime.Text}";
        static bool IsMarked(DragSplitsInfoUI card) => card.playerName.Color.Equals(ThemeColors.Cash);
    }

    /// <summary>
    /// Positions count from zero, and 7 gets the fourth trophy, so the image is not simply position
    /// + 1. The second venue is used, so that a screen showing the first one regardless would fail.
    /// </summary>
    [Theory]
    [InlineData(0, "Trophy 1")]
    [InlineData(2, "Trophy 3")]
    [InlineData(7, "Trophy 4")]
    public void ThePodiumHasATrophyForEachPlace(int position, string trophy)
    {
        _ = new UnlockScreen(position, Info.ByType<LevelInfo>().ElementAt(1), view, Globals, this);
        var screen = SceneObject.FindFirst<EventFinalScreenUI>()!;
        Assert.Equal((position + 1).AsPlace() + " place", screen.placeText.Text, ignoreCase: true);
        Assert.Same(AssetStore.Load<Sprite>("Sprites/" + trophy), screen.trophyImage.Sprite);
        Assert.Same(AssetStore.Load<Sprite>(Info.ByType<LevelInfo>().ElementAt(1).Logo), screen.levelLogo.Sprite);
    }

    [Fact]
    public void PenaltiesAddUpWhileADisplayShowsThem()
    {
        var race = new DragModeHUD(2);
        var bog = new MudBoggingModeHUD();
        UVTimer[] clocks =
        [
            SceneObject.FindFirst<DragModeHUDUI>(includeInactive: true)!.penaltyTimer,
            SceneObject.FindFirst<MudBoggingModeHUDUI>(includeInactive: true)!.penaltyTime,
        ];
        // The exact sum is kept and rounded to hundredths only for showing: 1.625 + 2.125 gives
        // 3.75, where the rounded parts would give 3.76. The third step reaches 99.996, which
        // shows as 100 and needs minutes.
        foreach (
            var (seconds, sum, hasMinutes) in ((float, float, bool)[])
                [
                    (1.625f, 1.63f, false), // as in the message beside it
                    (2.125f, 3.75f, false),
                    (96.246f, 100f, true), // nearly
                    (1.254f, 101.25f, true),
                ]
        )
        {
            race.SetPenaltyTime(seconds);
            bog.SetPenaltyTime("event_off_track", seconds);
            Assert.All(clocks, clock => Assert.Equal((sum, hasMinutes), (clock.Seconds, clock.ShowMinutes)));
            Assert.All(clocks, clock => Assert.True(clock.Placement.Parent!.SceneObject.Active));
        }
        race.Destroy();
        bog.Destroy();
    }

    [Fact]
    public void TheRaceDisplayColoursGoodAndBadNewsDifferently()
    {
        var hud = new DragModeHUD(2);
        var shown = SceneObject.FindFirst<DragModeHUDUI>(includeInactive: true)!;
        foreach (bool isAhead in (bool[])[true, false])
        {
            hud.SetDistance(isAhead ? 40f : -40f);
            hud.SetSplitAnimationStatus(true, isAhead);
            Color colour = isAhead ? ThemeColors.Good : ThemeColors.Bad;
            // The first character has to be the sign itself, so a layout tag in front of it would
            // fail.
            Assert.Equal(
                (isAhead ? '+' : '-', colour, colour),
                (shown.leadValue.Text[0], shown.leadValue.Color, shown.time.TintColor)
            );
        }
        foreach (
            var (reaction, words) in ((ReactionTime, string)[])
                [
                    (ReactionTime.Good, "Good start"),
                    (ReactionTime.Early, "False start"),
                    (ReactionTime.Late, "Late start"),
                ]
        )
        {
            // The time is the same in each case, so words and colour can differ only by the kind
            // of reaction; early and late are both bad news.
            hud.SetReactionTime(reaction, 0.25f);
            Assert.StartsWith(words, shown.reactionType.Text, StringComparison.OrdinalIgnoreCase);
            Assert.Equal(reaction == ReactionTime.Good ? ThemeColors.Good : ThemeColors.Bad, shown.reactionPlate.Color);
        }
        hud.Destroy();
    }

    /// <summary>
    /// Lower positions are better, and both count from zero. int.MaxValue stands for no earlier
    /// belt: 1 beats it as a number, yet there is nothing to show beside the new one.
    /// </summary>
    [Theory]
    [InlineData(0, 2, true)]
    [InlineData(2, 0, false)]
    [InlineData(1, int.MaxValue, false)] // the player's first
    public void ABetterBeltIsShownBesideThePreviousOne(int position, int before, bool isBetter)
    {
        CareerInfo career = Info.ByType<CareerInfo>()
            .First(career => career is { IsChampionship: true, HasRewards: true });
        _ = new Phases.Career.FinalScreen(position, before, nextUnlocked: false, career, view, this, Globals, this);
        EngineLoop.Advance(6f);
        var screen = SceneObject.FindFirst<CareerFinalScreenUI>()!;
        // Indexed by position and by before, which works for 0 to 2 alone; int.MaxValue is not
        // looked up because isBetter is false in that case.
        string[] belts = [career.FirstPlacePath, career.SecondPlacePath, career.ThirdPlacePath];
        Assert.Same(Awards.LoadBelt(belts[position]), screen.trophyImage.Sprite);
        Assert.Equal(isBetter, screen.oldTrophyImage.Placement.Parent!.SceneObject.Active);
        if (isBetter)
            Assert.Same(Awards.LoadBelt(belts[before]), screen.oldTrophyImage.Sprite);
        Assert.Equal(Money(career.GetReward(position).Value), Plain(screen.rewardText));
    }

    [Theory]
    [InlineData("table", 0.2f)]
    [InlineData("table", 2.5f)] // while the sum counts up
    [InlineData("venue", 0.2f)]
    [InlineData("championship", 0.2f)]
    [InlineData("championship", 2.5f)]
    public void TheFirstPressRevealsTheWinningsAndTheSecondContinues(string page, float seconds)
    {
        Player.Cash = 5000;
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        CareerInfo career = careers.First(career => career is { IsChampionship: true, HasRewards: true });
        int prize = career.GetReward(0).Value;
        // The player is alone in the table and so comes first, which makes the only prize theirs.
        var scores = new EventScores<FreestyleScore>(true) { new FreestyleScore(player, 100, null!) };
        // Each arm builds its screen right away and keeps only its Next method, so that three
        // types can be pressed in the same way.
        Action next = page switch
        {
            "table" => new FreestyleLeaderboard(
                scores,
                player,
                [(EventReward)prize],
                null,
                view,
                Venue,
                this,
                Globals,
                this
            ).Next,
            "venue" => new UnlockScreen(0, Venue, view, Globals, this).Next,
            _ => new Phases.Career.FinalScreen(
                0,
                int.MaxValue,
                nextUnlocked: true,
                career,
                view,
                this,
                Globals,
                this
            ).Next,
        };
        EngineLoop.Advance(seconds);
        next();
        EngineLoop.Advance(0.2f);
        // The first press must only cut the animation short: 0.2 seconds later the page is still
        // open and the full sum is there.
        Assert.Equal(0, pagesLeft);
        if (page == "venue")
            Assert.Equal(
                1f,
                SceneObject.FindFirst<EventFinalScreenUI>()!.levelImage.GetComponentInParents<UiGroup>()!.Alpha
            );
        else
        {
            // The championship page has no results table, so the first lookup gives null and the
            // sum comes from the final screen.
            UiText sum = SceneObject.FindFirst<EventLeaderboardUI>()?.playerRewardValue
                ?? SceneObject.FindFirst<CareerFinalScreenUI>()!.rewardText;
            Assert.Equal((Money(prize), 5000L), (Plain(sum), wallet));
        }
        // No engine time passes after this press, so the owner has to be told within the call.
        next();
        Assert.Equal(1, pagesLeft);
    }

    void IPhaseOwner.OnEnd(IPhase sender, IData data) => pagesLeft++;

    void IPhaseOwner.OnData(IPhase sender, IData data) { }

    void ICashDisplay.SetFunds(long cash) => wallet = cash;

    void ICashDisplay.ShowWallet(bool visible) { }

    private static DragBracketResult Timed(CompetitorData competitor, float seconds) =>
        new(competitor, new DragSplits([seconds]), null!);

    private static string Money(int amount) => amount.ToString("N0", culture);

    // The text without its layout tags.
    private static string Plain(UiText text) => Regex.Replace(text.Text, "<[^>]*>", "");

    private sealed class Rival(long id) : CompetitorData(null!, "No. " + id, id);
}
