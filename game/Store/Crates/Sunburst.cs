using EngineLayer;
using FOZ.MysteryBox;

namespace FOZ;

/// <summary>
/// A glow with turning rays behind a prize. The rarer the prize, the more rays, and the longer and brighter they are.
/// </summary>
public sealed class Sunburst : Component
{
    private const float DegreesPerSecond = 14f;

    /// <param name="size">The length of the longest rays, from tip to tip.</param>
    public void Shine(Tier tier, float size)
    {
        RectPlacement rect = SceneObject.Rect!;
        int rarity = (int)tier,
            rays = rarity == 0 ? 0 : 2 + 2 * rarity;
        var glow = rect.Shape("Glow", tier.ToColor().WithAlpha(0.25f + 0.1f * rarity))
            .At(TextAlign.Center, 0f, 0f, size * 0.3f, size * 0.3f);
        (glow.Radius, glow.Softness) = (size * 0.15f, size * (0.16f + 0.03f * rarity));
        for (int i = 0; i < rays; i++)
        {
            float length = size * (0.6f + 0.1f * rarity) * (i % 2 == 0 ? 1f : 0.72f);
            var ray = rect.Shape("Ray", tier.ToColor().WithAlpha(0.14f + 0.05f * rarity))
                .At(TextAlign.Center, 0f, 0f, length, size * 0.022f);
            (ray.Radius, ray.Softness) = (size * 0.011f, size * 0.014f);
            ray.Rect.Rotate(0f, 0f, 180f * i / rays);
        }
    }

    protected override void OnFrame() => Placement.Rotate(0f, 0f, -DegreesPerSecond * Clock.UnscaledDelta);
}
