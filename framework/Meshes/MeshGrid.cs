using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

/// <summary>
/// Cuts the ground below a mesh into square buckets. Coordinates are scaled to the range of bucket numbers, so the last
/// bucket holds only what lies exactly on the far edge.
/// </summary>
public abstract class MeshGrid(Bounds bounds, float bucketSize)
{
    public float XMin { get; } = bounds.Min.X;
    public float ZMin { get; } = bounds.Min.Z;
    public float ZMax { get; } = bounds.Max.Z;
    public float BucketSize { get; } = bucketSize;
    public int XBuckets { get; } = (int)MathF.Ceiling(bounds.Size.X / bucketSize);
    public int ZBuckets { get; } = (int)MathF.Ceiling(bounds.Size.Z / bucketSize);

    protected float XEnd { get; } = bounds.Max.X;

    /// <summary>Coordinates outside the grid fall into its outermost buckets.</summary>
    public int GetXBucket(float x) => Maths.Clamp((int)((x - XMin) / (XEnd - XMin) * (XBuckets - 1)), 0, XBuckets - 1);

    /// <inheritdoc cref="GetXBucket"/>
    public int GetZBucket(float z) => Maths.Clamp((int)((z - ZMin) / (ZMax - ZMin) * (ZBuckets - 1)), 0, ZBuckets - 1);

    /// <summary>World x and z.</summary>
    public Vector2 GetBucketCenter(int x, int y) => new(XMin + BucketSize * (x + 0.5f), ZMin + BucketSize * (y + 0.5f));

    /// <summary>Gets the first and last buckets under a box.</summary>
    public void GetRanges(Bounds bounds, ref int xStart, ref int xEnd, ref int yStart, ref int yEnd)
    {
        Vector3 min = bounds.Min,
            max = bounds.Max;
        xStart = GetXBucket(min.X);
        xEnd = GetXBucket(max.X);
        yStart = GetZBucket(min.Z);
        yEnd = GetZBucket(max.Z);
    }

    public void GetRanges(Vector3 point, float range, ref int xStart, ref int xEnd, ref int yStart, ref int yEnd) =>
        GetRanges(new Bounds(point, new Vector3(range * 2f)), ref xStart, ref xEnd, ref yStart, ref yEnd);

    protected int BucketOf(Vector3 point) => GetXBucket(point.X) + GetZBucket(point.Z) * XBuckets;
}
