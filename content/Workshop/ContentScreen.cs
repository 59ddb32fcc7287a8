/*
 * Draws a loading picture whose wheel and trail follow a progress value, then slides it away. Show
 * builds the object, hands over the two callbacks and places everything once; after that, each
 * frame eases the shown progress towards the reported one, and Roll turns it into positions. Hide
 * only starts the leaving: the following frames push the sheet, which carries the whole picture,
 * off the screen and then destroy the object.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content;

/// <summary>
/// Covers everything while the content is being made: a tyre rolls across the evening, as far as the work has come.
/// </summary>
internal sealed class ContentScreen : Component
{
    private const float GroundHeight = 330f,
        WheelSize = 250f;
    private const float LeavingSeconds = 0.4f;

    private RectPlacement sheet = null!,
        wheel = null!,
        trail = null!;
    private UiText note = null!;
    private Func<float> share = null!;
    private Func<string> doing = null!;
    private float shown,
        gone;
    private bool isLeaving;

    /// <param name="share">How much is done, 0 to 1; asked every frame.</param>
    /// <param name="doing">What is being worked on.</param>
    public static ContentScreen Show(Func<float> share, Func<string> doing)
    {
        var root = new SceneObject("Making content", isRect: true);
        root.Screen(ScreenOrder.Loading);
        SceneList.Keep(root);
        var screen = root.AddComponent<ContentScreen>();
        // OnCreated has built the pieces by now, but without the callbacks. Roll may only be
        // called once they are set, since it asks doing for its text.
        screen.share = share;
        screen.doing = doing;
        screen.Roll();
        return screen;
    }

    /// <summary>Rolls off the screen. Everything that was behind it can be used at once.</summary>
    public void Hide()
    {
        isLeaving = true;
        // The sky would otherwise go on catching presses while the sheet slides away.
        GetComponent<CanvasHitTester>()!.Enabled = false;
    }

    protected override void OnCreated()
    {
        sheet = SceneObject.Rect!.Piece("Sheet");
        sheet.SceneObject.AddComponent<UiClip>(); // the hills are wider than the screen
        var sky = sheet.Shape("Sky", Color.Hex(0xC9793F));
        sky.TopColor = Color.Hex(0x2B3640);
        sky.IsTarget = true; // nothing behind can be pressed
        Disc("Glow", Color.Hex(0xFFB35C).WithAlpha(0.35f), 560f, GroundHeight + 190f, 520f).Softness = 420f;
        Disc("Sun", Color.Hex(0xFFD79A), 560f, GroundHeight + 190f, 280f);
        Disc("Far hill", Color.Hex(0x6B4434), 150f, GroundHeight - 2180f, 4800f);
        Disc("Near hill", Color.Hex(0x4A3129), -1500f, GroundHeight - 1820f, 4000f);
        Strip("Ground", Color.Hex(0x1C1816), GroundHeight);
        trail = Strip("Trail", ThemeColors.Accent, 10f).Rect;
        // Undoes the stretch that Strip sets up, so that Roll can give the trail's width directly
        // through SizeDelta.
        trail.AnchorMax = Vector2.Zero;
        trail.AnchoredPosition = new Vector2(0f, GroundHeight - 10f);
        wheel = MakeWheel();
        note = sheet.Label("", 38f, TextAlign.BottomLeft, ThemeColors.Quiet);
        note.Rect.At(TextAlign.BottomLeft, 120f, 200f, 1400f, 50f);
        var (title, about) = sheet.Header();
        title.Text = "FOZ";
        about.Text = FirstTexts.Get("content_making");
    }

    protected override void OnFrame()
    {
        // Follows the work smoothly, even when that advances in leaps.
        float seconds = MathF.Min(Clock.UnscaledDelta, 0.05f);
        // The capped time keeps the lerp factor at 0.4 or less, so a long frame can't overshoot:
        // from 0.2 towards 0.7 it reaches at most 0.4. Max keeps the wheel from rolling back when
        // share drops.
        shown = MathF.Max(shown, Numbers.Lerp(shown, isLeaving ? 1f : share(), seconds * 8f));
        if (isLeaving)
            gone += seconds / LeavingSeconds;
        if (gone >= 1f)
            Destroy(SceneObject);
        else
            Roll();
    }

    private void Roll()
    {
        // Keeps the whole wheel on the sheet: with a width of 1920, x goes from 125 to 1795.
        float x = WheelSize * 0.5f + shown * (sheet.Rect.Width - WheelSize);
        wheel.AnchoredPosition = new Vector2(x, GroundHeight + WheelSize * 0.5f - 6f);
        // Distance divided by radius is the angle in radians, so the wheel rolls without slipping;
        // the minus turns it clockwise as it moves right.
        wheel.LocalRotation = Rotations.Euler(0f, 0f, -x / (WheelSize * 0.5f) * Numbers.RadiansToDegrees);
        trail.SizeDelta = trail.SizeDelta with { X = x };
        // Squaring makes the sheet start slowly: after half the time it has moved a quarter of its
        // width.
        sheet.AnchoredPosition = new Vector2(gone * gone * sheet.Rect.Width, 0f);
        note.Text = doing();
    }

    private RectPlacement MakeWheel()
    {
        const int lugs = 16;
        const float radius = WheelSize * 0.5f;
        var rubber = Color.Hex(0x0D0C0C);
        var result = sheet.Piece("Wheel").At(TextAlign.BottomLeft, 0f, 0f, WheelSize, WheelSize);
        result.Pivot = new Vector2(0.5f);
        for (int i = 0; i < lugs; i++)
        {
            float degrees = 360f / lugs * i;
            var lug = result.Shape("Lug", rubber).Rect.At(TextAlign.Center, 0f, 0f, 30f, 34f);
            // Lugs reach from 92 to 126 units from the middle. The tyre's radius is 106, so it
            // overlaps their inner ends and 20 units stick out.
            lug.AnchoredPosition = Around(degrees, radius - 16f);
            lug.LocalRotation = Rotations.Euler(0f, 0f, degrees - 90f);
        }
        Ring("Tyre", rubber, 2f * radius - 38f);
        Ring("Side", Color.Hex(0x1E1B1A), 1.55f * radius);
        Ring("Rim", ThemeColors.Accent, 1.1f * radius).Border = 14f;
        Ring("Hub", Color.Hex(0x8C8A86), 0.36f * radius);
        for (int i = 0; i < 8; i++)
            Ring("Bolt", Color.Hex(0x8C8A86), 12f).Rect.AnchoredPosition = Around(i * 45f, 0.36f * radius);
        return result;

        UiShape Ring(string name, Color color, float size)
        {
            var ring = result.Shape(name, color);
            ring.Radius = size * 0.5f;
            ring.Rect.At(TextAlign.Center, 0f, 0f, size, size);
            return ring;
        }

        static Vector2 Around(float degrees, float distance) =>
            distance
            * new Vector2(MathF.Cos(degrees * Numbers.DegreesToRadians), MathF.Sin(degrees * Numbers.DegreesToRadians));
    }

    /// <param name="x">Where its middle is, seen from the middle of the screen.</param>
    /// <param name="y">Where its middle is, seen from the lower edge.</param>
    private UiShape Disc(string name, Color color, float x, float y, float size)
    {
        var disc = sheet.Shape(name, color);
        disc.Radius = size * 0.5f;
        // The lower edge is what gets placed, hence half the size less: the near hill's middle is
        // at -1490, and its radius of 2000 puts the top at 510.
        disc.Rect.At(TextAlign.Bottom, x, y - size * 0.5f, size, size);
        return disc;
    }

    private UiShape Strip(string name, Color color, float height)
    {
        var strip = sheet.Shape(name, color);
        strip.Rect.At(TextAlign.BottomLeft, 0f, 0f, 0f, height);
        // Anchored to both sides, a width of 0 means as wide as the sheet.
        strip.Rect.AnchorMax = new Vector2(1f, 0f);
        return strip;
    }
}
