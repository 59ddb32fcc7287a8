/*
 * Keeps its own copy of the bars it is shown and turns each into a white shape, rebuilding the
 * mesh only when they differ from the last ones.
 */
using System;

namespace EngineLayer;

/// <summary>Draws the caret of an input field, or what is selected in it.</summary>
internal sealed class FieldCaret : Graphic
{
    private const float Width = 4f;

    private Rect[] bars = [];
    private int count;

    public void Show(ReadOnlySpan<Rect> newBars)
    {
        if (newBars.SequenceEqual(bars.AsSpan(0, count)))
            return;
        // The array only grows; count says how many bars at its start are valid.
        if (bars.Length < newBars.Length)
            bars = new Rect[newBars.Length];
        newBars.CopyTo(bars);
        count = newBars.Length;
        MarkMesh();
    }

    protected override void Fill(UiMesh mesh, Rect rect)
    {
        var white = new Color32(255, 255, 255);
        // A bar without width, as for a caret, would be invisible, so each is at least 4 wide.
        foreach (Rect bar in bars.AsSpan(0, count))
            mesh.AddShape(bar with { Width = MathF.Max(bar.Width, Width) }, white, white);
    }
}
