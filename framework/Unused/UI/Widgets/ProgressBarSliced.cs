using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Stretches a bar across a background, and colours it by how far it has come.</summary>
public class ProgressBarSliced : ProgressBar
{
    public RectPlacement? background;
    public Graphic? bar;
    public Edges padding;

    public ColorGradient barGradient { get; set; } = new((0f, Color.White));

    protected override void OnEnabled() => OnProgressChanged();

    // A layout may give the background its width later.
    protected override void OnRectChanged() => OnProgressChanged();

    protected override void OnProgressChanged()
    {
        if (!bar.Exists() || !background.Exists())
            return;
        var rect = bar.Rect;
        if (rect.Parent != background)
            rect.SetParent(background);
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.UnitY);
        rect.Pivot = new Vector2(0f, 0.5f);
        rect.OffsetMin = new Vector2(padding.Left, padding.Bottom);
        rect.OffsetMax = new Vector2(
            padding.Left + Progress * (background.Rect.Width - padding.Left - padding.Right),
            -padding.Top
        );
        bar.Color = barGradient.Evaluate(Progress);
    }
}
