using System.Numerics;

namespace EngineLayer;

/// <summary>
/// The placement of a screen element: a rectangle hung between two anchors of the parent's rectangle. Where anchors lie
/// apart, the size follows the parent.
/// </summary>
public sealed class RectPlacement : Placement
{
    private Vector2 anchorMin = new(0.5f),
        anchorMax = new(0.5f),
        pivot = new(0.5f);
    private Vector2 anchoredPosition,
        sizeDelta = new(100f);
    private Rect rect = new(-50f, -50f, 100f, 100f); // seen from the pivot

    internal RectPlacement() { }

    /// <summary>The canvas on the same object, if any.</summary>
    internal Canvas? Canvas { get; set; }

    /// <summary>Whether the rectangle waits for the next layout.</summary>
    internal bool IsLayoutStale { get; set; }

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set
        {
            anchorMin = value;
            Arrange();
        }
    }
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set
        {
            anchorMax = value;
            Arrange();
        }
    }

    /// <summary>The point that is placed and turned about, in shares of the rectangle.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            Arrange();
        }
    }

    /// <summary>The offset of the pivot from the point that the anchors give.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            anchoredPosition = value;
            Arrange();
        }
    }

    /// <summary>The size beyond the distance of the anchors; the whole size where they meet.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            sizeDelta = value;
            Arrange();
        }
    }

    /// <summary>Distance of the lower left corner from the lower anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            Vector2 change = value - OffsetMin;
            sizeDelta -= change;
            anchoredPosition += change * (Vector2.One - pivot);
            Arrange();
        }
    }

    /// <summary>Distance of the upper right corner from the upper anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            Vector2 change = value - OffsetMax;
            sizeDelta += change;
            anchoredPosition += change * pivot;
            Arrange();
        }
    }

    /// <summary>The rectangle as seen from its pivot.</summary>
    public Rect Rect => rect;

    public override Vector3 LocalPosition
    {
        get => base.LocalPosition;
        set
        {
            anchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint();
            PlaceLocally(value);
        }
    }

    /// <summary>Gets the corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(System.Span<Vector3> corners)
    {
        corners[0] = Point(new Vector3(rect.Min, 0f));
        corners[1] = Point(new Vector3(rect.X, rect.Y + rect.Height, 0f));
        corners[2] = Point(new Vector3(rect.Max, 0f));
        corners[3] = Point(new Vector3(rect.X + rect.Width, rect.Y, 0f));
    }

    /// <summary>The rectangle as seen from the pivot of another one.</summary>
    public Rect RectSeenFrom(RectPlacement other)
    {
        Matrix4x4 matrix = ToWorld * other.ToLocal;
        Vector2 a = Vector2.Transform(rect.Min, matrix),
            b = Vector2.Transform(rect.Max, matrix);
        return Rect.FromMinMax(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    internal void Arrange()
    {
        Rect parent = ParentRect;
        Vector2 size = parent.Size * (anchorMax - anchorMin) + sizeDelta;
        Vector2 position = AnchorPoint() + anchoredPosition;
        var place = new Vector3(position, base.LocalPosition.Z);
        if (place != base.LocalPosition)
            PlaceLocally(place);
        var arranged = new Rect(-size * pivot, size);
        if (arranged == rect)
            return;
        rect = arranged;
        foreach (var child in ChildList)
            if (child is RectPlacement inner)
                inner.Arrange();
        TellRectChanged();
    }

    /// <summary>Hangs the rectangle from the upper left corner of its parent, as layouts do, along one axis.</summary>
    /// <param name="distance">The distance from the left or upper edge.</param>
    internal void PlaceAlong(int axis, float distance, float size)
    {
        Vector2 oldMin = anchorMin,
            oldMax = anchorMax,
            oldPosition = anchoredPosition,
            oldSize = sizeDelta;
        bool isX = axis == 0;
        float anchor = isX ? 0f : 1f;
        anchorMin[axis] = anchorMax[axis] = anchor;
        sizeDelta[axis] = size;
        anchoredPosition[axis] = isX ? distance + size * pivot.X : -distance - size * (1f - pivot.Y);
        if (anchorMin != oldMin || anchorMax != oldMax || anchoredPosition != oldPosition || sizeDelta != oldSize)
            Arrange();
    }

    /// <summary>Changes the size along one axis and leaves the anchors as they are.</summary>
    public void SetSizeAlong(int axis, float size)
    {
        float change = size - rect.Size[axis];
        if (change == 0f)
            return;
        sizeDelta[axis] += change;
        Arrange();
    }

    /// <summary>
    /// Converts a screen point, in pixels, to one seen from the pivot. False if the rectangle is seen edge-on, or is on
    /// no canvas.
    /// </summary>
    public bool TryScreenToLocal(Vector2 screenPoint, out Vector2 local)
    {
        var canvas = EngineLayer.Canvas.RootAbove(this);
        if (canvas is null)
        {
            local = default;
            return false;
        }
        return canvas.TryScreenToPlane(screenPoint, this, out local);
    }

    private Rect ParentRect => (ParentPlacement as RectPlacement)?.Rect ?? default;

    private Vector2 AnchorPoint()
    {
        Rect parent = ParentRect;
        return parent.Min + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
    }

    private protected override void WhenParentChanged()
    {
        Arrange();
        EngineLayer.Canvas.MarkAllTrees(); // the former parent isn't known any more
    }

    private protected override void WhenSiblingsChanged() => EngineLayer.Canvas.MarkTree(this);

    private protected override void WhenCopied(Placement other)
    {
        if (other is not RectPlacement source)
            return;
        anchorMin = source.anchorMin;
        anchorMax = source.anchorMax;
        pivot = source.pivot;
        anchoredPosition = source.anchoredPosition;
        sizeDelta = source.sizeDelta;
        rect = source.rect;
    }

    private void TellRectChanged()
    {
        var components = Owner.Components;
        for (int i = 0; i < components.Count; i++)
            if ((components[i].Type.Calls & CallKinds.RectChanged) != 0 && !components[i].IsMarked)
                components[i].OnRectChanged();
    }
}
