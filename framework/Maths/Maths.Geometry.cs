using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

// Angles, triangles and lines.
public static partial class Maths
{
    /// <summary>
    /// The angle from one direction to another about an axis, -180..180 degrees. About the up axis, a turn to the right
    /// is positive.
    /// </summary>
    public static float AngleSigned(Vector3 v1, Vector3 v2, Vector3 n) => Vectors.AngleSigned(v1, v2, n);

    /// <summary>
    /// How far a truck's nose has turned up from the ground, -180..180 degrees: level on its roof is 180.
    /// </summary>
    public static float PlaneAngle(Vector3 targetForward, Vector3 targetUp, Vector3 worldDown)
    {
        Vector3 projected = Vectors.ProjectOnPlane(targetForward, worldDown);
        return Vectors.Angle(-worldDown, targetUp) < Vectors.Angle(worldDown, targetUp)
            ? AngleSigned(projected, targetForward, Normalized(Vector3.Cross(worldDown, projected)))
            : AngleSigned(-projected, targetForward, Normalized(Vector3.Cross(-worldDown, projected)));
    }

    /// <summary>Projects a vector onto a plane, whose normal must have length 1.</summary>
    public static Vector3 ProjectVector3OnPlaneCheap(Vector3 vector, Vector3 planeNormal)
    {
        if (!Numbers.Approximately(planeNormal.LengthSquared(), 1f))
            throw new ArgumentException("Please ensure argument is normalized.", nameof(planeNormal));
        return vector - planeNormal * Vector3.Dot(vector, planeNormal);
    }

    /// <summary>The normal of a triangle. It points to the side from which the corners run clockwise.</summary>
    public static Vector3 CalculateNormal(Vector3 a, Vector3 b, Vector3 c) => Normalized(Vector3.Cross(b - a, c - a));

    /// <inheritdoc cref="CalculateNormal"/>
    public static Vector3 CalculateFaceNormal(Vector3 a, Vector3 b, Vector3 c) => CalculateNormal(a, b, c);

    public static Vector3 DotNearest(Vector3 lhsA, Vector3 lhsB, Vector3 rhs) =>
        Vector3.Dot(lhsA, rhs) > Vector3.Dot(lhsB, rhs) ? lhsA : lhsB;

    public static Vector3 DotFurthest(Vector3 lhsA, Vector3 lhsB, Vector3 rhs) =>
        Vector3.Dot(lhsA, rhs) < Vector3.Dot(lhsB, rhs) ? lhsA : lhsB;

    public static Vector2 GetClosestPointOnLine(Vector2 a, Vector2 b, Vector2 point)
    {
        if (Vectors.Same(a, b))
            return a;
        float t = Vector2.Dot(point - a, b - a) / Vector2.DistanceSquared(a, b);
        return t < 0f ? a
            : t > 1f ? b
            : a + (b - a) * t;
    }

    /// <summary>
    /// The weights of the corners b, c and a, in this order. Not finite when the corners lie on one line.
    /// </summary>
    public static Vector3 CalculateBarycentricCoordinate(Vector3 a, Vector3 b, Vector3 c, Vector3 point)
    {
        Vector3 v0 = b - a,
            v1 = c - a,
            v2 = point - a;
        float d00 = Vector3.Dot(v0, v0),
            d01 = Vector3.Dot(v0, v1),
            d11 = Vector3.Dot(v1, v1);
        float d20 = Vector3.Dot(v2, v0),
            d21 = Vector3.Dot(v2, v1);
        float denominator = d00 * d11 - d01 * d01;
        float v = (d11 * d20 - d01 * d21) / denominator,
            w = (d00 * d21 - d01 * d20) / denominator;
        return new Vector3(v, w, 1f - v - w);
    }

    /// <summary>The point of the triangle nearest to another point.</summary>
    public static Vector3 ClosesPointOnTriangle(Vector3 p1, Vector3 p2, Vector3 p3, Vector3 sourcePosition)
    {
        Vector3 edge0 = p2 - p1,
            edge1 = p3 - p1,
            v0 = p1 - sourcePosition;
        float a = Vector3.Dot(edge0, edge0),
            b = Vector3.Dot(edge0, edge1),
            c = Vector3.Dot(edge1, edge1);
        float d = Vector3.Dot(edge0, v0),
            e = Vector3.Dot(edge1, v0);
        float det = a * c - b * b,
            s = b * e - c * d,
            t = b * d - a * e;

        // s and t are the shares of the two edges from p1, still multiplied by det. Outside, the nearest point lies on
        // an edge.
        float OnFirstEdge() => Clamp01(-d / a);
        float OnSecondEdge() => Clamp01(-e / c);
        float OnFarEdge() => Clamp01((c + e - b - d) / (a - 2f * b + c));

        if (s + t < det)
        {
            if (s >= 0f && t >= 0f)
                (s, t) = (s / det, t / det);
            else if (s >= 0f || t < 0f && d < 0f)
                (s, t) = (OnFirstEdge(), 0f);
            else
                (s, t) = (0f, OnSecondEdge());
        }
        else if (s < 0f && c + e <= b + d)
            (s, t) = (0f, OnSecondEdge());
        else if (s >= 0f && t < 0f && a + d <= b + e)
            (s, t) = (OnFirstEdge(), 0f);
        else
        {
            s = OnFarEdge();
            t = 1f - s;
        }
        return p1 + s * edge0 + t * edge1;
    }

    /// <summary>
    /// Whether a point lies in a triangle, with the corners in either order. The edge b-c counts as inside, the other
    /// two don't, so that neighbours in a fan never share a point.
    /// </summary>
    public static bool IsPointInTriangle2D(Vector2 a, Vector2 b, Vector2 c, Vector2 point)
    {
        float s = a.Y * c.X - a.X * c.Y + (c.Y - a.Y) * point.X + (a.X - c.X) * point.Y;
        float t = a.X * b.Y - a.Y * b.X + (a.Y - b.Y) * point.X + (b.X - a.X) * point.Y;
        if (s < 0f != t < 0f)
            return false;
        float area = -b.Y * c.X + a.Y * (c.X - b.X) + a.X * (b.Y - c.Y) + b.X * c.Y;
        if (area < 0f)
            (s, t, area) = (-s, -t, -area);
        return s > 0f && t > 0f && s + t <= area;
    }

    /// <summary>The area of a triangle, positive when the corners run counter-clockwise.</summary>
    public static float Area(Vector2 p1, Vector2 p2, Vector2 p3) => Cross(p1 - p3, p2 - p3) * 0.5f;

    /// <param name="triangleIndex">The index of the triangle's first corner in <paramref name="triangles"/>.</param>
    public static Rect GetUVRectForTriangle(int[] triangles, Vector2[] uvs, int triangleIndex)
    {
        Vector2 a = uvs[triangles[triangleIndex]],
            b = uvs[triangles[triangleIndex + 1]],
            c = uvs[triangles[triangleIndex + 2]];
        return Rect.FromMinMax(Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
    }

    /// <summary>The point on a mesh that has a texture coordinate; zero when no triangle contains it.</summary>
    public static Vector3 GetVertexPositionFromUV(Vector3[] vertices, Vector2[] uvs, int[] triangles, Vector2 texCoord)
    {
        for (int i = 0; i + 2 < triangles.Length; i += 3)
        {
            int i0 = triangles[i],
                i1 = triangles[i + 1],
                i2 = triangles[i + 2];
            float area = Area(uvs[i0], uvs[i1], uvs[i2]);
            if (area == 0f)
                continue;
            float w0 = Area(uvs[i1], uvs[i2], texCoord) / area;
            float w1 = Area(uvs[i2], uvs[i0], texCoord) / area;
            float w2 = Area(uvs[i0], uvs[i1], texCoord) / area;
            if (w0 >= 0f && w1 >= 0f && w2 >= 0f)
                return w0 * vertices[i0] + w1 * vertices[i1] + w2 * vertices[i2];
        }
        return Vector3.Zero;
    }

    /// <summary>
    /// Whether two line segments meet, ends included. Parallel ones never do, even when they overlap.
    /// </summary>
    public static bool LineSegementsIntersect(Vector2 p, Vector2 p2, Vector2 q, Vector2 q2)
    {
        Vector2 r = p2 - p,
            s = q2 - q;
        float denominator = Cross(r, s);
        if (denominator == 0f)
            return false;
        float u = Cross(r, p - q) / denominator,
            t = Cross(s, p - q) / denominator;
        return u >= 0f && u <= 1f && t >= 0f && t <= 1f;
    }

    /// <summary>Whether a line segment touches a rectangle or lies in it.</summary>
    public static bool LineRectangleOverlap(Vector2 pointA, Vector2 pointB, Rect rectangle)
    {
        if (rectangle.Contains(pointA) && rectangle.Contains(pointB))
            return true;
        Vector2 min = rectangle.Min,
            max = rectangle.Max,
            topLeft = new(min.X, max.Y),
            bottomRight = new(max.X, min.Y);
        return LineSegementsIntersect(pointA, pointB, topLeft, max)
            || LineSegementsIntersect(pointA, pointB, max, bottomRight)
            || LineSegementsIntersect(pointA, pointB, bottomRight, min)
            || LineSegementsIntersect(pointA, pointB, min, topLeft);
    }

    /// <summary>
    /// The vector with length 1. One shorter than a hundredth of a millimetre has no meaningful direction and gives
    /// zero.
    /// </summary>
    internal static Vector3 Normalized(Vector3 vector)
    {
        float length = vector.Length();
        return length > 0.00001f ? vector / length : Vector3.Zero;
    }

    private static float Cross(Vector2 u, Vector2 v) => u.X * v.Y - u.Y * v.X;
}
