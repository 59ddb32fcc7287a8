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
