using System;
using System.Globalization;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class RectTransformExtensions
{
    // If several match, the first one is used.
    private static readonly RectTransformAnchor[] anchors =
    [
        RectTransformAnchor.Bottom,
        RectTransformAnchor.BottomLeft,
        RectTransformAnchor.BottomRight,
        RectTransformAnchor.Center,
        RectTransformAnchor.Left,
        RectTransformAnchor.Right,
        RectTransformAnchor.Top,
        RectTransformAnchor.TopLeft,
        RectTransformAnchor.TopRight,
    ];

    /// <summary>Makes the element cover its new parent.</summary>
    public static void AffixToAndFill(this RectPlacement rectTransform, Placement parent)
    {
        rectTransform.AffixTo(parent);
        rectTransform.AnchorMin = Vector2.Zero;
        rectTransform.AnchorMax = Vector2.One;
        rectTransform.SizeDelta = Vector2.Zero;
    }

    /// <summary>
    /// Makes the element cover its new parent, with each edge moved out by the given distance; negative distances move
    /// it in.
    /// </summary>
    public static void AffixToAndFill(
        this RectPlacement rectTransform,
        RectPlacement parent,
        float leftPadding,
        float rightPadding,
        float topPadding,
        float bottomPadding
    )
    {
        rectTransform.AffixToAndFill(parent);
        rectTransform.SetOffsets(leftPadding, rightPadding, topPadding, bottomPadding);
    }

    /// <summary>Puts the element into the middle of its new parent, in its own size.</summary>
    public static void AffixToAndCenter(this RectPlacement rectTransform, Placement parent)
    {
        rectTransform.AffixTo(parent);
        rectTransform.AnchorMin = rectTransform.AnchorMax = new Vector2(0.5f);
        rectTransform.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Moves each edge out past its anchor by the given distance; negative distances move it in.</summary>
    public static void SetOffsets(this RectPlacement rectTransform, float left, float right, float top, float bottom)
    {
        rectTransform.OffsetMax = new Vector2(right, top);
        rectTransform.OffsetMin = new Vector2(-left, -bottom);
    }

    /// <summary>Moves the pivot without any visible change.</summary>
    public static void SetPivot(this RectPlacement? rectTransform, Vector2 pivot)
    {
        if (!rectTransform.Exists())
            return;
        Vector3 corner = rectTransform.Point(new Vector3(rectTransform.Rect.Min, 0f));
        rectTransform.Pivot = pivot;
        rectTransform.Position += corner - rectTransform.Point(new Vector3(rectTransform.Rect.Min, 0f));
    }

    /// <summary>The upright rectangle around the element in the world.</summary>
    public static Rect GetWorldRect(this RectPlacement rectTransform)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rectTransform.GetWorldCorners(corners);
        Bounds box = Bounds.Around(corners);
        return Rect.FromMinMax(box.Min.XY(), box.Max.XY());
    }

    /// <summary>The element's rectangle on the screen, from its lower left to its upper right corner.</summary>
    /// <param name="camera">Null when the element lies flat on the screen.</param>
    public static Rect GetScreenCoordinates(this RectPlacement transform, SceneCamera? camera = null)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        transform.GetWorldCorners(corners);
        Vector3 min = corners[0],
            max = corners[2];
        if (camera.Exists())
            (min, max) = (camera.WorldToScreen(min), camera.WorldToScreen(max));
        return Rect.FromMinMax(min.XY(), max.XY());
    }

    /// <summary>The element's centre on the screen, for a pointer that stands in for a real one.</summary>
    public static Vector2 GetScreenCentre(this RectPlacement transform) =>
        transform.GetScreenCoordinates(transform.SceneObject.GetUIRenderCamera()).Center;

    public static bool ContainsScreenPoint(this RectPlacement transform, Vector2 point) =>
        transform.TryScreenToLocal(point, out Vector2 local) && transform.Rect.Contains(local);

    /// <summary>
    /// The place in its parent that the element is anchored to; the middle, with a warning, when it is none of the
    /// nine.
    /// </summary>
    public static RectTransformAnchor GetAnchor(this RectPlacement rectTransform)
    {
        var parent = (RectPlacement)rectTransform.Parent!;
        Vector2 size = parent.Rect.Size;
        if (size.X == 0f)
            size.X = 0.01f;
        if (size.Y == 0f)
            size.Y = 0.01f;
        Vector2 place = (rectTransform.LocalPosition.XY() - rectTransform.AnchoredPosition) / size + parent.Pivot;
        foreach (RectTransformAnchor anchor in anchors)
        {
            Vector2 edge = anchor.GetEdge();
            if (place.X.IsApproximately(edge.X, 0.01f) && place.Y.IsApproximately(edge.Y, 0.01f))
                return anchor;
        }
        EngineLog.Warning(
            string.Create(
                CultureInfo.InvariantCulture,
                $"Unable to find a matching anchor returning default value for ({place.X},{place.Y})!"
            )
        );
        return RectTransformAnchor.Center;
    }
}
