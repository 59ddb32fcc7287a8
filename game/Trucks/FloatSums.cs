using System.Collections.Generic;
using System.Linq;

namespace FOZ;

/// <summary>Sums in single precision, as all rules of the game are. Those of LINQ go through double and round otherwise.</summary>
internal static class FloatSums
{
    public static float Total(this IEnumerable<float> values) => values.Aggregate(0f, (sum, value) => sum + value);

    /// <summary>0 when there are none.</summary>
    public static float Mean(this IEnumerable<float> values)
    {
        float[] all = [.. values];
        return all.Length == 0 ? 0f : all.Total() / all.Length;
    }
}
