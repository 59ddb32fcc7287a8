using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Vector functions that System.Numerics lacks, or that the game needs in another form.</summary>
public static class Vectors
{
    /// <summary>
    /// Length 1, or zero for a zero vector, where <see cref="Vector3.Normalize(Vector3)"/> gives NaN.
    /// </summary>
    public static Vector3 Normalise(Vector3 v)
    {
        float length = v.Length();
        return length > 1e-20f ? v / length : Vector3.Zero;
    }

    public static Vector2 Normalise(Vector2 v)
    {
        float length = v.Length();
        return length > 1e-20f ? v / length : Vector2.Zero;
    }

    /// <summary>Equal within a hundredth of a millimetre.</summary>
    public static bool Same(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    public static bool Same(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-10f;

    public static Vector3 Lerp(Vector3 from, Vector3 to, float t) => from + (to - from) * Numbers.Clamp01(t);

    public static Vector2 Lerp(Vector2 from, Vector2 to, float t) => from + (to - from) * Numbers.Clamp01(t);

    public static Vector3 LerpFree(Vector3 from, Vector3 to, float t) => from + (to - from) * t;

    /// <summary>Turns from one direction to the other while the length changes evenly.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float t)
    {
        t = Numbers.Clamp01(t);
        float fromLength = from.Length(),
            toLength = to.Length();
        if (fromLength < 1e-10f || toLength < 1e-10f)
            return LerpFree(from, to, t);
        Vector3 start = from / fromLength,
            end = to / toLength;
        Vector3 axis = Vector3.Cross(start, end);
        if (axis.LengthSquared() < 1e-12f)
        {
            if (Vector3.Dot(start, end) > 0f)
                return LerpFree(from, to, t);
            axis = AnyPerpendicular(start);
        }
        var turn = Quaternion.CreateFromAxisAngle(
            Vector3.Normalize(axis),
            Angle(start, end) * t * Numbers.DegreesToRadians
        );
        return Vector3.Transform(start, turn) * Numbers.LerpFree(fromLength, toLength, t);
    }

    public static Vector3 MoveTowards(Vector3 current, Vector3 target, float maxDistance)
    {
        Vector3 way = target - current;
        float distance = way.Length();
        return distance <= maxDistance || distance < 1e-20f ? target : current + way / distance * maxDistance;
    }

    public static Vector3 ClampLength(Vector3 v, float maxLength)
    {
        float squared = v.LengthSquared();
        return squared > maxLength * maxLength ? v * (maxLength / MathF.Sqrt(squared)) : v;
    }

    /// <summary>The angle between two directions, 0..180 degrees; 0 when one of them is zero.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f
            ? 0f
            : MathF.Acos(Numbers.Clamp(Vector3.Dot(a, b) / lengths, -1f, 1f)) * Numbers.RadiansToDegrees;
    }

    /// <summary>The turn from <paramref name="a"/> to <paramref name="b"/> about an axis, -180..180; to the right is positive about up.</summary>
    public static float AngleSigned(Vector3 a, Vector3 b, Vector3 axis) =>
        MathF.Atan2(Vector3.Dot(axis, Vector3.Cross(a, b)), Vector3.Dot(a, b)) * Numbers.RadiansToDegrees;

    public static Vector3 Project(Vector3 v, Vector3 onto)
    {
        float squared = onto.LengthSquared();
        return squared < 1e-20f ? Vector3.Zero : onto * (Vector3.Dot(v, onto) / squared);
    }

    public static Vector3 ProjectOnPlane(Vector3 v, Vector3 normal) => v - Project(v, normal);

    /// <summary>Some direction at a right angle to this one.</summary>
    public static Vector3 AnyPerpendicular(Vector3 v) =>
        Normalise(Vector3.Cross(v, MathF.Abs(v.Y) < 0.9f * v.Length() ? Vector3.UnitY : Vector3.UnitX));
}
