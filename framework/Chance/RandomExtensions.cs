using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Picks at random. Each pick takes one draw, so that a truck made from a seed comes out the same every time.
/// </summary>
public static class RandomExtensions
{
    public static T GetRandomValue<T>(this IEnumerable<T> sequence) => sequence.GetRandomValue(Numbers.Random);

    public static T GetRandomValue<T>(this T[] array) => array.GetRandomValue(Numbers.Random);

    public static T GetRandomValue<T>(this List<T> list) => list.GetRandomValue(Numbers.Random);

    public static T GetRandomValue<T>(this IEnumerable<T> sequence, SeededRandom generator) =>
        sequence.ElementAt(generator.Next(sequence.Count()));

    public static T GetRandomValue<T>(this T[] array, SeededRandom generator) => array[generator.Next(array.Length)];

    public static T GetRandomValue<T>(this List<T> list, SeededRandom generator) => list[generator.Next(list.Count)];

    /// <summary>A random number from <paramref name="min"/> up to, not including, <paramref name="max"/>.</summary>
    public static float GetFloatInRange(this SeededRandom generator, float min, float max)
    {
        float value = (float)(min + ((double)max - min) * generator.NextDouble());
        return value < max || max <= min ? value : MathF.BitDecrement(max); // rounding may reach the upper end
    }

    /// <summary>Different whole numbers from <paramref name="min"/> up to, not including, <paramref name="max"/>, in the order drawn.</summary>
    public static int[] GetUniqueSample(this SeededRandom generator, int numberToGenerate, int min, int max)
    {
        if ((long)max - min < numberToGenerate)
            throw new ArgumentException("Attempting to take a sample size greater than the range is not supported.");
        var sample = new int[numberToGenerate];
        for (int filled = 0; filled < sample.Length; )
        {
            int drawn = generator.Next(min, max);
            if (!sample.AsSpan(0, filled).Contains(drawn))
                sample[filled++] = drawn;
        }
        return sample;
    }

    /// <summary>Returns the same sample for the same seed. The generator it is called on is not used.</summary>
    public static int[] GetUniqueSample(
        this SeededRandom generator,
        int numberToGenerate,
        int min,
        int max,
        int seed
    ) => new SeededRandom(seed).GetUniqueSample(numberToGenerate, min, max);
}
