using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.UnitTests;

/// <summary>Base of journeys that begin in the garage, with a player who has skipped the tutorial.</summary>
public abstract class GarageJourney : JourneyTest
{
    protected static int TrucksInScene => SceneObject.FindAll<VehicleTruck>(includeInactive: true).Length;

    /// <summary>Starts the game for a new player, as far as the yard.</summary>
    protected void StartInYard()
    {
        Start("--mode", typeof(GameModeGaragePicker).FullName!);
        Play("start", "wait control BuyButton");
    }

    /// <summary>Starts the game for a new player, as far as the hub, with a first truck called "Mud Hen".</summary>
    protected void StartInHub()
    {
        StartInYard();
        BuyShownTruck("Mud Hen");
    }

    protected void BuyShownTruck(string name) =>
        Play(
            "choose BuyButton",
            "wait control doneButton",
            "text " + name,
            "choose doneButton",
            "wait phase GarageEntry"
        );

    protected void RestartInGarage()
    {
        Restart("--mode", typeof(GameModeGaragePicker).FullName!);
        Play("wait mode GameModeGarage");
    }

    /// <summary>
    /// Restarts the game as if it had been killed now: with what is on the disk at this moment, and nothing that it
    /// writes while it ends.
    /// </summary>
    protected void KillAndRestart()
    {
        string copy = DataFolder + "-now";
        foreach (string file in Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories))
        {
            if (IOPath.GetFileName(file) == "lock")
                continue; // nobody else can read it
            string target = IOPath.Combine(copy, IOPath.GetRelativePath(DataFolder, file));
            Directory.CreateDirectory(IOPath.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
        Quit();
        Directory.Delete(DataFolder, recursive: true);
        Directory.Move(copy, DataFolder);
        Start();
        Play("start", "wait phase GarageEntry");
    }

    /// <summary>Opens a crate's boxes one after the other, until its prize is won.</summary>
    protected void OpenBoxesUntilWon()
    {
        int before = Player.Statistics.CratesOpened;
        for (int box = 1; Player.Statistics.CratesOpened == before; box++)
            Play($"choose Box {box}");
    }

    protected static void GiveCash(int amount) => Player.AddCash((Cash)amount);

    protected static T Screen<T>()
        where T : Component => SceneObject.FindAll<T>().Single();

    /// <summary>The digits of a price or another figure.</summary>
    protected static int Shown(UiText figure) =>
        int.Parse(string.Concat(figure.Text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture);

    /// <summary>Checks in the hub that the wallet, the crates and the truck's card show what the player has.</summary>
    protected void CheckFigures()
    {
        Play("wait phase GarageEntry", "wait 4"); // the wallet counts up to its sum
        Assert.Equal(
            (Player.Cash, Info.ByType<CrateInfo>().Sum(crate => Player.Crates[crate])),
            (Shown(Screen<WalletUI>().CashAmount), Shown(Screen<TopBarIconMenuUI>().AvailableBoxes))
        );
        Assert.Equal(Player.Trucks.Selected!.TruckName, Screen<TruckStatsPopupUI>().TruckNameText.Text);
        CheckCardOf(Player.Trucks.Selected);
    }

    protected static void CheckCardOf(Truck truck)
    {
        truck.GetTruckStats(out float power, out _, out float wear);
        var card = Screen<TruckStatsPopupUI>();
        Assert.Equal(MathF.Round(wear * 100f), Shown(card.Wear.Text));
        Assert.InRange(Units.Power.FromKilowatts(power).Median - Shown(card.Power.Text), -0.51f, 0.51f);
    }

    /// <summary>The achievements that have begun, and how far they have come, up to 1.</summary>
    protected static Dictionary<string, float> Progress =>
        Info.ByType<AchievementInfo>()
            .ToDictionary(static info => info.AchievementCode, Scoring.GetAchievementProgress)
            .Where(static pair => pair.Value > 0f)
            .ToDictionary();

    /// <summary>Everything that the player owns, as text to compare.</summary>
    protected static string Belongings() =>
        $"{Player.Cash} {Player.Garage.Info.Key} {Player.Trucks.SelectedIndex} "
        + string.Join(
            ", ",
            Player.Trucks.Select(truck =>
                $"{truck.TruckID} {truck.TruckName} {truck.Price} {truck.GetOverallWear():0.000}"
            )
        );
}
