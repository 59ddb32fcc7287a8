/*
 * Takes the garage's decal screens through their whole course: choosing a folder and a decal,
 * placing and buying it, colouring it, ordering the layers, and editing text. A test starts a
 * phase with itself as the receiver of its ends, presses buttons or sends device input, and then
 * compares the text on the screen, the ends and the decals on the truck. Placed gives the stack as
 * numbers, which makes orders easy to compare. Stage supplies the parked truck and camera that the
 * placing and layer phases need; Place and After open a phase or press a button and wait until the
 * screen is ready.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DecalTests : GarageTest
{
    private readonly Truck truck;
    private readonly DecalInfo[] numbers;

    /// <summary>
    /// Each test starts with an empty stack and 1000 in cash, so a decal for 200 leaves the 800
    /// that the tests expect.
    /// </summary>
    public DecalTests()
    {
        truck = OwnTruck();
        numbers = [.. DecalSelection.DecalsOf("numbers")];
        truck.DecalData = new DecalCollectionData(truck.TruckID);
        Player.Cash = 1000;
    }

    /// <summary>The decals on the truck from the lowest, by their places in the folder.</summary>
    private string Placed =>
        string.Join(' ', truck.DecalData!.Decals.Select(decal => Array.IndexOf(numbers, decal.Info)));

    [Fact]
    public void ThePickedDecalIsUsedAndFoldersReopenWhereTheyWereLeft()
    {
        _ = new DecalCategorySelection(truck, Globals, this);
        Pass(1f);
        var screen = Screen<DecalSelectUI>();
        Assert.Equal("Decals; Back; Select", Read(screen));
        Assert.Equal(
            [
                "Flames; Stripes",
                "Badges; Numbers",
                "Teeth and eyes; Beasts",
                "Splashes; Patterns",
                "Sponsors; Flags",
                "Words; Custom text",
            ],
            ReadEntries(screen.scroll)
        );
        // Beasts is in the third column, index 2. Opening the folders again must lead back to that
        // column.
        GoTo(screen.scroll, 2);
        Press("Beasts");
        Assert.Equal("beasts", Assert.IsType<DecalCategorySelection.CategorySelected>(Ends[^1]).Data.Name);
        _ = new DecalCategorySelection(truck, Globals, this);
        Pass(1f);
        Assert.Equal(2, Screen<DecalSelectUI>().scroll.SelectedIndex);
        Press(Screen<DecalSelectUI>().backButton);

        // There are two ways to own a decal: number 3 is given to the player, while number 8
        // merely lies on the truck. In columns of three these are the first entry of the second
        // column and the last of the third, where the list says Owned.
        Player.AddDecal(new DecalData(numbers[3]));
        truck.DecalData!.Insert(0, new DecalPlacement(numbers[8]));
        // Numbers opens at its start the first time. Pressing a 350 moves to column 3, where it
        // reopens. Flames still opens at 0, so the place is remembered for each folder by itself.
        foreach (var (folder, column) in ((string, int)[])[("numbers", 0), ("numbers", 3), ("flames", 0)])
        {
            _ = new DecalSelection(folder, truck, Globals, this);
            Pass(1f);
            screen = Screen<DecalSelectUI>();
            Assert.Equal((folder, column), (folder, screen.scroll.SelectedIndex));
            if (folder == "flames")
                break;
            Assert.Equal(
                ["100; 100; 150", "Owned; 200; 200", "250; 250; Owned", "300; 350; 350", "400; 400"],
                ReadEntries(screen.scroll)
            );
            // The first entry at 350 is the middle one of column 3: 3 × 3 + 1 = 10, hence number
            // 10.
            Press("350");
            Assert.Equal(numbers[10], Assert.IsType<DecalSelection.DecalSelected>(Ends[^1]).Data.Info);
        }
    }

    [Fact]
    public void LayersMoveWithinTheStackAndOnlyTheChosenOneIsRemoved()
    {
        // Decal i lies at layer i + 1. The phase gets index 2, so it opens at layer 3 of 4.
        for (int i = 0; i < 4; i++)
            truck.DecalData!.Insert(i, new DecalPlacement(numbers[i]) { DecalScale = 1f });
        var stage = new Stage(truck);
        _ = new DecalLayerPhase(
            stage.Vehicle,
            stage.Blanket,
            stage.Shell,
            stage.Orbit,
            stage.Director,
            truck,
            2,
            Globals,
            Nobody<DecalLayerPhase.IListener>(),
            this
        );
        Pass();
        Assert.Equal("Decals; Layer 3 of 4; Edit; Back; Lower; Raise; Take off; Take all off", Read(Shown));
        Assert.Equal("0 1 3 2, Layer 4 of 4", After(Shown.layerUpButton));
        // At the top, and later at the bottom, another press changes nothing. Of the six presses
        // four move a layer, and the listener must hear of just those four.
        Assert.Equal("0 1 3 2, Layer 4 of 4", After(Shown.layerUpButton));
        Assert.Equal("0 1 2 3, Layer 3 of 4", After(Shown.layerDownButton));
        Assert.Equal("0 2 1 3, Layer 2 of 4", After(Shown.layerDownButton));
        Assert.Equal("2 0 1 3, Layer 1 of 4", After(Shown.layerDownButton));
        Assert.Equal("2 0 1 3, Layer 1 of 4", After(Shown.layerDownButton));
        Assert.Equal(4, Told.Count(static told => told == "OnDecalLayerChange Camp Fire"));

        // Going right changes the chosen layer and leaves the order alone. Layer 2 now holds decal
        // 0, the one that is taken off next.
        Assert.Equal("2 0 1 3, Layer 2 of 4", After(Shown.rightButton));
        After(Shown.removeButton);
        Assert.Equal("Take this decal off the truck?; No; Yes", Read(Screen<ConfirmDialogUI>()));
        Press(Screen<ConfirmDialogUI>().yesButton);
        Assert.Equal(("OnDecalRemoved Camp Fire", "2 1 3"), (Told[^1], Placed)); // to be saved at once, and not after the bake
        // After the removal the screen comes back at the layer below the removed one. The wait is
        // for its text, because the bake takes an unknown number of frames.
        RunUntil(static () => SceneObject.FindAll<DecalLayerUI>() is [{ layer.Text: "Layer 1 of 3" }]);
        Pass(1f);
        Assert.Equal("2 1 3, Layer 2 of 3", After(Shown.rightButton));
        After(Shown.removeAllButton);
        Assert.Equal("Take all decals off the truck?; No; Yes", Read(Screen<ConfirmDialogUI>()));
        // Refusing must leave both the stack and the chosen layer as they were, so Edit then gets
        // layer 2, decal 1.
        Assert.Equal("2 1 3, Layer 2 of 3", After(Screen<ConfirmDialogUI>().noButton));
        Press(Shown.editButton);
        Assert.Equal(numbers[1], Assert.IsType<DecalLayerPhase.Edit>(Assert.Single(Ends)).Data.Info);
    }

    [Fact]
    public void DecalToolsAreSelectableAndTheDecalIsBoughtAsShown()
    {
        // With three decals below it, the new one starts as layer 4 of 4.
        for (int i = 0; i < 3; i++)
            truck.DecalData!.Insert(i, new DecalPlacement(numbers[i]) { DecalScale = 1f });
        var stage = new Stage(truck);
        var decal = new DecalPlacement(numbers[5]);
        var screen = Place(stage, decal, isOwned: false);
        Assert.Equal(
            "Decals; Drag to go around the truck: the decal comes along; (Camera)*; ([Camera])*; Move; [Move]; Turn; [Restart]; Size; [Scale]; View; [Eye]; "
                + "Colour; Flip; [Flip]; Both sides; [Mirror]; Lower; [Lower]; Raise; [Raise]; Cancel; Layer 4 of 4; Buy; 200",
            Read(screen)
        );
        Assert.Equal(
            ["Layer 4 of 4", "Layer 3 of 4", "Layer 2 of 4", "Layer 1 of 4", "Layer 1 of 4", "Layer 2 of 4"],
            PressEach(
                static texts => texts[^3],
                screen.layerUpButton,
                screen.layerDownButton,
                screen.layerDownButton,
                screen.layerDownButton,
                screen.layerDownButton,
                screen.layerUpButton
            )
        );
        // Flip and mirror are independent switches. The expected texts show each going on and off
        // without disturbing the other.
        Assert.Equal(
            [
                "Flip* True False",
                "Flip*, Both sides* True True",
                "Both sides* False True",
                " False False",
                "Both sides* False True",
            ],
            PressEach(
                texts => $"{string.Join(", ", texts.Where(IsChosen).Skip(1))} {decal.IsFlipped} {decal.IsMirrored}",
                screen.flipButton,
                screen.mirrorButton,
                screen.flipButton,
                screen.mirrorButton,
                screen.mirrorButton
            )
        );
        // The second text is the hint for the current tool. A second press on Turn changes to
        // steps of 10°, while squaring the view leaves Move chosen.
        Assert.Equal(
            [
                "(Size)*: Drag away from the decal to make it larger",
                "Turn*: Drag around the decal. Press again for steps",
                "In steps*: Drag around the decal: it turns in steps of 10°",
                "(Move)*: Drag to move the decal",
                "(Move)*: Drag to move the decal",
                "(Camera)*: Drag to go around the truck: the decal comes along",
            ],
            PressEach(
                static texts => $"{texts.First(IsChosen)}: {texts[1]}",
                screen.scaleButton,
                screen.rotateButton,
                screen.rotateButton,
                screen.moveButton,
                screen.cameraAlignButton,
                screen.cameraButton
            )
        );
        // The layer presses above left the decal at layer 2, so it goes in between 0 and 1: 0 5 1
        // 2. The phase ends after the bake, hence the wait.
        Press(screen.buyButton);
        RunUntil(() => Ends.Count == 1);
        Assert.Equal(
            ("0 5 1 2", 800L, 1, true),
            (Placed, Player.Cash, Player.Statistics.DecalsApplied, Player.Owns(new DecalData(numbers[5])))
        );

        // An owned decal is offered with Place and no price. The screen counts it as layer 5, but
        // the limit in the helper Place is four, so pressing leads to a message and the stack
        // stays at four.
        screen = Place(stage, new DecalPlacement(numbers[5]), isOwned: true);
        Assert.EndsWith("; Layer 5 of 5; Place", Read(screen), StringComparison.Ordinal);
        Press(screen.buyButton);
        Pass(1f);
        Press("Continue"); // there is room for four
        Assert.Equal(4, truck.DecalData!.Decals.Count);

        string[] PressEach(Func<string[], string> describe, params UiButton[] presses) =>
            Array.ConvertAll(presses, button =>
            {
                // Pressed for its effect and its wait alone: no layer screen is open here, so the
                // returned text is empty.
                After(button);
                return describe(Read(screen).Split("; "));
            });

        // Chosen texts end in a star. Those with a bracket are the icons of the same buttons and
        // would count a choice twice.
        static bool IsChosen(string text) => text.EndsWith('*') && !text.Contains('[', StringComparison.Ordinal);
    }

    /// <summary>Baking takes many frames, and a player who quits meanwhile must not lose what is paid for.</summary>
    [Fact]
    public void ADecalIsSavedAsSoonAsItIsPaidFor()
    {
        Press(Place(new Stage(truck), new DecalPlacement(numbers[5]), isOwned: false).buyButton);
        // Checked right after the press, before the phase has ended: the cash is gone and the
        // decal is already on the truck.
        Assert.Equal((800L, "5", 0), (Player.Cash, Placed, Ends.Count));
        Assert.Contains("OnDecalPurchased Camp Fire", Told);
    }

    [Fact]
    public void ADecalDraggedOffTheTruckCanBeDraggedBack()
    {
        var decal = new DecalPlacement(numbers[5]);
        var screen = Place(new Stage(truck), decal, isOwned: false);
        Press(screen.moveButton);
        Vector2 start = decal.ProjectorMoveOffset;
        // Puts the pointer on the door before the button goes down, so the drag begins on the
        // truck.
        Pull(0f, 0f);
        DeviceScript.Send("mouse down left");
        // Out to the sky and back in one drag. The decal must return to within 0.05 of its start,
        // so leaving the truck must not end the drag.
        Pull(0f, 1f);
        Pull(1f, 0f);
        Assert.True(
            Vector2.Distance(start, decal.ProjectorMoveOffset) < 0.05f,
            $"It was at {start}, and is at {decal.ProjectorMoveOffset} now."
        );
        DeviceScript.Send("mouse up left");
        Pass();
        // The pointer is back at the door from the last pull, so the second drag begins there.
        // This time the button is released in the sky.
        start = decal.ProjectorMoveOffset;
        DeviceScript.Send("mouse down left");
        Pull(0f, 1f);
        DeviceScript.Send("mouse up left");
        Pass();
        Assert.Equal(start, decal.ProjectorMoveOffset); // dropped, it is where it was taken from

        // Moves the mouse on the way from the truck's door to the sky above its bonnet.
        static void Pull(float from, float to)
        {
            // Goes in 21 small moves of 0.02 s, because a drag is followed frame by frame. From 0
            // to 1, step 10 is halfway, at (940, 550).
            for (int step = 0; step <= 20; step++)
            {
                Vector2 place = Vector2.Lerp(
                    new Vector2(640f, 400f),
                    new Vector2(1240f, 700f),
                    from + (to - from) * step / 20f
                );
                DeviceScript.Send(FormattableString.Invariant($"mouse move {place.X} {place.Y}"));
                EngineLoop.Frame(0.02);
            }
        }
    }

    [Fact]
    public void ArrowKeysCannotMoveADecalOffTheTruck()
    {
        var decal = new DecalPlacement(numbers[5]);
        var stage = new Stage(truck);
        var screen = Place(stage, decal, isOwned: false);
        Press(screen.moveButton);
        // Four seconds are long enough to reach the edge. The left arrow is tried from the roof,
        // where the decal must not slip off either.
        foreach (string arrow in (string[])["UpArrow", "LeftArrow"])
        {
            DeviceScript.Send("key down " + arrow);
            Pass(4f);
            DeviceScript.Send("key up " + arrow);
            Pass();
            Assert.InRange(decal.ProjectorMoveOffset.Y, 0.7f, 0.97f); // the roof ends there
        }

        // From the front the truck is narrower.
        Press(screen.cameraButton);
        // Looks from straight ahead. The place kept from the side view would be beside the
        // narrower front, so the decal goes back to the middle.
        stage.Orbit.SetPosition(stage.Vehicle.DecalAnchor.Position + new Vector3(0f, 1f, 8f), setRotation: true);
        Pass();
        Assert.Equal(new Vector2(0.5f), decal.ProjectorMoveOffset);
    }

    /// <summary>
    /// The garage opens with a view from the front right. The front is nearest then, but has hardly any paint.
    /// </summary>
    [Fact]
    public void TheFirstSquareViewShowsTheSideWithTheDecal()
    {
        var stage = new Stage(truck);
        // The camera is 4.8 to the right and 5.3 to the front, so by distance alone the front
        // would win. The first press must still show the right side, and five presses visit five
        // different sides.
        stage.Orbit.SetPosition(stage.Vehicle.DecalAnchor.Position + new Vector3(4.8f, 0.3f, 5.3f), setRotation: true);
        var screen = Place(stage, new DecalPlacement(numbers[5]), isOwned: false);
        Direction[] sides = new Direction[5];
        for (int i = 0; i < sides.Length; i++)
        {
            Press(screen.cameraAlignButton);
            sides[i] = screen.cameraAlignButton.Direction;
        }
        Assert.Equal([Direction.Right, Direction.Front, Direction.Top, Direction.Left, Direction.Back], sides);
    }

    [Fact]
    public void DecalColoursCanBePreviewedAndThenKeptOrCancelled()
    {
        var decal = new DecalPlacement(numbers[5]);
        var tools = Place(new Stage(truck), decal, isOwned: true);
        string before = Looks();
        string[] styles =
        [
            "Shaded: Brightness",
            "Outline: Line width",
            "Line only: Line width",
            "Solid: Brightness",
            "Pattern: Brightness",
            "Grey pattern: Brightness",
            "Tint: Brightness",
        ];
        // Cancelling comes first, so the second round starts from the same look and can expect the
        // same texts.
        foreach (bool keeps in (bool[])[false, true])
        {
            Press(tools.colourButton);
            var wheel = Screen<DecalPaintMenuUI>();
            Assert.Equal("Colour; Tint; Brightness; Cancel; Style; Select", Read(wheel));
            wheel.ColourPicker.SetPosition(new Vector2(0f, -300f));
            // The presses happen while the sequence is compared, one for each expected style.
            // Seven lead once around and back to Tint, and the two presses after that reach
            // Outline.
            Assert.Equal(
                styles,
                Enumerable
                    .Range(0, 7)
                    .Select(_ =>
                    {
                        Press(wheel.CentralPaintOrb);
                        return string.Join(": ", Read(wheel).Split("; ")[1..3]);
                    })
            );
            Press(wheel.CentralPaintOrb);
            Press(wheel.CentralPaintOrb);
            // The slider sets the line width for this style, so 0.75 shows up in DecalOutline once
            // it is kept.
            wheel.ColorSlider.Value = 0.75f;
            Assert.Equal("Colour; Outline; Line width; Cancel; Style; Select", Read(wheel));
            Press(keeps ? wheel.BuyButton : wheel.CancelButton);
            Assert.Equal(keeps ? "#0DFF72 Outline 0.75" : before, Looks());
            // The tool's button must show the decal's colour after cancelling too, not the colour
            // last previewed.
            Assert.Equal(decal.Color.ToHexRGB(), tools.colourButton.TargetGraphic!.Color.ToHexRGB());
        }

        string Looks() =>
            FormattableString.Invariant($"{decal.Color.ToHexRGB()} {decal.ProjectorColorMode} {decal.DecalOutline}");
    }

    [Fact]
    public void DecalsCanBeEditedOnceThereIsOneAndAddedUpToTheLimit()
    {
        // The stack grows by one each round. At 0 there is nothing to edit, and at 3 Add gives a
        // message in place of an end, so three ends come from here and Edit adds the fourth.
        for (int placed = 0; placed < 4; placed++)
        {
            _ = new DecalMenu(truck, hasPanelsEquipped: true, this, maxDecalCount: 3);
            Pass();
            var screen = Screen<DecalMainMenuUI>();
            string edit = placed == 0 ? "(Edit decals); ([Pencil])" : "Edit decals; [Pencil]";
            Assert.Equal($"Decals; {placed} of 3 on this truck; {edit}; Add decal; [Plus]; Back", Read(screen));
            Press(screen.addButton);
            Pass(1f);
            if (placed < 3)
                Assert.IsType<DecalMenu.Add>(Ends[^1]);
            else
                Press("Continue");
            Pass(1f);
            truck.DecalData!.Insert(placed, new DecalPlacement(numbers[placed]));
        }

        Press(Screen<DecalMainMenuUI>().editButton);
        Assert.Equal((4, typeof(DecalMenu.Edit)), (Ends.Count, Ends[^1].GetType()));
    }

    [Fact]
    public void EditingATextDecalStartsFromItsCurrentText()
    {
        // The columns are the text before, the text typed and the text expected. Null typed leaves
        // the field alone, and null expected means that Done is refused because the text is blank
        // or missing.
        foreach (
            var (before, typed, after) in ((string?, string?, string?)[])
                [("Gus", null, "Gus"), ("Gus", "7", "7"), ("Gus", " ", null), (null, null, null)]
        )
        {
            _ = new DecalTextEditPhase(before is null ? null : new DecalTextPlacement(before), Globals, this);
            Pass(1f);
            var screen = Screen<DecalCustomTextEditUI>();
            if (typed is not null)
                screen.InputField.Text = typed;
            Press(screen.DoneButton);
            // Without a usable text Done leaves the screen open, so Cancel ends the phase. That
            // end is no Done, and the cast below gives null.
            if (after is null)
                Press(screen.CancelButton);
            Assert.Equal(after, (Ends[^1] as DecalTextEditPhase.Done)?.Data);
        }
    }

    /// <summary>
    /// Looked up at each use and not kept, because a bake or a removal may put another screen in
    /// its place.
    /// </summary>
    private static DecalLayerUI Shown => Screen<DecalLayerUI>();

    /// <summary>
    /// Opens the placing screen for a new decal with a limit of four, and gives it half a second to
    /// settle before its buttons are used.
    /// </summary>
    private DecalBuyUI Place(Stage stage, DecalPlacement decal, bool isOwned)
    {
        _ = new DecalAddPhase(
            stage.Vehicle,
            stage.Blanket,
            truck.DecalData!,
            stage.Orbit,
            stage.Director,
            stage.Controller,
            stage.Shell,
            decal,
            isOwned,
            isNewDecal: true,
            maxDecalsAllowed: 4,
            truck,
            Globals,
            invertYAxis: false,
            Nobody<DecalAddPhase.IListener>(),
            this
        );
        Pass(0.5f);
        return Screen<DecalBuyUI>();
    }

    private string After(UiButton button)
    {
        Press(button);
        Pass(0.5f);
        // If no layer screen is open the condition holds at once, so this also works for buttons
        // of other screens.
        RunUntil(static () =>
            SceneObject.FindAll<DecalLayerUI>().All(static screen => screen.layerUpButton.IsInteractable)
        ); // the decals are baked
        return SceneObject.FindAll<DecalLayerUI>() is [var layers] ? $"{Placed}, {layers.layer.Text}" : "";
    }

    /// <summary>The garage's equipment for decals: the shell around the truck, and a camera that looks at it.</summary>
    private sealed class Stage : CameraController.ICameraTarget
    {
        public Stage(Truck truck)
        {
            Vehicle = Park(truck);
            Blanket = Vehicle.CreateDecalBlanket(truck.Info.DecalCollider);
            Shell = TemplateStore.Make(Garage.RestrictorTemplate).GetComponent<DecalCameraRestrictorEntity>()!;
            Shell.Placement.Position = Vehicle.Placement.Position;
            Orbit = new CameraMenuOrbit(
                "Orbit",
                Vehicle.DecalAnchor,
                Shell.RestrictorCollider,
                Blanket,
                new Vector3(5f, 2f, 0f),
                normalizedCameraDist: 1f,
                minAngle: 0f,
                maxAngle: 89f,
                xSpeed: 0.5f,
                ySpeed: 0.5f,
                canZoom: true
            );
            Director = new CameraDirector(Globals.QualitySettings, Orbit);
            Controller = CameraController.GetController(
                ControlType.Touch,
                enabled: false,
                useLeftStick: false,
                invertYAxis: false,
                this
            );
        }

        public VehicleTruck Vehicle { get; }
        public Collider Blanket { get; }
        public DecalCameraRestrictorEntity Shell { get; }
        public CameraMenuOrbit Orbit { get; }
        public CameraDirector Director { get; }
        public CameraController Controller { get; }

        /// <summary>
        /// The controller demands a target, but here the camera is moved by the phases and the
        /// tests, so its calls are ignored.
        /// </summary>
        public void MoveCamera(Vector2 position) { }

        public void ZoomCamera(float distance) { }
    }
}
