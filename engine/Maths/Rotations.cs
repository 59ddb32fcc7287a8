using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Rotations in degrees. In <c>p * q</c>, q acts first. <c>default(Quaternion)</c> is no rotation at all: use
/// <see cref="Quaternion.Identity"/>.
/// </summary>
public static class Rotations
{
    /// <summary>Turns about z, then x, then y.</summary>
    public static Quaternion Euler(float x, float y, float z) =>
        About(Vector3.UnitY, y) * About(Vector3.UnitX, x) * About(Vector3.UnitZ, z);

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Converts a rotation back to its three angles, each 0..360. Straight up and down leave z at 0.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, rotation);
        Vector3 right = Vector3.Transform(Vector3.UnitX, rotation);
        if (MathF.Abs(forward.Y) > 0.999999f)
            return new Vector3(forward.Y < 0f ? 90f : 270f, Positive(MathF.Atan2(-right.Z, right.X)), 0f);
        Vector3 up = Vector3.Transform(Vector3.UnitY, rotation);
        return new Vector3(
            Positive(MathF.Asin(Numbers.Clamp(-forward.Y, -1f, 1f))),
            Positive(MathF.Atan2(forward.X, forward.Z)),
            Positive(MathF.Atan2(right.Y, up.Y))
        );
    }

    public static Quaternion About(Vector3 axis, float degrees) =>
        axis == Vector3.Zero
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Numbers.DegreesToRadians);

    /// <summary>Faces along <paramref name="forward"/> with its top towards <paramref name="up"/>.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        forward = Vectors.Normalise(forward);
        if (forward == Vector3.Zero)
            return Quaternion.Identity;
        Vector3 right = Vector3.Cross(up, forward);
        if (right.LengthSquared() < 1e-12f)
            return FromTo(Vector3.UnitZ, forward);
        right = Vector3.Normalize(right);
        Vector3 top = Vector3.Cross(forward, right);
        return Quaternion.Normalize(
            Quaternion.CreateFromRotationMatrix(
                new Matrix4x4(
                    right.X,
                    right.Y,
                    right.Z,
                    0f,
                    top.X,
                    top.Y,
                    top.Z,
                    0f,
                    forward.X,
                    forward.Y,
                    forward.Z,
                    0f,
                    0f,
                    0f,
                    0f,
                    1f
                )
            )
        );
    }

    public static Quaternion Look(Vector3 forward) => Look(forward, Vector3.UnitY);

    /// <summary>The shortest turn that brings one direction onto the other.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Vectors.Normalise(from);
        to = Vectors.Normalise(to);
        float cosine = Vector3.Dot(from, to);
        if (cosine < -0.999999f)
            return About(Vectors.AnyPerpendicular(from), 180f);
        Vector3 axis = Vector3.Cross(from, to);
        return Quaternion.Normalize(new Quaternion(axis, 1f + cosine));
    }

    /// <summary>The turn between two rotations, 0..180 degrees.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        float dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1f);
        return dot > 0.999999f ? 0f : MathF.Acos(dot) * 2f * Numbers.RadiansToDegrees;
    }

    public static bool Same(Quaternion a, Quaternion b) => Quaternion.Dot(a, b) > 0.999999f || a == b;

    /// <summary>Even turning speed, parameter clamped to 0..1.</summary>
    public static Quaternion Slerp(Quaternion from, Quaternion to, float t) =>
        Quaternion.Slerp(from, to, Numbers.Clamp01(t));

    /// <summary>Cheaper than <see cref="Slerp"/>, and a little faster in the middle of a wide turn.</summary>
    public static Quaternion Nlerp(Quaternion from, Quaternion to, float t) =>
        Quaternion.Lerp(from, to, Numbers.Clamp01(t));

    /// <summary>
    /// Turns a direction; reads better than <see cref="Vector3.Transform(Vector3, Quaternion)"/> in a formula.
    /// </summary>
    public static Vector3 Rotate(this Quaternion rotation, Vector3 direction) => Vector3.Transform(direction, rotation);

    private static float Positive(float radians)
    {
        float degrees = radians * Numbers.RadiansToDegrees;
        return degrees < 0f ? degrees + 360f : degrees;
    }
}
