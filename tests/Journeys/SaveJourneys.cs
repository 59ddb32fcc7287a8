/*
 * Plays the start of the game and the handling of saves through scripts of user input, then
 * compares what the player owns with what was there before. The usual path is to reach the hub,
 * make a backup, spoil the state, start again and answer the questions that come up. Two shared
 * scripts make a backup and open the list of backups. Files are deleted, cut or locked while the
 * game is down, so that the next start is the first to meet the damage. Restarts before the last
 * checks show what was written to disk, not just what is in memory.
 */
using System;
using System.IO;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.UnitTests;

/// <summary>The start of the game, and the ways back from saves that are damaged or unwanted.</summary>
public sealed class SaveJourneys : EventJourney
{
    /// <summary>
    /// Begins where Options can be chosen and ends in the garage, so another script can follow
    /// directly. The wait for RemoteTaskMessage to go keeps the menu open until the upload is over.
    /// </summary>
    private const string MakeBackup = """
        choose Options
        choose uploadCloudSave
        wait gone RemoteTaskMessage
        choose doneButton
        wait phase GarageEntry
        """;

    /// <summary>
    /// Stops at the list with nothing chosen, so each test decides whether to load, delete or start
    /// over.
    /// </summary>
    private const string OpenBackups = """
        choose Options
        choose restoreBackup
        choose yesButton
        wait screen SaveSelect
        """;

    [Fact]
    public void NoAnalyticsAreLoggedWithoutConsent()
    {
        Start();
        Play("choose No log", "start", "wait 5");
        Restart();
        Quit();
        // Looked for after Quit, so that anything written on the way out would count too. The
        // restart before it covers a start at which the question has already been answered.
        Assert.False(File.Exists(IOPath.Combine(DataFolder, "analytics.jsonl")));
    }

    [Fact]
    public void DamagedAchievementRecordsAreReportedAtTheStart()
    {
        Directory.CreateDirectory(DataFolder);
        // The text breaks off inside "null", so it can't be parsed as JSON. The script expects a
        // message that names the file set aside, and then a normal start.
        File.WriteAllText(IOPath.Combine(DataFolder, "records.json"), "{\"Achievements\":nu");
        Start();
        Play("choose No log", "wait text records.json.damaged", "choose continueButton", "start");
    }

    [Fact]
    public void ABackupBringsBackCashAndTruck()
    {
        StartInHub();
        // A number and a string, not the truck itself: renaming the truck below leaves them as
        // they are.
        var before = (Player.Cash, Player.Trucks.Selected!.TruckName);
        Play(MakeBackup);
        // Held in a variable because it is saved once more after the restore, when the selected
        // truck may be another object.
        var spoilt = Player.Trucks.Selected;
        spoilt.TruckName = "Wreck";
        Player.Cash = 1;
        Saves.SaveTruck(spoilt);

        Play(
            OpenBackups,
            "choose SelectButton",
            "wait gone OptionsMenu",
            "wait mode GameModeGarage",
            "wait phase GarageEntry"
        );
        Saves.SaveTruck(spoilt); // as an event does that the restore has ended
        // Without reading the files again, the late save of "Wreck" could spoil them unnoticed.
        Restart();
        Assert.Equal(before, (Player.Cash, Player.Trucks.Selected!.TruckName));
    }

    [Fact]
    public void RestoringABackupFromThePauseMenuDiscardsTheRun()
    {
        StartInHub();
        Play(MakeBackup);
        // Taken after the backup but before the 500 in cash and the run, so both must be gone for
        // the later comparisons to hold.
        string before = Belongings();
        GiveCash(500);
        var info = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(info, Easy(info), false));
        Play(
            "wait phase FreestyleStandings",
            "choose next",
            "wait phase Freestyle",
            "patience 30",
            "key down W",
            "wait 6",
            "key up W"
        );
        Pause();
        Play(OpenBackups, "choose SelectButton", "wait mode GameModeGarage", "wait 1");
        // The restore was begun from the pause menu. Any other scale would mean that the pause has
        // outlived the run and slows or stops the garage.
        Assert.Equal(1f, Clock.TimeScale);
        // Checked twice: here for the state in memory, and after the restart for the state on
        // disk.
        Assert.Equal(before, Belongings());
        Restart();
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void AGamepadCanDeleteBackupsAndStartANewGame()
    {
        StartInHub();
        long former = Player.ProfileID;
        // "right" goes from the backup to the entry for a new game and "left" comes back, so
        // DeleteButton meets the backup. Once that is gone the new game is what remains, and the
        // same SelectButton starts it.
        Play(
            MakeBackup,
            OpenBackups,
            """
            use pad
            wait 0.5
            right
            wait text Start a new game
            left
            choose DeleteButton
            choose yesButton
            wait text Start a new game
            choose SelectButton
            choose yesButton
            wait gone OptionsMenu
            start
            wait phase TruckPurchaseYard
            """
        );
        // Exactly one file may be left, and under a "kept_" name. The test fails if the deleted
        // backup is still there beside it, and also if nothing was kept of the game that was given
        // up.
        Assert.StartsWith(
            "kept_",
            IOPath.GetFileName(Assert.Single(Directory.GetFiles(IOPath.Combine(DataFolder, ".remote"), "*.sav"))),
            StringComparison.Ordinal
        );
        Assert.Equal((20_000, 0), (Player.Cash, Player.Trucks.Count));
        Assert.NotEqual(former, Player.ProfileID);
    }

    [Fact]
    public void ADoublePressOnStartingOverOpensNothingElse()
    {
        StartInHub();
        // No backup was made, so SelectButton leads to the question about starting over. The
        // second Return comes 0.1 seconds after the first, while the screens are changing; if it
        // reached SelectButton again, the question would be back.
        Play(
            OpenBackups,
            "use keys",
            "choose SelectButton",
            "focus yesButton",
            "wait 0.5",
            "key press Return",
            "wait 0.1",
            "key press Return",
            "wait 0.5"
        );
        Assert.False(ShownScreens.ShowsText("will replace the game"));
        Play("wait gone OptionsMenu", "start", "wait phase TruckPurchaseYard");
    }

    // The place of the saves may have been cleared, or lie on another disk. The player may also have chosen the other
    // folder since.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MissingSavesOfferTheBackupsBeforeANewGame(bool usesMainFolder)
    {
        StartInHub();
        string before = Belongings();
        Play(MakeBackup);
        // Set before the backups are needed, so they must be found whichever folder the setting
        // names at the next start.
        Context.Current.Get<RemoteStorage>().ToggleUsingCloudSaves(usesMainFolder);
        Quit();
        string saves = IOPath.Combine(DataFolder, "data");
        // Made anew right after, so the game finds the folder but no saves in it. The stray file
        // then checks that a folder which isn't empty can still count as one without saves.
        Directory.Delete(saves, recursive: true);
        Directory.CreateDirectory(saves);
        File.WriteAllText(IOPath.Combine(saves, ".directory"), "[Dolphin]"); // file managers leave such things

        Start();
        Play(
            "allow but no saves",
            "choose No log",
            "wait text There is no saved game",
            "choose loadBackup",
            "choose SelectButton",
            "start"
        );
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void AnUnreadableBackupFolderIsReportedBeforeANewGame()
    {
        Directory.CreateDirectory(DataFolder);
        // The link exists but its target doesn't, so the path is taken and yet can't be opened, as
        // with a disk that was pulled out.
        File.CreateSymbolicLink(IOPath.Combine(DataFolder, ".remote"), IOPath.Combine(DataFolder, "unplugged", "disk"));
        Start();
        // Tries the backups, fails, cancels and must meet the same question again; only goOn leads
        // to a new game.
        Play(
            "allow but no saves",
            "choose No log",
            "wait text .remote can't be read",
            "choose loadBackup",
            "wait text could not be fetched",
            "choose continueButton",
            "choose CancelButton",
            "wait text .remote can't be read",
            "choose goOn",
            "start"
        );
    }

    // Going back to a backup would help nobody: it could not take the place of the held file either.
    [Fact]
    public void SavesLockedByAnotherProgramAreLoadedOnceReleased()
    {
        StartInHub();
        string before = Belongings();
        Quit();
        string row = Directory.GetFiles(IOPath.Combine(DataFolder, "data", "FOZ.Indexes.Trucks"))[0];
        // FileShare.None refuses other openings until the block ends. The answer "yes" comes after
        // it, when the file is free and a second attempt can succeed.
        using (new FileStream(row, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Start();
            Play("choose No log", $"wait text another program is using {IOPath.GetRelativePath(DataFolder, row)}");
        }
        Play("choose yesButton", "start");
        Assert.Equal(before, Belongings());
    }

    /// <summary>
    /// One file is emptied and the other keeps its first 40 bytes, so both nothing and a broken-off
    /// beginning are tried.
    /// </summary>
    [Theory]
    [InlineData("Profile", 0)]
    [InlineData("Parts", 40)]
    public void ADamagedSaveOffersItsBackupAndIsSetAside(string table, int bytesLeft)
    {
        StartInHub();
        long cash = Player.Cash;
        Play(MakeBackup);
        Quit();
        string row = Directory.GetFiles(IOPath.Combine(DataFolder, "data", "FOZ.Indexes." + table))[0];
        // The range throws if the file is shorter than bytesLeft, so the chosen table needs rows
        // of at least that length.
        File.WriteAllBytes(row, File.ReadAllBytes(row)[..bytesLeft]);

        Start();
        // Cancelling the list must lead back to the question, from which the backup can still be
        // loaded.
        Play(
            $"""
            allow FOZ.Indexes.{table}
            choose No log
            choose loadBackup
            choose CancelButton
            choose loadBackup
            choose SelectButton
            start
            """
        );
        Assert.Equal((cash, 1), (Player.Cash, Player.Trucks.Count));
        // The same name with the cut length shows that the damaged file itself was set aside,
        // once, and not a repaired or restored one.
        string kept = Assert.Single(
            Directory.GetFiles(SaveShelf.Folder, IOPath.GetFileName(row), SearchOption.AllDirectories)
        );
        Assert.Equal(bytesLeft, new FileInfo(kept).Length);
    }

    [Fact]
    public void SavesThatBreakTheGarageOfferTheirBackup()
    {
        StartInHub();
        Play(MakeBackup);
        string before = Belongings();
        Player.HighScores.HighScores.Add(null!); // they load like this, but the garage has no belts to show
        // Makes the broken saves differ from the backup in cash too, so the comparison can tell
        // which of them was loaded.
        GiveCash(500);
        Saves.SaveHighscoresAndStatistics();
        Quit();

        Start();
        Play(
            "allow Object reference",
            "choose No log",
            "choose loadBackup",
            "choose CancelButton",
            "choose loadBackup",
            "choose SelectButton",
            "wait mode GameModeGarage",
            "wait phase GarageEntry"
        );
        Assert.Equal(before, Belongings());
        RestartInGarage();
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void ASecondCopyOfTheGameLeavesTheSavesToTheFirst()
    {
        string work = DataFolder + "/data.work";
        Directory.CreateDirectory(work);
        // Stays open until the method ends, so the lock is held during the whole start, as a first
        // copy of the game would hold it.
        using var first = new FileStream(work + "/lock", FileMode.Create, FileAccess.Write, FileShare.None);
        Start();
        Play("allow another running copy", "choose No log", "wait text already running", "choose continueButton");
    }

    [Fact]
    public void SavesOnAMissingDiskAreReportedAndNotReplaced()
    {
        Directory.CreateDirectory(DataFolder);
        File.CreateSymbolicLink(IOPath.Combine(DataFolder, "data"), IOPath.Combine(DataFolder, "unplugged", "disk"));
        Start();
        Play(
            "allow already exists",
            "choose No log",
            "wait text on a disk that is not connected",
            "choose continueButton"
        );
        // Agreeing to the message must end the game; going on would put new saves in the place of
        // the missing ones.
        Assert.True(EngineLoop.IsQuitting);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFailedGameModeReturnsToTheGarageOnce(bool isEvent)
    {
        StartInHub();
        Restart();
        Play("allow The venue has sunk");
        Enter(() => isEvent ? new SunkenEvent(AtHomestead<FreestyleEventInfo>("freestyle")) : new SunkenMode());
        Play(
            "wait mode GameModeGarage",
            "wait text back in the garage",
            "choose continueButton",
            "wait phase GarageEntry",
            "wait 3"
        );
        // The three seconds before this give a second report of the same failure time to appear.
        Assert.False(ShownScreens.Shows("PopupDialog"), "There is a second message.");
    }

    private sealed class SunkenMode : GameModeBase
    {
        /// <summary>
        /// Throws from the call itself instead of returning a failed task, so the caller must cope
        /// before it has anything to await.
        /// </summary>
        public override Task Load(IProgressEvent progress) =>
            throw new InvalidOperationException("The venue has sunk.");
    }

    // Fails late, when much of the event stands already.
    private sealed class SunkenEvent(FreestyleEventInfo info) : GameModeFreestyle(info, Easy(info), skipIntro: false)
    {
        protected override Task LoadGameModule(IProgressEvent progress) =>
            throw new InvalidOperationException("The venue has sunk.");
    }
}
