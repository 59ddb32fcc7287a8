/*
 * Holds an axis-aligned box as centre and full size, and derives the corners from these whenever
 * they are needed. Operations that grow the box go through its corners: they take Min and Max,
 * widen them and let FromMinMax turn the result back into centre and size. A default value is a
 * box of no size at the origin, so encapsulating points from there keeps the origin inside; Around
 * starts from the first point instead.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>An upright box, given by its centre and full size.</summary>
public struct Bounds : IEquatable<Bounds>
{
    public Vector3 Center,
        Size;

    public Bounds(Vector3 center, Vector3 size) => (Center, Size) = (center, size);

    /// <summary>
    /// Expects min to be at most max on each axis; otherwise Size turns negative and Contains is
    /// false for every point.
    /// </summary>
    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new((min + max) * 0.5f, max - min);

    /// <summary>The smallest box around all points; a zero box at the origin when there are none.</summary>
    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
            return default;
        Vector3 min = points[0],
            max = points[0];
        foreach (var point in points)
            (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return FromMinMax(min, max);
    }

    public readonly Vector3 Extents => Size * 0.5f;
    public readonly Vector3 Min => Center - Size * 0.5f;
    public readonly Vector3 Max => Center + Size * 0.5f;

    public void Encapsulate(Vector3 point) => this = FromMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public void Encapsulate(Bounds other) =>
        this = FromMinMax(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>
    /// The amount is added to the full size, so each face moves by half of it: size 2 expanded by 1
    /// gives 3, with faces 0.5 further out.
    /// </summary>
    public void Expand(float amount) => Size += new Vector3(amount);

    public readonly bool Contains(Vector3 point)
    {
        Vector3 min = Min,
            max = Max;
        return point.X >= min.X
            && point.Y >= min.Y
            && point.Z >= min.Z
            && point.X <= max.X
            && point.Y <= max.Y
            && point.Z <= max.Z;
    }

    /// <summary>
    /// A point inside the box comes back unchanged.
    /// </summary>
    public readonly Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>The upright box around this one after a transformation.</summary>
    public readonly Bounds Transformed(in Matrix4x4 matrix)
    {
        Vector3 half = Size * 0.5f;
        // The matrix rows are where the axes end up. Adding their absolute values gives the
        // furthest reach of any corner without transforming all eight: a cube of size 2 turned by
        // 45 degrees about Z reaches 0.707 + 0.707 on X, so its size there becomes 2.83.
        Vector3 x = new Vector3(matrix.M11, matrix.M12, matrix.M13) * half.X;
        Vector3 y = new Vector3(matrix.M21, matrix.M22, matrix.M23) * half.Y;
        Vector3 z = new Vector3(matrix.M31, matrix.M32, matrix.M33) * half.Z;
        return new Bounds(Vector3.Transform(Center, matrix), (Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z)) * 2f);
    }

    public static bool operator ==(Bounds x, Bounds y) => x.Equals(y);

    public static bool operator !=(Bounds x, Bounds y) => !x.Equals(y);

    public readonly bool Equals(Bounds other) => Center == other.Center && Size == other.Size;

    public override readonly bool Equals(object? obj) => obj is Bounds other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(Center, Size);

    public override readonly string ToString() => $"centre {Center}, size {Size}";
}
