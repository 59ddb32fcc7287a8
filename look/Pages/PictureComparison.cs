using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using SkiaSharp;

namespace FOZ.Look;

/// <summary>
/// Finds the pictures that clearly differ from those of an earlier run. Squares are compared by their mean colours,
/// since edges and textures shimmer a little from run to run.
/// </summary>
internal static class PictureComparison
{
    private static readonly Tolerance atRest = new(Square: 8, Change: 0.06f, Share: 0.008f),
        inMotion = new(Square: 64, Change: 0.12f, Share: 0.5f); // no run is driven in quite the same way

    /// <summary>
    /// The names of the pictures that differ, and how much of each does: all of it if the earlier one is missing or has
    /// another size.
    /// </summary>
    public static IReadOnlyList<(string Name, float Share)> Compare(
        string earlier,
        string folder,
        IEnumerable<(string Name, bool IsInMotion)> pages
    ) =>
        [
            .. pages
                .AsParallel()
                .Select(page =>
                {
                    Tolerance tolerance = page.IsInMotion ? inMotion : atRest;
                    float share = Difference(
                        Visitor.FileOf(earlier, page.Name),
                        Visitor.FileOf(folder, page.Name),
                        tolerance
                    );
                    return (page.Name, Share: share, IsClear: share > tolerance.Share);
                })
                .Where(page => page.IsClear)
                .OrderByDescending(page => page.Share)
                .Select(page => (page.Name, page.Share)),
        ];

    // The share of the squares that have changed.
    private static float Difference(string earlier, string now, Tolerance tolerance)
    {
        using SKBitmap? before = SKBitmap.Decode(earlier),
            after = SKBitmap.Decode(now);
        if (before is null || after is null || (before.Width, before.Height) != (after.Width, after.Height))
            return 1f;
        Vector3[] old = MeansOf(before, tolerance.Square),
            current = MeansOf(after, tolerance.Square);
        return old.Zip(current).Count(pair => IsChanged(pair.First, pair.Second)) / (float)old.Length;

        bool IsChanged(Vector3 one, Vector3 other)
        {
            Vector3 change = Vector3.Abs(one - other);
            return Math.Max(change.X, Math.Max(change.Y, change.Z)) > tolerance.Change;
        }
    }

    // The mean colours of all whole squares, row by row.
    private static Vector3[] MeansOf(SKBitmap picture, int square)
    {
        SKColor[] pixels = picture.Pixels;
        int columns = picture.Width / square,
            rows = picture.Height / square;
        var means = new Vector3[columns * rows];
        for (int y = 0; y < rows * square; y++)
        for (int x = 0; x < columns * square; x++)
        {
            SKColor pixel = pixels[y * picture.Width + x];
            means[y / square * columns + x / square] +=
                new Vector3(pixel.Red, pixel.Green, pixel.Blue) / (byte.MaxValue * square * square);
        }
        return means;
    }

    /// <param name="Square">The length of a square's side in pixels.</param>
    /// <param name="Change">How much its colour may change, as a share of the full strength.</param>
    /// <param name="Share">How many squares may change by more.</param>
    private sealed record Tolerance(int Square, float Change, float Share);
}
