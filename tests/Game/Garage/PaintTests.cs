/*
 * Drives the paint phases on a parked truck and compares four things: the screen's text, the
 * colours on the vehicle, those saved in the truck's data, and the player's cash. The constructor
 * gives each test its own truck, vehicle and 10,000 in cash. A test passes a new phase to Open,
 * gets its screen back, picks colours by their place on the picker and presses buttons. Phases
 * report their end to the base class, which collects it in Ends.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PaintTests : GarageTest
{
    /// <summary>
    /// As Hex writes them. Green and orange are what the picker yields at the two places below, so
    /// each colour and its place must change together.
    /// </summary>
    private const string Grey = "1E1E1E",
        Green = "0DFF72",
        Orange = "FF470D";
    private static readonly Vector2 green = new(0f, -300f),
        orange = new(-300f, 0f);

    private readonly Truck truck;
    private readonly VehicleTruck vehicle;

    public PaintTests()
    {
        truck = OwnTruck();
        vehicle = Park(truck);
        Player.Cash = 10_000;
    }

    [Fact]
    public void EachAreaOfAChassisIsPaintedSeparately()
    {
        var screen = Open(
            new Paint(new PartData[] { truck.Chassis! }, truck, vehicle, null, Globals, Nobody<Paint.IListener>(), this)
        );
        Assert.Equal("Paint; Back; Next area; (Buy)", Read(screen));
        Press(screen.PaintOrbs[2]);
        Pick(orange);
        // Takes back the colour, but the phase goes on and the third area stays chosen.
        Press(screen.CancelButton);
        Check($"{Grey} {Grey} {Grey}* {Grey}");

        Pick(orange);
        Assert.Equal("Paint; Cancel; Next area; Buy; 100", Read(screen));
        // The areas go round: from 2 the first press leads to 3, the second to 0.
        Press(screen.NextOrb);
        Press(screen.NextOrb);
        Pick(green);
        Assert.Equal("Paint; Cancel; Next area; Buy; 200", Read(screen));
        Check($"{Green}* {Grey} {Orange} {Grey}");
        // Only orbs and vehicle show the new colours so far. The truck's data changes with the
        // purchase, at 100 for each of two areas.
        Assert.Equal($"{Grey} {Grey} {Grey} {Grey}", Saved());
        Press(screen.BuyButton);
        Assert.Equal(($"{Green} {Grey} {Orange} {Grey}", 9800L), (Saved(), Player.Cash));
        Assert.IsType<Paint.Exit>(Assert.Single(Ends));

        // Pick and Check use this variable, so it must hold the new screen before they are called
        // again.
        screen = Open(
            new Paint(new PartData[] { truck.Chassis! }, truck, vehicle, null, Globals, Nobody<Paint.IListener>(), this)
        );
        Assert.Equal(green, screen.ColourMarker.canvasPosition);
        Press(screen.PaintOrbs[2]);
        Assert.Equal(orange, screen.ColourMarker.canvasPosition);
        Check($"{Green} {Grey} {Orange}* {Grey}");

        void Pick(Vector2 place)
        {
            screen.ColourPicker.SetPosition(place);
            Pass();
        }

        string Saved() =>
            string.Join(
                ' ',
                Enumerable.Range(0, 4).Select(area => Hex(((IChanelColorable)truck.Chassis!).GetColor(area)))
            );

        // Checks the orbs, of which one is chosen, and the truck.
        void Check(string colours)
        {
            Assert.Equal(
                colours,
                string.Join(
                    ' ',
                    screen.PaintOrbs.Select(static orb =>
                        Hex(orb.MeshRenderer.SharedMaterial!.Color) + (orb.Selected ? "*" : "")
                    )
                )
            );
            var shown = new RendererValues();
            vehicle
                .GetPartEntities(typeof(ChassisData), includeInherited: false)
                .First()
                .MeshRenderers[0]
                .GetValues(shown);
            // The shader counts from 1: area 0 is _Color1, area 3 is _Color4.
            Assert.Equal(
                colours.Replace("*", "", StringComparison.Ordinal),
                string.Join(
                    ' ',
                    Enumerable.Range(1, 4).Select(area => Hex(shown.GetColor(Shader.IdOf($"_Color{area}"))))
                )
            );
        }
    }

    [Fact]
    public void PanelsOfferThreePaintTypesAndPearlHasTwoColours()
    {
        BodyData[] panels = PaintableCategorySelection.PanelsOf(truck);
        var screen = Open(new PaintWithRepair(panels, truck, vehicle, null, Globals, Nobody<Paint.IListener>(), this));
        // Filled in order, with one text before the first press and one after each of three. The
        // last equals the first, as the types have come full circle.
        string[] types =
        [
            Read(screen),
            .. Enumerable
                .Range(0, 3)
                .Select(_ =>
                {
                    Press(screen.CentralPaintOrb);
                    return Read(screen);
                }),
        ];
        Assert.Equal(
            [
                "Paint; Gloss; Back; Paint type; (Buy)",
                "Paint; Matte; Cancel; Paint type; Buy; 1,750",
                "Paint; Pearlescent; (Colour)*; Pearl; Cancel; Paint type; Other colour; Buy; 4,200",
                "Paint; Gloss; Back; Paint type; (Buy)",
            ],
            types
        );

        Press(screen.CentralPaintOrb);
        Press(screen.CentralPaintOrb);
        screen.ColourPicker.SetPosition(green);
        // Green went to the base colour; from here on the picker sets the pearl.
        Press(screen.NextColor);
        screen.ColourPicker.SetPosition(orange);
        Press(screen.BuyButton);
        Assert.Equal(5800L, Player.Cash);
        Assert.All(panels, static panel =>
            Assert.Equal(
                (typeof(PearlescentPaintData), Green, Orange),
                (panel.Paint!.GetType(), Hex(panel.Paint.Colour), Hex(panel.Paint.PearlColour))
            )
        );
    }

    /// <summary>
    /// Color32 holds whole bytes, so 13, 255, 114 becomes 0DFF72. Alpha is left out.
    /// </summary>
    private static string Hex(Color colour)
    {
        Color32 bytes = colour;
        return $"{bytes.r:X2}{bytes.g:X2}{bytes.b:X2}";
    }

    /// <summary>
    /// Creating the argument already starts the phase; what remains is to wait for its screen, of
    /// which there must be just one.
    /// </summary>
    private static PaintMenuUI Open(Paint _)
    {
        Pass();
        return Screen<PaintMenuUI>();
    }
}
