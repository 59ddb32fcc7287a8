/*
 * Buys, tries and abandons paint in the workshop, and checks what is charged, what is stored and
 * what the colour wheel returns. Looks turns the paint of all equipped parts into one text, which
 * the tests compare before and after a restart or an abandoned trial. The steps in the menus come
 * from the base class, which opens the category, presses keys and drags on the wheel. Prices are
 * worked out from the number of parts, so the tests hold for whatever truck the player starts
 * with.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PaintJourneys : LooksJourney
{
    /// <summary>
    /// The panels are worn by hand before the paint menu opens, so that its offer has to include a
    /// repair. The wheel shows the paint alone, and the total with the repair appears only in the
    /// confirmation.
    /// </summary>
    [Fact]
    public void PaintingAWornBodyIncludesItsRepairAndIsSaved()
    {
        StartIn("Paint", "pad");
        BodyData[] panels = PaintableCategorySelection.PanelsOf(Truck);
        foreach (BodyData panel in panels)
            panel.Wear = 0.5f;
        Play("submit", "wait phase PaintWithRepair", "wait 0.5");
        Push("leftx", "-1");
        Press("pad west", "pad west", "pad right_shoulder");
        Push("lefty", "1");
        Assert.Equal(panels.Length * new PearlescentPaintData().Price, Shown(Wheel.Price));

        Play("submit", "wait control yesButton");
        // Takes the sum from between the tags of the message. Of "Pay <b>$1,250</b>?" the last but
        // one piece is "$1,250</b", whose digits give 1250. It is read before confirming, since
        // the dialogue is gone afterwards.
        int left =
            Cash
            - int.Parse(
                string.Concat(Screen<ConfirmDialogUI>().message.Text.Split('>')[^2].Where(char.IsAsciiDigit)),
                null
            );
        // The sum charged must exceed the price of the paint, or the repair would have been left
        // out.
        Assert.True(Cash - left > Shown(Wheel.Price));
        Play("choose yesButton", "wait 1", "choose continueButton", "wait phase PaintableCategorySelection");
        string looks = Looks();

        RestartInGarage();
        Assert.Equal(left, Cash);
        Assert.Equal(looks, Looks()); // compared alone, or the message would cut off the difference
        // The two colours must differ, which shows that the stick set them separately and that
        // both were saved.
        Assert.All(PaintableCategorySelection.PanelsOf(Truck), static panel =>
            Assert.True(panel is { Wear: 0f, Paint: PearlescentPaintData paint } && paint.Colour != paint.PearlColour)
        );
    }

    [Fact]
    public void EachPaintedAreaOfEachPartIsChargedAndSaved()
    {
        StartIn("Paint", "keys");
        Play("right", "wait 1", "submit", "wait phase Paint", "wait 0.5");
        PickColour(new Vector2(0f, -300f));
        Press("Tab");
        PickColour(new Vector2(-300f, 0f));
        // Worked out before the purchase, so that the cash after the restart is compared with the
        // price that was shown.
        int price = Shown(Wheel.Price),
            left = Cash - price;
        // Both areas of every part are charged: with five parts at a price of 100 it would be 2 *
        // 5 * 100 = 1000.
        Assert.Equal(2 * PaintableCategorySelection.ColorablesOf(Truck).Length * new EnginePaintData().Price, price);
        Play("submit", "wait phase PaintableCategorySelection");
        string looks = Looks();

        RestartInGarage();
        Assert.Equal(left, Cash);
        Assert.Equal(looks, Looks());
        // One distinct pair means that all parts got the same two colours, none keeping an old one
        // in either area.
        Assert.Single(
            PaintableCategorySelection
                .ColorablesOf(Truck)
                .Cast<IChanelColorable>()
                .Select(static part => (part.GetColor(0), part.GetColor(1)))
                .Distinct()
        );
    }

    [Fact]
    public void TryingColoursOnEverythingWithoutBuyingChangesNothing()
    {
        StartIn("Paint", "keys");
        // Looks and cash are joined into one text, so a single comparison at the end covers both.
        string before = Looks() + Cash;
        int count = SceneObject
            .FindAll<ScrollRectSnap>()
            .Single(static list => list.IsReachable)
            .content.Children.Count;
        for (int entry = 0; entry < count; entry++)
        {
            Play("submit", "wait 1");
            // Some entries open a choice of parts first. They need one more "submit" on the way in
            // and one more "Escape" on the way out, or the loop would lose its place in the list.
            bool hasMounts = Phase.GetActivePhase() is PartSelectionSubCategory;
            if (hasMounts)
                Play("submit", "wait 1");
            // Entry 0 is excepted: it is the one whose menu includes the repair.
            if (entry > 0)
                Assert.False(Wheel.BuyButton.Interactable, $"Entry {entry} opens with a change.");

            // The marker's place and the orb's colour are kept as a pair, as the wheel and the
            // preview must both go back.
            var marked = (Wheel.ColourPicker.Marker.canvasPosition, OrbColour());
            PickColour(new Vector2(0f, -300f));
            Press("T", "Escape");
            // The first "Escape" may only undo the trial colour, and the second one leaves.
            // Derived phases count as Paint too.
            Assert.IsType<Paint>(Phase.GetActivePhase(), exactMatch: false);
            Assert.Equal(marked, (Wheel.ColourPicker.Marker.canvasPosition, OrbColour()));
            Press("Escape");
            if (hasMounts)
                Press("Escape");
            Play("wait phase PaintableCategorySelection", "right", "wait 0.8");
        }

        Assert.Equal(before, Looks() + Cash);
    }

    [Fact]
    public void TheColourWheelReproducesTheGamesOwnColours()
    {
        StartIn("Paint");
        Play("choose selectButton", "wait phase PaintWithRepair");
        PaintColourPicker picker = Wheel.ColourPicker;
        IChanelColorable[] parts =
        [
            new ChassisData(Truck.Chassis!.Info),
            DataInfo.ByType<TyreFrontData>().First(),
            DataInfo.ByType<WheelFrontData>().First(),
            DataInfo.ByType<AxleFrontData>().First(),
        ];
        (Color, Vector2)[] known =
        [
            .. GarageConstants.DefaultPartColors,
            (Color.White, PaintMenu.MARKER_POS_WHITE),
            (Color.Black, PaintMenu.MARKER_POS_BLACK),
            (Color.White, GlossPaintData.PlainWhite.WheelPosition),
            (new(0.129f, 0.373f, 0.247f), new(11.4f, -427f)),
            .. parts.SelectMany(static part =>
                Enumerable.Range(0, part.Channels).Select(area => (part.GetColor(area), part.GetMarkerPosition(area)))
            ),
        ];
        // Setting the marker to a stored position must give the stored colour, within the
        // tolerance. White is listed at two places, so the check goes from place to colour and not
        // the other way.
        foreach (var (colour, place) in known)
        {
            picker.SetPosition(place);
            Assert.True(
                picker.GetColour().IsApproximately(colour, PaintUtility.Tolerance),
                $"{place} has {picker.GetColour()}, not {colour}"
            );
        }

        // These places lie off the ring: its very centre, which has no direction, a point right
        // beside it, and some far outside. The marker must still land between the inner and outer
        // radius, give or take 1, with an opaque colour.
        foreach (Vector2 place in (Vector2[])[Vector2.Zero, new(0.5f), new(9000f, 0f), new(0f, 9000f), new(-9000f)])
        {
            picker.SetPosition(place);
            Assert.InRange(
                picker.Marker.canvasPosition.Length(),
                ColorWheelLayout.InnerRadius - 1f,
                ColorWheelLayout.OuterRadius + 1f
            );
            Assert.Equal(1f, picker.GetColour().a);
        }
    }

    private static Color OrbColour() => Wheel.CentralPaintOrb.MeshRenderer.SharedMaterial!.Color;

    /// <summary>
    /// Sorted, so the order in which parts are equipped doesn't matter. The position on the wheel
    /// is included because equal colours can lie at different places. A part without paint or
    /// colour areas adds only its type name.
    /// </summary>
    private static string Looks() =>
        string.Join(
            ' ',
            Truck
                .GetEquippedColorables()
                .Select(static part =>
                    part.GetType().Name
                    + part switch
                    {
                        IPaintable { Paint: { } paint } =>
                            $"{paint.GetType().Name}{paint.Colour}{paint.PearlColour}{paint.WheelPosition}",
                        IChanelColorable areas => string.Concat(
                            Enumerable
                                .Range(0, areas.Channels)
                                .Select(area => $"{areas.GetColor(area)}{areas.GetMarkerPosition(area)}")
                        ),
                        _ => "",
                    }
                )
                .Order()
        );
}
