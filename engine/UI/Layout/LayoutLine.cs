using System;

namespace EngineLayer;

/// <summary>Places children one after another. Use <see cref="LayoutRow"/> or <see cref="LayoutColumn"/>.</summary>
public abstract class LayoutLine : LayoutGroup
{
    [Stored]
    private float spacing;

    [Stored]
    private bool keepsWidths,
        isReversed,
        stretches = true;

    public float Spacing
    {
        get => spacing;
        set
        {
            spacing = value;
            MarkLayout();
        }
    }

    /// <summary>Whether the children keep the widths they have, instead of getting what they ask for.</summary>
    public bool KeepsWidths
    {
        get => keepsWidths;
        set
        {
            keepsWidths = value;
            MarkLayout();
        }
    }

    /// <summary>
    /// Whether children fill a row's height, or a column's width. If not, they stand where
    /// <see cref="LayoutGroup.Align"/> says.
    /// </summary>
    public bool Stretches
    {
        get => stretches;
        set
        {
            stretches = value;
            MarkLayout();
        }
    }

    /// <summary>Whether the last child stands first.</summary>
    public bool IsReversed
    {
        get => isReversed;
        set
        {
            isReversed = value;
            MarkLayout();
        }
    }

    /// <summary>0 for a row, 1 for a column.</summary>
    private protected abstract int Axis { get; }

    private protected override UiLayout.Wish Measure(int axis)
    {
        UiLayout.Wish total = default;
        foreach (var item in Items)
        {
            var wish = WishOf(item, axis);
            total =
                axis == Axis
                    ? new(total.Min + wish.Min, total.Preferred + wish.Preferred, total.Flexible + wish.Flexible)
                    : new(
                        MathF.Max(total.Min, wish.Min),
                        MathF.Max(total.Preferred, wish.Preferred),
                        MathF.Max(total.Flexible, wish.Flexible)
                    );
        }
        float around = Padding.Along(axis) + (axis == Axis ? spacing * Math.Max(0, Items.Count - 1) : 0f);
        return total with { Min = total.Min + around, Preferred = total.Preferred + around };
    }

    private protected override void Arrange(int axis)
    {
        if (axis == Axis)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    private void ArrangeAlong(int axis)
    {
        var wish = Measure(axis);
        float room = Rect.Rect.Size[axis];
        float spare = room - wish.Preferred;
        // If there is too little room, sizes shrink from the preferred towards the least one; spare room goes to
        // flexible children.
        float shrink =
            spare < 0f && wish.Preferred > wish.Min ? Math.Min(1f, -spare / (wish.Preferred - wish.Min)) : 0f;
        float grow = spare > 0f && wish.Flexible > 0f ? spare / wish.Flexible : 0f;
        float at = Padding.Before(axis) + (grow == 0f && spare > 0f ? spare * AlignAlong(axis) : 0f);
        for (int i = 0; i < Items.Count; i++)
        {
            var item = Items[isReversed ? Items.Count - 1 - i : i];
            var own = WishOf(item, axis);
            float size = own.Preferred - (own.Preferred - own.Min) * shrink + own.Flexible * grow;
            item.PlaceAlong(axis, at, size);
            at += size + spacing;
        }
    }

    private void ArrangeAcross(int axis)
    {
        float room = Room(axis);
        foreach (var item in Items)
        {
            var wish = WishOf(item, axis);
            bool keeps = axis == 0 && keepsWidths;
            float size =
                !keeps && (stretches || wish.Flexible > 0f)
                    ? Math.Max(room, wish.Min)
                    : Numbers.Clamp(room, wish.Min, wish.Preferred);
            item.PlaceAlong(axis, Padding.Before(axis) + (room - size) * AlignAlong(axis), size);
        }
    }

    private UiLayout.Wish WishOf(RectPlacement item, int axis)
    {
        if (axis != 0 || !keepsWidths)
            return UiLayout.WishOf(item, axis);
        float size = item.Rect.Size.X;
        return new(size, size, 0f);
    }
}
