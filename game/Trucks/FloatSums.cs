using System.Collections.Generic;
using System.Linq;

namespace FOZ;

/// <summary>
/// Single-precision sums, as all of the game's rules use. LINQ's own go through double and round differently.
/// </summary>
internal static class FloatSums
{
    public static float Total(this IEnumerable<float> values) => values.Aggregate(0f, (sum, value) => sum + value);

    /// <summary>The mean, or 0 when there are no values.</summary>
    public static float Mean(this IEnumerable<float> values)
    {
        float[] all = [.. values];
        return all.Length == 0 ? 0f : all.Total() / all.Length;
    }
}
