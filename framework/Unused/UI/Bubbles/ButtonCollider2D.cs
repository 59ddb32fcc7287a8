using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A box around the graphic on its object, within which a <see cref="ButtonCollider2DRaycaster"/> counts the graphic as
/// hit.
/// </summary>
public sealed class ButtonCollider2D : Component
{
    /// <summary>The offset leads from the pivot to the middle of the box.</summary>
    public Vector2 size,
        offset;

    /// <summary>
    /// Whether the box counts, and only the nearest of several is hit. If not, only the drawn graphic counts.
    /// </summary>
    public bool findClosest;

    public RectPlacement rectTransform => (RectPlacement)Placement;

    public Graphic? graphic => GetComponent<Graphic>();

    /// <summary>Makes the box as large as the rectangle.</summary>
    public void Reset() => (size, offset) = (rectTransform.Rect.Size, rectTransform.Rect.Center);

    /// <returns>The distance from the middle of the box; infinite outside of it.</returns>
    internal float DistanceTo(Vector2 screenPoint) =>
        rectTransform.TryScreenToLocal(screenPoint, out Vector2 local)
        && new Rect(offset - size * 0.5f, size).Contains(local)
            ? Vector2.Distance(local, offset)
            : float.PositiveInfinity;
}
