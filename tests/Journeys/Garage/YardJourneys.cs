/*
 * Plays through the purchase yard, and the sales and enlargements that lead to or from it, with
 * scripted input. StartInYard gives a player with 20,000 and no truck, StartInHub one who already
 * owns a truck; Player holds the cash and trucks that the checks read, while TrucksUI shows the
 * offer. Prices are read off the screen before buying, then compared with the cash and the truck
 * afterwards. Where saving matters, a restart follows and the state is compared again. The last
 * two journeys call the stock list and the wallet directly instead of going through the menus.
 */
using System;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class YardJourneys : GarageJourney
{
    [Fact]
    public void TheTruckOnShowIsTheOneThatIsBought()
    {
        StartInYard();
        int shownPrice = int.Parse(SceneObject.FindFirst<TrucksUI>()!.Price.Text, NumberStyles.AllowThousands);
        // Kept so that the purchase can be shown to take over this very object. Inactive trucks
        // are counted at the end, so a hidden duplicate would fail as well.
        VehicleTruck shown = SceneObject.FindFirst<VehicleTruck>()!;

        // Neither an arrow nor an empty name gets the player anywhere.
        Play(
            "choose BuyButton",
            "wait control doneButton",
            "key press Backspace",
            "choose doneButton",
            "wait text needs a name",
            "pad plug",
            "pad press right_shoulder",
            "wait 0.5"
        );
        Play(
            "pad unplug",
            "choose inputField",
            "text Mud <b>Hen ",
            "key press Space",
            "key press Return",
            "wait phase GarageEntry"
        );

        Truck truck = Assert.Single(Player.Trucks);
        // The spaces typed at the end are trimmed, while the tag stays in the name as plain text.
        Assert.Equal(("Mud <b>Hen", shownPrice, 20_000L - shownPrice), (truck.TruckName, truck.Price, Player.Cash));
        Assert.Same(shown, Assert.Single(SceneObject.FindAll<VehicleTruck>(includeInactive: true)));
        string before = Belongings();
        RestartInGarage();
        Assert.Equal(before, Belongings());
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("touch")]
    [InlineData("keys")]
    [InlineData("pad")]
    public void APlayerWithoutATruckCanReachOptionsAndQuitFromTheYard(string device)
    {
        StartInYard();
        // Keys and pad leave menus with back; mouse and touch have to press the button on the
        // screen, which has another name in the options than in the yard.
        bool hasBackKey = device is "keys" or "pad";
        string exit = hasBackKey ? "back" : "choose BackButton",
            done = hasBackKey ? "back" : "choose doneButton";
        string options = device switch
        {
            "keys" => "key press Tab",
            "pad" => "pad press start",
            _ => "choose OptionsButton",
        };
        Play("use " + device, exit, "wait text Leave the game", "choose noButton", "wait control BuyButton", "wait 1");
        Play(options, "wait screen OptionsMenu", "wait 1", done, "wait control BuyButton", "wait 1");
        // The return from the options must not set a second truck beside the one on show.
        Assert.Equal(1, TrucksInScene);
        Play(exit, "choose yesButton");
        Assert.True(EngineLoop.IsQuitting);
    }

    [Fact]
    public void NewTrucksAreAnnouncedAfterLeavingTheOptions()
    {
        StartInHub();
        Play(
            "choose UpgradesButton",
            "choose SellTruck",
            "choose SellButton",
            "wait text only truck",
            "choose SellTruckConfirmationDialogUI.sellButton",
            "wait control BuyButton",
            "wait 1"
        );
        var yard = (TruckPurchaseYard)Phase.GetActivePhase()!;
        DateTime now = DateTime.UtcNow;
        // The last lambda captures the variable, not its value, so adding a day to it below moves
        // the timer's clock on without any waiting.
        Do(() => yard.UpdateTimer(new OfflineTimedEvent(_ => { }, now, [TimeSpan.Zero], () => now)));
        Play("choose OptionsButton", "wait screen OptionsMenu", "wait 1");
        now += TimeSpan.FromDays(1);
        Play(
            "wait 1",
            "choose doneButton",
            "wait text new load of trucks",
            "choose continueButton",
            "wait control BuyButton"
        );
        // The announcement must have led to a new yard phase, not back to the one entered before
        // the options.
        Assert.NotSame(yard, Phase.GetActivePhase());
    }

    [Fact]
    public void EachTruckShowsItsFiguresAndUnaffordablePricesInRed()
    {
        StartInHub();
        // Brings the balance to exactly 60,000 whatever it was, the limit that the colours are
        // checked against. A truck at just that price is still affordable and not red.
        GiveCash(60_000 - (int)Player.Cash);
        Play("choose leftButton", "choose BuyTruckButton", "wait control BuyButton");
        Truck[] trucks = [.. Player.GenerateStoreTrucksFromSeeds().OfType<Truck>()];
        // Without one truck above the limit, the red price would go untested.
        Assert.Contains(trucks, static truck => truck.Price > 60_000);
        foreach (var (place, truck) in trucks.Index())
        {
            var yard = Screen<TrucksUI>();
            Assert.Equal((truck.Price, truck.Price > 60_000), (Shown(yard.Price), yard.Price.Color == ThemeColors.Bad));
            // The dot of the truck on show is the one that cannot be pressed, so its index must be
            // the truck's place.
            Assert.Equal(
                place,
                Array.FindIndex([.. yard.Bubbles.GetComponentsInChildren<UiButton>()], static dot => !dot.Interactable)
            );
            CheckCardOf(truck);
            Play("choose rightButton", "wait 1", "wait control BuyButton");
        }
        // The step right after the last truck has gone round to the first, so one step left must
        // go round to the last again.
        Play("choose leftButton", "wait 1", "wait control BuyButton");
        Assert.Equal(trucks[^1].Price, Shown(Screen<TrucksUI>().Price));
    }

    [Fact]
    public void RapidBrowsingLeavesOneTruckAndRefusalsCostNothing()
    {
        StartInYard();
        // Each repetition holds two steps, a press and a wait of 0.05 seconds, so trucks change
        // faster than they can be looked at. Nine steps from the first of five end at 9 % 5 = 4,
        // the last one.
        Play([.. Enumerable.Repeat("key press RightArrow\nwait 0.05", 9), "wait control BuyButton", "wait 1"]); // the last of five is a pro truck
        Assert.Equal(1, TrucksInScene);
        Play("choose BuyButton", "choose continueButton", "wait control BuyButton");
        Assert.Equal((20_000L, 0), (Player.Cash, Player.Trucks.Count));
    }

    [Fact]
    public void ABoughtTruckLeavesTheStockEvenIfTheGameIsKilledAtOnce()
    {
        StartInHub();
        GiveCash(500_000);
        Seed[] stock = [.. Player.GetStoreTrucks().Select(offer => offer.Seed!)];
        Play("choose leftButton", "choose BuyTruckButton", "wait control BuyButton");
        Play("choose rightButton", "wait 1", "wait control BuyButton");
        // Calls the handler directly, so the purchase has to be saved within this call.
        Do(() => Screen<TrucksUI>().BuyButton.Clicked!()); // no frame follows
        Assert.Equal(stock[1], Player.Trucks[1]!.Seed);
        KillAndRestart();
        // The untouched first offer must keep its seed, while the place of the bought truck must
        // hold a new one.
        Assert.Equal(stock[0], Player.GetStoreTruck(0).Seed);
        Assert.NotEqual(stock[1], Player.GetStoreTruck(1).Seed);
        Assert.Equal((1, 2), (Player.Trucks.SelectedIndex, TrucksInScene));
    }

    [Fact]
    public void ASoldTruckGoesAndTheOtherOneStays()
    {
        StartInHub();
        GiveCash(500_000);
        Play("choose leftButton", "choose BuyTruckButton", "wait control BuyButton");
        BuyShownTruck("Second");
        Play("choose leftButton", "wait 1");
        KillAndRestart();
        Assert.Equal("Mud Hen", Player.Trucks.Selected!.TruckName); // the one that the player had turned to

        // A career that has no event yet is no reason for a question.
        Saves.Save(
            Player.CurrentCareer = new CareerData(
                Info.ByType<CareerInfo>().First(),
                new Seed(1),
                11,
                Player.Trucks.Selected
            )
        );
        Play(
            "choose UpgradesButton",
            "choose SellTruck",
            "wait control SellButton",
            "wait 1",
            "choose SellButton",
            "choose SellTruckConfirmationDialogUI.sellButton",
            "wait phase GarageEntry",
            "wait 1"
        );
        Assert.Null(Player.CurrentCareer);
        Assert.Equal("Second", Assert.Single(Player.Trucks).TruckName);
        Assert.Equal("Second", Assert.Single(SceneObject.FindAll<VehicleTruck>(includeInactive: true)).TruckName);
        CheckFigures();
    }

    [Fact]
    public void TheFocusMovesToBuyTruckOnTheWayToAnEmptyBay()
    {
        StartInHub();
        // The check comes after 0.1 seconds, while the view is still on its way, so the focus must
        // move ahead of the button becoming usable.
        Play("use pad", "pad press left_shoulder", "wait 0.1");
        Assert.Equal("Buy truck", UiEvents.Current!.Selected!.Name);
        Play("wait control BuyTruckButton", "submit", "wait phase TruckPurchaseYard");
    }

    [Fact]
    public void AFullGarageIsEnlargedForTheTruckOnShow()
    {
        StartInHub();
        GiveCash(2_000_000);
        Play("choose leftButton", "choose BuyTruckButton", "wait control BuyButton");
        BuyShownTruck("Second");
        Play(
            "choose UpgradesButton",
            "choose BuyTruck",
            "wait control BuyButton",
            "choose rightButton",
            "wait 1",
            "wait control BuyButton"
        );
        int shownPrice = int.Parse(SceneObject.FindFirst<TrucksUI>()!.Price.Text, NumberStyles.AllowThousands);

        long cash = Player.Cash;
        Player.Cash = shownPrice; // enough for the truck, but not for the room
        // The dialog has to name the sum of the room at 40,000 and the truck: with a price of
        // 15,000 it says 55,000.
        Play(
            "choose BuyButton",
            $"wait text {40_000 + shownPrice:N0}",
            "wait text more than you have",
            "choose PurchaseYardNoSpaceMenuUI.cancelButton",
            "wait 1"
        );
        Player.Cash = cash;

        // There and back once, before the player decides.
        Play(
            "choose BuyButton",
            "choose upgradeButton",
            "wait phase GarageUpgrade",
            "wait 1",
            "back",
            "choose BuyButton",
            "choose upgradeButton"
        );
        // After the enlargement the purchase goes on by itself to the naming, so the buy button is
        // not pressed again.
        Play(
            "wait 1",
            "choose RightArrow",
            "wait 1",
            "choose select",
            "wait control doneButton",
            "text Third",
            "choose doneButton",
            "wait phase GarageEntry"
        );

        Assert.Equal((1, 3), (Player.Garage.Info.Level, TrucksInScene));
        // The truck's recorded price must be the one shown in the yard, without the cost of the
        // room.
        Assert.Equal(("Third", shownPrice), (Player.Trucks.Selected!.TruckName, Player.Trucks.Selected.Price));
        string before = Belongings();
        RestartInGarage();
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void APlayerWhoHasSoldAndSpentEverythingCanStillBuyATruck()
    {
        StartInHub();
        Player.Cash = 0;
        // With empty statistics and no cash, nothing but the sale of the only truck is left to pay
        // for the next one.
        Player.Statistics = new Statistics(new StatisticsData()); // a damaged save has lost them
        Play("choose UpgradesButton", "choose SellTruck", "choose SellButton", "wait text only truck");
        Play("choose SellTruckConfirmationDialogUI.sellButton", "wait control BuyButton");
        BuyShownTruck("Last Hope");
        Assert.Equal(("Last Hope", 1), (Assert.Single(Player.Trucks).TruckName, TrucksInScene));
        Assert.InRange(Player.Cash, 0, long.MaxValue);
    }

    [Fact]
    public void ALoadedTruckReplacesOnlyItsOwnEntry()
    {
        StartInYard();
        Truck[] stock = TruckGenerator.MakeStartingTrucks(new Seed(1), inTutorial: false);
        Truck again = TruckGenerator.MakeStartingTrucks(new Seed(2), inTutorial: false)[1],
            unlisted = TruckGenerator.CreateVoziDorud();
        // The truck from another seed still takes the place of its counterpart at index 1, so
        // entries are not matched by seed. One without a counterpart goes to the front, and the
        // stock follows unchanged.
        Assert.Equal([stock[0], again, stock[2]], TruckPurchaseYard.WithLoadedTruck(stock, again));
        Assert.Equal([unlisted, .. stock], TruckPurchaseYard.WithLoadedTruck(stock, unlisted));
    }

    [Fact]
    public void TheWalletAlwaysEndsOnTheCurrentCash()
    {
        StartInYard();
        var wallet = new Wallet(777, new NoAudio(), visibleByDefault: true);
        // The unusual amount of 777 picks out this wallet's display among the others in the scene.
        UiText shown = SceneObject.FindAll<WalletUI>().Single(ui => ui.CashAmount.Text == "777").CashAmount;
        wallet.SetCash(0, instant: false);
        Play("wait 2.2");
        Assert.Equal("0", shown.Text);
        wallet.ShowWallet(false);
        // A change made while the wallet is hidden must be there at once when it is shown, which
        // is why no wait follows.
        wallet.SetCash(450, instant: false);
        wallet.ShowWallet(true);
        Assert.Equal("450", shown.Text);

        wallet.SetCash(1_450, instant: false);
        Play("wait 1");
        wallet.SetCash(50, instant: false); // the second payment comes before the first is counted
        Play("wait 2.5");
        Assert.Equal("50", shown.Text);
        wallet.SetCash(60, instant: false);
        Play("wait 0.2");
        // Partway through the count the figure must lie between the old and the new amount, so the
        // interrupted count may leave nothing behind.
        Assert.InRange(int.Parse(shown.Text, CultureInfo.InvariantCulture), 50, 60);
    }
}
