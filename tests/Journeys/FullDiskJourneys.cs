using System.IO;
using Xunit;

namespace FOZ.UnitTests.Journeys;

public sealed class FullDiskJourneys : EventJourney
{
    private const string Complaint = "data.work";

    private string WorkFolder => Path.Combine(DataFolder, "data.work");

    [Fact]
    public void TradesAndAnEventGoOnAndAreSavedOnceThereIsRoom()
    {
        StartInHub();
        GiveCash(500_000);
        FillDisk();
        Play("allow " + Complaint, "choose leftButton", "wait text could not be saved", "choose BuyTruckButton", "wait control BuyButton");
        BuyShownTruck("Second");
        Play("choose rightButton", "choose UpgradesButton", "choose SellTruck", "choose SellButton",
            "choose SellTruckConfirmationDialogUI.sellButton", "wait phase GarageEntry");

        var freestyle = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(freestyle, Easy(freestyle), true));
        Play("wait phase Freestyle", "key down W", "wait 8", "key up W");
        EndRun();
        Play("wait phase FreestyleLeaderboard");
        GoHome();

        string before = Belongings();
        File.Delete(WorkFolder);
        RestartInGarage();
        Assert.Equal(before, Belongings());
        Assert.Equal("Second", Assert.Single(Saves.GetTrucks(Player.ProfileID)).TruckName);
        Assert.True(Player.HighScores.HasScore(freestyle));
    }

    // With a file in the place of the folder in which it prepares its writes, the storage fails as on a full disk.
    private void FillDisk()
    {
        Directory.Delete(WorkFolder, recursive: true);
        File.WriteAllText(WorkFolder, "");
    }
}
