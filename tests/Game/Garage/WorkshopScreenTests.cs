/*
 * Opens the workshop's screens one after another and compares their text, their lists and the way
 * they end with what a player should see. A test sets up the player's truck, cash or tools,
 * creates a phase with itself as the last argument, lets time pass and fetches the screen that the
 * phase shows. Presses then go through that screen; Ends collects the results of phases and Told
 * the calls to their listeners. Both keep growing during a test, so checks look at the last entry,
 * expect a single one or clear the list first.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The tiles of the workshop, the lists of parts below them, tools and larger garages.</summary>
public sealed class WorkshopScreenTests : GarageTest
{
    [Fact]
    public void EachWorkshopTileOpensItsScreenUnlessUnavailable()
    {
        Truck truck = OwnTruck();
        // Some wear is needed for the Repairs tile to open; the unworn truck further down finds it
        // shut.
        truck.Hood!.Wear = 0.2f;
        Assert.Equal(
            """
            Buy a truck: See what is for sale in the yard opens BuyTruck
            Garage: More bays, and room for better tools opens UpgradeGarage
            Parts: Engine, gearbox, axles, shocks and tyres opens Parts
            Panels: Bonnets, arches, bumpers and the rest of the body opens Panels
            Decals: Stripes, flames and words of your own opens Decals
            Paint: Gloss, matte or pearl opens Paint
            Repairs: Worn parts cost power opens Repairs
            Tools: Every tool makes repairs cheaper opens Tools
            Setup: Ride height, stiffness and tyre pressure opens Setup
            Sell truck: Hear what buyers would pay opens SellTruck
            """,
            string.Join('\n', Tiles(truck))
        );
        // Tiles went through the ten tiles in order, so the last one visited was Sell truck, and a
        // new screen has to start there.
        _ = new UpgradesCategorySelection(truck, Globals, this);
        Pass();
        Assert.Equal("Hear what buyers would pay", Screen<UpgradeCategoryMenuUI>().note.Text); // where the player was last
        Press(Screen<UpgradeCategoryMenuUI>().backButton);
        // Leaving the screen added an end. Tiles expects an empty list: with this one left over it
        // would not press back on a shut tile, and Single would fail on two ends.
        Ends.Clear();
        string[] shut =
        [
            "Panels: This truck's body can't be changed is shut",
            "Decals: This truck's body can't be changed is shut",
            "Repairs: Nothing is worn is shut",
        ];
        Assert.Equal(shut, Tiles(TruckGenerator.CreateZudeziZovadad()).Where(IsShut));
        // Without a truck, just three of the ten tiles still open: Buy a truck, Garage and Tools.
        // The name is the part before the first colon.
        Assert.Equal(
            ["Parts", "Panels", "Decals", "Paint", "Repairs", "Setup", "Sell truck"],
            Tiles(null).Where(IsShut).Select(static tile => tile.Split(':')[0])
        );

        static bool IsShut(string tile) => tile.EndsWith("is shut", StringComparison.Ordinal);
    }

    /// <summary>
    /// The player owns no tool here, so the line "All your tools take …" has to be missing between
    /// the discount and the price.
    /// </summary>
    [Fact]
    public void WithoutToolsThereIsNoTotalOfTheirDiscounts()
    {
        _ = new ToolUpgrades(Globals, null, Nobody<ToolUpgrades.IListener>(), this);
        Pass();
        Assert.Equal("Back; Tools; Socket set; Off every repair; 7%; 70; Buy", Read(Screen<ToolsUpgradeMenuUI>()));
    }

    [Fact]
    public void ToolsShowTheirDiscountAndAreOwnedOnceBought()
    {
        ToolUpgradeInfo[] tools = [.. Info.ByType<ToolUpgradeInfo>()];
        // Owning the first and third tool leaves a gap, which shows that the screen opens on the
        // first missing tool, number 1, and not on the one after the last owned.
        foreach (int owned in (int[])[0, 2])
            Player.AddToolUpgrade(new ToolUpgradeData(tools[owned]));
        Player.Cash = 1000;
        _ = new ToolUpgrades(Globals, null, Nobody<ToolUpgrades.IListener>(), this);
        Pass();
        var screen = Screen<ToolsUpgradeMenuUI>();
        Assert.Equal(
            "Back; Tools; Timing light; Off every repair; 6%; All your tools take 12% off; 60; Buy",
            Read(screen)
        ); // the first one missing
        // Only the first six entries are compared: they cover owned tools, tools for sale and one
        // that is locked.
        Assert.Equal(
            [
                "Socket set; [Check]",
                "Timing light",
                "Air compressor; [Check]",
                "Trolley jack",
                "Engine stand",
                "[Lock]; Welder",
            ],
            ReadEntries(screen.ScrollRect)[..6]
        );

        GoTo(screen.ScrollRect, 3);
        Assert.Equal(
            "Back; Tools; Trolley jack; Off every repair; 4%; All your tools take 12% off; 40; Buy",
            Read(screen)
        );
        // The discounts add up, so the 4% of the jack raises the total from 12% to 16%. Its price
        // of 40 leaves 960 of the 1000 in cash and counts as spent.
        Press(screen.buyButton);
        Assert.Equal(
            "Back; Tools; Trolley jack; Off every repair; 4%; All your tools take 16% off; Owned",
            Read(screen)
        );
        Assert.Equal("Trolley jack; [Check]", ReadEntries(screen.ScrollRect)[3]);
        Assert.Equal((960L, 40), (Player.Cash, Player.Statistics.TotalCashSpent));
        // The timing light is reported though nobody moved to it, because opening the screen
        // selects it. This check comes before the move to the welder, as moving to a tool is
        // reported as well.
        Assert.Equal(
            "OnToolSelected tool_timing_light, OnToolSelected tool_trolley_jack, OnToolPurchased tool_trolley_jack",
            string.Join(", ", Told)
        );

        // The welder is locked by the size of the garage, not by cash: 960 would pay for it, yet
        // the screen offers Upgrade in place of Buy. Pressing that ends the phase with a request
        // for the garage screen.
        GoTo(screen.ScrollRect, 5);
        Assert.Equal(
            "Back; Tools; Welder; Off every repair; 5%; All your tools take 16% off; 50; There is no room for it in this garage.; Upgrade",
            Read(screen)
        );
        Press(screen.upgradeButton);
        Assert.IsType<ToolUpgrades.UpgradeGarage>(Assert.Single(Ends));
    }

    /// <summary>
    /// Runs the garage screen twice, before and after buying the middle garage. At level 0 the
    /// largest one asks for the previous garage first; at level 1 it can be bought as far as the
    /// order goes, though the cash left is far below its price.
    /// </summary>
    [Fact]
    public void OnlyTheNextLargerGarageIsForSale()
    {
        Player.Cash = 45_000;
        for (int level = 0; level < 2; level++)
        {
            _ = new Phases.GarageUpgrade(null, null, Globals, Nobody<Phases.GarageUpgrade.IListener>(), this);
            Pass();
            var screen = Screen<GarageUpgradeMenuUI>();
            // The screen opens on the garage that the player has, so the selected index equals the
            // level.
            Assert.Equal(level, screen.ScrollRect.SelectedIndex);
            string[] cards =
            [
                .. Enumerable
                    .Range(0, 3)
                    .Select(garage =>
                    {
                        GoTo(screen.ScrollRect, garage);
                        // The note about better tools is cut out to keep the expected cards short.
                        // A card without it passes through unchanged, so the cards compare alike
                        // with or without the note.
                        return Read(screen)
                            .Replace(
                                "A bigger garage also has room for better tools, and more crates.; ",
                                "",
                                StringComparison.Ordinal
                            );
                    }),
            ];
            Assert.Equal(
                [
                    "Back; Garage; The barn; Bays for trucks; 2; Owned",
                    "Back; Garage; The workshop; Bays for trucks; 5; " + (level == 0 ? "40,000; Upgrade" : "Owned"),
                    "Back; Garage; Team headquarters; Bays for trucks; 10; 150,000; "
                        + (level == 0 ? "Buy the previous garage first." : "Upgrade"),
                ],
                cards
            );
            Assert.Equal(
                ["The barn", "The workshop", level == 0 ? "[Lock]; Team headquarters" : "Team headquarters"],
                ReadEntries(screen.ScrollRect)
            );
            GoTo(screen.ScrollRect, 1);
            // In the first round this buys the workshop. In the second it is already owned, so the
            // press must change nothing: 45,000 - 40,000 leaves 5,000, and Ends holds one
            // purchase.
            Press(screen.select);
        }

        Assert.Equal(
            "garage_standard",
            Assert.IsType<Phases.GarageUpgrade.PurchasedGarage>(Assert.Single(Ends)).Data.Info.Key
        );
        Assert.Equal((5000L, 1, 5), (Player.Cash, Player.Garage.Info.Level, Player.Trucks.Spaces));
    }

    /// <summary>
    /// Goes through four lists in turn: engine, tyres, body and paint. Except for the tyres, each
    /// list is left by a selection, opened again to see that it starts at the entry chosen, and
    /// closed with Back before the next one opens.
    /// </summary>
    [Fact]
    public void PartListsShowMissingPartsAndRememberTheSelection()
    {
        Truck truck = OwnTruck();
        // Parts are taken off before the truck is parked, so that the lists have to name
        // categories with nothing in them, such as the bull bar.
        truck.Unequip(typeof(BullbarData));
        truck.Unequip(typeof(RearData));
        VehicleTruck vehicle = Park(truck);
        var decals = new DecalTextureCache();
        var screen = Open(Engine);
        Assert.Equal(
            [
                "Engine block",
                "Carburettor",
                "Air scoop",
                "Supercharger; Not fitted",
                "Turbocharger; Not fitted",
                "Intercooler; Needs a turbocharger.",
                "Radiator",
                "Rocker covers",
                "Exhaust",
                "Gearbox",
                "Gear stick",
                "Fuel tank",
                "Chassis",
                "Axles",
                "Suspension",
                "Wheels",
                "Tyres",
                "Seat",
                "Bull bar; Not fitted",
            ],
            ReadEntries(screen.Scroll)
        );
        // An entry can be unavailable without being hidden: the intercooler stays in the list with
        // its reason, and Select is switched off until there is a turbocharger.
        GoTo(screen.Scroll, 5);
        Assert.Equal("Back; Intercooler; Needs a turbocharger.; (Select)", Read(screen));
        GoTo(screen.Scroll, 9);
        Assert.Equal("Back; Gearbox; Select", Read(screen));
        Press(screen.selectButton);
        Assert.Equal("gearbox", Chosen());
        Assert.Equal("Gearbox", Open(Engine).title.Text);
        Press(Screen<CategoryUI>().BackButton);

        screen = Open(Tyres);
        Assert.Equal(["Front tyres", "Rear tyres", "All Tyres"], ReadEntries(screen.Scroll));
        GoTo(screen.Scroll, 2);
        Press(screen.selectButton);
        // One entry can stand for several part types: "All Tyres" has to give both the front and
        // the rear type, in this order.
        Assert.Equal(
            [typeof(TyreFrontData), typeof(TyreRearData)],
            Assert.IsType<PartSelectionSubCategory.PartTypesSelected>(Ends[^1]).SelectedTypes
        );

        screen = Open(Body);
        Assert.Equal(
            [
                "Cab",
                "Bonnet",
                "Front arches",
                "Grille",
                "Front bumper",
                "Tray; Not fitted",
                "Tailgate",
                "Rear bumper",
                "Canopy; There is nowhere to mount it on this truck.",
            ],
            ReadEntries(screen.Scroll)
        );
        GoTo(screen.Scroll, 3);
        // Moves by the arrow this time: from entry 3, the grille, one to the left is entry 2, the
        // front arches, which is what must be chosen below.
        Press(screen.LeftButton);
        Pass(1f);
        Press(screen.selectButton);
        Assert.Equal("frontarch", Chosen());
        Assert.Equal("Front arches", Open(Body).title.Text);
        Press(Screen<CategoryUI>().BackButton);

        screen = Open(Painting);
        Assert.Equal(
            [
                "Whole body",
                "Running gear",
                "Chassis",
                "Axles",
                "Wheels",
                "Tyres",
                "Cab",
                "Bonnet",
                "Front arches",
                "Grille",
                "Tailgate",
            ],
            ReadEntries(screen.Scroll)
        );
        // The running gear is a group and not a single part, so selecting it ends with
        // PaintAllParts instead of a part category; that is why Chosen can't be used here.
        GoTo(screen.Scroll, 1);
        Assert.Equal("OnShowPart chassis_01 True", Told[^1]);
        Press(screen.selectButton);
        Assert.IsType<PaintableCategorySelection.PaintAllParts>(Ends[^1]);
        Assert.Equal("Running gear", Open(Painting).title.Text);
        Press(Screen<CategoryUI>().BackButton);
        // The local functions capture these variables, not their first values, so Painting now
        // opens for the new truck. Its body can't be changed, hence no panels in the list and no
        // painting of the whole body.
        truck = TruckGenerator.CreateZudeziZovadad();
        vehicle = Park(truck);
        Assert.Equal(
            ["Whole body; Not available for this truck.", "Running gear", "Chassis", "Axles", "Wheels", "Tyres"],
            ReadEntries(Open(Painting).Scroll)
        );

        // Takes the function that starts a phase, so that the same list can be opened again. The
        // phase has to exist and time has to pass before its screen is fetched.
        CategoryUI Open(Action list)
        {
            list();
            Pass();
            return Screen<CategoryUI>();
        }

        void Engine() =>
            _ = new EnginePartCategorySelection(
                truck,
                vehicle,
                Info.ByType<EnginePartCategoryInfo>(),
                null,
                decals,
                Globals,
                Nobody<UpgradesPartCategorySelection.IListener>(),
                this
            );
        void Body() =>
            _ = new BodyPartCategorySelection(
                truck,
                vehicle,
                Info.ByType<BodyPartCategoryInfo>(),
                null,
                null,
                decals,
                Globals,
                Nobody<UpgradesPartCategorySelection.IListener>(),
                this
            );
        void Tyres() =>
            _ = new PartSelectionSubCategory(
                truck,
                vehicle,
                Info.ByType<EnginePartCategoryInfo>().Single(static category => category.Key == "tyre"),
                -1,
                null,
                decals,
                Globals,
                Nobody<UpgradesPartCategorySelection.IListener>(),
                this
            );
        // Gets the engine categories first and the body categories after them; the expected list
        // has the same order, with the chassis before the cab.
        void Painting() =>
            _ = new PaintableCategorySelection(
                truck,
                vehicle,
                [.. Info.ByType<EnginePartCategoryInfo>(), .. Info.ByType<BodyPartCategoryInfo>()],
                null,
                decals,
                Globals,
                Nobody<UpgradesPartCategorySelection.IListener>(),
                this
            );
        // Fails if the last phase ended in any other way, so it checks the kind of end as well as
        // the key.
        string Chosen() => Assert.IsType<UpgradesPartCategorySelection.PartCategorySelected>(Ends[^1]).PartCategory.Key;
    }

    /// <summary>Each tile with the note for it and what it opens.</summary>
    private string[] Tiles(Truck? truck) =>
        [
            .. Enumerable
                .Range(0, 10)
                .Select(index =>
                {
                    // Starts a new phase for each tile, because choosing one ends the phase.
                    _ = new UpgradesCategorySelection(truck, Globals, this);
                    Pass();
                    var screen = Screen<UpgradeCategoryMenuUI>();
                    GoTo(screen.scrollRect, index);
                    // The screen reads as "Back; note", so the second piece is the note. A note
                    // that contained "; " itself would be cut short.
                    string tile = $"{ReadEntries(screen.scrollRect)[index]}: {Read(screen).Split("; ")[1]}";
                    Press(
                        screen.scrollRect.content.Children[index].SceneObject.GetComponentInChildren<ButtonExtended>()!
                    );
                    // A shut tile ends nothing when pressed, so Back closes the phase. Either way
                    // there is exactly one end, as Single below requires.
                    if (Ends.Count == 0)
                        Press(screen.backButton);
                    // An end by Back is not a CategorySelected, which is how a shut tile is told
                    // from one that opens.
                    string end = Ends.Single() is UpgradesCategorySelectionBase.CategorySelected chosen
                        ? $"opens {chosen.Data}"
                        : "is shut";
                    // Leaves the list empty for the next tile, and for the caller.
                    Ends.Clear();
                    return $"{tile} {end}";
                }),
        ];
}
