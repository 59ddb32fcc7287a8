/*
 * Shows a truck's speed, gear and revs. Show builds the widgets and hands them to the component;
 * OnLateFrame then reads the truck and changes a widget only when its figure differs from the one
 * last shown.
 */
using System;
using System.Globalization;
using EngineLayer;
using FOZ;

namespace FOZ.Tests;

/// <summary>Speed, gear and revs in the corner of the screen.</summary>
public sealed class DrivePanel : Component
{
    private readonly string[] speeds = new string[400], gears = ["R", "N", "1", "2", "3", "4", "5"];
    private UiText speed = null!, gear = null!;
    private SegmentBar revs = null!;
    private int shownSpeed = -1, shownGear = -1, shownRevs = -1;

    public TestTruck Truck { get; private set; } = null!;

    public static void Show(TestTruck truck)
    {
        var screen = new SceneObject("Drive Panel", isRect: true);
        var root = screen.Screen();
        var panel = screen.AddComponent<DrivePanel>();
        // Has to be set before the first late frame, which reads the truck without a null check.
        panel.Truck = truck;
        var card = root.Panel("Speed", leans: true).At(TextAlign.BottomRight, 80f, 80f, 520f, 230f);
        panel.speed = card.Heading("0", 150f, TextAlign.Right);
        panel.speed.Rect.At(TextAlign.TopRight, 190f, 6f, 300f, 150f);
        card.Label("KM/H", 36f, TextAlign.Left, ThemeColors.Quiet).Rect.At(TextAlign.TopRight, 60f, 84f, 110f, 50f);
        panel.gear = card.Heading("N", 80f, TextAlign.Center, ThemeColors.Accent);
        panel.gear.Rect.At(TextAlign.TopLeft, 40f, 30f, 90f, 90f);
        panel.revs = card.Bar("RPM", 0f);
        ((RectPlacement)panel.revs.Placement.Parent!).At(TextAlign.BottomLeft, 40f, 20f, 440f, 44f);
    }

    // New letters only when a figure changes, and from texts that are kept.
    protected override void OnLateFrame()
    {
        // Turns metres per second into whole km/h without a sign, so -10.2 gives 36, and stops at
        // 399, the last index of the kept texts.
        int now = Math.Min((int)(MathF.Abs(Truck.Speed) * 3.6f), speeds.Length - 1);
        if (now != shownSpeed) speed.Text = speeds[shownSpeed = now] ??= now.ToString(CultureInfo.InvariantCulture);
        int inGear = Truck.Controller.Gear;
        // The gear is remembered unclamped and only the index is limited; index 0 is R, 1 is N.
        if (inGear != shownGear) gear.Text = gears[Math.Clamp(shownGear = inGear, 0, gears.Length - 1)];
        // Revs move in twentieths: 5500 of 7000 gives 15, shown as 0.75.
        int turning = (int)(Truck.Controller.RPM / Truck.Controller.MaxRPM * 20f);
        if (turning != shownRevs) revs.Value = (shownRevs = turning) / 20f;
    }
}
