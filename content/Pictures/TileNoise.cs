/*
 * Computes repeating noise from a grid of cells, keeping nothing but a table of directions. Sample
 * blends slopes set at a cell's corners, while Cell and Plate measure distances to one scattered
 * point per cell. All three pass grid indices through Wrap before Hash, so a cell and its copy one
 * tile further on get the same hash and the pattern closes.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Pictures;

/// <summary>Noise that repeats after a whole number of cells, for pictures that are laid side by side.</summary>
internal static class TileNoise
{
    private static readonly Vector2[] directions =
    [
        .. Enumerable
            .Range(0, 32)
            .Select(i => new Vector2(MathF.Cos(i * MathF.Tau / 32f), MathF.Sin(i * MathF.Tau / 32f))),
    ];

    /// <summary>Gradient noise, about -1..1.</summary>
    public static float Sample(float x, float y, int cellsAcross, int cellsUp, uint seed)
    {
        int column = (int)MathF.Floor(x),
            row = (int)MathF.Floor(y);
        float u = x - column,
            v = y - row,
            fadeU = Fade(u),
            fadeV = Fade(v);
        int left = Wrap(column, cellsAcross),
            right = Wrap(column + 1, cellsAcross),
            low = Wrap(row, cellsUp),
            high = Wrap(row + 1, cellsUp);
        // Each corner measures the sample from its own place, hence u - 1 and v - 1 for the right
        // and upper ones. On a corner that offset is zero, so the noise is 0 at whole coordinates.
        float below = Numbers.LerpFree(Slope(left, low, u, v), Slope(right, low, u - 1f, v), fadeU);
        float above = Numbers.LerpFree(Slope(left, high, u, v - 1f), Slope(right, high, u - 1f, v - 1f), fadeU);
        return Numbers.LerpFree(below, above, fadeV) * 1.4f;

        float Slope(int x, int y, float a, float b)
        {
            // The top five bits give 0..31, just the 32 entries of the table.
            Vector2 direction = directions[Hash(x, y, seed) >> 27];
            return direction.X * a + direction.Y * b;
        }
    }

    /// <summary>Distance to the nearest of one point in each cell, 0..1.</summary>
    public static float Cell(float x, float y, int cellsAcross, int cellsUp, uint seed)
    {
        int column = (int)MathF.Floor(x),
            row = (int)MathF.Floor(y);
        float nearest = 2f;
        for (int right = -1; right <= 1; right++)
        for (int up = -1; up <= 1; up++)
        {
            uint hash = Hash(Wrap(column + right, cellsAcross), Wrap(row + up, cellsUp), seed);
            // Only the hash takes the wrapped cell; the position keeps the unwrapped one, so
            // distances stay right across the seam.
            float a = column + right + (hash & 0xFFFF) / 65535f - x,
                b = row + up + (hash >> 16) / 65535f - y;
            nearest = MathF.Min(nearest, a * a + b * b);
        }
        return MathF.Min(MathF.Sqrt(nearest), 1f);
    }

    /// <summary>
    /// The cell round the nearest of those points: how far its border is, the way from its point, and a number of its
    /// own, 0..1.
    /// </summary>
    public static (float Border, Vector2 Offset, float Number) Plate(
        float x,
        float y,
        int cellsAcross,
        int cellsUp,
        uint seed
    )
    {
        int column = (int)MathF.Floor(x),
            row = (int)MathF.Floor(y);
        float nearest = 9f,
            second = 9f,
            number = 0f;
        Vector2 offset = default;
        for (int right = -2; right <= 2; right++)
        for (int up = -2; up <= 2; up++)
        {
            uint hash = Hash(Wrap(column + right, cellsAcross), Wrap(row + up, cellsUp), seed);
            var from = new Vector2(x - column - right - (hash & 0xFFFF) / 65535f, y - row - up - (hash >> 16) / 65535f);
            float distance = from.Length();
            // The old nearest becomes the second, so their difference falls to 0 where two points
            // are equally far.
            if (distance < nearest)
                (second, nearest, offset, number) = (nearest, distance, from, (hash * 0x2C1B3C6D >> 8) / 16777215f);
            else
                second = MathF.Min(second, distance);
        }
        return (second - nearest, offset, number);
    }

    private static float Fade(float t) => t * t * t * (t * (t * 6f - 15f) + 10f);

    /// <summary>
    /// The remainder keeps its sign in C#, so cells is added once more: with 8 cells, -1 gives 7
    /// and 8 gives 0. The count must not be zero.
    /// </summary>
    private static int Wrap(int cell, int cells) => (cell % cells + cells) % cells;

    private static uint Hash(int x, int y, uint seed)
    {
        uint hash = (uint)x * 0x9E3779B1 ^ (uint)y * 0x85EBCA77 ^ seed * 0xC2B2AE3D;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 12) * 0x297A2D39;
        // Mixes high bits into the low ones, as callers read both ends of the number.
        return hash ^ hash >> 15;
    }
}
