/*
 * Ties the scrollbars and the content together in both directions. A moved bar reaches MoveToShare
 * through MoveHorizontally or MoveVertically, and Tell goes the other way: it sets the size, value
 * and visibility of each bar, then calls ValueChanged. Connect adds the handlers and Disconnect
 * takes them off the bars that the fields hold at that moment.
 */
using System;

namespace EngineLayer;

// Scrollbars, and other listeners that follow where the content is.
public partial class UiScrollView
{
    [Stored]
    private UiScrollbar? horizontalBar,
        verticalBar;
    private (Rect View, Rect Content) told; // what the last value-changed call was about

    public UiScrollbar? HorizontalBar
    {
        get => horizontalBar;
        set => ChangeBar(ref horizontalBar, value);
    }
    public UiScrollbar? VerticalBar
    {
        get => verticalBar;
        set => ChangeBar(ref verticalBar, value);
    }

    /// <summary>
    /// Whether a scrollbar goes away while all of the content can be seen; for the horizontal and the vertical one.
    /// </summary>
    [field: Stored]
    public (bool Horizontal, bool Vertical) HidesBars { get; set; } = (true, true);

    private void ChangeBar(ref UiScrollbar? field, UiScrollbar? bar)
    {
        // This must come before the field changes, or the old bar would keep its handler and go on
        // moving the content.
        Disconnect();
        field = bar;
        Connect();
    }

    private void Connect()
    {
        if (horizontalBar.Exists())
            horizontalBar.ValueChanged += MoveHorizontally;
        if (verticalBar.Exists())
            verticalBar.ValueChanged += MoveVertically;
        told = default;
    }

    private void Disconnect()
    {
        if (horizontalBar.Exists())
            horizontalBar.ValueChanged -= MoveHorizontally;
        if (verticalBar.Exists())
            verticalBar.ValueChanged -= MoveVertically;
    }

    private void MoveHorizontally(float share) => MoveToShare(share, 0);

    private void MoveVertically(float share) => MoveToShare(share, 1);

    private void Tell()
    {
        ShowIn(horizontalBar, 0);
        ShowIn(verticalBar, 1);
        ValueChanged?.Invoke(NormalizedPosition);
    }

    private void ShowIn(UiScrollbar? bar, int axis)
    {
        if (!bar.Exists())
            return;
        float all = ContentInView().Size[axis],
            view = Viewport.Rect.Size[axis];
        // Content pulled beyond its end shrinks the handle: with 400 of content, a view of 100 and
        // an overshoot of 20, the size is 80 / 400 = 0.2.
        bar.Size = all > 0f ? Numbers.Clamp01((view - MathF.Abs(Overshoot(default)[axis])) / all) : 1f;
        bar.SetSilently(ShareAlong(axis));
        bool shows = all > view + 0.01f || !(axis == 0 ? HidesBars.Horizontal : HidesBars.Vertical);
        if (bar.SceneObject.Active != shows)
            bar.SceneObject.SetActive(shows);
    }
}
