using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>Finds triangles of a mesh quickly, in the mesh's own space.</summary>
internal abstract class TriangleSearch(int[] triangles)
{
    // Slightly more than the triangle itself: a ray between two neighbours must not slip through.
    private const float Overhang = 1e-4f;
    private const float Sliver = 1e-12f;

    protected readonly int[] Triangles = triangles;

    /// <summary>Finds the nearest hit.</summary>
    /// <param name="points">The current positions of the vertices; the search itself may know older ones.</param>
    /// <param name="direction">The direction of the ray, whose length is the unit of the distance.</param>
    public abstract bool Raycast(
        ReadOnlySpan<Vector3> points,
        Vector3 origin,
        Vector3 direction,
        float length,
        bool twoSided,
        out SurfaceHit hit
    );

    /// <summary>Adds the numbers of all triangles near the box, each once.</summary>
    public abstract void Collect(in Bounds box, List<int> found);

    protected bool Test(
        ReadOnlySpan<Vector3> points,
        int triangle,
        Vector3 origin,
        Vector3 direction,
        bool twoSided,
        ref float nearest,
        ref SurfaceHit hit
    )
    {
        int first = triangle * 3;
        Vector3 a = points[Triangles[first]];
        Vector3 ab = points[Triangles[first + 1]] - a,
            ac = points[Triangles[first + 2]] - a;
        Vector3 p = Vector3.Cross(direction, ac);
        float determinant = Vector3.Dot(ab, p); // above 0 when the ray meets the solid side
        if (determinant <= 0f && !twoSided)
            return false;
        // For slivers, as at the poles of a sphere, and triangles seen edge-on, all that follows would be rounding
        // errors.
        if (determinant * determinant <= Sliver * ab.LengthSquared() * p.LengthSquared())
            return false;
        float scale = 1f / determinant;
        Vector3 fromA = origin - a;
        float b = Vector3.Dot(fromA, p) * scale;
        if (!(b >= -Overhang) || b > 1f + Overhang)
            return false;
        Vector3 q = Vector3.Cross(fromA, ab);
        float c = Vector3.Dot(direction, q) * scale;
        if (!(c >= -Overhang) || b + c > 1f + Overhang)
            return false;
        float distance = Vector3.Dot(ac, q) * scale;
        if (!(distance >= 0f) || distance > nearest)
            return false;
        nearest = distance;
        Vector3 normal = Vector3.Cross(ab, ac);
        hit = new SurfaceHit(distance, determinant > 0f ? normal : -normal, triangle, new Vector3(1f - b - c, b, c));
        return true;
    }
}
