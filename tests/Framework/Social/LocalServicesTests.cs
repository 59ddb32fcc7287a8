using System;
using System.Linq;
using EngineLayer;
using FOZ.UnitTests.Engine;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Framework;

public sealed class LocalServicesTests : HeadlessTest
{
    [Theory]
    [InlineData(true, new long[] { 9100, 9400, 9900 })]
    [InlineData(false, new long[] { 9900, 9400, 9100 })]
    public void ABoardKeepsTheBestFirstOverARestart(bool lowerIsBetter, long[] expected)
    {
        foreach (long score in (long[])[9400, 9900, 9100]) new LocalServices().ReportScore("track", score, lowerIsBetter);
        using var board = new Leaderboard("track", new NativePlatform());
        Assert.Equal(expected.Zip([1, 2, 3]), RunUntilDone(board.GetRanksInRange(0, 10, default)).Select(entry => (entry.Score, entry.Rank)));
        Assert.Equal(expected[2], RunUntilDone(board.GetRanksInRange(2, 1, default)).Single().Score);
    }

    [Fact]
    public void ProgressNeverFallsAndADamagedFileIsAFreshStart()
    {
        Folders.WriteWhole(Folders.Below(Folders.Data, "records.json"), "{\"Achievements\":nu"u8.ToArray());
        foreach (float progress in (float[])[0.4f, 0.1f, float.NaN]) new LocalServices().ReportProgress("big_air", progress);
        Assert.Equal(0.4f, new LocalServices().GetProgress("big_air"));
    }

    [Fact]
    public void ThePrivacyQuestionComesOnceAndANoStopsTheLog()
    {
        AlertDialogUtility.Presenter = (_, _, buttons) => buttons[^1].Pressed();
        Privacy.StartConsentCheck();
        Assert.False(RunUntilDone(Privacy.WaitForPrivacyConsent));
        Assert.Throws<InvalidOperationException>(Privacy.StartConsentCheck);

        new JUXFramework.Analytics.Analytics().Flush();
        Assert.False(System.IO.File.Exists(Folders.Below(Folders.Data, "analytics.jsonl")));
        Assert.True(Preferences.Has(Privacy.AnswerKey));
    }
}
