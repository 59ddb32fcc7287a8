using System.Numerics;

namespace JUXFramework;

public static class RectTransformAnchorExtensions
{
    /// <summary>Where the place lies: 0, 0 is the lower left corner and 1, 1 the upper right one.</summary>
    public static Vector2 GetEdge(this RectTransformAnchor anchor) =>
        anchor switch
        {
            RectTransformAnchor.Left => new(0f, 0.5f),
            RectTransformAnchor.Right => new(1f, 0.5f),
            RectTransformAnchor.Top => new(0.5f, 1f),
            RectTransformAnchor.Bottom => new(0.5f, 0f),
            RectTransformAnchor.TopLeft => new(0f, 1f),
            RectTransformAnchor.TopRight => new(1f, 1f),
            RectTransformAnchor.BottomLeft => new(0f, 0f),
            RectTransformAnchor.BottomRight => new(1f, 0f),
            _ => new(0.5f, 0.5f),
        };

    /// <summary>The position of the opposite place.</summary>
    public static Vector2 GetInverseAnchor(this RectTransformAnchor anchor) => Vector2.One - anchor.GetEdge();
}
