using System.Numerics;
using EngineLayer;

namespace JUXFramework.Editor.Test;

/// <summary>Shows a <see cref="ColorBar"/> both ways under scroll bars, while the overlay is visible.</summary>
public sealed class Scrolbar : Component
{
    private const float Thumb = 50f,
        Range = 600f;

    private static readonly Rect horizontalRect = new(0f, 0f, 200f, 15f),
        verticalRect = new(0f, 15f, 15f, 200f);

    private Texture horizontal = null!,
        vertical = null!;
    private float position;

    protected override void OnStarted()
    {
        var bar = new ColorBar(
            new(new Color(1f, 0f, 0f, 0.2f), 0.25f),
            new(0.25f),
            new(new Color(1f, 1f, 0f, 0.2f), 0.25f),
            new(0.25f)
        );
        horizontal = bar.GetHorizontal(100);
        vertical = bar.GetVertical(100);
    }

    protected override void OnDevDraw()
    {
        Draw(horizontalRect, horizontal);
        Draw(verticalRect, vertical);
    }

    protected override void OnDestroyed()
    {
        Destroy(horizontal);
        Destroy(vertical);
    }

    // The overlay draws no pictures, so each pixel becomes a patch.
    private void Draw(Rect place, Texture bar)
    {
        DevOverlay.BeginArea(place);
        Vector2 patch = place.Size / new Vector2(bar.Width, bar.Height);
        for (int i = 0; i < bar.Pixels.Length; i++)
            DevOverlay.Fill(
                new Rect(place.Min + patch * new Vector2(i % bar.Width, i / bar.Width), patch),
                bar.Pixels[i]
            );
        position = DevOverlay.ScrollBar(place, position, Thumb, 0f, Range);
        DevOverlay.EndArea();
    }
}
