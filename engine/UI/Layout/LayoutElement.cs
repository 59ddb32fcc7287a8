/*
 * Holds fixed answers for UiLayout when it works out what a rectangle asks for. A size of 0 or
 * more beats the answers of elements with lower priority, such as a LayoutGroup with its 0, while
 * a negative one is skipped and leaves the question to them. A changed size, a set Ignored and
 * switching the component on or off mark the layout as stale.
 */
namespace EngineLayer;

/// <summary>
/// Sizes set by hand, which take precedence over those of texts and pictures on the same object. -1 leaves a size to
/// them.
/// </summary>
public sealed class LayoutElement : Component, ILayoutElement
{
    [Stored]
    private float minWidth = -1f,
        preferredWidth = -1f,
        flexibleWidth = -1f;

    [Stored]
    private float minHeight = -1f,
        preferredHeight = -1f,
        flexibleHeight = -1f;

    [Stored]
    private bool ignored;

    public float MinWidth
    {
        get => minWidth;
        set => Set(ref minWidth, value);
    }
    public float PreferredWidth
    {
        get => preferredWidth;
        set => Set(ref preferredWidth, value);
    }
    public float FlexibleWidth
    {
        get => flexibleWidth;
        set => Set(ref flexibleWidth, value);
    }
    public float MinHeight
    {
        get => minHeight;
        set => Set(ref minHeight, value);
    }
    public float PreferredHeight
    {
        get => preferredHeight;
        set => Set(ref preferredHeight, value);
    }
    public float FlexibleHeight
    {
        get => flexibleHeight;
        set => Set(ref flexibleHeight, value);
    }
    /// <summary>
    /// With a preferred width of 50 here and 80 from a group on the same object, 50 wins; at equal
    /// priority the larger would.
    /// </summary>
    public int LayoutPriority { get; set; } = 1;

    /// <summary>Whether the group above leaves this object where it is.</summary>
    public bool Ignored
    {
        get => ignored;
        set
        {
            // LayoutGroup passes over the child when it gathers its items, but only while this
            // component is active and enabled.
            ignored = value;
            MarkLayout();
        }
    }

    void ILayoutElement.MeasureWidth() { }

    void ILayoutElement.MeasureHeight() { }

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        MarkLayout();
    }

    private void MarkLayout() => UiLayout.Mark((RectPlacement)SceneObject.OwnPlacement);

    private protected override void WhenActivated() => MarkLayout();

    /// <summary>
    /// An inactive element is no longer asked, so sizes that rested on it must be worked out anew.
    /// </summary>
    private protected override void WhenDeactivated() => MarkLayout();
}
