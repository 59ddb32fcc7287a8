/*
 * Finds one size for all cells, measures the active glyphs, then places them from left to right.
 * It runs when the spacing is set, when the height is settled and when the rectangle changes.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Sets the square cells of a timer side by side, as closely as their glyphs allow.</summary>
public sealed class UVTimerLayoutGroup : Component, ILayoutDriver
{
    private float fontSpacing;

    public float[] GlyphWidths { private get; set; } = [];

    public UVTimer? Timer { private get; set; }

    public float Spacing
    {
        set
        {
            fontSpacing = value;
            SetLayoutHorizontal();
        }
    }

    bool ILayoutDriver.DrivesChildren => true;

    void ILayoutDriver.SetWidth() { }

    // Only now is the height known, which limits the cells.
    void ILayoutDriver.SetHeight() => SetLayoutHorizontal();

    public void SetLayoutHorizontal()
    {
        // A change of the rectangle can come before the timer has handed over its data; the cells
        // then stay as they are.
        if (!Timer.Exists() || Timer.Glyphs.Length == 0 || GlyphWidths.Length == 0)
            return;
        var glyphs = Timer.Glyphs;
        Rect room = SceneObject.Rect!.Rect;
        float usual = MathF.Max(0f, GlyphWidths[^1]),
            gaps = glyphs.Length - 1;
        // Hidden cells count too, so hiding some does not change the size. With ten cells, a usual
        // width of 0.5 and no spacing, a room of 475 by 200 gives 475 / 4.75 = 100.
        float size = MathF.Min(room.Width / (0.5f * usual + (usual + fontSpacing) * gaps), room.Height);

        // Starts one gap below zero because the loop adds a gap after the last glyph too.
        float length = -fontSpacing * size;
        foreach (var glyph in glyphs)
            if (glyph.SceneObject.Active)
                length += (GlyphWidths[glyph.Offset] + fontSpacing) * size;

        // Of 60 units left over, Left puts 0 before the first glyph, Center 30 and Right 60.
        float x = (room.Width - length) * 0.5f * (int)Timer.TextAlignment;
        foreach (var glyph in glyphs)
        {
            if (!glyph.SceneObject.Active)
                continue;
            var cell = glyph.SceneObject.Rect!;
            float width = GlyphWidths[glyph.Offset] * size;
            cell.AnchorMin = cell.AnchorMax = new Vector2(0f, 0.5f);
            cell.SizeDelta = new Vector2(size);
            // Here x is the left edge of the glyph, not of its square cell, so neighbouring cells
            // may overlap.
            cell.AnchoredPosition = new Vector2(x + width * 0.5f, 0f);
            x += width + fontSpacing * size;
        }
    }

    protected override void OnRectChanged() => SetLayoutHorizontal();
}
