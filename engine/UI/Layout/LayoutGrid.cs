/*
 * Arranges the items that LayoutGroup has gathered in a grid of equal cells. The width is measured
 * first, without knowing the final one; once it is set, ColumnsNow tells how many cells fit, and
 * the height and both arrangements follow from that count. The order of width before height
 * therefore matters.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Places children in cells of one size, row by row.</summary>
public class LayoutGrid : LayoutGroup
{
    [Stored]
    private Vector2 cellSize = new(100f),
        spacing;

    [Stored]
    private int columns;

    public Vector2 CellSize
    {
        get => cellSize;
        set
        {
            cellSize = value;
            MarkLayout();
        }
    }

    public Vector2 Spacing
    {
        get => spacing;
        set
        {
            spacing = value;
            MarkLayout();
        }
    }

    /// <summary>Cells in a row; 0 for as many as fit.</summary>
    public int Columns
    {
        get => columns;
        set
        {
            columns = value;
            MarkLayout();
        }
    }

    /// <summary>
    /// One spacing is added because n cells have only n - 1 gaps: a room of 320 with cells of 100
    /// and gaps of 10 gives 330 / 110 = 3. The small extra absorbs rounding, and the limits prevent
    /// division by zero and a count below 1.
    /// </summary>
    private int ColumnsNow =>
        columns > 0
            ? columns
            : Math.Max(1, (int)((Room(0) + spacing.X + 0.001f) / Math.Max(1f, cellSize.X + spacing.X)));

    private protected override UiLayout.Wish Measure(int axis)
    {
        if (axis == 0)
        {
            // Without a fixed count it prefers a roughly square grid, 3 columns for 7 items, but
            // can shrink to one.
            int most = columns > 0 ? columns : (int)MathF.Ceiling(MathF.Sqrt(Items.Count));
            return new(SizeOf(columns > 0 ? columns : 1, 0), SizeOf(most, 0), 0f);
        }
        float height = SizeOf((Items.Count + ColumnsNow - 1) / ColumnsNow, 1);
        return new(height, height, 0f);
    }

    private protected override void Arrange(int axis)
    {
        int across = ColumnsNow;
        int cells = axis == 0 ? Math.Min(across, Items.Count) : (Items.Count + across - 1) / across;
        // Only occupied cells count, so a single short row is aligned as a block. SizeOf includes
        // the padding, which leaves just the spare room to share out.
        float start = Padding.Before(axis) + (Rect.Rect.Size[axis] - SizeOf(cells, axis)) * AlignAlong(axis);
        for (int i = 0; i < Items.Count; i++)
            Items[i]
                .PlaceAlong(
                    axis,
                    start + (axis == 0 ? i % across : i / across) * (cellSize[axis] + spacing[axis]),
                    cellSize[axis]
                );
    }

    private float SizeOf(int cells, int axis) =>
        Padding.Along(axis) + cells * cellSize[axis] + Math.Max(0, cells - 1) * spacing[axis];
}
