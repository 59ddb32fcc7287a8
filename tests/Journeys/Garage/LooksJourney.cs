using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>Base of journeys through the paint shop and the decals.</summary>
public abstract class LooksJourney : GarageJourney
{
    protected static Truck Truck => Player.Trucks.Selected!;
    protected static int Cash => (int)Player.Cash;

    protected static PaintMenuUI Wheel => Screen<PaintMenuUI>();

    protected void StartIn(string category, string device = "mouse")
    {
        StartInHub();
        GiveCash(200_000);
        Play("use " + device, "choose UpgradesButton", "choose " + category, "wait 1");
    }

    /// <summary>Presses keys, or buttons of the pad such as "pad west", one after the other.</summary>
    protected void Press(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            var (device, name) = button.Split(' ') is [var pad, var control] ? (pad, control) : ("key", button);
            Play($"{device} down {name}", "wait 0.05", $"{device} up {name}", "wait 0.4");
        }
    }

    protected void Push(string axis, string value) =>
        Play($"pad axis {axis} {value}", "wait 0.4", $"pad axis {axis} 0", "wait 0.1");

    /// <summary>Drags with the mouse through points, which are shares of the screen.</summary>
    protected void Drag(params Vector2[] way)
    {
        foreach (var (index, point) in way.Index())
        {
            Play(
                FormattableString.Invariant($"mouse move {point.X * Window.Width:0} {point.Y * Window.Height:0}"),
                "wait 0.1"
            );
            if (index == 0)
                Play("mouse down left", "wait 0.1");
        }

        Play("mouse up left", "wait 0.1");
    }

    /// <param name="place">The place as seen from the middle of the colour wheel.</param>
    protected void PickColour(Vector2 place)
    {
        RectPlacement ring = Wheel.ColourPicker.wheelArea;
        Rect shown = ring.GetScreenCoordinates();
        Drag(
            (ring.GetScreenCentre() + place / ColorWheelLayout.Size * shown.Size)
                / new Vector2(Window.Width, Window.Height)
        );
    }
}
