using System.Numerics;

namespace JUXFramework.Paths;

/// <summary>
/// A control point of a path. The curve leaves it along <see cref="outTangent"/>; <see cref="inTangent"/> points back
/// to where it comes from.
/// </summary>
public class Point
{
    public Vector3 position,
        inTangent,
        outTangent;

    public Point(Vector3 position) => this.position = position;

    public Point(Vector3 position, Vector3 inTangent, Vector3 outTangent)
        : this(position) => (this.inTangent, this.outTangent) = (inTangent, outTangent);

    public static implicit operator Point(Vector3 position) => new(position);

    public static implicit operator Vector3(Point point) => point.position;

    public static Vector3 operator -(Point a, Point b) => a.position - b.position;

    public static Vector3 operator -(Point a, Vector3 b) => a.position - b;

    public static Vector3 operator -(Vector3 a, Point b) => a - b.position;
}
