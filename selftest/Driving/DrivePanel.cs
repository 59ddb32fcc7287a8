/*
 * Builds a panel for one truck and refreshes it late in the frame. Show adds the component and
 * then fills in the truck and the widgets, which OnLateFrame uses without checking for null, so a
 * panel has to come from there. A refresh cuts speed, gear and revs down to whole steps and sets a
 * widget only when its step differs from the last one shown.
 */
using System;
using System.Globalization;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>Speed, gear and revs in the corner of the screen.</summary>
public sealed class DrivePanel : Component
{
    private const int RevBlocks = 26,
        Neutral = 1;

    /// <summary>
    /// Filled in as speeds first occur; gears is indexed by the truck's gear number, with reverse
    /// at 0.
    /// </summary>
    private readonly string[] speeds = new string[400],
        gears = ["R", "N", "1", "2", "3", "4", "5", "6"];
    private UiText speed = null!,
        gear = null!;
    private SegmentBar revs = null!;
    /// <summary>
    /// No speed gives -1, so the first refresh always writes one.
    /// </summary>
    private int shownSpeed = -1,
        shownGear = -1,
        shownRevs = -1;

    public VehicleTruck Truck { get; private set; } = null!;

    public static void Show(VehicleTruck truck)
    {
        var screen = new SceneObject("Drive Panel", isRect: true);
        var root = screen.Screen();
        var panel = screen.AddComponent<DrivePanel>();
        panel.Truck = truck;
        var card = root.Panel("Speed", leans: true).At(TextAlign.BottomRight, 70f, 60f, 500f, 214f);
        var gearPlate = card.Shape("Gear", ThemeColors.Accent, slant: Theme.Slant)
            .Rect.At(TextAlign.TopLeft, 44f, 30f, 92f, 98f);
        panel.gear = gearPlate.Heading("N", 84f, TextAlign.Center, ThemeColors.TextOnAccent);
        panel.gear.Rect.Fill();
        panel.speed = card.Heading("0", 150f, TextAlign.Right);
        panel.speed.Rect.At(TextAlign.TopRight, 132f, 4f, 240f, 144f);
        card.Label("KM/H", 38f, TextAlign.Left, ThemeColors.Quiet).Rect.At(TextAlign.TopRight, 30f, 82f, 92f, 50f);
        panel.revs = card.Piece("Revs")
            .At(TextAlign.BottomLeft, 30f, 26f, 430f, 30f)
            .SceneObject.AddComponent<SegmentBar>();
        panel.revs.Segments = RevBlocks;
        panel.revs.Slant = Theme.Slant;
        panel.revs.IsTarget = false;
    }

    // The texts are only set when a figure changes, and are kept.
    protected override void OnLateFrame()
    {
        // Metres a second to whole km/h, cut off and not rounded: 20 m/s gives 72. Reversing
        // counts as positive, and 399 is the highest index.
        int now = Math.Min((int)(MathF.Abs(Truck.Speed) * 3.6f), speeds.Length - 1);
        if (now != shownSpeed)
            speed.Text = speeds[now] ??= now.ToString(CultureInfo.InvariantCulture);
        shownSpeed = now;

        int inGear = Truck.CurrentGear;
        // Keeps the previous letter during a shift. On a first refresh that is still -1, which
        // leaves the "N" from Show.
        if (inGear == Neutral && now > 2)
            inGear = shownGear; // only passing through
        if (inGear != shownGear)
            gear.Text = gears[Math.Clamp(inGear, 0, gears.Length - 1)];
        shownGear = inGear;

        // At half of the highest revs this is 13, so the bar gets 13 / 26 = 0.5.
        int turning = (int)(Truck.RPM / Truck.MaxRPM * RevBlocks);
        if (turning != shownRevs)
            revs.Value = turning / (float)RevBlocks;
        shownRevs = turning;
    }
}
