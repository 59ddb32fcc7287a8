using System.Linq;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Look;

/// <summary>The players whose games the tours show. They own the same in every run.</summary>
internal static class Players
{
    private const int LateCash = 1_284_500,
        Crates = 3;

    /// <summary>Has just bought a first truck.</summary>
    public static void MakeFirst(Visitor visitor)
    {
        visitor.Play("start");
        visitor.SetLanguage();
        visitor.Do(static () =>
        {
            Numbers.Random.Seed(1); // decides how worn the truck is
            Truck truck = TruckGenerator.MakeStartingTrucks(new Seed(1), inTutorial: false)[0];
            Give(truck, "Mud Hen");
            Visitor.Player.AddCrate(Info.ByType<CrateInfo>().First(), 1);
            Visitor.Player.Cash = GameModeGarageTutorial.INITIAL_CASH - truck.Price;
            Visitor.Saves.SaveProfile();
        });
        visitor.ReloadGarage();
        visitor.Play("wait 6"); // until the first achievement has been announced
    }

    /// <summary>Owns nearly everything: the biggest garage with all tools, and a truck of each kind.</summary>
    public static void MakeLate(Visitor visitor)
    {
        visitor.Play("start");
        visitor.SetLanguage();
        visitor.Do(static () =>
        {
            Profile player = Visitor.Player;
            player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(static garage => garage.Info.Level)!);
            Give(TruckGenerator.CreateZudeziZovadad(), "Big Green");
            Give(TruckGenerator.CreateVoziDorud(), "Hot Rock");
            Give(TestTrucks.Middling(), "Old Faithful");
            Give(TestTrucks.Starter(), "Mud Hen");
            foreach (var tool in DataInfo.ByType<ToolUpgradeData>())
                player.AddToolUpgrade(tool);
            foreach (var level in Info.ByType<LevelInfo>())
                player.AddLevelUnlock(level, LevelUnlockPassData.UnlockMethod.Playing);
            player.AddCrate(Info.ByType<CrateInfo>().First(), Crates);
            player.Cash = LateCash;
            Visitor.Saves.SaveProfile();
        });
        visitor.ReloadGarage();
        visitor.Play("wait 6");
    }

    private static void Give(Truck truck, string name)
    {
        truck.TruckName = name;
        Visitor.Player.AddTruck(truck);
        Visitor.Saves.SaveTruck(truck);
    }
}
