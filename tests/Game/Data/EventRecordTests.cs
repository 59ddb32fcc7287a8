/*
 * Checks the rules for scores, unlocking, careers, rewards and tips against a small set of made-up
 * records. The constructor writes these records to bytes and sets up Info from them, so that keys
 * such as "drag1" lead to their records. The tests then submit results to a HighscoreData or a
 * CareerData and read back scores, ranks and unlocked events. HighscoreData counts ranks from 1,
 * while CareerData.GetRanking counts them from 0.
 */
using System;
using System.Linq;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class EventRecordTests : RecordTest
{
    /// <summary>
    /// Their order matters to the unlocking test, where a win in one level opens the next.
    /// </summary>
    private static readonly LevelInfo[] levels =
    [
        new() { Id = 1, Key = "one" },
        new() { Id = 2, Key = "two" },
        new() { Id = 3, Key = "three" },
    ];
    private static readonly DragEventInfo[] drags =
    [
        new()
        {
            Id = 1,
            Key = "drag1",
            Level = "one",
        },
        new()
        {
            Id = 2,
            Key = "drag2",
            Level = "two",
        },
    ];
    private static readonly FreestyleEventInfo freestyle = new()
    {
        Id = 1,
        Key = "freestyle1",
        Level = "one",
    };
    /// <summary>
    /// The events are keys of the records above. The reward of 333 gives a fraction when it is
    /// raised by half, which shows how rewards are rounded.
    /// </summary>
    private static readonly CareerInfo career = new()
    {
        Id = 1,
        Key = "career",
        Events = ["drag1", "freestyle1", "drag2"],
        EventRewards = [300, 250, 333],
    };
    private static readonly CompetitorData player = Competitor("Player", 0),
        bo = Competitor("Bo", 5),
        ada = Competitor("Ada", 6),
        late = Competitor("Late", 7);

    /// <summary>
    /// Runs before every test, so the tips test can set up other records without disturbing the
    /// rest.
    /// </summary>
    public EventRecordTests() => Info.Setup(Write([.. levels, .. drags, freestyle, career]));

    [Fact]
    public void TheBetterScoreStays()
    {
        var scores = new HighscoreData();
        scores.Submit(freestyle, 10f, 2, won: false, out bool newHighScore, out bool newRank);
        Assert.Equal((true, true), (newHighScore, newRank)); // a first score is always a high score
        HighScore first = scores.HighScores[0];
        // A better score with a worse rank. The two are kept apart, each at its best, so the table
        // ends with the 12 points of this run and the rank 2 of the run before.
        scores.Submit(freestyle, 12f, 3, won: true, out newHighScore, out newRank);
        Assert.Equal((true, false), (newHighScore, newRank));
        Assert.Equal(
            (12f, 2, 1, 1),
            (
                scores.GetBestScore(freestyle),
                scores.GetBestRank(freestyle),
                scores.GetWins(freestyle),
                scores.GetLosses(freestyle)
            )
        );
        Assert.Equal(10f, first.Score); // clones of the table may still hold it

        scores.Submit(drags[0], 10f, 1, won: true);
        scores.Submit(drags[0], 12f, 1, won: true);
        Assert.Equal(10f, scores.GetBestScore(drags[0])); // seconds
        // The three wins are one freestyle run and two drag races. Both events take place in level
        // "one", so its four results are these wins and the freestyle loss.
        Assert.Equal(
            (2, 3, 4),
            (scores.GetDragEventsCompleted(), scores.GetWins(), scores.GetWins(levels[0]) + scores.GetLosses(levels[0]))
        );
    }

    [Fact]
    public void CareerEventsDoNotCountAsSingleEventMeetings()
    {
        var scores = new HighscoreData();
        Assert.Equal(0, scores.GetMeetings(freestyle));
        scores.Submit(freestyle, 10f, 3, won: false);
        // Meetings are the results less those counted for a career: 1 - 1 = 0 here, and 2 - 1 = 1
        // after the next run. The loss itself stays on record.
        scores.CountForCareer(freestyle);
        Assert.Equal((0, 1), (scores.GetMeetings(freestyle), scores.GetLosses(freestyle)));
        scores.Submit(freestyle, 12f, 1, won: true);
        Assert.Equal(1, scores.GetMeetings(freestyle));
    }

    [Fact]
    public void SecondPlaceOpensTheNextEventAndAnyWinTheNextLevel()
    {
        var scores = new HighscoreData();
        Assert.True(scores.IsEventUnlocked(drags[0]) && scores.IsLevelUnlocked(levels[0]));
        scores.Submit(drags[0], 10f, 3, won: false);
        Assert.False(scores.IsEventUnlocked(drags[1]));
        // Second place is enough for the next drag event even though the race was lost. The next
        // level needs a win, which may come from another event in the same level, as the freestyle
        // run below shows.
        scores.Submit(drags[0], 10f, 2, won: false);
        Assert.True(scores.IsEventUnlocked(drags[1]));
        Assert.False(scores.IsLevelUnlocked(levels[1]));
        scores.Submit(freestyle, 10f, 1, won: true);
        Assert.True(scores.IsLevelUnlocked(levels[1]));
        Assert.False(scores.IsLevelUnlocked(levels[2]));
        scores.Submit(drags[1], 10f, 1, won: true);
        Assert.True(scores.IsLevelUnlocked(levels[2]));
    }

    [Fact]
    public void CareerPointsAddUpAcrossEvents()
    {
        var run = new CareerData(
            career,
            new Seed(1),
            competitorCount: 2,
            new Truck(new TruckData(new TruckInfo()), [])
        );
        run.Submit(Results(player, bo, ada));
        // Player and Bo swap places over the two events and so are level, while Ada comes last in
        // both. Late never took part and therefore ranks -1.
        run.Submit(Results(bo, player, ada));
        Assert.Equal("drag2", run.GetCurrentEvent().Key);
        Assert.Equal(
            (0, 1, 2, -1),
            (run.GetRanking(player), run.GetRanking(bo), run.GetRanking(ada), run.GetRanking(late))
        ); // level on points
        // The competitors are passed in reverse, so the result can't simply follow the order of
        // the argument. Late has no points and goes to the end.
        Assert.Equal([player, bo, ada, late], run.GetSortedScores([late, ada, bo, player]).GetRankedCompetitors());
        run.Submit(Results(player, ada, bo));
        Assert.Equal((70, true), (run.GetScore(player), run.IsComplete));
    }

    [Fact]
    public void ThePlayersPlaceInATableBecomesTheHighScore()
    {
        var scores = new HighscoreData();
        Assert.Equal("-", scores.GetBestScoreFormatted<CareerEventScore>(freestyle));
        scores.Submit(freestyle, Results(bo, player, ada), player);
        Assert.Equal(
            ("20", 2, 0),
            (scores.GetBestScoreFormatted<CareerEventScore>(freestyle), scores.GetBestRank(freestyle), scores.GetWins())
        );
        scores.Submit(freestyle, Results(player, bo), player);
        Assert.Equal((1, 1), (scores.GetBestRank(freestyle), scores.GetWins()));
        // A table without the player has no place to record, so it is refused rather than ignored.
        Assert.Throws<ArgumentException>(() => scores.Submit(freestyle, Results(bo), player));
    }

    [Theory]
    [InlineData(true, new[] { "Bo", "Ada", "Late", "Player" })]
    [InlineData(false, new[] { "Player", "Ada", "Late", "Bo" })]
    public void ScoreTablesHoldOneSortedScorePerCompetitor(bool sortByDescending, string[] names)
    {
        // The initializer calls Add for each line, and a second score replaces the competitor's
        // first even if it is worse: the player ends with 10, not 40. Ada and Late are level at 20
        // and keep the order in which they were added in both directions, so one list is not just
        // the other reversed.
        var table = new EventScores<CareerEventScore>(sortByDescending)
        {
            new(player, 40),
            new(ada, 20),
            new(bo, 30),
            new(late, 20),
            new(player, 10),
        };
        Assert.Equal(names, table.Select(score => score.Competitor.Name));
        Assert.Equal(10f, table[player].Score);
    }

    /// <summary>The rivals have 30, 20 and 10 points.</summary>
    [Theory]
    [InlineData(0f, 4)]
    [InlineData(10f, 4)] // equal points aren't enough
    [InlineData(11f, 3)]
    [InlineData(25f, 2)]
    [InlineData(30f, 2)]
    [InlineData(31f, 1)]
    public void TheLivePlaceIsWhatTheCurrentPointsWouldEarn(float points, int place) =>
        Assert.Equal(
            place,
            new EventScores<CareerEventScore>(true)
            {
                new(bo, 20),
                new(player, 0),
                new(ada, 30),
                new(late, 10),
            }.PlaceFor(points)
        );

    [Fact]
    public void RewardsGrowWithTheChampionship()
    {
        // The first argument raises the reward by half for each step and the second picks it from
        // EventRewards: 300 x 2 = 600, 250 x 1.5 = 375, and 333 x 1.5 = 499.5, which is cut to
        // 499.
        Assert.Equal(
            (600, 375, 499),
            (career.GetReward(2, 0).Value, career.GetReward(1, 1).Value, career.GetReward(1, 2).Value)
        );
        // A single argument is the rank, and three rewards allow only 0 to 2. An event that has no
        // rewards at all fails with a different exception.
        Assert.Throws<ArgumentOutOfRangeException>("rank", () => career.GetReward(3));
        Assert.Throws<InvalidOperationException>(() => freestyle.GetReward(0));
    }

    [Fact]
    public void LeaderboardsShowMinutesAndSeconds()
    {
        // Timed leaderboards hold milliseconds: 83456 is 60 seconds and another 23.456.
        Assert.Equal("1:23.456", new LeaderboardInfo { IsTimeScore = true }.FormatScore(83456));
        Assert.Equal(new FreestyleScore().FormatScore(1234f), new LeaderboardInfo().FormatScore(1234));
    }

    [Fact]
    public void TipsMatchTheScreenTheyAppearOn()
    {
        Info.Setup(
            Write([
                new TipInfo { Id = 1, Criteria = TipCriteria.Career },
                new TipInfo { Id = 2, Criteria = TipCriteria.Drag | TipCriteria.IAPEnabled },
            ])
        );
        Assert.NotEqual(1, TipInfo.GetRandomTip(TipCriteria.Garage)?.Id);
        // Tip 2 also names IAPEnabled, which isn't asked for here, so one shared flag is enough
        // for a match. With sixty draws it is very unlikely that a tip is missing by mere chance.
        Assert.Equal(
            [1, 2],
            Enumerable
                .Range(0, 60)
                .Select(_ => TipInfo.GetRandomTip(TipCriteria.Career | TipCriteria.Drag)!.Id)
                .Distinct()
                .Order()
        );
    }

    private static PlayerCompetitorData Competitor(string name, byte id) => new(null!, name, id);

    /// <summary>Results with 30 points for the first, 20 for the second and so on.</summary>
    private static IEventScore[] Results(params CompetitorData[] ranking) =>
        [.. ranking.Select((competitor, rank) => new CareerEventScore(competitor, 30 - 10 * rank))];
}
