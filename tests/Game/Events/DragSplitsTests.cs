/*
 * Checks how DragSplits turns checkpoint reports and penalties into split times, totals and a
 * ranking, and how those times are shown. A checkpoint is registered with the time since the last
 * one registered, not with the time since the start. The tests feed in a few splits and compare
 * the sums by hand. DragLane.Transfer is checked as well: it maps a distance on one lane to the
 * other in proportion between neighbouring splits, so 66 of 132 becomes 74 of 148.
 */
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DragSplitsTests
{
    [Fact]
    public void SkippedSplitsShareTheTimeAndUnfinishedRunsRankLast()
    {
        // Split 0 is never reported, so the 6 s given for split 1 are shared as 3 s each, and the
        // penalty of 1 s as 0.5 s each. The total stays at MAX_TIME while split 2 is open.
        var run = new DragSplits(3);
        run.AddPenalty(1f);
        run.RegisterCheckpoint(1, 6f);
        Assert.Equal(
            (3f, 3f, 0.5f, DragSplits.MAX_TIME),
            (run.GetSplit(0), run.GetSplit(1), run.GetMostRecentPenalty(), run.TotalTime)
        );
        // A positive result sorts the unfinished run behind a finished one, even one of 99 s.
        Assert.True(
            new DragBracketResult(null!, run, null!).CompareTo(
                new DragBracketResult(null!, new DragSplits([99f]), null!)
            ) > 0
        );

        run.RegisterCheckpoint(1, 50f); // reported twice
        run.RegisterCheckpoint(2, 2.5f);
        // The first report for split 1 stands and the 50 s are ignored: 3 + 3 + 2.5 s and the
        // penalty of 1 s make 9.5 s.
        Assert.Equal("0:09.500", new DragBracketResult().FormatScore(run.TotalTime));
    }

    [Fact]
    public void SkippedSplitsAddUpToTheShownTime()
    {
        var run = new DragSplits(2);
        run.AddPenalty(0.005f);
        // Half of 10.165 s is 5.0825 s. Rounding both halves alike would show a sum of 10.164 or
        // 10.166, so one gets 5.082 and the other 5.083.
        run.RegisterCheckpoint(1, 10.165f);
        Assert.Equal(
            ("0:05.082", "0:05.083", "0:10.165", "0:10.170"),
            (
                run.GetSplit(0).ToFormattedTime(),
                run.GetSplit(1).ToFormattedTime(),
                run.TotalRecordedTime.ToFormattedTime(),
                run.TotalTime.ToFormattedTime()
            )
        );
    }

    [Fact]
    public void ShownSplitsAndPenaltiesAddUpToTheShownTotal()
    {
        // The exact values add up to 34.0395 s, but the shown ones to 34.038 s. The total must
        // therefore be the sum of parts already rounded to milliseconds.
        var run = new DragSplits(3);
        run.RegisterCheckpoint(0, 10.1654f);
        run.RegisterCheckpoint(1, 11.8813f);
        run.AddPenalty(1.2244f);
        run.RegisterCheckpoint(2, 10.7684f);
        Assert.Equal(
            ("0:10.165", "0:11.881", "0:10.768", "0:01.224", "0:34.038"),
            (
                run.GetSplit(0).ToFormattedTime(),
                run.GetSplit(1).ToFormattedTime(),
                run.GetSplit(2).ToFormattedTime(),
                run.TotalPenalty.ToFormattedTime(),
                run.TotalTime.ToFormattedTime()
            )
        );
    }

    /// <summary>
    /// Split times of two trucks, and whether the first of them is told at its last split that it leads.
    /// </summary>
    [Theory]
    [InlineData(new[] { 6f }, new float[0], true)] // the other is still on its way there
    [InlineData(new[] { 6f }, new[] { 5f }, false)]
    [InlineData(new[] { 6f }, new[] { 5f, 4f }, false)]
    [InlineData(new[] { 6f, 3f }, new[] { 5f, 4.5f }, true)] // it has caught up
    [InlineData(new[] { 4f, 7f }, new[] { 5f, 4f, 4f }, false)]
    public void TheTruckThatReachesASplitFirstLeads(float[] own, float[] other, bool isFirst)
    {
        DragSplits run = Driven(own);
        run.AddPenalty(9f); // counts only in the end
        // The sums up to the last split of the first truck are compared: 6 + 3 beats 5 + 4.5,
        // while 4 + 7 loses to 5 + 4, whatever the other drove later.
        Assert.Equal(isFirst, run.WasFirst(Driven(other)));

        static DragSplits Driven(float[] times)
        {
            var run = new DragSplits(3);
            for (int split = 0; split < times.Length; split++)
                run.RegisterCheckpoint(split, times[split]);
            return run;
        }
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
    public void ResultsAndLeaderboardsShowTheSameTime(float seconds, string shown)
    {
        // The time takes two routes to text, directly from the result and through the platform
        // score and the board. Cutting off digits instead of rounding would turn 10.04f into
        // 10.039.
        var board = new LeaderboardInfo { IsTimeScore = true };
        var result = new DragBracketResult(null!, new DragSplits([seconds]), board);
        Assert.Equal((shown, shown), (result.GetFormattedScore(), board.FormatScore(result.GetPlatformScore())));
    }
}
