using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Arithmetic for the game's rules, all in single precision. Where a rule depends on the exact result, the formula is
/// written out here.
/// </summary>
public static partial class Maths
{
    /// <summary>Never fails; with swapped limits, a value below <paramref name="min"/> gives <paramref name="min"/>.</summary>
    public static int Clamp(int value, int min, int max) =>
        value < min ? min
        : value > max ? max
        : value;

    public static long Clamp(long value, long min, long max) =>
        value < min ? min
        : value > max ? max
        : value;

    public static float Clamp(float value, float min, float max) =>
        value < min ? min
        : value > max ? max
        : value;

    public static double Clamp(double value, double min, double max) =>
        value < min ? min
        : value > max ? max
        : value;

    public static float Clamp01(float value) => Clamp(value, 0f, 1f);

    public static double Clamp01(double value) => Clamp(value, 0.0, 1.0);

    public static bool Approximately(Vector3 lhs, Vector3 rhs) =>
        Numbers.Approximately(lhs.X, rhs.X)
        && Numbers.Approximately(lhs.Y, rhs.Y)
        && Numbers.Approximately(lhs.Z, rhs.Z);

    public static bool Approximately(Quaternion lhs, Quaternion rhs) =>
        Numbers.Approximately(lhs.X, rhs.X)
        && Numbers.Approximately(lhs.Y, rhs.Y)
        && Numbers.Approximately(lhs.Z, rhs.Z)
        && Numbers.Approximately(lhs.W, rhs.W);

    public static bool Approximately(double lhs, double rhs) => Numbers.Approximately((float)lhs, (float)rhs);

    /// <summary>The sign of a value: -1, 0 or 1.</summary>
    public static float SignZero(float value) =>
        value > 0f ? 1f
        : value < 0f ? -1f
        : 0f;

    public static float MaxAbs(float v1, float v2) => MathF.Max(MathF.Abs(v1), MathF.Abs(v2));

    /// <summary>The value further from 0, with its sign.</summary>
    public static float MaxMagnitude(float v1, float v2) => MathF.Abs(v1) > MathF.Abs(v2) ? v1 : v2;

    public static float Min(params ReadOnlySpan<float> values)
    {
        float min = values[0];
        foreach (float value in values)
            if (value < min)
                min = value;
        return min;
    }

    public static float Max(params ReadOnlySpan<float> values)
    {
        float max = values[0];
        foreach (float value in values)
            if (value > max)
                max = value;
        return max;
    }

    public static float Lerp(float from, float to, float value) =>
        value < 0f ? from
        : value > 1f ? to
        : (to - from) * value + from;

    public static float LerpUnclamped(float from, float to, float value) => to * value + (1f - value) * from;

    public static float SmoothStep(float from, float to, float value) =>
        value < 0f ? from
        : value > 1f ? to
        : SmoothStepUnclamped(from, to, value);

    public static float SmoothStepUnclamped(float from, float to, float value) =>
        LerpUnclamped(from, to, value * value * (3f - 2f * value));

    /// <summary>
    /// Where the value lies between the other two, 0..1, even if the first is the larger one. NaN when all three are
    /// equal.
    /// </summary>
    public static float InverseLerp(float from, float to, float value)
    {
        if (from < to)
        {
            if (value < from)
                return 0f;
            if (value > to)
                return 1f;
        }
        else
        {
            if (value < to)
                return 1f;
            if (value > from)
                return 0f;
        }
        return InverseLerpUnclamped(from, to, value);
    }

    public static float InverseLerpUnclamped(float from, float to, float value) => (value - from) / (to - from);

    public static float NormalizeBetween(float value, float min, float max) => InverseLerpUnclamped(min, max, value);

    /// <summary>
    /// Maps a value from the range <paramref name="from2"/>..<paramref name="to2"/> to <paramref name="from"/>..<paramref name="to"/>.
    /// </summary>
    public static float SuperLerp(float from, float to, float from2, float to2, float value) =>
        SuperLerpUnclamped(from, to, from2, to2, Clamp(value, MathF.Min(from2, to2), MathF.Max(from2, to2)));

    public static float SuperLerpUnclamped(float from, float to, float from2, float to2, float value) =>
        (to - from) * ((value - from2) / (to2 - from2)) + from;

    public static Color ColorLerp(Color c1, Color c2, float value) =>
        value > 1f ? c2
        : value < 0f ? c1
        : c1 + (c2 - c1) * value;

    public static Vector2 Vector2Lerp(Vector2 v1, Vector2 v2, float value) =>
        value > 1f ? v2
        : value < 0f ? v1
        : v1 + (v2 - v1) * value;

    public static Vector3 Vector3Lerp(Vector3 v1, Vector3 v2, float value) =>
        value > 1f ? v2
        : value < 0f ? v1
        : v1 + (v2 - v1) * value;

    public static Vector4 Vector4Lerp(Vector4 v1, Vector4 v2, float value) =>
        value > 1f ? v2
        : value < 0f ? v1
        : v1 + (v2 - v1) * value;

    /// <summary>The remainder with the sign of <paramref name="b"/>.</summary>
    public static float Mod(float a, float b) => a - MathF.Floor(a / b) * b;

    public static float Mod(int a, int b) => Mod((float)a, b);

    /// <summary>The remainder from 0 to <paramref name="m"/> - 1, even for negative numbers.</summary>
    public static int PosMod(int x, int m) => (x % m + m) % m;

    /// <summary>The nearest multiple of the interval; halfway between two, the even one.</summary>
    public static float RoundToInterval(float value, float interval) => Numbers.RoundToInt(value / interval) * interval;

    public static float CeilToInterval(float value, float interval) => Numbers.CeilToInt(value / interval) * interval;

    public static float FloorToInterval(float value, float interval) => Numbers.FloorToInt(value / interval) * interval;

    /// <summary>Which entries of a scrolling list show when <paramref name="value"/> is in view: from start up to, not including, end.</summary>
    public static void StartEnd(int length, int viewSize, int value, out int start, out int end)
    {
        value = Clamp(value, 0, length - 1);
        int half = viewSize / 2;
        if (value < half)
            (start, end) = (0, viewSize);
        else if (value < length - half)
            (start, end) = (value - half, value + half + 1); // one more for an even view
        else
            (start, end) = (length - viewSize, length);
    }

    /// <summary>
    /// How many steps of slowing down by a factor it takes until the momentum has fallen to the stop value.
    /// </summary>
    public static float PredictStoppingTime(float initialMomentum, float deceleration, float stopValue) =>
        MathF.Log(MathF.Abs(initialMomentum) / stopValue, 1f / deceleration);
}
