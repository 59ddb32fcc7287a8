using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Places its children. They are hung from its upper left corner; their own anchors are overwritten.</summary>
public abstract class LayoutGroup : Component, ILayoutElement, ILayoutDriver
{
    private readonly UiLayout.Wish[] wishes = new UiLayout.Wish[2];

    [Stored]
    private Edges padding;

    [Stored]
    private TextAlign align;

    /// <summary>The children that take part, found anew for each measurement.</summary>
    private protected readonly List<RectPlacement> Items = [];

    public Edges Padding
    {
        get => padding;
        set
        {
            padding = value;
            MarkLayout();
        }
    }

    /// <summary>Where the children stand when there is room to spare.</summary>
    public TextAlign Align
    {
        get => align;
        set
        {
            align = value;
            MarkLayout();
        }
    }

    public RectPlacement Rect => (RectPlacement)SceneObject.OwnPlacement;

    public float MinWidth => wishes[0].Min;
    public float PreferredWidth => wishes[0].Preferred;
    public float FlexibleWidth => wishes[0].Flexible;
    public float MinHeight => wishes[1].Min;
    public float PreferredHeight => wishes[1].Preferred;
    public float FlexibleHeight => wishes[1].Flexible;
    public int LayoutPriority => 0;
    bool ILayoutDriver.DrivesChildren => true;

    public void MeasureWidth()
    {
        Items.Clear();
        foreach (var child in SceneObject.OwnPlacement.ChildList)
            if (UiLayout.IsLaidOut(child, out var rect) && !IsLeftOut(rect))
                Items.Add(rect);
        wishes[0] = Measure(0);
    }

    public void MeasureHeight() => wishes[1] = Measure(1);

    public void SetWidth() => Arrange(0);

    public void SetHeight() => Arrange(1);

    /// <summary>What the group needs along an axis, with its padding.</summary>
    private protected abstract UiLayout.Wish Measure(int axis);

    private protected abstract void Arrange(int axis);

    private protected float Room(int axis) => Rect.Rect.Size[axis] - padding.Along(axis);

    /// <summary>
    /// How children are aligned along an axis: 0 for left or top, 0.5 for the middle, 1 for right or bottom.
    /// </summary>
    private protected float AlignAlong(int axis) => (axis == 0 ? (int)align % 3 : (int)align / 3) * 0.5f;

    protected void MarkLayout() => UiLayout.Mark(Rect);

    protected internal override void OnRectChanged() => UiLayout.MarkResized(Rect);

    private protected override void WhenActivated() => MarkLayout();

    private static bool IsLeftOut(RectPlacement rect)
    {
        var components = rect.Owner.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is LayoutElement { Ignored: true, ActiveAndEnabled: true })
                return true;
        return false;
    }
}
