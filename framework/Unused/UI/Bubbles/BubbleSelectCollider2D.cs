using System.Numerics;

namespace JUXFramework;

/// <summary>
/// Page dots with larger areas for the finger. Their screen needs a <see cref="ButtonCollider2DRaycaster"/>.
/// </summary>
public class BubbleSelectCollider2D : BubbleSelect
{
    public float colliderPaddingHorizontal,
        colliderPaddingVertical;
    public bool findClosest = true;

    protected override void OnAddBubble(Bubble bubble) => bubble.gameObject.AddComponent<ButtonCollider2D>();

    protected override void ApplyStyling(Bubble bubble, BubbleStyling_Internal style)
    {
        base.ApplyStyling(bubble, style);
        var collider = bubble.gameObject.GetComponent<ButtonCollider2D>()!;
        collider.size = new Vector2(width + 2f * colliderPaddingHorizontal, height + 2f * colliderPaddingVertical);
        collider.findClosest = findClosest;
    }
}
