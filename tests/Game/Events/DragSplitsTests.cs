using Xunit;

namespace FOZ.UnitTests.Game;

public sealed class DragSplitsTests
{
    [Fact]
    public void SkippedSplitsShareTimeAndPenaltyAndAnUnfinishedRunSortsLast()
    {
        var run = new DragSplits(3);
        run.AddPenalty(1f);
        run.RegisterCheckpoint(1, 6f);
        Assert.Equal((3f, 3f, 0.5f, DragSplits.MAX_TIME), (run.GetSplit(0), run.GetSplit(1), run.GetMostRecentPenalty(), run.TotalTime));
        Assert.True(new DragBracketResult(null!, run, null!).CompareTo(new DragBracketResult(null!, new DragSplits([99f]), null!)) > 0);

        run.RegisterCheckpoint(1, 50f); // reported twice
        run.RegisterCheckpoint(2, 2.5f);
        Assert.Equal("0:09.500", new DragBracketResult().FormatScore(run.TotalTime));
    }

    [Theory]
    [InlineData(10.04f, "0:10.040")] // a little less than that in binary
    [InlineData(62.0395f, "1:02.040")]
    public void EveryTableShowsTheSameTime(float seconds, string shown)
    {
        var board = new LeaderboardInfo { IsTimeScore = true };
        var result = new DragBracketResult(null!, new DragSplits([seconds]), board);
        Assert.Equal((shown, shown), (result.GetFormattedScore(), board.FormatScore(result.GetPlatformScore())));
    }
}
