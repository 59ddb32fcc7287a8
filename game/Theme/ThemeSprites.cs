using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Small pictures that stand in texts, such as the coin before a price.</summary>
internal static class ThemeSprites
{
    private const int Size = 64, Samples = 4;

    public static void Register()
    {
        SpriteTable.Add(Draw("money", static point =>
        {
            float fromMiddle = point.Length();
            if (fromMiddle > 0.95f) return Color.Clear;
            return IsDollar(point) ? ThemeColors.TextOnAccent
                : fromMiddle is > 0.74f and < 0.82f ? Color.Lerp(ThemeColors.Cash, Color.Black, 0.3f)
                : Color.Lerp(ThemeColors.Cash, Color.White, Numbers.Clamp01(point.Y * 0.4f)); // lit from above
        }));
    }

    // Two open rings, one above the other, and a stroke through both.
    private static bool IsDollar(Vector2 point)
    {
        const float radius = 0.21f, half = 0.075f;
        if (MathF.Abs(point.X) < 0.055f && MathF.Abs(point.Y) < 0.6f) return true;
        if (point.Y < 0f) point = -point; // the lower half is the upper one turned round
        Vector2 onRing = point - new Vector2(0f, radius);
        bool isOpen = onRing.X > 0f && onRing.Y < 0.06f;
        return !isOpen && MathF.Abs(onRing.Length() - radius) < half;
    }

    /// <param name="colorAt">From -1 to 1 on both axes, y upwards.</param>
    private static Sprite Draw(string name, Func<Vector2, Color> colorAt)
    {
        var pixels = new Color32[Size * Size];
        for (int i = 0; i < pixels.Length; i++)
        {
            // Several points in each pixel, or the edges would be jagged.
            Vector4 sum = default;
            for (int s = 0; s < Samples * Samples; s++)
            {
                var offset = new Vector2(s % Samples + 0.5f, s / Samples + 0.5f) / Samples;
                Color color = colorAt((new Vector2(i % Size, i / Size) + offset) / Size * 2f - Vector2.One);
                sum += new Vector4(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
            }
            float alpha = sum.W;
            pixels[i] = alpha > 0f ? new Color(sum.X / alpha, sum.Y / alpha, sum.Z / alpha, alpha / (Samples * Samples)) : ThemeColors.Cash.WithAlpha(0f);
        }
        var texture = new Texture(Size, Size) { Name = name, Pixels = pixels, Wrap = TextureWrap.Clamp };
        return new Sprite(name, texture, new Rect(0f, 0f, Size, Size));
    }
}
