using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What the displays of all runs are made of. They keep to the top and the sides: the middle belongs to the truck and
/// the way ahead.
/// </summary>
internal static class HudPieces
{
    /// <summary>The margin that is kept free at the edges of the screen.</summary>
    public const float Edge = 64f;

    public const float ClockWidth = 460f,
        ClockHeight = 132f;

    private const float MinutesFrom = 100f; // seconds of penalty

    /// <summary>The time of the run, at the top in the middle, with a caption at its left.</summary>
    public static (RectPlacement Plate, UVTimer Time, UiText Caption) RunClock(this RectPlacement screen)
    {
        var plate = screen
            .Shape("Clock", ThemeColors.Panel, Theme.Slant)
            .At(TextAlign.Top, 0f, Edge - 16f, ClockWidth, ClockHeight)
            .Rect;
        var caption = plate.Quiet(30f, TextAlign.Center).Along(TextAlign.Top, 36f, 6f);
        var time = plate.Timer().Fill(left: 36f, right: 36f, top: 38f, bottom: 10f);
        return (plate.Centred(), time, caption);
    }

    /// <summary>The player's place, at the upper left.</summary>
    public static (RectPlacement Plate, UiText Place, UiText Caption) Place(this RectPlacement screen)
    {
        var plate = screen
            .Shape("Place", ThemeColors.Panel, Theme.Slant)
            .At(TextAlign.TopLeft, Edge + 12f, Edge - 16f, 270f, ClockHeight)
            .Rect;
        plate.Shape("Stripe", ThemeColors.Accent, Theme.Slant).Along(TextAlign.Left, 10f);
        var caption = plate.Quiet(30f, TextAlign.Center).Along(TextAlign.Top, 36f, 6f);
        return (
            plate.Centred(),
            plate.Heading("", 100f, TextAlign.Center).Fill(left: 24f, right: 20f, top: 28f, bottom: -4f),
            caption
        );
    }

    /// <summary>A figure with a caption, to the right of the place.</summary>
    public static (UiText Value, UiText Caption) BesidePlace(this RectPlacement screen, float width)
    {
        var plate = screen
            .Shape("Figure", ThemeColors.Panel, Theme.Slant)
            .At(TextAlign.TopLeft, Edge + 292f, Edge - 16f, width, ClockHeight)
            .Rect;
        var caption = plate.Quiet(30f, TextAlign.Center).Along(TextAlign.Top, 36f, 6f, 24f);
        return (plate.Heading("", 100f, TextAlign.Center).Fill(left: 24f, right: 24f, top: 28f, bottom: -4f), caption);
    }

    /// <summary>The sum of the penalties, to the right of the clock. Its parent is hidden until there is one.</summary>
    public static UVTimer PenaltyClock(this RectPlacement screen)
    {
        var plate = screen
            .Shape("Penalty", ThemeColors.Bad, Theme.Slant)
            .At(TextAlign.Top, ClockWidth / 2f + 140f, Edge + 40f, 280f, 76f)
            .Rect;
        var time = plate.Timer(showsMinutes: false).Fill(left: 26f, right: 26f, top: 8f, bottom: 8f);
        time.displaySign = UVTimer.SignDisplay.All;
        plate.Hidden();
        return time;
    }

    /// <summary>
    /// Shows penalties, from a hundred seconds on with minutes, because the clock would otherwise begin again there.
    /// </summary>
    public static void ShowPenalties(this UVTimer clock, float seconds)
    {
        // As in the messages beside it, whereas a clock shows only full hundredths.
        clock.Seconds = (float)Math.Round((double)seconds, 2, MidpointRounding.AwayFromZero);
        clock.ShowMinutes = clock.Seconds >= MinutesFrom;
    }

    /// <summary>A small caption in capitals.</summary>
    public static UiText Quiet(this RectPlacement parent, float size, TextAlign align = TextAlign.Left)
    {
        var caption = parent.Label("", size, align, ThemeColors.Quiet);
        caption.Capitals = true;
        caption.Wraps = false;
        caption.LetterSpacing = 0.08f;
        return caption;
    }

    /// <summary>Makes a piece swell about its middle, without moving it.</summary>
    public static RectPlacement Centred(this RectPlacement rect)
    {
        var middle = new Vector2(0.5f);
        rect.AnchoredPosition += (middle - rect.Pivot) * rect.SizeDelta;
        rect.Pivot = middle;
        return rect;
    }

    /// <summary>Makes a piece swell at once and spring back, each time a trigger is set.</summary>
    public static MotionLayer Punch(string trigger, Placement piece, float size) =>
        Once(
            trigger,
            0.28f,
            Scale(piece, ThemeMotions.Curve((0f, 1f + (size - 1f) * 0.6f), (0.05f, size), (0.18f, 0.96f), (0.28f, 1f)))
        );

    /// <summary>Makes a piece rattle from side to side, each time a trigger is set.</summary>
    public static MotionLayer Shake(string trigger, RectPlacement piece)
    {
        float x = piece.AnchoredPosition.X;
        var way = ThemeMotions.Curve(
            (0f, x),
            (0.04f, x - 44f),
            (0.1f, x + 38f),
            (0.17f, x - 28f),
            (0.24f, x + 18f),
            (0.32f, x - 8f),
            (0.4f, x)
        );
        return Once(trigger, 0.4f, new MotionTrack(PathOf(piece), MotionMember.AnchoredPosition, way));
    }

    /// <summary>Makes a piece beat for as long as a flag is set.</summary>
    public static MotionLayer Beat(string flag, Placement piece, float size, float seconds)
    {
        var still = new MotionClip("Still", 0f) { Tracks = [Scale(piece, ThemeMotions.Curve((0f, 1f)))] };
        var beat = new MotionClip(flag, seconds)
        {
            Loop = true,
            Tracks = [Scale(piece, ThemeMotions.Curve((0f, 1f), (0.08f, size), (seconds, 1f)))],
        };
        return new MotionLayer(new MotionState("Still", still), new MotionState(flag, beat))
        {
            Transitions =
            [
                new("Still", flag, Conditions: new MotionCondition(flag)),
                new(flag, "Still", Conditions: new MotionCondition(flag, ConditionKind.False)),
            ],
        };
    }

    public static MotionLayer Once(string trigger, float seconds, params MotionTrack[] tracks) =>
        new(new MotionState("Rest"), new MotionState(trigger, new MotionClip(trigger, seconds) { Tracks = tracks }))
        {
            Transitions = [new(null, trigger, Conditions: new MotionCondition(trigger))],
        };

    public static MotionTrack Scale(Placement piece, KeyCurve curve) =>
        new(PathOf(piece), MotionMember.Scale, curve, curve);

    /// <summary>
    /// The path of a piece from the root of its screen. The names along the way must differ from those of their
    /// siblings.
    /// </summary>
    public static string PathOf(Placement piece) =>
        piece.Parent!.GetComponent<Canvas>() != null ? piece.Name : PathOf(piece.Parent) + "/" + piece.Name;
}
