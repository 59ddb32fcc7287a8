using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

public static class WeightedExtensions
{
    /// <summary>Picks an item at random by weight; the weights must add up to 1.</summary>
    public static T GetRandomWeightedValue<T>(this Dictionary<T, float> weightedValues)
        where T : notnull
    {
        float drawn = Numbers.Random.NextFloat(),
            sum = 0f;
        T? last = default;
        foreach (var (item, weight) in weightedValues)
        {
            sum += weight;
            if (drawn < sum)
                return item;
            if (weight > 0f)
                last = item;
        }
        // The draw may be exactly 1, and the sum a hair less.
        if (MathF.Abs(sum - 1f) < 0.0001f)
            return last!;
        throw new Exception("List items don't add up to 1! (100%)");
    }
}
