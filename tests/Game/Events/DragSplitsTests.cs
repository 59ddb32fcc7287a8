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

    // The bends of one lane come earlier than those of the other.
    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(66f, 74f)]
    [InlineData(132f, 148f)] // both are at the first split
    [InlineData(197f, 223f)]
    [InlineData(422f, 422f)]
    public void TrucksThatPassASplitTogetherAreLevel(float inner, float outer) =>
        Assert.Equal(outer, DragLane.Transfer(inner, [0f, 132f, 262f, 422f], [0f, 148f, 298f, 422f]), 0.01f);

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
