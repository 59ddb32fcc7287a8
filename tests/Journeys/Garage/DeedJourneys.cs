/*
 * Seeds a player with lifetime figures that stand just short of the expected totals, restarts the
 * garage on the saved state and then does the remaining deeds through the menus. Around the
 * spending it takes cash and statistics together and compares their differences, so those checks
 * need no fixed prices. The order matters: seeding ends with the saves, the restart follows, and
 * the last spending check comes before the sale. The counters, the share that hangs on cash and
 * the table of the other shares are checked at the end.
 */
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Everything done in the garage is counted, and brings achievements nearer.</summary>
public sealed class DeedJourneys : GarageJourney
{
    /// <summary>How far the deeds below bring each achievement.</summary>
    private static readonly Dictionary<string, float> achievements = new()
    {
        ["the_journey_begins"] = 1f,
        ["seasoned_driver"] = 1f,
        ["full_house"] = 1f,
        ["big_spender"] = 1f,
        ["ive_got_tools"] = 1f,
        ["pro_workspace"] = 1f,
        ["well_travelled"] = 1f,
        ["take_me_to_your_dealer"] = 0.8f,
        ["grease_monkey"] = 0.31f,
        ["master_elite_stickerer"] = 0.25f,
        ["shipment_expert"] = 0.15f,
    };

    [Fact]
    public void GarageActionsAddToLifetimeStatisticsAndAchievements()
    {
        StartInHub();
        Statistics former = Player.Statistics;
        former.AddCashSpent(100_000);
        former.AddRepairExpenditure(61_200);
        // Three sales, 29 crates and 249 decals are counted here, and the menus add one of each: 3
        // + 1 = 4, 29 + 1 = 30 and 249 + 1 = 250 in the final check.
        for (int i = 0; i < 3; i++)
            former.AddSoldTruck();
        for (int i = 0; i < 29; i++)
            former.AddOpenedCrate();
        for (int i = 0; i < 249; i++)
            former.AddAppliedDecal();
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().ElementAt(1));
        AddTruck(1);
        AddTruck(2);
        // The timing light is held back, so that the Tools menu still has something to sell.
        foreach (var tool in DataInfo.ByType<ToolUpgradeData>().Where(static tool => tool.Info.Name != "Timing light"))
            Player.AddToolUpgrade(tool);
        // The last venue stays locked, for the unlockButton step below.
        foreach (var venue in Info.ByType<LevelInfo>().SkipLast(1))
            Player.AddLevelUnlock(venue, LevelUnlockPassData.UnlockMethod.Playing);
        Player.AddCrate(Info.ByKey<CrateInfo>("mysterybox_airfreight"), 1);
        GiveCash(5_000_000);
        // Saved before the restart, which has to find the seeded cash, crate, unlocks and counters
        // again.
        Saves.SaveProfile();
        Saves.SaveStatistics();
        RestartInGarage();

        Play("choose MysteryBox", "choose openButton");
        OpenBoxesUntilWon();
        Play(
            "choose MysteryBoxMenuUI.backButton",
            "wait phase MysteryBoxInfo",
            "choose backButton",
            "wait phase GarageEntry"
        );
        // Taken once the box is open, so that its prize stays out of the differences. The
        // statistics are read through Player again, as those in `former` were fetched before the
        // restart.
        long cash = Player.Cash;
        int spent = Player.Statistics.TotalCashSpent;
        int repairs = Player.Statistics.TotalRepairExpenditure;
        Play(
            "choose UpgradesButton",
            "choose Repairs",
            "wait control repairButton",
            "choose repairButton",
            "wait phase UpgradesCategorySelection"
        );
        Assert.Equal(cash - Player.Cash, Player.Statistics.TotalRepairExpenditure - repairs);
        Play(
            "choose Decals",
            "choose addButton",
            "choose decal_badges_star",
            "wait phase DecalSelection",
            "choose decal_badges_star",
            "wait phase DecalAddPhase",
            "wait 1",
            "choose buyButton",
            "wait phase DecalMenu",
            "choose backButton"
        );
        Play("choose Tools", "wait 1", "choose buyButton", "wait 1", "back");
        Play(
            "choose BuyTruck",
            "wait control BuyButton",
            "choose leftButton",
            "wait 1",
            "choose BuyButton",
            "wait phase GarageEntry"
        ); // has a name
        // Covers repair, decal, tool and truck together. It has to precede the sale, since money
        // coming in would shrink the cash difference.
        Assert.Equal(cash - Player.Cash, Player.Statistics.TotalCashSpent - spent);
        Play(
            "choose UpgradesButton",
            "choose SellTruck",
            "wait control SellButton",
            "wait 1",
            "choose SellButton",
            "choose SellTruckConfirmationDialogUI.sellButton",
            "wait phase GarageEntry"
        );
        Play(
            "choose SingleEventButton",
            "wait control selectButton",
            "left",
            "choose unlockButton",
            "choose yesButton",
            "choose selectButton",
            "wait screen GameModesUI",
            "back",
            "wait screen SinglePlayerEventSelectUI",
            "back",
            "wait phase GarageEntry"
        );
        Play(
            "choose UpgradesButton",
            "choose UpgradeGarage",
            "wait 1",
            "choose RightArrow",
            "wait 1",
            "choose select",
            "wait phase GarageEntry"
        );

        Statistics life = Player.Statistics;
        Assert.Equal((30, 250, 2, 4), (life.CratesOpened, life.DecalsApplied, life.TrucksPurchased, life.TrucksSold));
        var progress = Progress;
        // This share hangs on prices, so it is removed from the table and checked by formula:
        // 250,000 spent would give 0.25. The margin of 0.006 admits a share rounded to hundredths,
        // which is off by 0.005 at most.
        Assert.True(progress.Remove("splash_the_cash", out float share));
        Assert.Equal(life.TotalCashSpent / 1_000_000f, share, 0.006f);
        Assert.Equal(achievements, progress);

        // Seeds 1 and 2 give two repeatable trucks. Each truck is saved by itself, but the profile
        // is not, so calls belong before SaveProfile.
        static void AddTruck(int seed)
        {
            Truck truck = TruckGenerator.CreateTruck(
                new Seed(seed),
                10_000,
                20_000,
                stage: 0,
                missingPanels: false,
                generateColors: true
            );
            Player.AddTruck(truck);
            Saves.SaveTruck(truck);
        }
    }
}
