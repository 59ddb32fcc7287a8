/*
 * Holds the marker's place on the wheel and two radii, each of which can be made visible by a
 * frame. Setting a radius or enabling the component runs LayOut, which centres the marker's
 * anchors and fits the frames. A change to showGraphic or to a frame therefore shows only after
 * the next of these.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>The ring that shows where on the wheel a colour was picked.</summary>
public class ColourPickerMarker : Component
{
    /// <summary>Frames that show the two radii, if it has any.</summary>
    public RectPlacement? visualBoundsInteraction,
        visualBoundsSpace;

    public bool showGraphic;

    [Stored]
    private float interactionRadius,
        spaceRadius;

    public Vector2 canvasPosition
    {
        get => SceneObject.Rect!.AnchoredPosition;
        set => SceneObject.Rect!.AnchoredPosition = value;
    }

    public float InteractionRadius
    {
        get => interactionRadius;
        set
        {
            interactionRadius = value;
            LayOut();
        }
    }

    /// <summary>How far other markers must keep away.</summary>
    public float SpaceRadius
    {
        get => spaceRadius;
        set
        {
            spaceRadius = value;
            LayOut();
        }
    }

    public void Enable(bool enabled) => SceneObject.SetActive(enabled);

    /// <summary>
    /// Measures with the other marker's radius and not its own, so the answer can differ between
    /// the two. With a radius of 40, a distance of 30 overlaps and one of exactly 40 doesn't.
    /// </summary>
    public bool Overlaps(ColourPickerMarker? other) =>
        other != null && other != this && Vector2.Distance(canvasPosition, other.canvasPosition) < other.spaceRadius;

    protected override void OnEnabled() => LayOut();

    private void LayOut()
    {
        RectPlacement own = SceneObject.Rect!;
        // With the anchors and pivot in the middle, a canvasPosition of zero is the centre of the
        // wheel, as the picker assumes when it looks up a colour.
        own.AnchorMin = own.AnchorMax = own.Pivot = new Vector2(0.5f);
        Fit(visualBoundsInteraction, interactionRadius);
        Fit(visualBoundsSpace, spaceRadius);
    }

    private void Fit(RectPlacement? frame, float radius)
    {
        if (frame == null)
            return;
        frame.At(TextAlign.Center, 0f, 0f, 2f * radius, 2f * radius);
        if (frame.GetComponent<Graphic>() is { } graphic)
            graphic.Enabled = showGraphic;
    }
}
