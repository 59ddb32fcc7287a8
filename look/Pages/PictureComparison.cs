using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using SkiaSharp;

namespace FOZ.Look;

/// <summary>
/// Finds the pictures that clearly differ from those of an earlier run. Small squares are compared by their mean
/// colours, since edges and textures shimmer a little from run to run.
/// </summary>
internal static class PictureComparison
{
    private const int Square = 8; // pixels
    private const float Noticeable = 0.06f; // of the full strength of a colour
    private const float LeastShare = 0.004f; // of the picture

    /// <summary>The names of the pictures that differ, and how much of each does; 1 if the other one is missing.</summary>
    public static IReadOnlyList<(string Name, float Share)> Compare(
        string earlier,
        string folder,
        IEnumerable<string> names
    ) =>
        [
            .. names
                .AsParallel()
                .Select(name => (name, Share: Difference(Find(earlier, name), Find(folder, name))))
                .Where(pair => pair.Share >= LeastShare)
                .OrderByDescending(pair => pair.Share),
        ];

    /// <summary>Where the picture of a page is.</summary>
    public static string Find(string folder, string page) => IOPath.Combine(folder, page + ".png");

    /// <summary>The share of the picture that has changed.</summary>
    private static float Difference(string earlier, string now)
    {
        using SKBitmap? before = SKBitmap.Decode(earlier),
            after = SKBitmap.Decode(now);
        if (before is null || after is null || (before.Width, before.Height) != (after.Width, after.Height))
            return 1f;
        Vector3[] old = MeansOf(before),
            current = MeansOf(after);
        return old.Zip(current).Count(static pair => AreDifferent(pair.First, pair.Second)) / (float)old.Length;
    }

    private static bool AreDifferent(Vector3 one, Vector3 other)
    {
        Vector3 change = Vector3.Abs(one - other);
        return Math.Max(change.X, Math.Max(change.Y, change.Z)) > Noticeable * byte.MaxValue;
    }

    // The mean colours of all whole squares, row by row.
    private static Vector3[] MeansOf(SKBitmap picture)
    {
        SKColor[] pixels = picture.Pixels;
        int columns = picture.Width / Square;
        var means = new Vector3[columns * (picture.Height / Square)];
        for (int y = 0; y < means.Length / columns * Square; y++)
        for (int x = 0; x < columns * Square; x++)
        {
            SKColor pixel = pixels[y * picture.Width + x];
            means[y / Square * columns + x / Square] +=
                new Vector3(pixel.Red, pixel.Green, pixel.Blue) / (Square * Square);
        }
        return means;
    }
}
