using System;

namespace EngineLayer;

/// <summary>How a change speeds up and slows down. In: slow at first. Out: slow at the end.</summary>
public enum Ease
{
    Linear,
    SineIn,
    SineOut,
    SineInOut,
    QuadIn,
    QuadOut,
    QuadInOut,
    CubicIn,
    CubicOut,
    CubicInOut,
    QuartIn,
    QuartOut,
    QuartInOut,
    QuintIn,
    QuintOut,
    QuintInOut,
    ExpoIn,
    ExpoOut,
    ExpoInOut,
    CircIn,
    CircOut,
    CircInOut,
    BackIn,
    BackOut,
    BackInOut, // goes a little past its end
    ElasticIn,
    ElasticOut,
    ElasticInOut,
    BounceIn,
    BounceOut,
    BounceInOut,
}

public static class EaseExtensions
{
    /// <summary>The share of the way done at a share of the time; 0 and 1 map to themselves.</summary>
    public static float Apply(this Ease ease, float t)
    {
        if (t <= 0f)
            return 0f;
        if (t >= 1f)
            return 1f;
        if (ease == Ease.Linear)
            return t;
        // The kinds stand in threes, and all three are made from the first.
        int kind = (int)ease - 1,
            family = kind / 3;
        return (kind % 3) switch
        {
            0 => In(family, t),
            1 => 1f - In(family, 1f - t),
            _ => t < 0.5f ? In(family, 2f * t) / 2f : 1f - In(family, 2f - 2f * t) / 2f,
        };
    }

    private static float In(int family, float t) =>
        family switch
        {
            0 => 1f - MathF.Cos(t * MathF.PI / 2f),
            1 => t * t,
            2 => t * t * t,
            3 => t * t * t * t,
            4 => t * t * t * t * t,
            5 => MathF.Pow(2f, 10f * t - 10f),
            6 => 1f - MathF.Sqrt(1f - t * t),
            7 => t * t * (2.70158f * t - 1.70158f), // a tenth past the end
            8 => -MathF.Pow(2f, 10f * t - 10f) * MathF.Sin((10f * t - 10.75f) * (2f * MathF.PI / 3f)),
            _ => 1f - Bounce(1f - t),
        };

    // Four parabolas, each a quarter as high as the one before.
    private static float Bounce(float t)
    {
        const float width = 2.75f,
            steepness = width * width;
        if (t < 1f / width)
            return steepness * t * t;
        if (t < 2f / width)
            return steepness * (t -= 1.5f / width) * t + 0.75f;
        if (t < 2.5f / width)
            return steepness * (t -= 2.25f / width) * t + 0.9375f;
        return steepness * (t -= 2.625f / width) * t + 0.984375f;
    }
}
