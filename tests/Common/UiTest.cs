using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.UnitTests;

/// <summary>
/// Base of tests with a screen: a canvas of 2560 x 1440 units on 1280 x 720 pixels, with input as from a player.
/// </summary>
public abstract class UiTest : HeadlessTest
{
    protected UiTest()
    {
        Theme.Register();
        Events = new SceneObject("Events").AddComponent<UiEvents>();
        Screen = new SceneObject("Screen", isRect: true).Screen();
        EngineLoop.Frame(0.01);
    }

    protected UiEvents Events { get; }
    protected RectPlacement Screen { get; }

    /// <summary>Sends events of a device script, as quickly as a player could.</summary>
    protected static void Play(params string[] events)
    {
        foreach (string line in events)
        {
            DeviceScript.Send(line);
            EngineLoop.Frame(1.0 / 60.0);
            EngineLoop.Frame(1.0 / 60.0);
        }
    }

    /// <summary>The middle of a piece, as events of a device script name it.</summary>
    protected static string At(RectPlacement rect, float shiftX = 0f)
    {
        Vector3 middle = rect.Point(new Vector3(rect.Rect.Center, 0f));
        return FormattableString.Invariant($"{middle.X + shiftX:0.##} {middle.Y:0.##}");
    }

    protected static void Click(RectPlacement rect) => Play("mouse move " + At(rect), "mouse click left");
}
