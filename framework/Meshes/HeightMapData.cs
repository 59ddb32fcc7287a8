using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Rough ground heights of a level, a byte each: for lines on the ground, where a ray would cost too much.
/// </summary>
public class HeightMapData : DataAsset, IHeightMap
{
    [Stored]
    private byte[] heights = []; // row by row; 0 stands for min, 255 for max

    [Stored]
    private float min,
        max;

    [Stored]
    private Bounds bounds; // the square grid lies around its centre, as wide as its longer side

    [Stored]
    private int resolution; // samples in a row
    private float maxSize,
        maxExtents;

    public HeightMapData() { }

    public HeightMapData(byte[] heights, float min, float max, Bounds bounds, int resolution)
    {
        this.heights = heights;
        this.min = min;
        this.max = max;
        this.bounds = bounds;
        this.resolution = resolution;
        OnLoaded();
    }

    protected override void OnLoaded()
    {
        maxSize = MathF.Max(bounds.Size.X, bounds.Size.Z);
        maxExtents = maxSize * 0.5f;
    }

    public virtual float GetHeightAt(Vector2 position) =>
        GetHeightAt(
            (maxExtents + (position.X - bounds.Center.X)) / maxSize * resolution,
            (maxExtents + (position.Y - bounds.Center.Z)) / maxSize * resolution
        );

    /// <summary>The height between four samples.</summary>
    public float GetHeightAt(float x, float y)
    {
        int x0 = Numbers.FloorToInt(x),
            y0 = Numbers.FloorToInt(y);
        float fx = x - x0,
            fy = y - y0;
        return (1f - fy) * (GetHeightAt(x0, y0) * (1f - fx) + GetHeightAt(x0 + 1, y0) * fx)
            + fy * (GetHeightAt(x0, y0 + 1) * (1f - fx) + GetHeightAt(x0 + 1, y0 + 1) * fx);
    }

    /// <summary>The height of one sample; the middle height where there is none.</summary>
    public float GetHeightAt(int x, int y)
    {
        long index = x + (long)y * resolution;
        return index >= 0 && index < heights.Length ? min + heights[index] / 255f * (max - min) : (min + max) * 0.5f;
    }
}
