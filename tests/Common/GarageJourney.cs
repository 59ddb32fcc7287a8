using System.Linq;
using EngineLayer;

namespace FOZ.UnitTests.Journeys;

/// <summary>Base of journeys that begin in the garage, with a player who has done without the tutorial.</summary>
public abstract class GarageJourney : JourneyTest
{
    protected static int TrucksInScene => SceneObject.FindAll<VehicleTruck>(includeInactive: true).Length;

    /// <summary>A new player's first start, as far as the yard.</summary>
    protected void StartInYard()
    {
        Start("--mode", typeof(GameModeGaragePicker).FullName!);
        Play("start", "wait control BuyButton");
    }

    /// <summary>The same as far as the hub, with a first truck called "Mud Hen".</summary>
    protected void StartInHub()
    {
        StartInYard();
        BuyShownTruck("Mud Hen");
    }

    protected void BuyShownTruck(string name) =>
        Play("choose BuyButton", "wait control doneButton", "text " + name, "choose doneButton", "wait phase GarageEntry");

    protected void RestartInGarage()
    {
        Restart("--mode", typeof(GameModeGaragePicker).FullName!);
        Play("wait mode GameModeGarage");
    }

    protected static void GiveCash(int amount) => Player.AddCash((Cash)amount);

    /// <summary>All that the player owns, to compare.</summary>
    protected static string Belongings() =>
        $"{Player.Cash} {Player.Garage.Info.Key} {Player.Trucks.SelectedIndex} "
        + string.Join(", ", Player.Trucks.Select(truck => $"{truck.TruckID} {truck.TruckName} {truck.Price} {truck.GetOverallWear():0.000}"));
}
