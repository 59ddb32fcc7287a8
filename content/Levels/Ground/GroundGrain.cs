/*
 * Computes relief pictures for chalk, salt and concrete. Make looks up the kind's height function,
 * samples it over a square from 0 to 1 and hands the heights to ReliefPicture for the pixels. The
 * functions scale a place by the same whole numbers of cells that they pass to TileNoise, which
 * lets the tile repeat without a seam; a fraction there would break it.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content.Pictures;

namespace FOZ.Content.Levels;

/// <summary>
/// The close-up look of ground that isn't earth: one tile of each kind, some two and a half metres across.
/// </summary>
internal static class GroundGrain
{
    /// <summary>
    /// A new kind needs only an entry here and its function. Make fails for a name that is missing.
    /// </summary>
    private static readonly Dictionary<string, Func<float, float, float>> heights = new()
    {
        ["Chalk"] = Chalk,
        ["Salt"] = Salt,
        ["Concrete"] = Concrete,
    };

    public static IEnumerable<string> Kinds => heights.Keys;

    public static string PathOf(string kind) => "Levels/Ground/" + kind;

    public static Color32[] Make(string kind)
    {
        const int Size = ReliefPicture.Size;
        var relief = new float[Size * Size];
        // Rows can run side by side because each writes only its own stretch of the array, and the
        // height functions keep no state.
        Parallel.For(0, Size, y =>
        {
            // Stops short of 1, which would repeat column 0 of the next tile.
            for (int x = 0; x < Size; x++)
                relief[y * Size + x] = heights[kind]((float)x / Size, (float)y / Size);
        });
        return ReliefPicture.PixelsOf(relief);
    }

    // Flat splinters with sharp edges, large ones among small, pressed into their own powder.
    private static float Chalk(float x, float y)
    {
        float powder = 0.36f + Noise(x, y, 5, 1) * 0.09f + Noise(x, y, 60, 2) * 0.02f;
        float height = powder;
        foreach (
            var (cells, share, size) in ((int, float, float)[])[(9, 0.3f, 0.2f), (21, 0.45f, 0.13f), (44, 0.5f, 0.07f)]
        )
        {
            var (border, offset, number) = TileNoise.Plate(x * cells, y * cells, cells, cells, (uint)cells);
            // The share is the limit up to which a plate becomes a splinter; the others leave the
            // powder bare.
            if (number > share)
                continue;
            // Dividing by the share spreads the kept numbers over the full circle: 0.15 of 0.3
            // tilts towards 180 degrees.
            Vector2 tilt = GroundPath.Direction(number / share * 360f) * 0.35f;
            // Starts 0.05 below the powder, so the edges are buried, then climbs steeply to a
            // tilted top. Untilted, the largest stand 0.5 * 0.2 * 2 - 0.05 = 0.15 proud.
            height = MathF.Max(
                height,
                powder - 0.05f + MathF.Min(border * 1.4f, 0.5f + Vector2.Dot(offset, tilt)) * size * 2f
            );
        }
        return height;
    }

    // Dried up in plates, whose rims have grown upwards; crystals in between.
    private static float Salt(float x, float y)
    {
        // Bends the plates' straight borders with noise that itself repeats, so the tile still
        // joins.
        float bentX = x + Noise(x, y, 6, 3) * 0.03f,
            bentY = y + Noise(x, y, 6, 4) * 0.03f;
        var (border, _, number) = TileNoise.Plate(bentX * 4f, bentY * 4f, 4, 4, 5);
        // Full height on the border, and down to about 7% at a distance of 0.1.
        float rim = MathF.Exp(-border * border * 260f) * (0.13f + 0.07f * Noise(x, y, 24, 6));
        return 0.42f
            + number * 0.03f
            + rim
            + Noise(x, y, 90, 7) * 0.018f
            + MathF.Max(0f, Noise(x, y, 34, 8) - 0.25f) * 0.08f;
    }

    // Concrete that was brushed while wet, with sand, pits and an old crack.
    private static float Concrete(float x, float y)
    {
        // Few cells along x and many along y draw the noise out into brush strokes along x.
        float height =
            0.5f
            + TileNoise.Sample(x * 6f, y * 110f, 6, 110, 9) * 0.012f
            + Noise(x, y, 120, 10) * 0.012f
            + Noise(x, y, 4, 11) * 0.03f;
        height -= MathF.Max(0f, 0.16f - TileNoise.Cell(x * 26f, y * 26f, 26, 26, 12)) * 0.35f;
        float bentX = x + Noise(x, y, 9, 13) * 0.05f + Noise(x, y, 30, 14) * 0.012f,
            bentY = y + Noise(x, y, 9, 15) * 0.05f;
        float border = TileNoise.Plate(bentX * 2f, bentY * 2f, 2, 2, 16).Border;
        // The crack is 0.14 deep on the border and gone at 1/55, about 0.018.
        return height - MathF.Max(0f, 1f - border * 55f) * 0.14f;
    }

    private static float Noise(float x, float y, int cells, uint seed) =>
        TileNoise.Sample(x * cells, y * cells, cells, cells, seed);
}
