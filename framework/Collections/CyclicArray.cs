using System;
using System.Globalization;
using System.Linq;

namespace JUXFramework;

/// <summary>
/// Keeps the latest numbers, such as a truck's speeds of the last second, and gives their sum, average and extremes.
/// </summary>
public class CyclicArray(int maxCount)
{
    private readonly float[] array = new float[maxCount];
    private int index; // the slot that the next number goes to
    private bool cycled;

    private ReadOnlySpan<float> Stored => array.AsSpan(0, cycled ? array.Length : index);

    public void Insert(float item)
    {
        array[index] = item;
        index = (index + 1) % array.Length;
        cycled |= index == 0;
    }

    public float Sum()
    {
        float sum = 0f;
        foreach (float value in Stored)
            sum += value;
        return sum;
    }

    /// <summary>The average, or NaN while nothing is stored.</summary>
    public float Average() => Sum() / Stored.Length;

    /// <summary>
    /// The mean step between neighbouring slots; once the ring has wrapped round, one of these joins the newest number
    /// to the oldest.
    /// </summary>
    public float AverageDelta()
    {
        ReadOnlySpan<float> stored = Stored;
        float sum = 0f;
        for (int i = 0; i < stored.Length - 1; i++)
            sum += stored[i + 1] - stored[i];
        return sum / (stored.Length - 1);
    }

    /// <summary>The largest number, or 0 while nothing is stored.</summary>
    public float Max()
    {
        if (Stored.IsEmpty)
            return 0f;
        float max = float.NegativeInfinity;
        foreach (float value in Stored)
            max = MathF.Max(max, value);
        return max;
    }

    /// <summary>The smallest number, or 0 while nothing is stored.</summary>
    public float Min()
    {
        if (Stored.IsEmpty)
            return 0f;
        float min = float.PositiveInfinity;
        foreach (float value in Stored)
            min = MathF.Min(min, value);
        return min;
    }

    public string ToArrayString() =>
        "[ " + string.Join(", ", Stored.ToArray().Select(value => value.ToString(CultureInfo.InvariantCulture))) + " ]";

    public void Clear()
    {
        Array.Clear(array);
        index = 0;
        cycled = false;
    }
}
