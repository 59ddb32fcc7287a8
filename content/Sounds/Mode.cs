using System;
using System.Linq;
using EngineLayer;

namespace FOZ.Content.Sounds;

/// <summary>One of the tones in which a body rings when it is struck.</summary>
/// <param name="Seconds">The time until it has died away.</param>
public readonly record struct Mode(float Hertz, float Seconds, float Level)
{
    /// <summary>Sheet and bars: tones that fit no scale, and the high ones live long.</summary>
    public static Mode[] Metal(float hertz, int count, float seconds, int seed) =>
        Body(hertz, count, seconds, seed, spacing: 0.62f, damping: 0.35f);

    /// <summary>Wood, plastic and tyres: few tones, soon gone.</summary>
    public static Mode[] Wood(float hertz, int count, float seconds, int seed) =>
        Body(hertz, count, seconds, seed, spacing: 0.9f, damping: 1.1f);

    private static Mode[] Body(float hertz, int count, float seconds, int seed, float spacing, float damping)
    {
        var random = new SeededRandom(seed);
        return Enumerable
            .Range(0, count)
            .Select(i =>
            {
                float height = 1f + i * spacing * (0.75f + 0.5f * random.NextFloat());
                return new Mode(
                    hertz * height,
                    seconds / MathF.Pow(height, damping),
                    (0.5f + 0.5f * random.NextFloat()) / MathF.Sqrt(height)
                );
            })
            .ToArray();
    }
}
