/*
 * Buys, edits, orders and removes decals through the workshop's pages, with mouse, keys, pad and
 * touch. OpenFirstDecal and OpenText lead from the menu to the editor and return the price on
 * display, then a test uses the tools, and Place buys the result and waits for the menu. The
 * outcome is read from the truck's own list, in which the order of the layers is the order of the
 * elements. A restart before a check shows that the state was stored and not just kept in memory.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DecalJourneys : LooksJourney
{
    /// <summary>
    /// Contains a tag and a format placeholder, so comparing the stored text also shows that both
    /// came through as typed.
    /// </summary>
    private const string Text = "<b>{0} Hen";

    /// <summary>
    /// Read from the current truck at each use, so it also holds after a restart. A truck without
    /// decal data counts as having none.
    /// </summary>
    private static List<DecalPlacement> Decals => Truck.DecalData?.Decals ?? [];

    [Fact]
    public void DecalsCostTheShownPriceAndSurviveARestart()
    {
        StartIn("Decals");
        // Cash is read before the editor is opened, as C# evaluates the left operand first; the
        // difference is what must remain after the purchase.
        int left = Cash - OpenFirstDecal();
        Play("choose cameraAlignButton", "choose mirrorButton", "choose flipButton");
        Drag(new(0.5f, 0.6f), new(0.6f, 0.65f));
        Play("choose scaleButton");
        Drag(new(0.8f, 0.6f), new(0.9f, 0.6f));
        Play("choose rotateButton", "choose rotateButton");
        Drag(new(0.9f, 0.55f), new(0.88f, 0.68f));
        Place();

        left -= OpenText();
        // Moves the text beneath the picture, which is why the text is element 0 below and the
        // picture, though bought first, element 1.
        Play("choose layerDownButton", "wait 0.5");
        Place();

        DecalPlacement picture = Decals[1];
        Assert.Equal(Text, Assert.IsType<DecalTextPlacement>(Decals[0]).Text);
        Assert.True(picture is { IsMirrored: true, IsFlipped: true, IsOrthographic: true });
        // The first drag went 0.1 of the width and 0.05 of the height. In a window of 1280 by 720
        // that is 0.1 * 4 * 1280 / 720 = 0.71 and 0.05 * 4 = 0.2 metres. OffsetAfter divides both
        // by twice the projector's distance and adds them to 0.5, the offset of a decal that was
        // not moved.
        Assert.InRange(
            Vector2.Distance(OffsetAfter(new Vector2(0.1f, 0.05f)), picture.ProjectorMoveOffset),
            0f,
            0.003f
        );
        Assert.True(picture.DecalScale > picture.Info.InitialScale + 0.1f);
        // The angle must be one of three multiples of ten, so the drag has to turn the decal in
        // steps; a free angle such as 17.3 would fail.
        Assert.Contains(picture.LocalRotation, (float[])[10f, 20f, 30f]);

        List<DecalPlacement> placed = Decals;
        RestartInGarage();
        Assert.Equal(placed, Decals);
        // Both prices have been taken off by now, one for the picture and one for the text.
        Assert.Equal((left, 2), (Cash, Player.Statistics.DecalsApplied));
    }

    [Theory]
    [InlineData("decal_badges_star", "decal_badges_star", false)]
    [InlineData("decal_badges_star", "decal_badges_heart", true)]
    [InlineData("decal_beasts_skull", "decal_beasts_skull", true)] // white, but with black outlines
    public void WhiteDecalsStartInAnotherColourOnWhitePaint(string folder, string decal, bool isLeftAsItIs)
    {
        StartIn("Decals");
        // Puts the same fresh gloss paint on all the panels, so it does not matter which of them
        // the decal meets.
        foreach (var panel in PaintableCategorySelection.PanelsOf(Truck))
            panel.Paint = new GlossPaintData();
        Play(
            "choose addButton",
            "choose " + folder,
            "wait phase DecalSelection",
            "choose " + decal,
            "wait phase DecalAddPhase",
            "wait 1"
        );
        Place();
        // True in the data means that the decal is still Color.White after being placed; only the
        // star has to start in another colour.
        Assert.Equal(isLeftAsItIs, Assert.Single(Decals).Color == Color.White);
    }

    [Fact]
    public void EveryToolIsWithinReachOfAPad()
    {
        StartIn("Decals", "pad");
        Play("submit", "wait 1", "right", "down", "wait 0.5", "submit", "wait phase DecalSelection");
        Play("wait 1", "down", "submit", "wait phase DecalAddPhase", "wait 1");
        Press("pad north", "pad left_stick", "pad right_stick", "pad dpad_up");
        Push("leftx", "1");
        Press("pad dpad_right");
        Push("lefty", "1");
        Press("pad dpad_left");
        Play(
            "pad axis leftx 1",
            "wait 0.1",
            "pad axis lefty -1",
            "wait 0.1",
            "pad axis leftx 0",
            "wait 0.1",
            "pad axis lefty 0"
        );
        Press("pad west", "pad west");
        Push("lefty", "1");
        Push("righty", "-1");
        Press("pad south");
        Play("submit", "wait phase DecalMenu"); // not at once, since this button spends cash

        DecalPlacement decal = Assert.Single(Decals);
        // The moves above lead to the fourth category and its third decal, as in a grid with two
        // tiles to a row: right and down give 1 + 2 = 3, and down alone gives 2.
        Assert.Equal(
            Phases.DecalSelection.DecalsOf(Info.ByType<DecalCategoryInfo>().ElementAt(3).Name).ElementAt(2),
            decal.Info
        );
        // The values here and below are the traces of the buttons and sticks used above. A tool
        // the pad failed to reach would leave its value as it was and fail the check.
        Assert.True(
            decal
                is {
                    IsOrthographic: true,
                    IsFlipped: true,
                    IsMirrored: true,
                    ProjectorMoveOffset.X: > 0.51f,
                    DecalBrightness: > 1f
                }
        );
        Assert.True(
            decal.DecalScale < decal.Info.InitialScale
                && decal.Color != Color.White
                && decal.ProjectorColorMode != DecalProjectorColorMode.Color
        );
        Assert.InRange(decal.LocalRotation, 60f, 120f);
    }

    [Fact]
    public void AFingerMovesADecal()
    {
        StartIn("Decals", "touch");
        OpenFirstDecal();
        // The middle of the window in pixels. The finger ends at half of x and five quarters of y,
        // in a window of 1280 by 720 from (640, 360) to (320, 450). As shares of the window that
        // is -0.25 and 0.125, the values expected below.
        var (x, y) = (Window.Width / 2, Window.Height / 2);
        for (int view = 0; view < 3; view++) // from the right, from the front and from above
            Play("choose cameraAlignButton", "wait 0.5");
        Play(
            $"touch down 1 {x} {y}",
            "wait 0.1",
            $"touch move 1 {x - x / 2} {y + y / 4}",
            "wait 0.1",
            $"touch up 1 {x - x / 2} {y + y / 4}"
        );
        Place();
        Assert.InRange(
            Vector2.Distance(OffsetAfter(new Vector2(-0.25f, 0.125f)), Decals[0].ProjectorMoveOffset),
            0f,
            0.003f
        );
    }

    [Fact]
    public void ADraggedDecalStaysUnderThePointer()
    {
        StartIn("Decals");
        OpenFirstDecal();
        Play("choose moveButton");
        Vector2 from = WhereItIsShown(),
            way = new(0.1f, -0.02f);
        // The drag passes through a point on the way, so the decal has to follow a path that bends
        // and not just a single leap.
        Drag(from, from + new Vector2(0.04f, 0f), from + way);
        Assert.InRange(Vector2.Distance(from + way, WhereItIsShown()), 0f, 0.02f);

        // Finds where the decal lies in the picture: a ray from the projector along its direction
        // meets the truck's shell, and the camera that draws the projection turns that point into
        // viewport shares. The assertion fails if the projector points past the truck.
        static Vector2 WhereItIsShown()
        {
            SceneCamera camera = SceneObject
                .FindAll<SceneCamera>()
                .Single(static each => each.Enabled && (each.LayerMask & 1 << LayerTable.DecalProjection) != 0);
            Collider shell = SceneObject
                .FindAll<MeshCollider>()
                .Single(static each => each.SceneObject.Name == "Decal Raycast Collider");
            Placement projector = SceneObject
                .FindAll<Projector>()
                .Single(static each => each.SceneObject.Name == "Decal Projector")
                .Placement;
            Assert.True(shell.Raycast(new Ray(projector.Position, projector.Forward), 100f, out RayHit middle));
            Vector3 shown = camera.WorldToViewport(middle.Point);
            return new Vector2(shown.X, shown.Y);
        }
    }

    [Theory]
    [InlineData(0)] // from the orbit
    [InlineData(2)] // from above
    [InlineData(3)] // from the side
    public void EditingADecalAgainMovesNothing(int viewChanges)
    {
        StartIn("Decals");
        OpenFirstDecal();
        Drag(new(0.5f, 0.6f), new(0.56f, 0.58f));
        Play("wait 2");
        // Each V changes the view once before W is pressed, so the number in the data decides from
        // where the decal is projected.
        Press([.. Enumerable.Repeat("V", viewChanges), "W"]);
        Drag(new(0.5f, 0.6f), new(0.7f, 0.5f));
        Press("E");
        Drag(new(0.9f, 0.5f), new(0.85f, 0.7f));
        Place();

        DecalPlacement first = Decals[0];
        int cash = Cash;
        // Edited twice, because a small error in storing and reopening the position could pass
        // once but would add up.
        for (int edit = 0; edit < 2; edit++)
        {
            Play(
                "choose editButton",
                "wait phase DecalLayerPhase",
                "wait 1",
                "choose editButton",
                "wait phase DecalAddPhase",
                "wait 1"
            );
            Press("E");
            Play("choose buyButton", "wait phase DecalLayerPhase", "back", "wait phase DecalMenu");
        }

        DecalPlacement last = Assert.Single(Decals);
        // A different object proves that the edit was stored. Otherwise the checks below would
        // compare the decal with itself and pass without meaning.
        Assert.NotSame(first, last);
        Assert.InRange(Rotations.Angle(first.LocalProjectorRotation, last.LocalProjectorRotation), 0f, 0.1f);
        // Only the shift across the projector's direction is measured. A shift along it is removed
        // by the projection onto the plane.
        Assert.InRange(
            Vectors
                .ProjectOnPlane(Origin(last) - Origin(first), first.LocalProjectorRotation.Rotate(Vector3.UnitZ))
                .Length(),
            0f,
            0.005f
        );
        // The same cash after two edits shows that changing a decal already placed costs nothing.
        Assert.Equal((cash, first.DecalScale, first.IsOrthographic), (Cash, last.DecalScale, last.IsOrthographic));
    }

    [Fact]
    public void DecalLayersCanBeReorderedEditedAndRemoved()
    {
        StartIn("Decals");
        OpenFirstDecal();
        Place();
        OpenText();
        Place();
        int cash = Cash;

        Play(
            "choose editButton",
            "wait 0.5",
            "choose layerUpButton",
            "wait 1",
            "choose editButton",
            "wait phase DecalAddPhase",
            "wait 1"
        );
        // Mirrors the decal and then leaves the editor without buying, so the change must be
        // dropped.
        Press("M", "Escape");
        Play("wait phase DecalLayerPhase");
        // The new order was kept although the edit was not: the text is now below the picture,
        // which is still unmirrored.
        Assert.True(Decals is [DecalTextPlacement, { IsMirrored: false }]);
        Assert.Equal("Layer 2 of 2", Screen<DecalLayerUI>().layer.Text); // where the player was
        RestartInGarage();
        Assert.IsType<DecalTextPlacement>(Decals[0]);

        Play("choose UpgradesButton", "choose Decals", "choose editButton", "wait phase DecalLayerPhase", "wait 1");
        // Goes from the picture to the text beneath it and types on at the end of the old words,
        // which is why only the ending is checked later.
        Play("choose leftButton", "wait 1", "choose editButton", "wait 1", "text Ox", "choose DoneButton");
        Play("wait 1", "choose buyButton", "wait phase DecalLayerPhase");
        Play("wait 0.5", "choose rightButton", "choose removeButton", "choose yesButton", "wait 1");
        RestartInGarage();
        Assert.EndsWith("Ox", Assert.IsType<DecalTextPlacement>(Assert.Single(Decals)).Text, StringComparison.Ordinal);

        Play(
            "choose UpgradesButton",
            "choose Decals",
            "choose editButton",
            "choose removeAllButton",
            "choose yesButton",
            "wait phase DecalMenu"
        );
        RestartInGarage();
        // Cash still has the value from after the two purchases, so ordering, editing and removing
        // neither cost anything nor paid anything back.
        Assert.Equal((cash, 0), (Cash, Decals.Count));

        // The decal has been paid once and for all.
        string decal = Info.ByType<DecalCategoryInfo>().First().DisplayedDecal().Key;
        Play(
            "choose UpgradesButton",
            "choose Decals",
            "choose addButton",
            "choose " + decal,
            "wait phase DecalSelection",
            "wait 1"
        );
        // Exactly one label may be marked as owned, and it has to be that of the decal bought at
        // the beginning, although no copy of it is left on the truck.
        Assert.Equal(
            decal,
            Assert
                .Single(SceneObject.FindAll<DecalLabelUI>(), static label => label.ownedText.SceneObject.Active)
                .button.Name
        );
        Play("choose " + decal, "wait phase DecalAddPhase", "wait 1");
        Place();
        Assert.Equal((cash, 1), (Cash, Decals.Count));
    }

    [Fact]
    public void WithTooLittleCashThePlayerCanKeepPlacingOrLeave()
    {
        StartIn("Decals");
        // Takes away precisely what the player has, leaving 0.
        GiveCash(-Cash);
        OpenFirstDecal();
        // After the refused purchase the editor must still be usable, which choosing a tool shows,
        // and cancelling must lead back to the menu without a decal or a debt.
        Play(
            "choose buyButton",
            "choose continueButton",
            "choose moveButton",
            "choose cancelButton",
            "wait phase DecalMenu"
        );
        Assert.Equal((0, 0), (Cash, Decals.Count));
    }

    [Fact]
    public void ATruckTakesAThousandDecalsAndNoMore()
    {
        StartIn("Decals");
        OpenFirstDecal();
        Place();
        // Fills up to 999 with copies put straight into the list. The first decal had to be bought
        // beforehand, as it provides both the decal data and the pattern for the copies.
        while (Decals.Count < 999)
            Truck.DecalData!.Insert(Decals.Count, (DecalPlacement)Decals[0].Clone());
        // The thousandth goes through the shop and must still be accepted; only the attempt after
        // it brings up the message.
        OpenFirstDecal();
        Place();
        Play(
            "choose addButton",
            "wait text all the decals it can carry",
            "choose continueButton",
            "wait 0.5",
            "choose editButton",
            "wait phase DecalLayerPhase"
        );
        // Removing one brings the count to 999, and the categories must open again at once.
        Play(
            "choose removeButton",
            "choose yesButton",
            "wait 1",
            "back",
            "wait phase DecalMenu",
            "choose addButton",
            "wait phase DecalCategorySelection"
        );
        RestartInGarage();
        Assert.Equal(999, Decals.Count);
    }

    /// <summary>
    /// The offset of a decal that was dragged by these shares of the screen, from the middle of a square view that is
    /// four metres high.
    /// </summary>
    private static Vector2 OffsetAfter(Vector2 drag) =>
        new Vector2(0.5f)
        + drag
            * new Vector2(4f * Window.Width / Window.Height, 4f)
            / (2f * DecalExtensions.PROJECTOR_OFFSET_FROM_CAMERA);

    /// <summary>
    /// Works out where the projector stands in the world from the camera pose stored with the
    /// decal, so two placements can be compared even if their stored poses differ.
    /// </summary>
    private static Vector3 Origin(DecalPlacement decal) =>
        decal.GetWorldProjectorPosition(decal.LocalCameraPosition, decal.LocalCameraRotation);

    /// <summary>
    /// The wait for the menu ends only if the purchase went through, so it needs enough cash or a
    /// decal that is already owned.
    /// </summary>
    private void Place() => Play("choose buyButton", "wait phase DecalMenu");

    /// <returns>The decal's price.</returns>
    private int OpenFirstDecal()
    {
        // The same name is chosen twice below, first as the tile of the category that shows this
        // decal and then as the decal itself.
        string decal = Info.ByType<DecalCategoryInfo>().First().DisplayedDecal().Key;
        Play(
            "choose addButton",
            "choose " + decal,
            "wait phase DecalSelection",
            "choose " + decal,
            "wait phase DecalAddPhase",
            "wait 1"
        );
        return Shown(Screen<DecalBuyUI>().price);
    }

    /// <inheritdoc cref="OpenFirstDecal"/>
    private int OpenText()
    {
        Play("choose addButton", "choose decal_text", "wait 1");
        // Nothing has been typed yet, and an empty text must not be accepted.
        Assert.False(Screen<DecalCustomTextEditUI>().DoneButton.Interactable);
        Play("text " + Text, "choose DoneButton", "wait phase DecalAddPhase", "wait 1");
        return Shown(Screen<DecalBuyUI>().price);
    }
}
