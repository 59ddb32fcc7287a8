/*
 * Spends money in the workshop and checks that the player pays the price on the screen and still
 * has the goods after a restart. StartInWorkshop leads there with enough cash; each test then
 * reads a price through Shown before it buys, and works out what must be left. Parts and Setup
 * write the state of the truck as text, so that it can be compared across a restart. VisitShops
 * goes through all categories of a group and lets the test act at the entries.
 */
using System;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Journeys;

public sealed class WorkshopJourneys : GarageJourney
{
    /// <summary>
    /// Looked up at each use, so after a restart it gives the truck that was loaded and not the
    /// former object.
    /// </summary>
    private static Truck Truck => Player.Trucks.Selected!;
    /// <summary>
    /// Single throws unless exactly one list can be reached, so call this only while a menu with
    /// one list is in front.
    /// </summary>
    private static ScrollRectSnap Shelf => SceneObject.FindAll<ScrollRectSnap>().Single(static list => list.IsReachable);

    [Theory]
    [InlineData("mouse")]
    [InlineData("touch")]
    [InlineData("pad")]
    public void A_repair_costs_what_is_shown_and_lasts(string device)
    {
        StartInWorkshop(device);
        Play("choose Repairs", "wait control repairButton", "wait 1");
        // Read before the button is pressed, since the menu with the price is gone afterwards.
        int left = (int)Player.Cash - Shown(Screen<RepairMenuUI>().totalCost);
        Play("choose repairButton", "wait phase UpgradesCategorySelection");
        RestartInGarage();
        Assert.Equal((left, 0f), ((int)Player.Cash, Truck.GetOverallWear()));
    }

    [Fact]
    public void A_repair_that_the_player_cannot_pay_changes_nothing()
    {
        StartInWorkshop("keys");
        // A negative gift takes away all whole units of cash, so any repair with a price is too
        // dear.
        GiveCash(-(int)Player.Cash);
        string before = Belongings();
        Play("choose Repairs", "choose repairButton", "choose continueButton", "wait control repairButton", "back", "wait phase UpgradesCategorySelection");
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void A_turbocharger_and_a_ride_height_are_there_after_a_restart()
    {
        StartInWorkshop("pad");
        Play("choose Parts", "choose Turbocharger", "wait phase UpgradePartMenu", "wait 1", "right", "wait control buyButton", "wait 1");
        int left = (int)Player.Cash - Shown(Screen<UpgradesUI>().price);
        Play("submit");
        // The purchase must have arrived on the truck before the script leaves the shop.
        WaitUntil(static () => Truck.Equipped(typeof(TurbochargerData)) is not null);
        Play("wait 2", "back", "wait phase EnginePartCategorySelection", "back", "choose Setup", "choose Front ride height", "wait 1");
        string before = Setup();
        Play("up", "up", "wait 1", "back", "wait phase UpgradesCategorySelection");
        var (setup, parts) = (Setup(), Parts());
        // Without this, key presses that change nothing would let the comparison after the restart
        // pass.
        Assert.NotEqual(before, setup);

        RestartInGarage();
        Assert.Equal((left, setup, parts), ((int)Player.Cash, Setup(), Parts()));
    }

    [Theory]
    [InlineData("Parts")]
    [InlineData("Panels")]
    public void Looking_through_all_shops_changes_nothing(string group)
    {
        StartInWorkshop("keys");
        string before = Belongings() + Parts();
        VisitShops(group, static _ => { });
        // Parts belongs in the comparison because a part shown on the truck for a preview must
        // come off again.
        Assert.Equal(before, Belongings() + Parts());
    }

    [Theory]
    [InlineData("Parts")]
    [InlineData("Panels")]
    public void What_is_bought_in_all_shops_is_paid_as_shown_and_saved(string group)
    {
        StartInWorkshop("keys");
        // Enough that the price isn't what keeps a button out of reach.
        GiveCash(20_000_000);
        int left = (int)Player.Cash, bought = 0;
        VisitShops(group, shop =>
        {
            // Entries that can't be bought are passed over and not counted.
            if (!shop.buyButton.IsReachable) return;
            left -= Shown(shop.price);
            bought++;
            Play("submit", "wait 1.5");
            // Some purchases ask for confirmation and others don't, so the answer is given only if
            // the button is there.
            if (ShownScreens.FindControl("yesButton") != null) Play("choose yesButton", "wait 1.5");
            Assert.Equal(left, (int)Player.Cash);
        });
        // The lower limit makes sure that the walk really bought things; with no purchases the
        // other checks would prove nothing.
        Assert.InRange(bought, 9, 1000);
        string parts = Parts();
        RestartInGarage();
        Assert.Equal((left, parts), ((int)Player.Cash, Parts()));
    }

    [Fact]
    public void A_tool_and_a_larger_garage_are_there_after_a_restart()
    {
        StartInWorkshop("mouse");
        Play("choose Tools", "wait 1", "choose RightArrow", "wait 1");
        int left = (int)Player.Cash - Shown(Screen<ToolsUpgradeMenuUI>().price);
        Play("choose buyButton", "wait 1", "back", "choose UpgradeGarage", "wait 1", "choose RightArrow", "wait 1");
        // Read after the first purchase and taken from the same sum, so both prices must have been
        // paid.
        left -= Shown(Screen<GarageUpgradeMenuUI>().priceText);
        Play("choose select", "wait phase GarageEntry");
        RestartInGarage();
        Assert.Equal((left, 1), ((int)Player.Cash, Player.Garage.Info.Level));
    }

    private static T Screen<T>() where T : Component => SceneObject.FindAll<T>().Single();

    /// <summary>
    /// Keeps just the digits, so currency signs and separators don't matter: "$12,500" gives 12500.
    /// A label without digits throws.
    /// </summary>
    private static int Shown(UiText price) => int.Parse(string.Concat(price.Text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture);

    /// <summary>
    /// Sorted, so the order in which the parts are listed, which may differ after loading, doesn't
    /// count.
    /// </summary>
    private static string Parts() => string.Join(' ', Truck.EquippedParts().Select(static part => $"{part.GetType().Name}:{part.Info.Id}").Order());

    private static string Setup() => string.Join(' ', Truck.GetEquippedAdjustables().Select(static pair => pair.Value.GetValue()).Order());

    private void StartInWorkshop(string device)
    {
        StartInHub();
        GiveCash(200_000);
        Play("use " + device, "choose UpgradesButton", "wait phase UpgradesCategorySelection");
    }

    /// <summary>Goes into the shop of each category that is open, and rests on its first entries.</summary>
    private void VisitShops(string group, Action<UpgradesUI> atEntry)
    {
        Play("choose " + group, "wait screen CategoryMenu", "wait 1");
        for (int category = 0, count = Shelf.content.Children.Count; category < count; category++)
        {
            // Makes sure that the selection has kept step with the loop; a key press that was lost
            // would otherwise lead into the same shop twice.
            Assert.Equal(category, Shelf.SelectedIndex);
            Play("submit", "wait 1");
            // Some categories first ask for a place on the truck. The first one is taken, and a
            // second "back" is needed on the way out.
            bool hasMounts = Phase.GetActivePhase() is Phases.PartSelectionSubCategory;
            if (hasMounts) Play("submit", "wait 1");
            // A category that opens no shop is left alone, and the loop moves on from the list.
            if (Phase.GetActivePhase() is Phases.UpgradePartMenu)
            {
                for (int entry = 0; entry < 3; entry++)
                {
                    // Moves before it calls, so atEntry sees the shop after one, two and three
                    // steps to the right.
                    Play("right", "wait 0.8");
                    atEntry(Screen<UpgradesUI>());
                }

                Play("back", "wait gone Upgrades", "wait 0.5");
                if (hasMounts) Play("back", "wait 0.5");
            }

            Play("right", "wait 0.8");
        }
    }
}
