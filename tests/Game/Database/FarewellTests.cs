using System.Threading;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.UnitTests.Engine;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using IOPath = System.IO.Path;
using Timer = System.Threading.Timer;

namespace FOZ.UnitTests.Saving;

public sealed class FarewellTests : GameTest, YesNoConfirmDialog.IListener
{
    [Fact]
    public void OnlyWhoIsInTheMiddleOfTheTutorialReadsThatItEnds()
    {
        var profile = ForgivingDatabase.Instance.Profile;
        profile.TutorialInProgress = true;
        profile.StartedTutorial = false; // the next start begins it again
        Assert.False(Tells("tutorial ends"));
        profile.StartedTutorial = true;
        Assert.True(Tells("tutorial ends"));
        profile.TutorialInProgress = false;
        Assert.False(Tells("tutorial ends"));
    }

    // A folder in the place of its new content keeps a file from being written, as a full disk does.
    [Fact]
    public void NobodyReadsThatAllIsSavedWhileTheDiskLacksWhatHeHasWon()
    {
        string blocked = IOPath.Combine(DataFolder, "records.json.new");
        Directory.CreateDirectory(blocked);
        Context.Current.Get<NativePlatform>().Services.ReportProgress("big_air", 0.5f);
        Assert.True(Tells("could not be saved"));
        Directory.Delete(blocked);
        Assert.True(Tells("Everything is saved"));
        Assert.Equal(0.5f, new LocalServices().GetProgress("big_air"));
    }

    [Fact]
    public void PreferencesThatCannotBeWrittenAreNoReasonToStay()
    {
        KeptFile.TryWriteAll();
        Directory.Delete(Folders.Settings, recursive: true);
        System.IO.File.WriteAllText(Folders.Settings, "in the way");
        Preferences.Set("NEXT_VOICE", 2);
        Assert.True(Tells("Everything is saved"));
    }

    [Fact]
    public void NobodyReadsThatHeLosesWhatASlowDiskIsStillTaking()
    {
        using var disk = new SlowFile();
        Context.Current.Get<NativePlatform>().Services.ReportProgress("big_air", 0.5f);
        using var end = new Timer(_ => disk.Dispose(), null, 2500, Timeout.Infinite);
        Assert.True(Tells("Everything is saved"));
    }

    void YesNoConfirmDialog.IListener.No(YesNoConfirmDialog sender) { }

    void YesNoConfirmDialog.IListener.Yes(YesNoConfirmDialog sender) { }

    private bool Tells(string words)
    {
        var question = Farewell.Ask(this);
        question.Show();
        EngineLoop.Advance(1f);
        bool isTold = ShownScreens.ShowsText(words);
        question.Destroy();
        return isTold;
    }
}
