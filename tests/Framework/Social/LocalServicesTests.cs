/*
 * Checks that scores, progress and the privacy answer outlast restarts and trouble with their
 * files. A restart is played by making a new LocalServices, and DeferredFile.TryWriteAll is the
 * moment when reported changes go to records.json. The tests move, damage or lock that file in
 * between. Two of them then compare the old instance with a new one, because memory and disk have
 * to agree after a merge.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Languages;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class LocalServicesTests : HeadlessTest
{
    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    [Theory]
    [InlineData(true, new long[] { 9100, 9400, 9900 })]
    [InlineData(false, new long[] { 9900, 9400, 9100 })]
    public void ALeaderboardStaysSortedAfterARestart(bool lowerIsBetter, long[] expected)
    {
        foreach (long score in (long[])[9400, 9900, 9100])
        {
            // A new instance takes each score, so the sorting has to hold through the file and not
            // just in one object's memory.
            new LocalServices().ReportScore("track", score, lowerIsBetter);
            DeferredFile.TryWriteAll();
        }
        using var board = new Leaderboard("track", new NativePlatform());
        // Pairs scores with ranks: if lower is better, 9100 has rank 1, 9400 rank 2 and 9900 rank
        // 3.
        Assert.Equal(
            expected.Zip([1, 2, 3]),
            RunUntilDone(board.GetRanksInRange(0, 10, default)).Select(entry => (entry.Score, entry.Rank))
        );
        // The start of the range counts from 0, so one entry from 2 on is the third score.
        Assert.Equal(expected[2], RunUntilDone(board.GetRanksInRange(2, 1, default)).Single().Score);
    }

    [Fact]
    public void ProgressMadeWhileTheDiskIsAwayIsMergedLater()
    {
        string file = Folders.Below(Folders.Data, "records.json"),
            away = file + ".away";
        new LocalServices().ReportProgress("big_air", 0.7f);
        DeferredFile.TryWriteAll();
        // The next instance finds no file and knows nothing of big_air. The file returns before
        // that instance first writes, so the write must take up the 0.7 on disk instead of
        // replacing it.
        System.IO.File.Move(file, away);

        var services = new LocalServices();
        services.ReportProgress("mud_bath", 0.5f);
        System.IO.File.Move(away, file);
        DeferredFile.TryWriteAll();
        services.ReportProgress("mud_bath", 0.6f);
        DeferredFile.TryWriteAll();
        foreach (var read in (LocalServices[])[services, new LocalServices()])
            Assert.Equal((0.7f, 0.6f), (read.GetProgress("big_air"), read.GetProgress("mud_bath")));
    }

    [Fact]
    public void ProgressNeverDropsAndADamagedFileIsSetAside()
    {
        string file = Folders.Below(Folders.Data, "records.json");
        // The text breaks off inside a null and can't be parsed. The constructor has to put it
        // aside under the name that DamagedCopy gives, unchanged.
        Folders.WriteWhole(file, "{\"Achievements\":nu"u8.ToArray());
        Assert.Equal(file + ".damaged", new LocalServices().DamagedCopy);
        // Only 0.4 may count. 0.1 is lower, and NaN gives false in every comparison with less or
        // greater, so a test for "lower than before" alone would let it in.
        foreach (float progress in (float[])[0.4f, 0.1f, float.NaN])
        {
            new LocalServices().ReportProgress("big_air", progress);
            DeferredFile.TryWriteAll();
        }
        Assert.Equal(0.4f, new LocalServices().GetProgress("big_air"));
        Assert.Equal("{\"Achievements\":nu", System.IO.File.ReadAllText(file + ".damaged"));
    }

    [Fact]
    public void RecordsLockedByAnotherProgramAreMergedNotReplaced()
    {
        var before = new LocalServices();
        before.ReportProgress("big_air", 0.7f);
        before.ReportScore("track", 9100, lowerIsBetter: true);
        DeferredFile.TryWriteAll();

        LocalServices services;
        // While this handle is open, the new instance can neither read the old records nor write
        // its own. It reports 0.2 without knowing of the 0.7 on disk.
        using (
            System.IO.File.Open(
                Folders.Below(Folders.Data, "records.json"),
                System.IO.FileMode.Open,
                System.IO.FileAccess.ReadWrite,
                System.IO.FileShare.None
            )
        )
        {
            services = new LocalServices();
            services.ReportProgress("big_air", 0.2f);
            services.ReportProgress("mud_bath", 0.5f);
            services.ReportScore("track", 9000, lowerIsBetter: true);
            DeferredFile.TryWriteAll();
        }
        EngineLoop.Stop(); // the last chance to write
        foreach (var read in (LocalServices[])[services, new LocalServices()])
        {
            // The higher progress wins, 0.7 over 0.2, and both scores stay, with the lower one
            // first.
            Assert.Equal((0.7f, 0.5f), (read.GetProgress("big_air"), read.GetProgress("mud_bath")));
            Assert.Equal(
                [9000, 9100],
                read.GetRanks("track", 1, 10, default).Result.Entries.Select(entry => entry.Score)
            );
        }
    }

    [Fact]
    public void PrivacyIsAskedOnceAndDecliningStopsAnalytics()
    {
        new Workshop(Folders.Packages, [.. new LanguageFiles().Tasks]).Make();
        // Answers the dialog as soon as it is shown by pressing its last button, which here means
        // declining.
        AlertDialogUtility.Presenter = (_, _, buttons) => buttons[^1].Pressed();
        Privacy.StartConsentCheck();
        Assert.False(RunUntilDone(Privacy.WaitForPrivacyConsent));
        Assert.Throws<InvalidOperationException>(Privacy.StartConsentCheck);

        new JUXFramework.Analytics.Analytics().Flush();
        Assert.False(System.IO.File.Exists(Folders.Below(Folders.Data, "analytics.jsonl")));
        Assert.True(Preferences.Has(Privacy.AnswerKey));
    }
}
