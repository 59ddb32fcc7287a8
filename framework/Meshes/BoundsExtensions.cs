using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class BoundsExtensions
{
    /// <summary>The box around all of them; a zero box at the origin when there are none.</summary>
    /// <param name="includeZeroSize">Whether zero boxes at the origin count, apart from the first.</param>
    public static Bounds Encapsulate(this Bounds[]? bounds, bool includeZeroSize = true)
    {
        if (bounds.IsNullOrEmpty())
            return default;
        Bounds all = bounds[0];
        foreach (Bounds box in bounds.AsSpan(1))
            if (
                includeZeroSize
                || !Maths.Approximately(box.Size, Vector3.Zero)
                || !Maths.Approximately(box.Min, Vector3.Zero)
            )
                all.Encapsulate(box);
        return all;
    }

    /// <inheritdoc cref="Encapsulate(Bounds[],bool)"/>
    public static Bounds Encapsulate(this IEnumerable<Bounds> bounds) => bounds.ToArray().Encapsulate();

    /// <summary>The eight corners; z changes fastest, then y.</summary>
    public static Vector3[] ExtentPoints(this Bounds bounds)
    {
        Vector3 min = bounds.Min,
            max = bounds.Max;
        return
        [
            new(min.X, min.Y, min.Z),
            new(min.X, min.Y, max.Z),
            new(min.X, max.Y, min.Z),
            new(min.X, max.Y, max.Z),
            new(max.X, min.Y, min.Z),
            new(max.X, min.Y, max.Z),
            new(max.X, max.Y, min.Z),
            new(max.X, max.Y, max.Z),
        ];
    }
}
