/*
 * Derives one side of a rectangle from the other, or both from the parent, by a stored ratio of
 * width to height. UiLayout calls SetWidth in its pass over the widths and SetHeight in the later
 * one over the heights. The setters and activation mark the rectangle, so that the next layout
 * applies the ratio again.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Keeps the proportions of its rectangle.</summary>
public sealed class AspectFitter : Component, ILayoutDriver
{
    [Stored]
    private float aspect = 1f;

    [Stored]
    private AspectMode mode;

    /// <summary>Width for each unit of height.</summary>
    public float Aspect
    {
        get => aspect;
        set
        {
            // The floor keeps the ratio above zero, since SetHeight divides by it.
            aspect = Math.Max(value, 0.001f);
            UiLayout.Mark(Rect);
        }
    }

    public AspectMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            // to notice the parent's changes
            if (mode is AspectMode.InsideParent or AspectMode.AroundParent)
                (Rect.AnchorMin, Rect.AnchorMax) = (Vector2.Zero, Vector2.One);
            UiLayout.Mark(Rect);
        }
    }

    bool ILayoutDriver.DrivesChildren => false;

    private RectPlacement Rect => (RectPlacement)SceneObject.OwnPlacement;

    void ILayoutDriver.SetWidth()
    {
        if (mode == AspectMode.WidthFromHeight)
            Rect.SetSizeAlong(0, Rect.Rect.Height * aspect);
    }

    void ILayoutDriver.SetHeight()
    {
        if (mode == AspectMode.HeightFromWidth)
            Rect.SetSizeAlong(1, Rect.Rect.Width / aspect);
        if (
            mode is not (AspectMode.InsideParent or AspectMode.AroundParent)
            || Rect.ParentPlacement is not RectPlacement parent
        )
            return;
        // Both sides wait for the height pass, because they need the parent's height, which is set
        // before its children are visited.
        Vector2 room = parent.Rect.Size;
        // In a room of 200 by 100 with aspect 1, InsideParent follows the height and gives 100 by
        // 100; AroundParent follows the width and gives 200 by 200.
        bool followsWidth = room.X < room.Y * aspect == (mode == AspectMode.InsideParent);
        Vector2 size = followsWidth ? new Vector2(room.X, room.X / aspect) : new Vector2(room.Y * aspect, room.Y);
        Rect.SetSizeAlong(0, size.X);
        Rect.SetSizeAlong(1, size.Y);
    }

    protected internal override void OnRectChanged() => UiLayout.MarkResized(Rect);

    private protected override void WhenActivated() => UiLayout.Mark(Rect);
}
