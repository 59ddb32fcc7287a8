/*
 * Sets a rectangle to the preferred size that UiLayout finds among the elements on the same
 * object, separately for each axis. Each pass measures before it sets, so the wish read here is
 * fresh, and heights are measured with the new widths. Subclasses can override Limit to bound the
 * result.
 */
namespace EngineLayer;

/// <summary>Gives its rectangle the size that its content prefers.</summary>
public class LayoutFitter : Component, ILayoutDriver
{
    [Stored]
    private bool fitsWidth,
        fitsHeight;

    public bool FitsWidth
    {
        get => fitsWidth;
        set
        {
            fitsWidth = value;
            UiLayout.Mark(Rect);
        }
    }

    public bool FitsHeight
    {
        get => fitsHeight;
        set
        {
            fitsHeight = value;
            UiLayout.Mark(Rect);
        }
    }

    bool ILayoutDriver.DrivesChildren => false;

    private RectPlacement Rect => (RectPlacement)SceneObject.OwnPlacement;

    void ILayoutDriver.SetWidth()
    {
        // If no element has an opinion, the wish is 0, and so is the size handed to Limit.
        if (fitsWidth)
            Rect.SetSizeAlong(0, Limit(0, UiLayout.WishOf(Rect, 0).Preferred));
    }

    void ILayoutDriver.SetHeight()
    {
        if (fitsHeight)
            Rect.SetSizeAlong(1, Limit(1, UiLayout.WishOf(Rect, 1).Preferred));
    }

    /// <summary>Limits the size along an axis, given the one that the content prefers.</summary>
    protected virtual float Limit(int axis, float size) => size;

    /// <summary>
    /// Ignored while a layout runs, so the fitter's own resizing does not mark it again.
    /// </summary>
    protected internal override void OnRectChanged() => UiLayout.MarkResized(Rect);

    private protected override void WhenActivated() => UiLayout.Mark(Rect);
}
