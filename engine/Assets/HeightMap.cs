using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// The heights of a piece of ground on a regular grid, in metres, row by row along x, starting at the lowest z.
/// </summary>
public sealed class HeightMap : EngineObject
{
    /// <param name="columns">The number of points along x.</param>
    /// <param name="rows">The number of points along z.</param>
    /// <param name="spacing">The distance between two points, in metres.</param>
    /// <param name="origin">The position of the first point. Heights are relative to its y.</param>
    public HeightMap(int columns, int rows, float spacing, Vector3 origin, float[] heights)
    {
        if (heights.Length != columns * rows)
            throw new ArgumentException(
                $"{columns} x {rows} points need one height each, but there are {heights.Length}.",
                nameof(heights)
            );
        Columns = columns;
        Rows = rows;
        Spacing = spacing;
        Origin = origin;
        Heights = heights;
    }

    public int Columns { get; }
    public int Rows { get; }
    public float Spacing { get; }
    public Vector3 Origin { get; }
    public float[] Heights { get; }
}
