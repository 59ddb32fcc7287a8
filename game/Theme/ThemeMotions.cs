using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>How screens come and go.</summary>
public static class ThemeMotions
{
    /// <summary>The child of a screen's root that holds its layout.</summary>
    public const string Sheet = "Sheet";

    internal static StatePlan Popup(params MotionState[] more) => Popup(fadesIn: true, more);

    /// <param name="fadesIn">Whether all of it fades in, also what a page shows at once, such as its shades.</param>
    internal static StatePlan Popup(bool fadesIn, params MotionState[] more) =>
        new(
            "Popup",
            [],
            new MotionLayer([
                new MotionState("Rest"),
                new MotionState(
                    PopupDialogMenu<UI>.ENTER_NAME,
                    Grow("Enter", 0.2f, (fadesIn ? 0f : 1f, 1f), Curve((0f, 0.86f), (0.13f, 1.025f), (0.2f, 1f)))
                ),
                new MotionState(
                    PopupDialogMenu<UI>.EXIT_NAME,
                    Grow("Exit", 0.12f, (1f, 0f), Curve((0f, 1f), (0.12f, 0.92f)))
                ),
                .. more,
            ])
        );

    /// <summary>
    /// For what stays on the screen while others come and go: fades and slides in and out by the flag "Visible".
    /// </summary>
    /// <param name="from">Where the sheet rests while it is hidden.</param>
    internal static StatePlan Visible(Vector2 from, bool atFirst) =>
        new(
            "Visible",
            [new("Visible", ParameterKind.Bool, atFirst ? 1f : 0f)],
            new MotionLayer(
                new MotionState("Hidden", Hidden()),
                new MotionState("Enter", SlideIn(from)),
                new MotionState("Exit", SlideOut(from))
            )
            {
                Transitions =
                [
                    new("Hidden", "Enter", Conditions: new MotionCondition("Visible")),
                    new("Exit", "Enter", Conditions: new MotionCondition("Visible")),
                    new("Enter", "Exit", Conditions: new MotionCondition("Visible", ConditionKind.False)),
                ],
            }
        );

    internal static MotionClip Hidden() => Slide("Hidden", 0.01f, (0f, 0f), Vector2.Zero, Vector2.Zero);

    internal static MotionClip SlideIn(Vector2 from) => Slide("In", 0.2f, (0f, 1f), from, Vector2.Zero);

    internal static MotionClip SlideOut(Vector2 to) => Slide("Out", 0.15f, (1f, 0f), Vector2.Zero, to);

    /// <summary>Swells a piece and lets it fall back.</summary>
    internal static MotionClip Punch(string piece, float seconds, float size, bool loops = false)
    {
        KeyCurve scale = Curve((0f, 1f), (seconds * 0.35f, size), (seconds, 1f));
        return new MotionClip("Punch", seconds)
        {
            Loop = loops,
            Tracks = [new MotionTrack(piece, MotionMember.Scale, scale, scale)],
        };
    }

    /// <summary>A curve through these points, which rests a moment at each.</summary>
    public static KeyCurve Curve(params (float Time, float Value)[] points) =>
        new([.. points.Select(static point => new CurveKey(point.Time, point.Value))]);

    private static MotionClip Slide(
        string name,
        float seconds,
        (float From, float To) alpha,
        Vector2 from,
        Vector2 to
    ) =>
        new(name, seconds)
        {
            Tracks =
            [
                new MotionTrack(
                    "",
                    MotionMember.Of<UiGroup>(nameof(UiGroup.Alpha)),
                    Curve((0f, alpha.From), (seconds, alpha.To))
                ),
                new MotionTrack(
                    Sheet,
                    MotionMember.AnchoredPosition,
                    Curve((0f, from.X), (seconds, to.X)),
                    Curve((0f, from.Y), (seconds, to.Y))
                ),
            ],
        };

    private static MotionClip Grow(string name, float seconds, (float From, float To) alpha, KeyCurve scale) =>
        new(name, seconds)
        {
            Tracks =
            [
                new MotionTrack(
                    "",
                    MotionMember.Of<UiGroup>(nameof(UiGroup.Alpha)),
                    Curve((0f, alpha.From), (0.12f, alpha.To))
                ),
                new MotionTrack(Sheet, MotionMember.Scale, scale, scale),
            ],
        };
}
