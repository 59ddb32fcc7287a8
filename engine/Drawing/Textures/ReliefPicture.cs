using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// One tile of rough earth, 1 unit across: clods, pebbles and grains. Red and green: how it slopes, blue: its height, alpha: how
/// open to the sky a place is.
/// </summary>
internal static class ReliefPicture
{
    private const int Size = 512;

    private static readonly Lazy<Texture> picture = new(Make);

    public static Texture Texture => picture.Value;

    private static Texture Make()
    {
        Color32[] noise = NoisePicture.Texture.Pixels;
        var heights = new float[Size * Size];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                // The same noise at several sizes; whole steps keep the tile closed.
                float clouds = At(noise, x / 2, y / 2).r, fine = At(noise, x * 2 + 90, y * 2 + 17).r, clods = At(noise, x, y + 37).a,
                    pebbles = At(noise, x * 3 + 11, y * 3).a, grain = At(noise, x + 5, y).g;
                float pebble = MathF.Max(0f, pebbles - 120f) * (clouds > 110f ? 1f : 0.35f);
                heights[y * Size + x] = (clouds * 0.42f + fine * 0.24f + clods * 0.10f + pebble * 0.22f + grain * 0.12f) / 255f;
            }

        float[] blurred = Blur(Blur(heights, 6), 6);
        var pixels = new Color32[Size * Size];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float Height(int dx, int dy) => heights[(y + dy & Size - 1) * Size + (x + dx & Size - 1)];
                float slopeX = (Height(1, 0) - Height(-1, 0)) * 3f, slopeY = (Height(0, 1) - Height(0, -1)) * 3f;
                float height = Height(0, 0), open = 0.85f + (height - blurred[y * Size + x]) * 3f;
                pixels[y * Size + x] = new Color(0.5f + slopeX * 0.5f, 0.5f + slopeY * 0.5f, Numbers.Clamp01(height * 1.15f), Numbers.Clamp01(open));
            }
        return new Texture(Size, Size) { Name = "Relief", Pixels = pixels, Anisotropy = 16 };
    }

    private static Color32 At(Color32[] noise, int x, int y) => noise[(y & 255) * 256 + (x & 255)];

    private static float[] Blur(float[] values, int reach)
    {
        // Sideways, with x and y exchanged: two rounds blur both ways and turn the picture back.
        var result = new float[values.Length];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float sum = 0f;
                for (int d = -reach; d <= reach; d++) sum += values[y * Size + (x + d & Size - 1)];
                result[x * Size + y] = sum / (reach * 2 + 1);
            }
        return result;
    }
}
