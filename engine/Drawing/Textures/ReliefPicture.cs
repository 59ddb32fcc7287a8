using System;

namespace EngineLayer;

/// <summary>
/// One tile of rough earth, 1 unit across: clods, pebbles and grains. Red and green: how it slopes, blue: its height,
/// alpha: how open to the sky a place is.
/// </summary>
public static class ReliefPicture
{
    /// <summary>Pixels along each side.</summary>
    public const int Size = 512;

    private const float SlopeGain = 6f;

    private static readonly Lazy<Texture> picture = new(Make);

    internal static Texture Texture => picture.Value;

    private static Texture Make()
    {
        Color32[] noise = NoisePicture.Texture.Pixels;
        var heights = new float[Size * Size];
        for (int y = 0; y < Size; y++)
        for (int x = 0; x < Size; x++)
        {
            // The same noise at several sizes; whole steps keep the tile closed.
            float clouds = Smooth(noise, x, y, 0),
                fine = At(noise, x * 2 + 90, y * 2 + 17).r,
                lumps = Smooth(noise, x + 60, y + 22, 3),
                clods = At(noise, x, y + 37).a,
                pebbles = At(noise, x * 3 + 11, y * 3).a,
                grain = At(noise, x + 5, y).g;
            // Lumps lie together where the ground has been torn up, and are rare elsewhere.
            float torn = Numbers.Smooth((fine * 0.4f + clouds * 0.6f - 90f) / 70f),
                pebble = MathF.Max(0f, pebbles - 120f);
            heights[y * Size + x] =
                (
                    clouds * 0.34f
                    + fine * 0.16f
                    + (lumps * 0.2f + clods * 0.14f) * (0.2f + 0.8f * torn)
                    + pebble * (0.08f + 0.16f * torn)
                    + grain * 0.08f
                ) / 255f;
        }

        return new Texture(Size, Size)
        {
            Name = "Relief",
            Pixels = PixelsOf(heights),
            Anisotropy = 16,
        };
    }

    /// <summary>Makes the pixels of such a picture for any other ground.</summary>
    /// <param name="heights">
    /// Row by row, about 0..0.85. The right edge must continue at the left one, and the upper edge at the lower one.
    /// </param>
    public static Color32[] PixelsOf(float[] heights)
    {
        float[] blurred = Blur(Blur(heights, 6), 6);
        var pixels = new Color32[Size * Size];
        for (int y = 0; y < Size; y++)
        for (int x = 0; x < Size; x++)
        {
            float Height(int dx, int dy) => heights[(y + dy & Size - 1) * Size + (x + dx & Size - 1)];
            float slopeX = (Height(1, 0) - Height(-1, 0)) * SlopeGain,
                slopeY = (Height(0, 1) - Height(0, -1)) * SlopeGain;
            float height = Height(0, 0),
                open = 0.85f + (height - blurred[y * Size + x]) * 3f;
            pixels[y * Size + x] = new Color(
                0.5f + slopeX * 0.5f,
                0.5f + slopeY * 0.5f,
                Numbers.Clamp01(height * 1.15f),
                Numbers.Clamp01(open)
            );
        }
        return pixels;
    }

    // Reads the noise at twice its size, blended between four pixels.
    private static float Smooth(Color32[] noise, int x, int y, int channel)
    {
        float Value(int dx, int dy)
        {
            Color32 pixel = At(noise, x / 2 + dx, y / 2 + dy);
            return channel == 0 ? pixel.r : pixel.a;
        }
        float right = (x & 1) * 0.5f,
            up = (y & 1) * 0.5f;
        return Numbers.Lerp(
            Numbers.Lerp(Value(0, 0), Value(1, 0), right),
            Numbers.Lerp(Value(0, 1), Value(1, 1), right),
            up
        );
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
            for (int d = -reach; d <= reach; d++)
                sum += values[y * Size + (x + d & Size - 1)];
            result[x * Size + y] = sum / (reach * 2 + 1);
        }
        return result;
    }
}
