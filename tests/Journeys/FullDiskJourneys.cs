/*
 * Plays on while the game cannot write its progress, then makes room and checks after a restart
 * that nothing was lost. FillDisk blocks the storage by putting a file where its work folder
 * belongs, and deleting that file ends the blockade. The restart is the proof in both tests, since
 * the values noted before it must come back from the disk.
 */
using System.IO;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class FullDiskJourneys : EventJourney
{
    private const string Complaint = "data/.work";

    /// <summary>
    /// A folder in normal play, but a file after FillDisk, which is why the tests make room with
    /// File.Delete.
    /// </summary>
    private string WorkFolder => Path.Combine(DataFolder, "data", ".work");

    [Fact]
    public void ProgressOnAFullDiskIsSavedOnceThereIsRoom()
    {
        StartInHub();
        GiveCash(500_000);
        FillDisk();
        Play(
            "allow " + Complaint,
            "choose leftButton",
            "wait text could not be saved",
            "choose BuyTruckButton",
            "wait control BuyButton"
        );
        BuyShownTruck("Second");
        Play(
            "choose rightButton",
            "choose UpgradesButton",
            "choose SellTruck",
            "choose SellButton",
            "choose SellTruckConfirmationDialogUI.sellButton",
            "wait phase GarageEntry"
        );

        var freestyle = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(freestyle, Easy(freestyle), true));
        Play("wait phase Freestyle", "key down W", "wait 8", "key up W");
        EndRun();
        Play("wait phase FreestyleLeaderboard");
        GoHome();

        // Noted while writing is still impossible, so finding the same after the restart shows
        // that the purchase, the sale and the run were all written later.
        string before = Belongings();
        File.Delete(WorkFolder);
        RestartInGarage();
        Assert.Equal(before, Belongings());
        Assert.Equal("Second", Assert.Single(Saves.GetTrucks(Player.ProfileID)).TruckName);
        Assert.True(Player.HighScores.HasScore(freestyle));
    }

    [Fact]
    public void QuittingWithUnsavedProgressShowsAWarning()
    {
        const string warning = "wait text lose your latest progress";
        StartInHub();
        FillDisk();
        Player.Add(4321);
        Play("allow " + Complaint, "choose leftButton", "back", warning, "choose noButton");
        Play("quit", warning, "choose noButton", "wait gone ConfirmDialog"); // the window is closed
        Assert.False(EngineLoop.IsQuitting);

        File.Delete(WorkFolder);
        Play("back", "wait text Everything is saved");
        // Read after the save went through, so it already holds the 4321, and the last check has
        // to add only the 1234.
        long cash = Player.Cash;
        RestartInGarage();
        Assert.Equal(cash, Player.Cash);

        FillDisk();
        Player.Add(1234);
        // The warning is left unanswered here; the next quit has to succeed on its own, because
        // saving works again.
        Play("allow " + Complaint, "choose leftButton", "quit", warning);
        File.Delete(WorkFolder);
        Play("quit"); // closed a second time, and there is room by now
        Assert.True(EngineLoop.IsQuitting);
        RestartInGarage();
        Assert.Equal(cash + 1234, Player.Cash);
    }

    // A file in place of the folder in which the storage prepares its writes makes it fail as on a full disk.
    private void FillDisk()
    {
        // Throws if the folder is missing, so a second call in one test relies on the folder
        // having been made again after File.Delete.
        Directory.Delete(WorkFolder, recursive: true);
        File.WriteAllText(WorkFolder, "");
    }
}
