using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Puts pings on a screen: pulsing markers that show a new player where to press.</summary>
public static class TutorialExtensions
{
    internal const string ArrowPath = "UI/Components/PulseArrow",
        BoxPath = "UI/Components/PulseBox";

    private const float Frequency = 7f,
        BoxMin = 1f,
        BoxMax = 1.3f;

    private static readonly Edges boxMargin = new(30f);

    public static SceneObject CreatePingAtLocation(this Placement transform, Vector2 offset, bool faceLeft) =>
        transform.CreatePingAtLocation(offset, 1.2f, 1.4f, Frequency, faceLeft);

    /// <summary>Adds an arrow beside something.</summary>
    public static SceneObject CreatePingAtLocation(
        this Placement transform,
        Vector2 offset,
        float min,
        float max,
        float frequency,
        bool faceLeft
    )
    {
        float side = faceLeft ? 1f : -1f; // the pulse sets the whole scale, so it has to keep the arrow turned round
        SceneObject arrow = Make(ArrowPath, min * side, max * side, frequency);
        arrow.Rect!.AffixToAndCenter(transform);
        arrow.Rect!.AnchoredPosition += offset;
        arrow.Placement.LocalScale *= side;
        return arrow;
    }

    public static SceneObject CreateBoxPingAtLocation(this Placement transform) =>
        transform.CreateBoxPingAtLocation(boxMargin);

    public static SceneObject CreateBoxPingAtLocation(this Placement transform, Edges offset) =>
        transform.CreateBoxPingAtLocation(BoxMin, BoxMax, Frequency, offset);

    public static SceneObject CreateBoxPingAtLocation(
        this Placement transform,
        float min,
        float max,
        float frequency
    ) => transform.CreateBoxPingAtLocation(min, max, frequency, boxMargin);

    /// <summary>Adds a frame around something.</summary>
    /// <param name="offset">How far it stands out on each side.</param>
    public static SceneObject CreateBoxPingAtLocation(
        this Placement transform,
        float min,
        float max,
        float frequency,
        Edges offset
    )
    {
        SceneObject box = Make(BoxPath, min, max, frequency);
        box.Rect!.AffixToAndFill(transform);
        box.Rect!.Fill(-offset.Left, -offset.Right, -offset.Top, -offset.Bottom);
        return box;
    }

    /// <summary>
    /// Adds a frame that keeps close to a button, so that it neither leaves the screen nor runs through the neighbours.
    /// </summary>
    public static SceneObject CreateButtonPing(this UiButton button) =>
        button.Rect.CreateBoxPingAtLocation(1f, 1.06f, Frequency, new Edges(14f));

    /// <summary>Straightens the sides of a frame for cards and lists, which don't lean as buttons do.</summary>
    public static SceneObject Upright(this SceneObject box)
    {
        box.GetComponentInChildren<UiShape>()!.Slant = 0f;
        return box;
    }

    private static SceneObject Make(string path, float min, float max, float frequency)
    {
        SceneObject marker = TemplateStore.Make(path);
        var pulse = marker.GetComponent<ButtonPulseIndicator>()!;
        pulse.min = min;
        pulse.max = max;
        pulse.frequency = frequency;
        return marker;
    }
}
