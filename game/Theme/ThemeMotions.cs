using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>How screens come and go.</summary>
public static class ThemeMotions
{
    /// <summary>The child of a screen's root that holds its layout.</summary>
    public const string Sheet = "Sheet";

    internal static StatePlan Popup() => new("Popup", [], new MotionLayer(
        new MotionState("Rest"),
        new MotionState(PopupDialogMenu<UI>.ENTER_NAME, Grow("Enter", 0.2f, (0f, 1f), Curve((0f, 0.86f), (0.13f, 1.025f), (0.2f, 1f)))),
        new MotionState(PopupDialogMenu<UI>.EXIT_NAME, Grow("Exit", 0.12f, (1f, 0f), Curve((0f, 1f), (0.12f, 0.92f))))));

    /// <summary>Through these points, resting a moment at each.</summary>
    public static KeyCurve Curve(params (float Time, float Value)[] points) => new([.. points.Select(static point => new CurveKey(point.Time, point.Value))]);

    private static MotionClip Grow(string name, float seconds, (float From, float To) alpha, KeyCurve scale) => new(name, seconds)
    {
        Tracks =
        [
            new MotionTrack("", MotionMember.Of<UiGroup>(nameof(UiGroup.Alpha)), Curve((0f, alpha.From), (0.12f, alpha.To))),
            new MotionTrack(Sheet, MotionMember.Scale, scale, scale),
        ],
    };
}
