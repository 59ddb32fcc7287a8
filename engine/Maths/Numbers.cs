using System;

namespace EngineLayer;

/// <summary>Plain numbers: clamping, blending, angles in degrees, and the shared random source.</summary>
public static class Numbers
{
    public const float DegreesToRadians = MathF.PI / 180f;
    public const float RadiansToDegrees = 180f / MathF.PI;

    // 8 times the smallest float above 0: below it two numbers near 0 count as the same.
    private const float SmallestDifference = 8f * float.Epsilon;

    /// <summary>The game's shared random source, for the main thread only. Seed it anew for a repeatable run.</summary>
    public static SeededRandom Random { get; } = new((uint)Environment.TickCount);

    /// <summary>Never throws: with swapped limits a value below <paramref name="min"/> still gives that.</summary>
    public static float Clamp(float value, float min, float max) =>
        value < min ? min
        : value > max ? max
        : value;

    public static int Clamp(int value, int min, int max) =>
        value < min ? min
        : value > max ? max
        : value;

    public static float Clamp01(float value) =>
        value < 0f ? 0f
        : value > 1f ? 1f
        : value;

    public static float Lerp(float from, float to, float t) => from + (to - from) * Clamp01(t);

    public static float LerpFree(float from, float to, float t) => from + (to - from) * t;

    /// <summary>A smooth step from 0 to 1, constant outside that range.</summary>
    public static float Smooth(float t)
    {
        t = Clamp01(t);
        return t * t * (3f - 2f * t);
    }

    /// <summary>
    /// Where the value lies between the two, 0..1, even if the first is the greater one; 0 if they are equal.
    /// </summary>
    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0f : Clamp01((value - from) / (to - from));

    public static float Repeat(float value, float length) => value - MathF.Floor(value / length) * length;

    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2f) - length);

    /// <summary>-1 or +1; 0 counts as positive.</summary>
    public static float Sign(float value) => value < 0f ? -1f : 1f;

    public static bool Approximately(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), SmallestDifference);

    /// <summary>Rounds to the nearest whole number, and halves to the even one.</summary>
    public static float Round(float value) => MathF.Round(value, MidpointRounding.ToEven);

    public static int RoundToInt(float value) => (int)Round(value);

    public static int FloorToInt(float value) => (int)MathF.Floor(value);

    public static int CeilToInt(float value) => (int)MathF.Ceiling(value);

    public static float MoveTowards(float current, float target, float maxChange) =>
        MathF.Abs(target - current) <= maxChange ? target : current + Sign(target - current) * maxChange;

    /// <summary>The shorter way from one angle to another, -180..180 degrees.</summary>
    public static float DeltaAngle(float from, float to)
    {
        float delta = Repeat(to - from, 360f);
        return delta > 180f ? delta - 360f : delta;
    }

    public static float LerpAngle(float from, float to, float t) => from + DeltaAngle(from, to) * Clamp01(t);

    /// <summary>Follows the target like a critically damped spring: smooth, and never past it.</summary>
    /// <param name="velocity">The current speed, which the caller keeps between calls.</param>
    /// <param name="smoothTime">About how long it takes to arrive, in seconds.</param>
    public static float SmoothDamp(
        float current,
        float target,
        ref float velocity,
        float smoothTime,
        float deltaTime,
        float maxSpeed = float.PositiveInfinity
    )
    {
        if (deltaTime <= 0f)
            return current;
        smoothTime = MathF.Max(smoothTime, 0.0001f);
        float omega = 2f / smoothTime;
        float decay = SmoothDecay(omega * deltaTime);
        float limit = maxSpeed * smoothTime;
        float offset = Clamp(current - target, -limit, limit);
        float goal = current - offset;
        float push = (velocity + omega * offset) * deltaTime;
        velocity = (velocity - omega * push) * decay;
        float result = goal + (offset + push) * decay;
        if (target - current > 0f != result > target)
            return result;
        velocity = 0f;
        return target;
    }

    public static float SmoothDampAngle(
        float current,
        float target,
        ref float velocity,
        float smoothTime,
        float deltaTime,
        float maxSpeed = float.PositiveInfinity
    ) => SmoothDamp(current, current + DeltaAngle(current, target), ref velocity, smoothTime, deltaTime, maxSpeed);

    /// <summary>Soft noise between 0 and 1 over a plane; 0.5 on whole numbers.</summary>
    public static float Noise(float x, float y) => GradientNoise.Sample(x, y) * 0.5f + 0.5f;

    // exp(-x), by the short series that keeps the follower stable at any frame length.
    private static float SmoothDecay(float x) => 1f / (1f + x + 0.48f * x * x + 0.235f * x * x * x);
}
