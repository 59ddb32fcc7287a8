using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace FOZ.UnitTests.Game;

public sealed class AchievementTests : GameTest
{
    [Fact]
    public void OneIsWonOnceAndNotByRounding()
    {
        var won = new List<string>();
        foreach (int decals in (int[])[998, 1000, 1001])
        {
            Globals.Achievements.Won += info => won.Add($"{info.AchievementCode} {decals}");
            Globals.Achievements.CheckMasterEliteStickerer(decals);
            Restart();
        }
        Assert.Equal(["master_elite_stickerer 1000"], won);
    }

    /// <summary>What just fails to win each, and what just does.</summary>
    public static TheoryData<string, Action<Achievements>, Action<Achievements>> Feats => new()
    {
        { "twisted_metal", road => road.CheckTwistedMetal(0.19f), road => road.CheckTwistedMetal(0.2f) },
        { "wreckless", road => road.CheckWreckless(0.5f, 61f), road => road.CheckWreckless(0.5f, 59f) },
        { "shattered_dreams", road => road.CheckShattereredDreams(4f), road => road.CheckShattereredDreams(5f) },
        { "traffic_management", road => road.CheckTrafficManagement(7f, 8f), road => road.CheckTrafficManagement(8f, 8f) },
        { "drag_master", road => road.CheckDragMaster(100, 0.79f), road => road.CheckDragMaster(100, 0.8f) },
        { "drag_master", road => road.CheckDragMaster(99, 1f), road => road.CheckDragMaster(100, 1f) },
        { "photo_finish", road => road.CheckPhotoFinish(Timed(20f), Timed(20.11f)), road => road.CheckPhotoFinish(Timed(20f), Timed(20.09f)) },
        { "photo_finish", road => road.CheckPhotoFinish(Timed(20.05f), Timed(20f)), road => road.CheckPhotoFinish(Timed(20f), Timed(20.05f)) },
        { "wrecking_crew", road => road.CheckWreckingCrew(24), road => road.CheckWreckingCrew(25) },
        { "ultimate_bogger", road => road.CheckUltimateBogger(3590f), road => road.CheckUltimateBogger(3600f) },
        { "pro_snorkeler", road => road.CheckProSnorkeler(3590f, 49), road => road.CheckProSnorkeler(0f, 50) },
        { "sunday_driver", road => road.CheckSundayDriver(249_000f), road => road.CheckSundayDriver(250_000f) },
        { "big_air", road => road.CheckBigAir(9990f), road => road.CheckBigAir(10_000f) },
        { "braap_braaap", road => road.CheckBraapBraaap(4999), road => road.CheckBraapBraaap(5000) },
        { "grease_monkey", road => road.CheckGreaseMonkey(199_000), road => road.CheckGreaseMonkey(200_000) },
        { "splash_the_cash", road => road.CheckSplashTheCash(999_000), road => road.CheckSplashTheCash(1_000_000) },
        { "take_me_to_your_dealer", road => road.CheckTakeMeToYourDealer(4), road => road.CheckTakeMeToYourDealer(5) },
        { "shipment_expert", road => road.CheckShipmentExpert(199), road => road.CheckShipmentExpert(200) },
    };

    [Theory]
    [MemberData(nameof(Feats), DisableDiscoveryEnumeration = true)]
    public void AFeatIsWonFromItsMarkOn(string code, Action<Achievements> tooLittle, Action<Achievements> enough)
    {
        var won = new List<string>();
        Achievements achievements = Globals.Achievements;
        achievements.Won += info => won.Add(info.AchievementCode);
        tooLittle(achievements);
        Assert.Empty(won);
        enough(achievements);
        Assert.Equal([code], won);
    }

    private static DragBracketResult Timed(float seconds) => new(null!, new DragSplits([seconds]), null!);

    [Fact]
    public void TheGarageAchievementsCanAllBeEarnedAndAreNotGivenAway()
    {
        Truck truck = GiveTruck();
        var won = new List<string>();
        Achievements achievements = Globals.Achievements;
        achievements.Won += info => won.Add(info.AchievementCode);
        Check();
        Assert.Empty(won);

        foreach (var part in GarageConstants.AllEquipableParts.SelectMany(DataInfo.ByType<PartData>).Where(part => part.CompatibleWith(truck)))
            truck.AddIfNotOwned(part, select: false);
        foreach (var part in truck.AllParts().Where(part => part is TyreData or ExhaustData).OrderBy(part => ((EngineData)part).Info.UpgradeStage).ToList())
        {
            if (part.Info.RequiredMount != MountPoint.EngineBlock && part is ExhaustData)
                truck.Equip(truck.AllPartsOfType<TurbochargerData>().First(turbo => turbo.Info.ProvidedMount == part.Info.RequiredMount));
            truck.Equip(part);
        }
        foreach (var decal in DataInfo.ByType<DecalData>()) Player.AddDecal(decal);
        foreach (var tool in DataInfo.ByType<ToolUpgradeData>()) Player.AddToolUpgrade(tool);
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().Last());
        Player.AddLevelSubscription();
        Check();
        Assert.Equal(["big_rig", "decked_out", "all_decals_owned", "ive_got_tools", "pro_workspace", "well_travelled"], won);

        void Check()
        {
            achievements.CheckBigRig(truck);
            achievements.CheckDeckedOut(truck);
            achievements.CheckAllFolderDecalsOwned(Player);
            achievements.CheckIveGotTools(Player);
            achievements.CheckProWorkspace(Player);
            achievements.CheckWellTravelled(Player);
        }
    }
}
