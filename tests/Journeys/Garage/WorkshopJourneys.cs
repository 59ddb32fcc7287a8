/*
 * Plays through the garage's workshop with scripted input and checks what the player then owns,
 * has paid and is shown. Play runs steps such as choosing a control or waiting for a phase; Screen
 * and Shown read figures off the visible menu, and the checks compare these with the game state
 * behind Player, Phase and Context. Reads therefore come after a wait that lets the menu settle.
 * Tests of saving note the expected cash or a text snapshot, call RestartInGarage and compare
 * again. StartInWorkshop and VisitShops supply the shared way in and the shared round through the
 * shops.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

public sealed class WorkshopJourneys : GarageJourney
{
    /// <summary>
    /// Looked up on each use, so after a purchase or a restart it gives the truck selected by then.
    /// It needs a selected truck.
    /// </summary>
    private static Truck Truck => Player.Trucks.Selected!;
    private static ScrollRectSnap Shelf => ActiveShelf!;
    /// <summary>
    /// Null while no shelf is reachable. SingleOrDefault throws if two are reachable at once, so
    /// read it only when a change of menus is over.
    /// </summary>
    private static ScrollRectSnap? ActiveShelf =>
        SceneObject.FindAll<ScrollRectSnap>().SingleOrDefault(static list => list.IsReachable);

    [Theory]
    [InlineData("mouse")]
    [InlineData("touch")]
    [InlineData("pad")]
    public void ARepairCostsTheShownPriceAndIsSaved(string device)
    {
        StartInWorkshop(device);
        Play("choose Repairs", "wait control repairButton", "wait 1");
        // Price and cash are read before paying, because the bill closes with the payment. The
        // last check also expects the repair expenditure to equal this one price, so nothing may
        // be repaired earlier in the journey.
        int price = Shown(Screen<RepairMenuUI>().totalCost),
            left = (int)Player.Cash - price;
        Play("choose repairButton", "wait phase UpgradesCategorySelection");
        RestartInGarage();
        Assert.Equal(
            (left, 0f, price),
            ((int)Player.Cash, Truck.GetOverallWear(), Player.Statistics.TotalRepairExpenditure)
        );
    }

    // "Select" leads to a "Repair" button in the same place, and that to a bill with another one.
    [Theory]
    [InlineData("mouse", "mouse click left")]
    [InlineData("keys", "key press Return")]
    [InlineData("pad", "pad press south")]
    public void RapidPressesNeitherOpenNorPayARepairBill(string device, string press)
    {
        StartInWorkshop(device);
        long cash = Player.Cash;
        Play("choose Parts", "wait phase EnginePartCategorySelection", "wait 1");
        // A click names no target, so the mouse has to rest on the button beforehand; keys and pad
        // act on the selection.
        if (device == "mouse")
            Play("focus selectButton");
        // This round may get from the category to the part menu, but no further. The next one may
        // open the bill, but not pay it. Only the single press after the last pause pays.
        Hammer();
        Assert.IsType<Phases.UpgradePartMenu>(Phase.GetActivePhase());
        Play("wait 0.5");
        Hammer();
        Assert.Equal(cash, Player.Cash);
        Assert.IsType<Phases.GarageRepairs>(Phase.GetActivePhase());
        Play("wait 0.5", press, "wait 1");
        Assert.True(Player.Cash < cash);

        void Hammer()
        {
            // Twenty presses 0.3 seconds apart last about six seconds. The pause of 0.5 after a
            // round adds to its last 0.3, so 0.8 seconds without a press pass before the next one,
            // which then counts.
            for (int i = 0; i < 20; i++)
                Play(press, "wait 0.3");
        }
    }

    [Fact]
    public void AnUnaffordableRepairChangesNothing()
    {
        StartInWorkshop("keys");
        // A negative gift of the whole balance leaves exactly zero, so a bill of any size is too
        // high.
        GiveCash(-(int)Player.Cash);
        string before = Belongings();
        Play(
            "choose Repairs",
            "choose repairButton",
            "choose continueButton",
            "wait control repairButton",
            "back",
            "wait phase UpgradesCategorySelection"
        );
        Assert.Equal(before, Belongings());
    }

    /// <summary>
    /// Only a watched advert brings the repair or a new offer. A skipped or failed one must leave
    /// wear, offer and cash as they were, and a failed one also shows a message to be dismissed.
    /// </summary>
    [Theory]
    [InlineData(IAdvertPlatform.Outcome.Watched)]
    [InlineData(IAdvertPlatform.Outcome.Skipped)]
    [InlineData(IAdvertPlatform.Outcome.Failed)]
    public void WatchingAnAdvertGivesAFreeRepairAndAnotherOffer(IAdvertPlatform.Outcome outcome)
    {
        StartInWorkshop("mouse");
        Context.Current.Bind<IAdvert>(() => new Advert(new StandInAdvertPlatform { NextOutcome = outcome }));
        long cash = Player.Cash;
        float wear = Truck.GetOverallWear();
        Play("choose Repairs", "choose Free repair", "wait 1");
        if (outcome == IAdvertPlatform.Outcome.Failed)
            Play("choose continueButton", "wait 0.5");
        // After a watched advert the bill closes by itself. Otherwise it stays open and has to be
        // cancelled, or the wait for the category selection below would not end well.
        if (outcome != IAdvertPlatform.Outcome.Watched)
            Play("choose cancelButton");
        Play("wait phase UpgradesCategorySelection", "choose SellTruck", "wait control SellButton", "wait 1");

        // The same goes for another buyer's offer.
        string offer = Screen<SellTruckMenuUI>().Price.Text;
        Play("choose Next offer", "wait 1");
        if (outcome == IAdvertPlatform.Outcome.Failed)
            Play("choose continueButton", "wait 0.5");
        // Compares two truth values: the offer has to change after a watched advert, and has to
        // stay the same after the other outcomes.
        Assert.Equal(outcome == IAdvertPlatform.Outcome.Watched, Screen<SellTruckMenuUI>().Price.Text != offer);
        Assert.Equal(cash, Player.Cash);
        RestartInGarage();
        // Without a watched advert the wear must come back from the restart as exactly the same
        // float, as no tolerance is given.
        Assert.Equal(outcome == IAdvertPlatform.Outcome.Watched ? 0f : wear, Truck.GetOverallWear());
    }

    [Theory]
    [InlineData("Rear tyres", "Rear tyres")]
    [InlineData("All tyres", "Tyres")]
    public void TheShopSaysWhichTyresItSells(string choice, string title)
    {
        StartInWorkshop("keys");
        Play("choose Parts", "choose Tyres", "choose " + choice, "wait phase UpgradePartMenu", "wait 1");
        Assert.Equal(title, Screen<UpgradesUI>().title.Text);
    }

    /// <summary>
    /// Sets known wear, then compares the shop's card with the repair bill. Front tyres at 0 and
    /// rear tyres at 0.4 average 0.2, so the card for all tyres has to say 20.
    /// </summary>
    [Fact]
    public void ShopsAndRepairBillsShowTheSameWear()
    {
        StartInWorkshop("keys");
        var front = Truck.FrontTyres!;
        var rear = Truck.RearTyres!;
        var hood = Truck.Hood!;
        (front.Wear, rear.Wear, hood.Wear) = (0f, 0.4f, 0.03f);
        // The hood now has wear of 0.03 and damage of 0.51. The expected 51 shows that the larger
        // figure counts, and not their sum, which would be 54.
        Truck.Damage![hood.PartID] = new MudDamageReplayData { PartID = hood.PartID, DamageAverage = 0.51f };
        Compare("Panels, Bonnet", "51");
        Compare("Parts, Tyres, All tyres", "20");

        // The average of 0 and 0.004 is 0.002, well under one per cent, and for that no repair may
        // be offered.
        rear.Wear = 0.004f;
        Play("choose Parts", "choose Tyres", "choose All tyres", "wait phase UpgradePartMenu", "wait 1");
        Assert.False(Screen<UpgradesUI>().repairButton.IsReachable);

        // Starts and ends at the category selection, so calls can follow one another. The way
        // lists the controls to choose, separated by a comma and a space.
        void Compare(string way, string wear)
        {
            Play([.. way.Split(", ").Select(static step => "choose " + step), "wait phase UpgradePartMenu", "wait 1"]);
            string card = Screen<UpgradesUI>().wear.Text;
            Assert.Contains(wear, card);
            Play("choose repairButton", "wait phase GarageRepairs", "wait 1");
            Assert.Equal(card, Screen<RepairMenuUI>().repairPrecentage.Text);
            // The ways differ in depth, since tyres have one more menu than the bonnet, so it goes
            // back until the category selection is reached instead of a fixed number of times.
            while (Phase.GetActivePhase() is not Phases.UpgradesCategorySelection)
                Play("back", "wait 1");
        }
    }

    /// <summary>
    /// Uses two restarts: the first shows that the purchase and the setup were kept, the second
    /// that taking the turbocharger off was kept too.
    /// </summary>
    [Fact]
    public void ATurbochargerAndARideHeightAreThereAfterARestart()
    {
        StartInWorkshop("pad");
        Play(
            "choose Parts",
            "choose Turbocharger",
            "wait phase UpgradePartMenu",
            "wait 1",
            "right",
            "wait control buyButton",
            "wait 1"
        );
        // Worked out before the purchase, while the card still shows the price.
        int left = (int)Player.Cash - Shown(Screen<UpgradesUI>().price);
        Play("submit");
        // Waits for the effect on the truck, as the part is not necessarily fitted in the frame of
        // the key press.
        WaitUntil(static () => Truck.Equipped(typeof(TurbochargerData)) is not null);
        Play("wait 2", "back", "wait phase EnginePartCategorySelection");

        // The turbocharger would come off for a supercharger. The card says what that costs, as the truck's meter does.
        float power = Truck.GetMaxPower(useWear: true);
        Play(
            "choose Supercharger",
            "wait phase UpgradePartMenu",
            "wait 1",
            "right",
            "wait control buyButton",
            "wait 1"
        );
        string change = Screen<UpgradesUI>().leftStatValue.Text;
        Assert.Contains("downArrow", change);
        // The text holds markup, so only what follows the last '>' is searched for digits. An
        // ending such as ">35 hp" gives 35.
        int loss = int.Parse(
            string.Concat(change.Split('>')[^1].Where(char.IsAsciiDigit)),
            CultureInfo.InvariantCulture
        );
        // The popup already shows the power after the swap, so adding the loss must give the
        // present power back. With 500.4 now, 465 shown and a loss of 35 the sum is 500; the
        // margin of 2 allows for rounding in both texts.
        Assert.InRange(Shown(Screen<TruckStatsPopupUI>().Power.Text) + loss, power - 2f, power + 2f);

        Play(
            "back",
            "wait phase EnginePartCategorySelection",
            "back",
            "choose Setup",
            "choose Front ride height",
            "wait 1"
        );
        string before = Setup();
        int low = Height();
        Play("up", "up", "wait 1");
        int high = Height();
        Play("down", "wait 1");
        // Two steps up and one down must end strictly between both heights, which shows that each
        // direction moves the value and that one step is smaller than two.
        Assert.InRange(Height(), low + 1, high - 1);
        Play("choose defaultButton", "wait 1");
        Assert.Equal(low, Height());
        // The default button has just put the height back to where it began. Without another step
        // the saved setup would equal the initial one, and the restart would prove nothing.
        Play("up", "wait 1");
        Play("back", "wait phase UpgradesCategorySelection");
        string setup = Setup();
        string parts = Parts();
        Assert.NotEqual(before, setup);

        RestartInGarage();
        Assert.Equal((left, parts), ((int)Player.Cash, Parts()));
        Assert.Equal(setup, Setup());

        // One entry to the left of the fitted turbocharger stands the choice to have none, and
        // installing it has to be confirmed.
        Play(
            "choose UpgradesButton",
            "choose Parts",
            "choose Turbocharger",
            "wait phase UpgradePartMenu",
            "wait 1",
            "left",
            "wait 1",
            "choose installButton",
            "choose yesButton",
            "wait 1"
        );
        RestartInGarage();
        Assert.Null(Truck.Turbocharger);

        static int Height() => Shown(Screen<AdjustableMenuUI>().adjustmentText);
    }

    /// <summary>
    /// Resting on an entry may show the part on the truck, but must neither buy nor fit it. The
    /// callback does nothing, so the only checks on the way are those inside VisitShops.
    /// </summary>
    [Theory]
    [InlineData("Parts")]
    [InlineData("Panels")]
    public void LookingThroughAllShopsChangesNothing(string group)
    {
        StartInWorkshop("keys");
        string before = Belongings() + Parts();
        VisitShops(group, static _ => { });
        Assert.Equal(before, Belongings() + Parts());
    }

    [Theory]
    [InlineData("Parts")]
    [InlineData("Panels")]
    public void PurchasesInEveryShopCostTheShownPriceAndAreSaved(string group)
    {
        StartInWorkshop("keys");
        GiveCash(20_000_000);
        int left = (int)Player.Cash,
            bought = 0;
        // Entries that cannot be bought are passed over. For the others the price is taken off
        // before the key press, since the card changes with the purchase, and some purchases ask
        // for confirmation first.
        VisitShops(group, shop =>
        {
            if (!shop.buyButton.IsReachable)
                return;
            left -= Shown(shop.price);
            bought++;
            Play("submit", "wait 1.5");
            if (ShownScreens.FindControl("yesButton") != null)
                Play("choose yesButton", "wait 1.5");
            Assert.Equal(left, (int)Player.Cash);
            CheckCardOf(Truck);
        });
        // The lower bound keeps the test from passing when hardly any entry was on sale; the upper
        // one is merely wide.
        Assert.InRange(bought, 9, 1000);
        string parts = Parts();
        RestartInGarage();
        Assert.Equal((left, parts), ((int)Player.Cash, Parts()));
        CheckFigures();
    }

    /// <summary>
    /// Two steps right and one left must end one entry further on. Swapped arrows would end one
    /// entry before the start, and a dead left arrow two after it.
    /// </summary>
    [Theory]
    [InlineData("Parts", "RightButton", "LeftButton")]
    [InlineData("Setup", "RightButton", "LeftButton")]
    [InlineData("Tools", "RightArrow", "LeftArrow")]
    public void ShelfArrowsMoveInTheirDirection(string shelf, string right, string left)
    {
        StartInWorkshop("mouse");
        Play("choose " + shelf, "wait 1");
        int start = Shelf.SelectedIndex;
        Play("choose " + right, "wait 1", "choose " + right, "wait 1", "choose " + left, "wait 1");
        Assert.Equal(start + 1, Shelf.SelectedIndex);
    }

    [Fact]
    public void PausedMusicCanBeResumedAfterEnlargingTheGarage()
    {
        StartInWorkshop("mouse");
        var audio = Context.Current.Get<IAudio>();
        Do(audio.PlayNextTrack);
        Play(
            "choose PausePlayButton",
            "choose UpgradeGarage",
            "wait 1",
            "choose RightArrow",
            "wait 1",
            "choose select",
            "wait phase GarageEntry"
        );
        // Enlarging the garage must not start the paused music by itself. The button is tried only
        // after six more seconds.
        Assert.False(audio.isPlaying);
        Play("wait 6", "choose PausePlayButton");
        Assert.True(audio.isPlaying);
    }

    /// <summary>The trucks are out of the way while the player looks at tools, and set down again afterwards.</summary>
    [Fact]
    public void NoTruckBouncesAfterAVisitToTheTools()
    {
        StartInHub();
        GiveCash(100_000);
        Play("choose leftButton", "choose BuyTruckButton", "wait control BuyButton");
        BuyShownTruck("Second");
        Play("choose UpgradesButton", "choose Tools", "wait phase ToolUpgrades", "wait 1", "choose Back");
        VehicleTruck[] trucks = [.. SceneObject.FindAll<VehicleTruck>()];
        Assert.Equal(2, trucks.Length);
        // Taken as soon as the player is back from the tools, so a truck that is dropped and still
        // settling would show up in the ten samples of the next half second.
        float[] before = Array.ConvertAll(trucks, static truck => truck.Placement.Position.Y);
        for (int i = 0; i < 10; i++)
        {
            Play("wait 0.05");
            Assert.All(trucks, (truck, slot) => Assert.Equal(before[slot], truck.Placement.Position.Y, 0.05f));
        }
    }

    /// <summary>Or the picture, which is sharper at rest, would blink while the player looks at the truck.</summary>
    [Fact]
    public void AParkedTruckComesToRest()
    {
        StartInHub();
        Play("wait 5");
        PhysicsBody[] bodies = SceneObject.FindAll<VehicleTruck>().Single().GetComponentsInChildren<PhysicsBody>();
        // ToArray fixes the places now. A bare Select would be evaluated anew at each comparison
        // and compare the bodies with themselves.
        var places = bodies.Select(static body => body.Placement.ToWorld).ToArray();
        // Checks 3600 frames of a sixtieth of a second, a full minute, one by one and without
        // tolerance, so even the slightest tremble of one body fails.
        for (int i = 0; i < 3600; i++)
        {
            EngineLoop.Frame(1.0 / 60.0);
            Assert.Equal(places, bodies.Select(static body => body.Placement.ToWorld));
        }
    }

    [Fact]
    public void AToolAndALargerGarageAreThereAfterARestart()
    {
        StartInWorkshop("mouse");
        int bill = Bill();
        Play("choose Tools", "wait 1", "choose RightArrow", "wait 1");
        int left = (int)Player.Cash - Shown(Screen<ToolsUpgradeMenuUI>().price);
        string saving = Screen<ToolsUpgradeMenuUI>().toolDiscount.Text;
        Play("choose buyButton", "wait 1");
        Assert.True(Shelf.GetCurrentItem()!.GetComponentInChildren<ToolUpgradeMenuListItemUI>()!.background.Active);
        Play("back");
        // The new tool has to lower the bill, but may not make the repair free.
        Assert.InRange(Bill(), 1, bill - 1);
        // Compares in order: the tools standing active in the garage must match the owned ones one
        // for one. Inactive ones are searched too and then filtered by their own object's state.
        Assert.Equal(
            Player.GetOwnedTools().Select(static tool => tool.Info.UpgradeLevel),
            SceneObject
                .FindAll<GarageUpgrade>(includeInactive: true)
                .Where(static tool => tool.Item.SceneObject.Active)
                .Select(static tool => tool.UpgradeType)
        );
        Play("choose UpgradeGarage", "wait 1", "choose RightArrow", "wait 1");
        left -= Shown(Screen<GarageUpgradeMenuUI>().priceText);
        int bays = Shown(Screen<GarageUpgradeMenuUI>().bays);
        Play("choose select", "wait phase GarageEntry");
        RestartInGarage();
        Assert.Equal((left, 1, bays), ((int)Player.Cash, Player.Garage.Info.Level, Player.Trucks.Spaces));

        // Caps the wear so that the bill becomes tiny. The text of the saving that the tool shop
        // showed has to appear on the bill all the same.
        foreach (PartData part in Truck.EquippedParts())
            part.Wear = MathF.Min(part.Wear, 0.006f);
        Truck.Block!.Wear = 0f;
        Play("choose UpgradesButton", "choose Repairs", "wait text you have 1 of", "wait text " + saving); // also of a bill so small that it saves nothing

        // Has to be called at the category selection and returns there, so it can be used before
        // and after a purchase.
        int Bill()
        {
            Play("choose Repairs", "wait control repairButton", "wait 1");
            int bill = Shown(Screen<RepairMenuUI>().totalCost);
            Play("back", "wait phase UpgradesCategorySelection", "wait 1");
            return bill;
        }
    }

    /// <summary>
    /// The first truck is owned from the start, so each round adds the next one: with owned = 1 the
    /// second truck is bought and named "Truck 1". The tenth round finds a full garage and leaves
    /// the loop with the refusal still open.
    /// </summary>
    [Fact]
    public void AFullGarageCanBeEnlargedFromTheYardUpToTheLastBay()
    {
        StartInHub();
        GiveCash(50_000_000);
        for (int owned = 1; owned <= 10; owned++)
        {
            Play("choose UpgradesButton", "choose BuyTruck", "wait control BuyButton", "wait 1", "choose BuyButton");
            if (owned == 10)
                break;
            // The garage is full with two and with five trucks. Buying the third or the sixth
            // therefore leads through an enlargement first, after which the purchase goes on to
            // the naming without another press of the buy button.
            if (owned is 2 or 5)
                Play(
                    "choose upgradeButton",
                    "wait phase GarageUpgrade",
                    "wait 1",
                    "choose RightArrow",
                    "wait 1",
                    "choose select"
                );
            Play(
                "wait control doneButton",
                $"text Truck {owned}",
                "choose doneButton",
                "wait phase GarageEntry",
                "wait 1"
            );
            Assert.Equal(
                (owned + 1, owned + 1, $"Truck {owned}"),
                (Player.Trucks.Count, TrucksInScene, Truck.TruckName)
            );
        }

        // Continues in the dialog of the tenth round. At the largest size it must offer no
        // enlargement.
        Play("wait control cancelButton");
        Assert.Null(ShownScreens.FindControl("upgradeButton"));
        Play("choose cancelButton", "wait control BuyButton", "back", "wait 2");
        string before = Belongings();
        RestartInGarage();
        Assert.Equal(2, Player.Garage.Info.Level);
        Assert.Equal(before, Belongings());

        // The last bay lies in the second row, and is turned round.
        Play("use keys", "choose UpgradesButton");
        VisitShops("Parts", static _ => { });
        Play(
            "back",
            "choose Decals",
            "choose addButton",
            "wait 1",
            "submit",
            "wait 1",
            "submit",
            "wait phase DecalAddPhase",
            "wait 2",
            "choose buyButton",
            "wait phase DecalMenu"
        );
        Assert.Single(Truck.DecalData!.Decals);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AProTruckGoesThroughEveryShopThatIsOpenToIt(int fromTheEnd)
    {
        StartInYard();
        GiveCash(50_000_000);
        // The yard begins at the first of five trucks, so four steps reach the last one and three
        // the one before it.
        for (int step = 0; step < 5 - fromTheEnd; step++)
            Play("choose rightButton", "wait 1");
        Play("choose BuyButton", "wait phase GarageEntry"); // it has its name
        Assert.True(Truck.Info.ProTruck);
        Play("use keys", "choose UpgradesButton");
        VisitShops("Parts", shop =>
        {
            if (!shop.buyButton.IsReachable)
                return;
            Play("submit", "wait 1.5");
            if (ShownScreens.FindControl("yesButton") != null)
                Play("choose yesButton", "wait 1.5");
        });
        // Changes the setup and the paint as well, so that the snapshot taken next covers more
        // than bought parts.
        Play(
            "back",
            "choose Setup",
            "wait 1",
            "up",
            "wait 1",
            "back",
            "choose Paint",
            "wait 1",
            "right",
            "wait 1",
            "submit",
            "wait phase Paint",
            "wait 1"
        );
        string before = Belongings() + Parts() + Setup();
        RestartInGarage();
        Assert.Equal(before, Belongings() + Parts() + Setup());
    }

    [Fact]
    public void APhaseEndingWithoutAResultIsLoggedAndReturnsToTheHub()
    {
        StartInWorkshop("mouse");
        string errors = "";
        // The handler has to be removed in the finally block, or it would go on collecting errors
        // after a failed assertion or a script that gave up.
        EngineLog.MessageLogged += Note;
        try
        {
            Play("choose SellTruck", "wait phase SellTruck", "wait 1", "allow without a record");
            // Ends the phase from within a later frame, so the script has to notice the change and
            // wait for the hub.
            Run(static async () =>
            {
                await MainThread.NextFrame();
                Phase.GetActivePhase()!.End();
            });
            Play("wait phase GarageEntry", "choose UpgradesButton", "wait phase UpgradesCategorySelection");
        }
        finally
        {
            EngineLog.MessageLogged -= Note;
        }
        Assert.Contains(nameof(Phases.SellTruck), errors);

        void Note(LogKind kind, string message, string stackTrace) => errors += kind == LogKind.Error ? message : "";
    }

    /// <summary>
    /// Sorted, so the order in which the parts are listed does not matter. Wear is left out, and
    /// two trucks with the same parts give the same text.
    /// </summary>
    private static string Parts() =>
        string.Join(' ', Truck.EquippedParts().Select(static part => $"{part.GetType().Name}:{part.Info.Id}").Order());

    private static string Setup() =>
        string.Join(' ', Truck.GetEquippedAdjustables().Select(static pair => pair.Value.GetValue()).Order());

    /// <summary>
    /// Begins after an event of a career, when the workshop lies between two questions, and not below the hub.
    /// </summary>
    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    [InlineData("mouse")]
    public void BackAlwaysReturnsToThePreviousScreen(string device)
    {
        StartInHub();
        // Career mode opens on the repairs; one step back from there leads to the prompt where
        // each of the ways below begins and ends.
        GameModeMachine.Load(new GameModeGarage(GarageLoadMode.Career));
        Play("wait phase GarageRepairs", "wait 1", "use " + device, "back", "wait phase CareerUpgradePrompt", "wait 1");
        string[] ways =
        [
            "Workshop, Parts, Suspension, Rear suspension, repairButton",
            "Workshop, Parts, Radiator",
            "Workshop, Panels",
            "Workshop, Paint, Wheels, Rear wheels",
            "Workshop, Decals",
            "Workshop, Repairs",
            "Workshop, Tools",
            "Workshop, Setup",
            "Workshop, Sell truck",
            "Workshop, Buy a truck",
            "Workshop, Garage",
        ];
        foreach (string way in ways)
        {
            // Keeps the type of the phase left by each step. A stack is enumerated from the top,
            // which is the order in which going back should meet them.
            var passed = new Stack<Type>();
            foreach (string step in way.Split(", "))
            {
                passed.Push(Phase.GetActivePhase()!.GetType());
                Play("choose " + step);
                // Each step must lead to a phase of another type, or this would wait in vain.
                WaitUntil(() => Phase.GetActivePhase()!.GetType() != passed.Peek());
                Play("wait 1");
            }
            // Pairs each phase with the control chosen in it, last one first. For "Workshop,
            // Parts, Radiator" it begins with EnginePartCategorySelection and Radiator, and ends
            // with CareerUpgradePrompt and Workshop.
            foreach (var (place, chosen) in passed.Zip(way.Split(", ").Reverse()))
            {
                Play(
                    device != "mouse" ? "back"
                        : ShownScreens.FindControl("cancelButton") != null ? "choose cancelButton"
                        : "choose Back",
                    "wait 1"
                );
                // The way is on both sides only so that a failure names it.
                Assert.Equal((way, place), (way, Phase.GetActivePhase()!.GetType()));
                // The shelf must have the entry lit through which the player left, found by one of
                // its texts or its name. The repair button is no shelf entry, and some phases have
                // no shelf.
                if (device != "mouse" && chosen != "repairButton" && ActiveShelf?.GetCurrentItem() is { } lit) // a mouse lights what it rests on
                    Assert.Contains(
                        chosen,
                        lit.GetComponentsInChildren<UiText>().Select(static text => text.Text).Append(lit.Name),
                        StringComparer.OrdinalIgnoreCase
                    );
            }
        }
    }

    /// <summary>Checks that the card says the same of the selected part as its tile on the shelf.</summary>
    private static void CompareWithItsTile(UpgradesUI card)
    {
        var tile = Shelf.GetCurrentItem()!.GetComponentInChildren<UpgradeMenuListItemUI>()!;
        Assert.Equal(tile.background.Active, card.equippedText.SceneObject.ActiveInTree);
        Assert.Equal(
            tile.priceText.Text.Contains("name=money", StringComparison.Ordinal),
            card.price.SceneObject.ActiveInTree
        );
        // A hidden price is not compared, as its text need not belong to the selected part.
        if (card.price.SceneObject.ActiveInTree)
            Assert.Contains(card.price.Text, tile.priceText.Text, StringComparison.Ordinal);
    }

    /// <summary>
    /// Adds the cash before any menu opens and leaves the player at the category selection, which
    /// the journeys and VisitShops take as their starting point.
    /// </summary>
    private void StartInWorkshop(string device)
    {
        StartInHub();
        GiveCash(200_000);
        Play("use " + device, "choose UpgradesButton", "wait phase UpgradesCategorySelection");
    }

    /// <summary>Goes into the shop of each category that is open, and rests on its first entries.</summary>
    private void VisitShops(string group, Action<UpgradesUI> atEntry)
    {
        // Needs a device whose submit and right act on the selection, such as keys or pad, and
        // ends in the category menu of the group.
        Play("choose " + group, "wait screen CategoryMenu", "wait 1");
        // The count is taken once, because inside a shop Shelf means that shop's own shelf.
        for (int category = 0, count = Shelf.content.Children.Count; category < count; category++)
        {
            Assert.Equal(category, Shelf.SelectedIndex);
            // A missing or hidden label counts as fitted; the pattern is simply false for null.
            bool isBare =
                Shelf.GetCurrentItem()!.GetComponentInChildren<CategoryMenuListItemUI>()!.subLabel is
                { SceneObject.Active: true, Text: "Not fitted" };
            Play("submit", "wait 1");
            bool hasMounts = Phase.GetActivePhase() is Phases.PartSelectionSubCategory;
            if (hasMounts)
                Play("submit", "wait 1");
            // A category that does not open leaves the category menu in place, and the round just
            // moves on.
            if (Phase.GetActivePhase() is Phases.UpgradePartMenu)
            {
                Assert.Equal(isBare, Screen<UpgradesUI>().partName.Text == "Nothing");
                for (int entry = 0; entry < 3; entry++)
                {
                    Play("right", "wait 0.8");
                    CompareWithItsTile(Screen<UpgradesUI>());
                    atEntry(Screen<UpgradesUI>());
                    // Compared again because the callback may have bought the part, which changes
                    // both the card and the tile.
                    CompareWithItsTile(Screen<UpgradesUI>());
                }

                Play("back", "wait gone Upgrades", "wait 0.5");
                // Categories with several mounts lie one menu deeper, so they take a second step
                // back to the category shelf.
                if (hasMounts)
                    Play("back", "wait 0.5");
            }

            Play("right", "wait 0.8");
        }
    }
}
