/*
 * Helpers that change, flatten or check a vector. Each takes its vector by value, so the caller's
 * own stays as it was and only the returned result carries the change. None of them keeps any
 * state.
 */
using System.Numerics;

namespace JUXFramework;

public static class Vector3Extensions
{
    /// <param name="vector">Which component: 0 is x, 1 is y, 2 is z.</param>
    public static Vector3 Modify(this Vector3 source, int vector, float value)
    {
        // Writes to the parameter's copy; an index outside 0 to 2 throws.
        source[vector] = value;
        return source;
    }

    public static Vector3 SetX(this Vector3 vector, float x) => vector with { X = x };

    public static Vector3 SetY(this Vector3 vector, float y) => vector with { Y = y };

    public static Vector3 SetZ(this Vector3 vector, float z) => vector with { Z = z };

    public static Vector3 RemoveX(this Vector3 vector) => vector with { X = 0f };

    /// <summary>Flattens onto the ground.</summary>
    public static Vector3 RemoveY(this Vector3 vector) => vector with { Y = 0f };

    public static Vector3 RemoveZ(this Vector3 vector) => vector with { Z = 0f };

    /// <summary>The direction over the ground; zero for straight up or down.</summary>
    public static Vector3 FlattenAndNormalize(this Vector3 vector) => Maths.Normalized(vector.RemoveY());

    public static Vector2 XY(this Vector3 source) => new(source.X, source.Y);

    /// <summary>
    /// World z ends up in the result's Y: (1, 2, 3) gives (1, 3).
    /// </summary>
    public static Vector2 XZ(this Vector3 source) => new(source.X, source.Z);

    public static Vector3 Abs(this Vector3 source) => Vector3.Abs(source);

    /// <summary>Replaces infinite and NaN components with 0.</summary>
    public static Vector3 ZeroNanInfinity(this Vector3 source) =>
        new(FiniteOrZero(source.X), FiniteOrZero(source.Y), FiniteOrZero(source.Z));

    /// <summary>
    /// One bad component is enough: (1, NaN, 3) gives true.
    /// </summary>
    public static bool IsNanOrInf(this Vector3 vector) =>
        !float.IsFinite(vector.X) || !float.IsFinite(vector.Y) || !float.IsFinite(vector.Z);

    /// <summary>
    /// IsFinite is false for NaN and both infinities, so a single test covers all three.
    /// </summary>
    private static float FiniteOrZero(float value) => float.IsFinite(value) ? value : 0f;
}
