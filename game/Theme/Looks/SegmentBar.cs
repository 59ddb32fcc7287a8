using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// A value as a row of slanted blocks. What an upgrade would add or take away shows in its own colour.
/// </summary>
public sealed class SegmentBar : Graphic
{
    [Stored]
    private float value,
        preview = -1f;

    [Stored]
    private int segments = 20;

    [Stored]
    public Color FullColor = ThemeColors.Text;

    /// <summary>0..1.</summary>
    public float Value
    {
        get => value;
        set => Set(ref this.value, value);
    }

    /// <summary>The value to come, or -1.</summary>
    public float Preview
    {
        get => preview;
        set => Set(ref preview, value);
    }

    public int Segments
    {
        get => segments;
        set
        {
            segments = Math.Max(1, value);
            MarkMesh();
        }
    }

    protected override void Fill(UiMesh mesh, Rect rect)
    {
        const float gap = 0.28f; // of a block
        float step = rect.Width / (segments - gap),
            width = step * (1f - gap);
        int full = Blocks(value),
            next = preview < 0f ? full : Blocks(preview);
        for (int i = 0; i < segments; i++)
        {
            Color32 color =
                i < Math.Min(full, next) ? FullColor
                : i < next ? ThemeColors.Good
                : i < full ? ThemeColors.Bad
                : ThemeColors.Edge.WithAlpha(0.45f);
            mesh.AddShape(new Rect(rect.X + i * step, rect.Y, width, rect.Height), color, color);
        }
    }

    // A value above 0 shows at least one block.
    private int Blocks(float share) => share <= 0f ? 0 : Math.Clamp((int)MathF.Round(share * segments), 1, segments);

    private void Set(ref float field, float newValue)
    {
        if (field == newValue)
            return;
        field = newValue;
        MarkMesh();
    }
}
