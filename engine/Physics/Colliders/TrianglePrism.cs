/*
 * Describes a convex prism by its farthest point in a given direction: the best triangle corner,
 * moved by depth if that leads farther.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>A triangle with the solid ground behind it. The first corner is the origin.</summary>
internal readonly struct TrianglePrism(Vector3 b, Vector3 c, Vector3 depth) : ISupportMappable
{
    private readonly JVector b = b.ToJitter(),
        c = c.ToJitter(),
        depth = depth.ToJitter();

    public void SupportMap(in JVector direction, out JVector result)
    {
        float toB = JVector.Dot(b, direction),
            toC = JVector.Dot(c, direction);
        // The origin corner always scores 0, so b or c must beat that to win.
        result =
            toB > toC
                ? toB > 0f
                    ? b
                    : JVector.Zero
                : toC > 0f
                    ? c
                    : JVector.Zero;
        if (JVector.Dot(depth, direction) > 0f)
            result += depth;
    }

    /// <summary>
    /// A third of b + c is the triangle's centroid, since its first corner adds nothing.
    /// </summary>
    public void GetCenter(out JVector point) => point = (b + c) * (1f / 3f) + depth * 0.5f;
}
