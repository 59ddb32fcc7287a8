/*
 * Computes a tile of 256 x 256 pixels on the processor, once, when Texture is first read. Layers,
 * Scratches and Pebbles each return one value a pixel, and Make packs these into the four
 * channels. Each of them wraps around at the edges, so the tile repeats without seams. They draw
 * from one shared random sequence, so changing the order of the calls, or how many numbers one
 * takes, changes all that follow.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// One tile of noise that shaders lay over things to make them uneven. Red: soft clouds, green: fine grain, blue:
/// scratches, alpha: pebbles.
/// </summary>
internal static class NoisePicture
{
    /// <summary>
    /// Must stay a power of two, as Scratches wraps with a bit mask. ReliefPicture also counts on
    /// 256 when it reads these pixels.
    /// </summary>
    private const int Size = 256;

    private static readonly Lazy<Texture> picture = new(Make);

    public static Texture Texture => picture.Value;

    private static Texture Make()
    {
        var random = new SeededRandom(7);
        float[] clouds = Layers(random, 6, 5),
            grain = Layers(random, 48, 2),
            scratches = Scratches(random),
            pebbles = Pebbles(random);
        var pixels = new Color32[Size * Size];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = new Color(clouds[i], grain[i], scratches[i], pebbles[i]);
        return new Texture(Size, Size) { Name = "Noise", Pixels = pixels };
    }

    /// <summary>Several layers of smooth noise, each twice as fine as the last, spread over 0..1.</summary>
    private static float[] Layers(SeededRandom random, int cells, int layers)
    {
        // Five layers weigh 1 + 0.5 + 0.25 + 0.125 + 0.0625 = 1.9375 together, so the sum is
        // stretched to 0..1 at the end.
        var sum = new float[Size * Size];
        float weight = 1f;
        for (int layer = 0; layer < layers; layer++, cells *= 2, weight *= 0.5f)
        {
            var corners = new float[cells * cells];
            for (int i = 0; i < corners.Length; i++)
                corners[i] = random.Next(0f, 1f);
            for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                // With 6 cells, x = 250 gives u = 5.86: left is 5 and right is 6 % 6 = 0, so the
                // last cell blends back into the first column and the tile closes.
                float u = (float)x / Size * cells,
                    v = (float)y / Size * cells;
                int left = (int)u,
                    low = (int)v,
                    right = (left + 1) % cells,
                    high = (low + 1) % cells;
                float fx = Numbers.Smooth(u - left),
                    fy = Numbers.Smooth(v - low);
                sum[y * Size + x] +=
                    weight
                    * Numbers.LerpFree(
                        Numbers.LerpFree(corners[low * cells + left], corners[low * cells + right], fx),
                        Numbers.LerpFree(corners[high * cells + left], corners[high * cells + right], fx),
                        fy
                    );
            }
        }
        float min = float.MaxValue,
            max = float.MinValue;
        foreach (float value in sum)
            (min, max) = (MathF.Min(min, value), MathF.Max(max, value));
        for (int i = 0; i < sum.Length; i++)
            sum[i] = (sum[i] - min) / (max - min);
        return sum;
    }

    private static float[] Scratches(SeededRandom random)
    {
        var result = new float[Size * Size];
        for (int i = 0; i < 260; i++)
        {
            float x = random.Next(0f, (float)Size),
                y = random.Next(0f, (float)Size),
                depth = random.Next(0.3f, 1f);
            // About four in five run within half a radian of the x axis; the others are turned by
            // 1.4 more and cross them steeply.
            float turn = random.Next(-0.5f, 0.5f) + (random.Next(0f, 1f) < 0.2f ? 1.4f : 0f),
                length = random.Next(12f, 90f);
            // Steps of half a pixel leave no gaps in the line.
            for (float along = 0f; along < length; along += 0.5f)
            {
                // The mask wraps strokes that leave the tile, on either side: 260 becomes 4 and -3
                // becomes 253.
                int at =
                    ((int)(y + MathF.Sin(turn) * along) & Size - 1) * Size
                    + ((int)(x + MathF.Cos(turn) * along) & Size - 1);
                // The sine fades a stroke out at both ends. Where strokes cross, the deeper one
                // wins instead of adding up beyond 1.
                result[at] = MathF.Max(result[at], depth * MathF.Sin(along / length * MathF.PI));
            }
        }
        return result;
    }

    // Round bumps at scattered points, highest in the middle.
    private static float[] Pebbles(SeededRandom random)
    {
        const int cells = 18;
        var centres = new Vector2[cells * cells];
        for (int i = 0; i < centres.Length; i++)
            centres[i] = new Vector2(random.Next(0.1f, 0.9f), random.Next(0.1f, 0.9f));
        var result = new float[Size * Size];
        for (int y = 0; y < Size; y++)
        for (int x = 0; x < Size; x++)
        {
            var place = new Vector2(x, y) / Size * cells;
            int left = (int)place.X,
                low = (int)place.Y;
            // Larger than any squared distance that matters, since the result is 0 from 0.625 on.
            float nearest = 4f;
            // A bump reaches 0.79 cells (the root of 0.625), less than one cell, so the direct
            // neighbours are enough.
            for (int cy = low - 1; cy <= low + 1; cy++)
            for (int cx = left - 1; cx <= left + 1; cx++)
            {
                // Only the lookup wraps, -1 to 17 and 18 to 0. The centre keeps its place outside
                // the tile, so distances across the edge are right.
                Vector2 centre = new Vector2(cx, cy) + centres[(cy + cells) % cells * cells + (cx + cells) % cells];
                nearest = MathF.Min(nearest, Vector2.DistanceSquared(place, centre));
            }
            result[y * Size + x] = Numbers.Clamp01(1f - nearest * 1.6f);
        }
        return result;
    }
}
