using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Heights of a piece of ground on an even grid, in metres; row by row along x, the first row at the lowest z.</summary>
public sealed class HeightMap : EngineObject
{
    /// <param name="columns">Points along x.</param>
    /// <param name="rows">Points along z.</param>
    /// <param name="spacing">Between two points.</param>
    /// <param name="origin">Where the first point lies; heights are above its y.</param>
    public HeightMap(int columns, int rows, float spacing, Vector3 origin, float[] heights)
    {
        if (heights.Length != columns * rows)
            throw new ArgumentException($"{columns} x {rows} points need as many heights, not {heights.Length}.", nameof(heights));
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
