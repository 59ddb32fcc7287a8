using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.App;

/// <summary>
/// The game's icon: a big tyre, seen from the side. Each size is drawn by itself, as one picture would shrink to a blot
/// on the taskbar. This works before there is any content.
/// </summary>
internal static class GameIcon
{
    private const int Lugs = 12,
        Bolts = 6;
    private const int LeastForBolts = 40; // pixels

    private static readonly int[] sizes = [32, 16, 24, 48, 64, 128, 256]; // the first is for desktops that know only one
    private static readonly Color rubber = Color.Hex(0x14110F),
        side = Color.Hex(0x35302C),
        rim = Color.Hex(0xF1EDE6);

    public static void Show() => WindowIcon.Set(sizes, Draw);

    internal static Color32[] Draw(int size)
    {
        var pixels = new Color32[size * size];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = At((new Vector2(i % size, i / size) + new Vector2(0.5f)) * (2f / size) - Vector2.One, size);
        return pixels;
    }

    /// <param name="point">The place as seen from the middle, which is 1 from each edge.</param>
    private static Color At(Vector2 point, int size)
    {
        float distance = point.Length(),
            angle = MathF.Atan2(point.Y, point.X);
        Color plate = Color.Lerp(ThemeColors.Accent, ThemeColors.AccentTop, point.Y);
        Vector2 corner = Vector2.Max(Vector2.Abs(point) - new Vector2(0.7f), Vector2.Zero);
        Color color = plate.WithAlpha(Cover(corner.Length() - 0.3f));
        float lug = MathF.Cos(angle * Lugs) * 0.06f; // they round off to a wave
        Lay(distance - 0.84f - Numbers.Clamp(lug, -0.035f, 0.035f), rubber);
        Lay(MathF.Abs(distance - 0.62f) - 0.06f, side);
        Lay(distance - 0.46f, rim);
        if (size >= LeastForBolts)
        {
            float turn = MathF.Tau / Bolts,
                nearest = MathF.Round(angle / turn) * turn;
            Lay(Vector2.Distance(point, 0.34f * new Vector2(MathF.Cos(nearest), MathF.Sin(nearest))) - 0.05f, rubber);
        }
        Lay(distance - 0.2f, ThemeColors.Accent);
        return color;

        // An edge is as soft as one pixel is wide.
        float Cover(float outside) => Numbers.Clamp01(0.5f - outside * size * 0.5f);

        void Lay(float outside, Color layer) => color = Color.Lerp(color, layer.WithAlpha(color.a), Cover(outside));
    }
}
