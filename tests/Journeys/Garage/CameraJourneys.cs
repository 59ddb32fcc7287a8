/*
 * Steers the garage through its pages with scripted input and checks where the camera ends up and
 * how it gets there. Tests of a resting view wait until the camera has settled, then compare its
 * position with an earlier one or project the corners of an object into the picture. Tests of a
 * movement add a Flight, which records extremes on every late frame. These are never reset, so a
 * Flight must be added after the page before has settled and before the step that is to be
 * measured.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>What the garage's camera shows on each page, whatever the player did with it before.</summary>
public sealed class CameraJourneys : GarageJourney
{
    /// <summary>
    /// Looked up anew on each use, so it follows a change of the active camera. Cameras that draw
    /// into a target are passed over, and First throws if no other is active.
    /// </summary>
    private static SceneCamera Eye =>
        SceneObject.FindAll<SceneCamera>().First(static camera => camera is { ActiveAndEnabled: true, Target: null });

    [Fact]
    public void TurningTheTruckDoesNotTurnTheViewOfAPartThatIsOpenedLater()
    {
        StartInHub();
        Play("choose UpgradesButton", "choose Parts", "wait phase EnginePartCategorySelection", "wait 2");
        Vector3 view = Eye.Placement.Position;
        // Goes back one page, drags the truck 260 points to the right and opens the same page
        // again. The view noted above must come back although the truck was turned in between.
        Play(
            "choose Back",
            "wait phase UpgradesCategorySelection",
            "wait 2",
            "mouse move 640 300",
            "mouse down left",
            "wait 0.1",
            "mouse move 900 300",
            "wait 0.1",
            "mouse up left",
            "choose Parts",
            "wait phase EnginePartCategorySelection",
            "wait 2"
        );
        Assert.Equal(0f, Vector3.Distance(view, Eye.Placement.Position), 0.02f);
    }

    [Theory]
    [InlineData("UpgradesButton")]
    [InlineData("UpgradesButton Repairs")]
    [InlineData("UpgradesButton Decals")]
    public void ThePagesOfTheWorkshopShowTheWholeTruckAfterZoomingIn(string way)
    {
        StartInHub();
        // Zooms in before every step and not just once, so the last page too is entered from a
        // close view. "UpgradesButton Repairs" scrolls twice.
        foreach (string step in way.Split(' '))
            Play("mouse move 640 300", "mouse scroll 5", "wait 1", "choose " + step, "wait 1");
        Bounds truck = SceneObject.FindFirst<VehicleTruck>()!.Bounds(enabledOnly: true);
        // Two opposite corners of the box stand for the whole truck; a viewport coordinate from 0
        // to 1 lies inside the picture.
        foreach (Vector3 end in (Vector3[])[truck.Min, truck.Max])
        {
            Vector3 place = Eye.WorldToViewport(end);
            Assert.InRange(place.X, 0f, 1f);
            Assert.InRange(place.Y, 0f, 1f);
        }
    }

    /// <summary>The view of the photos is reached by a flight of its own, and left by another.</summary>
    [Theory]
    [InlineData("UpgradesButton", false)]
    [InlineData("GalleryButton", true)]
    public void TheViewGlidesBackToTheWholeTruckAfterZoomingIn(string page, bool returns)
    {
        StartInHub();
        Play("mouse move 640 300", "mouse scroll 5", "wait 1");
        // For the photos it is the way back that is measured, so the way there must be over before
        // the first position is taken.
        if (returns)
            Play("choose " + page, "wait 2");
        Vector3 before = Eye.Placement.Position;
        float longest = 0f;
        Play(returns ? "key down Escape" : "choose " + page);
        for (int frame = 0; frame < 100; frame++)
        {
            // One short step per turn, so that the position is read between the steps of the
            // flight. Escape is held for the first two turns and released in the third, while the
            // measuring goes on.
            Play(returns && frame == 2 ? "key up Escape" : "wait 0");
            Vector3 now = Eye.Placement.Position;
            longest = MathF.Max(longest, Vector3.Distance(before, now));
            before = now;
        }
        // The lower limit proves that the camera moved at all, since a view that stood still would
        // also be free of jumps. The upper one is the longest way allowed between two readings.
        Assert.InRange(longest, 0.05f, 1.2f);
    }

    [Fact]
    public void TheShopDoesNotHideTyresBehindTheirDescription()
    {
        StartInHub();
        Play("choose UpgradesButton", "choose Parts", "choose Tyres", "choose Front tyres", "wait 2");
        var tyres = SceneObject.FindFirst<VehicleTruck>()!.GetPartEntities(typeof(TyreFrontData), true);
        const float besideCard = 760f / 2560f; // the right edge of the description, as a share of the window
        // 760 / 2560 is about 0.297, so no corner of a tyre's box may lie in the left 29.7 percent
        // of the window or beyond its right edge.
        Assert.All(tyres.SelectMany(static tyre => Framing.CornersOf(tyre.Placement.Bounds())), static corner =>
            Assert.InRange(Eye.WorldToViewport(corner).X, besideCard, 1f)
        );
    }

    [Fact]
    public void ThePictureDoesNotJumpWhenThePlayerLeavesTheColours()
    {
        StartInHub();
        Play("use keys", "choose UpgradesButton", "choose Paint", "choose Wheels", "choose Front wheels");
        Play("wait phase Paint", "wait 1");
        var flight = new SceneObject("Flight").AddComponent<Flight>();
        Play("back", "wait phase PartSelectionSubCategory", "wait 1");
        // At least 0.1 degrees shows that the field of view did change on the way back; more than
        // 2 degrees in one frame would be a jump.
        Assert.InRange(flight.LargestZoom, 0.1f, 2f);
    }

    [Fact]
    public void ChoosingTheDecalsOnTheWayBackFromAPartDoesNotMakeTheCameraJump()
    {
        StartInHub();
        Play("wait 1");
        Vector3 home = Eye.Placement.Position;
        Play("choose UpgradesButton", "choose Parts", "wait phase EnginePartCategorySelection", "wait 2");
        // Added only once the view of the part has come to rest, so the flight towards it does not
        // count.
        var flight = new SceneObject("Flight").AddComponent<Flight>();
        Play("choose Back", "choose Decals", "wait phase DecalMenu", "wait 2");
        Assert.InRange(flight.LongestStep, 0.1f, 2f);
        // Besides gliding, the camera has to arrive: the page of the decals shares its view with
        // the garage's first page.
        Assert.Equal(0f, Vector3.Distance(home, Eye.Placement.Position), 0.1f);
    }

    [Fact]
    public void ChoosingTheDecalsBetweenTwoLegsOfTheWayBackDoesNotLeaveTheCameraThere()
    {
        StartInHub();
        Play("wait 1");
        Vector3 home = Eye.Placement.Position;
        Play("choose UpgradesButton", "wait phase UpgradesCategorySelection");
        // The turns click 0.28, 0.30, 0.32, 0.34 and 0.36 seconds after Escape, so that one of
        // them meets the moment between the two legs.
        for (int frame = 14; frame <= 18; frame++) // the first leg ends in one of them
        {
            Play("use keys", "choose Parts", "wait phase EnginePartCategorySelection", "wait 1.5");
            // The tile's place is given in shares of the window; 1280 by 720 gives 1088 and 173
            // after rounding. The pointer is there before Escape is pressed, which leaves only the
            // click to be timed.
            var tile = new Vector2(0.85f, 0.24f) * new Vector2(Window.Width, Window.Height);
            Play(FormattableString.Invariant($"mouse move {tile.X:0} {tile.Y:0}"), "wait 0.1", "key press Escape");
            // Invariant, because a culture with a decimal comma would turn 0.28 into "0,28" and
            // spoil the step.
            Play(FormattableString.Invariant($"wait {frame * 0.02}"), "mouse click left", "wait phase DecalMenu");
            Play("wait 2");
            Assert.Equal(0f, Vector3.Distance(home, Eye.Placement.Position), 0.1f);
            // Returns to the page on which the next turn of the loop begins.
            Play("back", "wait phase UpgradesCategorySelection", "wait 0.5");
        }
    }

    [Fact]
    public void TheCameraFliesOverTheTrucksInItsWay()
    {
        StartInHub();
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().ElementAt(1));
        TruckInfo van = Info.ByType<TruckInfo>().Single(static info => info.Truck == TruckType.Van01);
        Truck neighbour = TruckGenerator.MakeNewTruck(van, addDefaultPanels: true);
        neighbour.With<TyreFrontData>(9).With<TyreRearData>(9);
        Player.AddTruck(neighbour);
        // The neighbour and the larger garage must be saved before the restart, which goes on with
        // what was stored.
        Saves.SaveTruck(neighbour);
        Saves.SaveProfile();
        RestartInGarage();
        string[] sixTimesRight = [.. Enumerable.Repeat("right", 6)];
        Play("use keys", "choose ScreenshotButton", "wait 1"); // without a photo, there is only a message

        CheckFlight("past the neighbour to the photos", "choose GalleryButton", "wait phase Gallery", "wait 1");
        CheckFlight("and back", "back", "wait phase GarageEntry", "wait 1");
        Play(["choose UpgradesButton", "choose Tools", "wait phase ToolUpgrades", .. sixTimesRight, "wait 1"]);
        CheckFlight("back from a tool behind the neighbour", "back", "wait phase UpgradesCategorySelection", "wait 1");
        Play(["choose Panels", "wait phase BodyPartCategorySelection", .. sixTimesRight, "back", "wait 1"]);
        CheckFlight("to a panel at the truck's own rear", "choose Panels", "wait 1");

        // Gives each flight a recorder of its own, since a small distance found on one way would
        // otherwise stay the minimum for all later ones. The camera must keep more than 0.1 metres
        // from the box of every truck, the player's own included.
        void CheckFlight(string way, params string[] steps)
        {
            var flight = new SceneObject(way).AddComponent<Flight>();
            Play(steps);
            Assert.True(flight.NearestTruck > 0.1f, way);
        }
    }

    [Fact]
    public void TheGarageShowsTheTruckAsUsualAfterDecals()
    {
        StartInHub();
        Play("wait 1");
        Vector3 home = Eye.Placement.Position;
        Play("choose UpgradesButton", "choose Decals", "choose addButton", "choose decal_badges_star");
        Play("wait phase DecalSelection", "choose decal_badges_star", "wait phase DecalAddPhase", "wait 1");
        Play("choose cameraAlignButton", "wait 1", "back", "wait phase DecalMenu");
        // Makes sure that the view really left its usual place; without this, the last check could
        // pass with a camera that never moved.
        Assert.InRange(Vector3.Distance(home, Eye.Placement.Position), 1f, 20f);
        Play("back", "wait phase UpgradesCategorySelection", "back", "wait phase GarageEntry", "wait 1");
        Assert.Equal(0f, Vector3.Distance(home, Eye.Placement.Position), 0.1f);
    }

    [Fact]
    public void ATriggerPulledAmongThePhotosDoesNotZoomInOnTheTruck()
    {
        StartInHub();
        Play("choose ScreenshotButton", "wait 1", "use pad", "choose GalleryButton", "wait phase Gallery", "wait 2");
        // The trigger is pulled and released while the photos are open, so whatever it did to the
        // truck's view would show only after going back.
        Play("pad axis right_trigger 1", "wait 0.5", "pad axis right_trigger 0", "back", "wait phase GarageEntry");
        Play("wait 2");
        float distance = Vector3.Distance(
            Eye.Placement.Position,
            SceneObject.FindFirst<VehicleTruck>()!.Placement.Position
        );
        // A camera that had zoomed in would stand nearer than 6 metres.
        Assert.InRange(distance, 6f, 9f);
    }

    [Fact]
    public void EachToolIsSeenWholeAboveTheShelf()
    {
        StartInHub();
        Play("use keys", "choose UpgradesButton", "choose Tools", "wait phase ToolUpgrades");
        foreach (ToolUpgradeInfo info in Info.ByType<ToolUpgradeInfo>())
        {
            Play("wait 1.5");
            // Nothing is owned yet, so only the selected tool stands in the room.
            Placement tool = SceneObject
                .FindAll<GarageUpgrade>()
                .Single(static tool => tool.Item.SceneObject.ActiveInTree)
                .Item;
            Bounds box = tool.Bounds();
            // Half the height of the box, used to find the middle of its underside and of its top.
            // Only these two points are tested, so the check covers the height of a tool and not
            // its width.
            Vector3 half = Vector3.UnitY * box.Extents.Y;
            // The upper edge of the highest tile. Screen heights grow upwards: with a shelf up to
            // 250 in a window 720 high, the tool must fit between 250 and 720.
            float shelf = SceneObject
                .FindAll<ToolUpgradeMenuListItemUI>()
                .Max(static tile => ((RectPlacement)tile.Placement).GetScreenCoordinates().Max.Y);
            Assert.True(
                Eye.WorldToScreen(box.Center - half).Y > shelf
                    && Eye.WorldToScreen(box.Center + half).Y < Window.Height,
                $"{info.Name} is cut off."
            );
            // Selects the next tool, so the loop relies on the shelf having the same order as
            // Info.ByType; otherwise the message would name the wrong one.
            Play("right");
        }
    }

    [Fact]
    public void TheTutorialShowsTheWholeTruckAboveTheTilesOfTheWorkshop()
    {
        StartInHub();
        Player.TutorialRaceComplete = true;
        Do(() => GameModeMachine.Load(new GameModeGarageTutorial(isFirstBoot: false)));
        Play("wait phase Repairs", "choose continueButton", "choose continueButton", "choose continueButton");
        Play("choose repairButton", "wait phase UpgradeCategoryParts", "wait 2");
        var tiles = (RectPlacement)Screen<UpgradeCategoryMenuUI>().scrollLayout.Placement;
        float shelf = tiles.GetScreenCoordinates().Max.Y;
        // The lowest parts of the truck decide here: if the underside of every tyre is above the
        // tiles, the rest is not hidden by them either.
        Assert.All(SceneObject.FindFirst<VehicleTruck>()!.GetPartEntities(typeof(TyreData), true), tyre =>
        {
            Bounds box = tyre.Placement.Bounds();
            Assert.InRange(
                Eye.WorldToScreen(box.Center - Vector3.UnitY * box.Extents.Y).Y,
                shelf,
                (float)Window.Height
            );
        });
    }

    [Fact]
    public void TheYardIsSeenAsFarAfterAVisitToTheTools()
    {
        StartInYard();
        // Compared without any tolerance, so a visit to the tools may not leave the slightest
        // change in either distance.
        var atFirst = (Eye.Near, Eye.Far);
        BuyShownTruck("Mud Hen");
        Play("choose UpgradesButton", "choose Tools", "wait phase ToolUpgrades", "wait 1", "choose Back", "wait 1");
        Play("choose BuyTruck", "wait control BuyButton");
        Assert.Equal(atFirst, (Eye.Near, Eye.Far));
    }

    /// <summary>How much the picture changes from one frame to the next.</summary>
    private sealed class Flight : Component
    {
        /// <summary>
        /// Null until the first late frame, so the first position is not taken for a step from the
        /// origin.
        /// </summary>
        private (Vector3 Place, float Lens)? last;

        public float LongestStep { get; private set; } // in metres
        public float LargestZoom { get; private set; } // in degrees of the field of view
        public float NearestTruck { get; private set; } = float.PositiveInfinity; // in metres, 0 inside one

        // After the cameras, which began earlier.
        protected override void OnLateFrame()
        {
            var (place, lens) = (Eye.Placement.Position, Eye.FieldOfView);
            if (last is { } before)
            {
                LongestStep = MathF.Max(LongestStep, Vector3.Distance(before.Place, place));
                LargestZoom = MathF.Max(LargestZoom, MathF.Abs(before.Lens - lens));
            }
            last = (place, lens);
            foreach (VehicleTruck truck in SceneObject.FindAll<VehicleTruck>())
            {
                // The distance is measured to the box around the truck's enabled parts. The box
                // also spans empty corners, so the camera may come close to it while still further
                // from the body.
                Vector3 nearest = truck.Bounds(enabledOnly: true).ClosestPoint(place);
                NearestTruck = MathF.Min(NearestTruck, Vector3.Distance(place, nearest));
            }
        }
    }
}
