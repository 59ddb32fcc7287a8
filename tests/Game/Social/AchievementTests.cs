/*
 * Calls the check methods of Globals.Achievements with chosen results and collects the codes that
 * its Won event reports. Plain thresholds come from a table of near misses and hits, while the
 * decal and garage achievements are earned with a real player and truck. One test steps the engine
 * loop instead and reads the notices on screen. A handler has to be added to Won before the check
 * it should hear, as a win is seen here only through that event.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AchievementTests : GameTest
{
    [Fact]
    public void AnAchievementIsWonOnceAndNeverByRounding()
    {
        var won = new List<string>();
        // 998 of 1000 is 99.8 %, which would round up to a full 100 % and must still not win. 1001
        // comes after the win and a restart, and must not win a second time.
        foreach (int decals in (int[])[998, 1000, 1001])
        {
            // Each pass adds a handler that notes its own count. The single expected entry also
            // relies on Restart leaving earlier handlers behind, or the win at 1000 would be noted
            // with 998 as well.
            Globals.Achievements.Won += info => won.Add($"{info.AchievementCode} {decals}");
            Globals.Achievements.CheckMasterEliteStickerer(decals);
            Restart();
        }
        Assert.Equal(["master_elite_stickerer 1000"], won);
    }

    /// <summary>For each achievement, a result that just fails to win it, and one that just does.</summary>
    public static TheoryData<string, Action<Achievements>, Action<Achievements>> Feats =>
        new()
        {
            { "twisted_metal", a => a.CheckTwistedMetal(0.19f), a => a.CheckTwistedMetal(0.2f) },
            { "wreckless", a => a.CheckWreckless(0.5f, 61f), a => a.CheckWreckless(0.5f, 59f) },
            { "shattered_dreams", a => a.CheckShattereredDreams(4f), a => a.CheckShattereredDreams(5f) },
            { "traffic_management", a => a.CheckTrafficManagement(7f, 8f), a => a.CheckTrafficManagement(8f, 8f) },
            { "drag_master", a => a.CheckDragMaster(100, 0.79f), a => a.CheckDragMaster(100, 0.8f) },
            { "drag_master", a => a.CheckDragMaster(99, 1f), a => a.CheckDragMaster(100, 1f) },
            {
                "photo_finish",
                a => a.CheckPhotoFinish(Timed(30.1f), Timed(30.201f)),
                a => a.CheckPhotoFinish(Timed(30.1f), Timed(30.2f))
            },
            {
                "photo_finish",
                a => a.CheckPhotoFinish(Timed(20.001f), Timed(20f)),
                a => a.CheckPhotoFinish(Timed(20f), Timed(20f))
            },
            {
                "photo_finish",
                a => a.CheckPhotoFinish(Timed(DragSplits.MAX_TIME), Timed(DragSplits.MAX_TIME)),
                a => a.CheckPhotoFinish(Timed(20f), Timed(20.05f))
            },
            { "wrecking_crew", a => a.CheckWreckingCrew(24), a => a.CheckWreckingCrew(25) },
            { "ultimate_bogger", a => a.CheckUltimateBogger(3590f), a => a.CheckUltimateBogger(3600f) },
            { "pro_snorkeler", a => a.CheckProSnorkeler(3590f, 49), a => a.CheckProSnorkeler(0f, 50) },
            { "sunday_driver", a => a.CheckSundayDriver(249_000f), a => a.CheckSundayDriver(250_000f) },
            { "big_air", a => a.CheckBigAir(9990f), a => a.CheckBigAir(10_000f) },
            { "braap_braaap", a => a.CheckBraapBraaap(4999), a => a.CheckBraapBraaap(5000) },
            { "grease_monkey", a => a.CheckGreaseMonkey(199_000), a => a.CheckGreaseMonkey(200_000) },
            { "splash_the_cash", a => a.CheckSplashTheCash(999_000), a => a.CheckSplashTheCash(1_000_000) },
            { "take_me_to_your_dealer", a => a.CheckTakeMeToYourDealer(4), a => a.CheckTakeMeToYourDealer(5) },
            { "shipment_expert", a => a.CheckShipmentExpert(199), a => a.CheckShipmentExpert(200) },
        };

    /// <summary>
    /// Some codes have several rows because several conditions can deny them. For photo_finish
    /// these are a gap above 0.1 seconds (30.1 against 30.201), a first time later than the second,
    /// and two times that both equal DragSplits.MAX_TIME. The rows hold delegates, which the test
    /// runner can't serialize, so they are not listed one by one at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Feats), DisableDiscoveryEnumeration = true)]
    public void EachAchievementIsWonExactlyAtItsThreshold(
        string code,
        Action<Achievements> tooLittle,
        Action<Achievements> enough
    )
    {
        var won = new List<string>();
        Achievements achievements = Globals.Achievements;
        achievements.Won += info => won.Add(info.AchievementCode);
        // The near miss has to come first and on the same object: after a win, an empty list would
        // prove nothing.
        tooLittle(achievements);
        Assert.Empty(won);
        enough(achievements);
        Assert.Equal([code], won);
    }

    [Fact]
    public void AchievementsWonTogetherAreShownOneAfterTheOther()
    {
        // All three are won before the engine loop advances, so their notices compete for the same
        // moment.
        Globals.Achievements.CheckTwistedMetal(0.2f);
        Globals.Achievements.CheckWreckless(0.2f, 59f);
        Globals.Achievements.UnlockNoFear();
        var shown = new List<string>();
        // 200 steps of 0.1 seconds give the three notices 20 seconds of game time to come and go.
        for (int tenths = 0; tenths < 200; tenths++)
        {
            EngineLoop.Advance(0.1f);
            var notices = SceneObject.FindAll<NotificationDropdownUI>();
            // Notices visible at the same time are joined with a plus sign, so an overlap gives a
            // text such as "Twisted Metal+Wreckless" that is not in the expected list. Only what
            // follows the last colon and space is kept.
            shown.Add(string.Join('+', notices.Select(notice => notice.messageText.Text.Split(": ")[^1])));
        }
        // Distinct folds the many samples of one notice into one entry, and the filter drops the
        // samples taken while nothing was shown.
        Assert.Equal(["Twisted Metal", "Wreckless", "No Fear"], shown.Distinct().Where(texts => texts.Length > 0));
    }

    // The folders show no more to own once all other decals are bought.
    [Fact]
    public void TheCollectorAlsoNeedsATextAndIsToldSo()
    {
        var won = new List<string>();
        Globals.Achievements.Won += info => won.Add(info.AchievementCode);
        foreach (DecalData decal in DataInfo.ByType<DecalData>().Where(decal => !decal.Info.IsCustomizableDecal))
            Player.AddDecal(decal);
        Globals.Achievements.CheckAllFolderDecalsOwned(Player);
        Assert.Empty(won);
        // With every other decal owned and still no win, the description is what tells the player
        // which one is missing.
        Assert.Contains("your own text", Language.GetTranslation("achievement_all_decals_owned_description"));

        // Single also demands that the data holds exactly one customizable decal, the one left out
        // above.
        Player.AddDecal(DataInfo.ByType<DecalData>().Single(decal => decal.Info.IsCustomizableDecal));
        Globals.Achievements.CheckAllFolderDecalsOwned(Player);
        Assert.Equal(["all_decals_owned"], won);
    }

    /// <summary>
    /// Fills in only the splits, with one time as the whole run. The other two arguments are null,
    /// so a check that is given this result must do without them.
    /// </summary>
    private static DragBracketResult Timed(float seconds) => new(null!, new DragSplits([seconds]), null!);

    [Fact]
    public void TheGarageAchievementsCanAllBeEarnedAndAreNotGivenAway()
    {
        Truck truck = GiveTruck();
        var won = new List<string>();
        Achievements achievements = Globals.Achievements;
        achievements.Won += info => won.Add(info.AchievementCode);
        // The first round runs with the given truck and an untouched player, and shows that none
        // of the six is won without effort.
        Check();
        Assert.Empty(won);

        foreach (
            var part in GarageConstants
                .AllEquipableParts.SelectMany(DataInfo.ByType<PartData>)
                .Where(part => part.CompatibleWith(truck))
        )
            truck.AddIfNotOwned(part, select: false);
        // Sorted by rising stage, so the best tyres and exhaust are fitted last and stay on the
        // truck. ToList completes the list before Equip starts to change the truck.
        foreach (
            var part in truck
                .AllParts()
                .Where(part => part is TyreData or ExhaustData)
                .OrderBy(part => ((EngineData)part).Info.UpgradeStage)
                .ToList()
        )
        {
            // An exhaust that doesn't mount on the engine block needs a turbocharger that provides
            // its mount, so that one is fitted first. First throws if the truck owns none that
            // matches.
            if (part.Info.RequiredMount != MountPoint.EngineBlock && part is ExhaustData)
                truck.Equip(
                    truck
                        .AllPartsOfType<TurbochargerData>()
                        .First(turbo => turbo.Info.ProvidedMount == part.Info.RequiredMount)
                );
            truck.Equip(part);
        }
        foreach (var decal in DataInfo.ByType<DecalData>())
            Player.AddDecal(decal);
        foreach (var tool in DataInfo.ByType<ToolUpgradeData>())
            Player.AddToolUpgrade(tool);
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().Last());
        Player.AddLevelSubscription();
        Check();
        // The codes are expected in the order in which Check calls the methods, so a change to one
        // order needs the same change to the other.
        Assert.Equal(
            ["big_rig", "decked_out", "all_decals_owned", "ive_got_tools", "pro_workspace", "well_travelled"],
            won
        );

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
