using System.Threading;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using Timer = System.Threading.Timer;

namespace FOZ.UnitTests;

public sealed class FarewellTests : GameTest, YesNoConfirmDialog.IListener
{
    [Fact]
    public void QuittingWarnsAboutTheTutorialOnlyWhileItIsUnderWay()
    {
        var profile = ForgivingDatabase.Instance.Profile;
        profile.TutorialInProgress = true;
        profile.StartedTutorial = false; // the next start begins it again
        Assert.False(QuitDialogShows("tutorial ends"));
        profile.StartedTutorial = true;
        Assert.True(QuitDialogShows("tutorial ends"));
        profile.TutorialInProgress = false;
        Assert.False(QuitDialogShows("tutorial ends"));
    }

    // A folder in the place of its new content keeps a file from being written, as a full disk does.
    [Fact]
    public void QuittingReportsAchievementsThatCouldNotBeSaved()
    {
        string blocked = IOPath.Combine(DataFolder, "records.json.new");
        Directory.CreateDirectory(blocked);
        Context.Current.Get<NativePlatform>().Services.ReportProgress("big_air", 0.5f);
        Assert.True(QuitDialogShows("could not be saved"));
        Directory.Delete(blocked);
        Assert.True(QuitDialogShows("Everything is saved"));
        Assert.Equal(0.5f, new LocalServices().GetProgress("big_air"));
    }

    [Fact]
    public void UnwritablePreferencesDoNotTriggerAQuitWarning()
    {
        DeferredFile.TryWriteAll();
        Directory.Delete(Folders.Settings, recursive: true);
        System.IO.File.WriteAllText(Folders.Settings, "in the way");
        Preferences.Set("NEXT_VOICE", 2);
        Assert.True(QuitDialogShows("Everything is saved"));
    }

    [Fact]
    public void QuittingWaitsForASlowDiskInsteadOfWarning()
    {
        using var disk = new SlowFile();
        Context.Current.Get<NativePlatform>().Services.ReportProgress("big_air", 0.5f);
        using var end = new Timer(_ => disk.Dispose(), null, 2500, Timeout.Infinite);
        Assert.True(QuitDialogShows("Everything is saved"));
    }

    void YesNoConfirmDialog.IListener.No(YesNoConfirmDialog sender) { }

    void YesNoConfirmDialog.IListener.Yes(YesNoConfirmDialog sender) { }

    private bool QuitDialogShows(string words)
    {
        var question = Farewell.Ask(this);
        question.Show();
        EngineLoop.Advance(1f);
        bool isTold = ShownScreens.ShowsText(words);
        question.Destroy();
        return isTold;
    }
}
