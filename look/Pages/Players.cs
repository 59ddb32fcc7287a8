using System.Linq;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Look;

/// <summary>The players whose games the tours show. They own the same in every run.</summary>
internal static class Players
{
    private const int LateCash = 1_284_500,
        LateCrates = 3;
    private const float LateWear = 0.2f; // a few events

    /// <summary>Has just bought a first truck.</summary>
    public static void MakeFirst(Visitor visitor) => Make(visitor, static player =>
        {
            Truck truck = TruckGenerator.MakeStartingTrucks(new Seed(1), inTutorial: false)[0];
            Give(truck, "Mud Hen");
            player.AddCrate(Info.ByType<CrateInfo>().First(), 1);
            player.Cash = GameModeGarageTutorial.INITIAL_CASH - truck.Price;
        });

    /// <summary>Owns nearly everything, and has chosen a truck that was built part by part.</summary>
    public static void MakeLate(Visitor visitor) => Make(visitor, static player => GiveNearlyAll(player, chosen: 1));

    /// <summary>Owns the same, and has chosen a pro truck, whose body can't be changed.</summary>
    public static void MakePro(Visitor visitor) => Make(visitor, static player => GiveNearlyAll(player, chosen: 0));

    private static void Make(Visitor visitor, System.Action<Profile> give)
    {
        visitor.Play("start");
        visitor.SetLanguage();
        visitor.Do(() =>
        {
            Visitor.FixChance(); // which decides how worn a truck is
            give(Visitor.Player);
            Visitor.Saves.SaveProfile();
        });
        visitor.ReloadGarage();
        visitor.Play("wait 6"); // until the first achievement has been announced
    }

    private static void GiveNearlyAll(Profile player, int chosen)
    {
        player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(static garage => garage.Info.Level)!);
        var (dressed, decals) = DressedViews.DressWithCanopy();
        Give(TruckGenerator.CreateZudeziZovadad(), "Big Green");
        Give(dressed, "Toxic");
        Give(TruckGenerator.CreateVoziDorud(), "Hot Rock");
        Give(TestTrucks.Middling(), "Old Faithful");
        Give(TestTrucks.Starter(), "Mud Hen");
        dressed.DecalData = new DecalCollectionData(dressed.TruckID, [.. decals]);
        Visitor.Saves.SaveTruckDecals(dressed);
        player.Trucks.SelectedIndex = chosen;
        foreach (var tool in DataInfo.ByType<ToolUpgradeData>())
            player.AddToolUpgrade(tool);
        foreach (var level in Info.ByType<LevelInfo>())
            player.AddLevelUnlock(level, LevelUnlockPassData.UnlockMethod.Playing);
        player.AddCrate(Info.ByType<CrateInfo>().First(), LateCrates);
        player.Cash = LateCash;
    }

    private static void Give(Truck truck, string name)
    {
        truck.TruckName = name;
        if (truck.GetOverallWear() == 0f)
            foreach (IWearable part in truck.EquippedParts().OfType<IWearable>())
                part.Wear = LateWear;
        Visitor.Player.AddTruck(truck);
        Visitor.Saves.SaveTruck(truck);
    }
}
