using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ;

/// <summary>The rules of all achievements. Checks are cheap enough for every frame; progress never falls.</summary>
public sealed class Achievements(IEnumerable<AchievementInfo> achievements)
{
    /// <summary>
    /// The mean damage of all panels that counts as a wreck. Few panels are ever hit all over: a dozen heavy crashes
    /// bring this much, and thirty a half at most.
    /// </summary>
    public const float WreckedDamage = 0.2f;

    private readonly Dictionary<string, AchievementInfo> byCode = achievements.ToDictionary(info =>
        info.AchievementCode
    );

    /// <summary>For a run that nobody drives, which wins no achievements.</summary>
    public static Achievements None => new([]);

    /// <summary>Raised once for each achievement that is won.</summary>
    public event Action<AchievementInfo>? Won;

    // In the garage.
    public void UnlockTheJourneyBegins() => Report("the_journey_begins", true);

    public void UnlockTrainingWheels() => Report("training_wheels", true);

    public void UnlockSkipTutorial() => Report("seasoned_driver", true);

    /// <summary>Checks all that is won by owning something, whether it was bought or came out of a crate.</summary>
    internal void CheckBelongings(Profile profile)
    {
        CheckFullHouse(profile);
        foreach (Truck truck in profile.Trucks)
        {
            CheckBigSpender(truck);
            CheckBigRig(truck);
            CheckDeckedOut(truck);
        }
        CheckAllFolderDecalsOwned(profile);
        CheckIveGotTools(profile);
        CheckProWorkspace(profile);
        CheckWellTravelled(profile);
    }

    public void CheckFullHouse(Profile profile) => Report("full_house", profile.Trucks.Count >= 4);

    public void CheckBigSpender(Truck truck) => Report("big_spender", truck.Price >= 200000);

    public void CheckSplashTheCash(long cashSpent) => Report("splash_the_cash", cashSpent / 1000000.0);

    public void CheckTakeMeToYourDealer(int trucksSold) => Report("take_me_to_your_dealer", trucksSold / 5.0);

    public void CheckGreaseMonkey(long totalRepairExpenditure) =>
        Report("grease_monkey", totalRepairExpenditure / 200000.0);

    public void CheckIveGotTools(Profile profile) =>
        Report("ive_got_tools", Info.ByType<ToolUpgradeInfo>().All(profile.Owns));

    public void CheckProWorkspace(Profile profile) =>
        Report("pro_workspace", Info.ByType<GarageInfo>().All(other => other.Level <= profile.Garage.Info.Level));

    public void CheckBigRig(Truck truck) =>
        Report(
            "big_rig",
            IsBest(truck.FrontTyres, truck) && IsBest(truck.RearTyres, truck) && IsBest(truck.Exhaust, truck)
        );

    public void CheckDeckedOut(Truck truck) =>
        Report("decked_out", GarageConstants.AllEquipableParts.All(type => OwnsBest(type, truck)));

    public void CheckMasterEliteStickerer(int appliedDecals) =>
        Report("master_elite_stickerer", appliedDecals / 1000.0);

    public void CheckAllFolderDecalsOwned(Profile profile) =>
        Report("all_decals_owned", profile.OwnedDecals.Count == Info.ByType<DecalInfo>().Count());

    public void CheckShipmentExpert(int totalCratesOpened) => Report("shipment_expert", totalCratesOpened / 200.0);

    public void CheckWellTravelled(Profile profile) =>
        Report("well_travelled", Info.ByType<LevelInfo>().All(profile.IsLevelUnlocked));

    /// <summary>Does nothing, because no paint wins an achievement.</summary>
    public void CheckCarRed(Truck truck) { }

    // In races.
    public void UnlockTheUnderdog() => Report("the_underdog", true);

    public void CheckDragMaster(int dragsWon, float winPercentage) =>
        Report("drag_master", winPercentage >= 0.8f && dragsWon > 99);

    // Times are whole milliseconds, but their difference is not quite. A dead heat is the player's, but not one of two
    // wrecks.
    public void CheckPhotoFinish(IEventScore player, IEventScore opponent) =>
        Report(
            "photo_finish",
            player.Score < DragSplits.MAX_TIME && opponent.Score - player.Score is > -0.0005f and < 0.1005f
        );

    // In one run.
    public void UnlockLowRider() => Report("low_rider", true);

    public void UnlockNoFear() => Report("no_fear", true);

    public void UnlockTheBackwardsMan() => Report("the_backwards_man", true);

    public void CheckTwistedMetal(float damage) => Report("twisted_metal", damage >= WreckedDamage);

    public void CheckWreckless(float damage, float elapsedTime) =>
        Report("wreckless", damage >= WreckedDamage && elapsedTime <= 60f);

    public void CheckShattereredDreams(float pieces) => Report("shattered_dreams", pieces >= 5f);

    public void CheckTrafficManagement(float toppled, float total) =>
        Report("traffic_management", total > 0f && toppled >= total);

    public void CheckMudParty(VehicleTruck truck) => Report("mud_party", truck.UnderCarriageMud >= 0.99f);

    public void CheckCompleteFreestyleWithoutMud(VehicleTruck truck) =>
        Report("complete_freestyle_without_mud", truck.UnderCarriageMud <= 0f);

    // Over all runs. Times are in seconds, distances in metres.
    public void CheckWreckingCrew(int caravans) => Report("wrecking_crew", caravans / 25.0);

    public void CheckUltimateBogger(float timeInMud) => Report("ultimate_bogger", timeInMud / 3600.0);

    public void CheckProSnorkeler(float timeInWater, int mudBoggingEvents) =>
        Report("pro_snorkeler", Math.Max(timeInWater / 3600.0, mudBoggingEvents / 50.0));

    public void CheckSundayDriver(float distance) => Report("sunday_driver", distance / 250000.0);

    public void CheckBigAir(float totalJumpDistance) => Report("big_air", totalJumpDistance / 10000.0);

    public void CheckBraapBraaap(int timesAccelerated) => Report("braap_braaap", timesAccelerated / 5000.0);

    private void Report(string code, bool isMet) => Report(code, isMet ? 1.0 : 0.0);

    private void Report(string code, double progress)
    {
        if (progress > 0.0 && byCode.Count > 0 && Scoring.ReportAchievementProgress(byCode[code], progress))
            Won?.Invoke(byCode[code]);
    }

    private static bool IsBest(PartData? part, Truck truck) =>
        part?.Info is IStageableUpgrade fitted && fitted.UpgradeStage >= BestStage(part.GetType(), truck);

    private static bool OwnsBest(Type partType, Truck truck)
    {
        truck.GetUpgradeStage(partType, out int owned);
        return owned >= BestStage(partType, truck);
    }

    /// <summary>The best stage among the parts that the truck can take, or -1 where there are no stages.</summary>
    private static int BestStage(Type partType, Truck truck) =>
        DataInfo
            .ByType<PartData>(partType)
            .Where(part => part.CompatibleWith(truck))
            .Max(part => (part.Info as IStageableUpgrade)?.UpgradeStage)
        ?? -1;
}
