using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Hands out the items of a sequence in random order, each once, then refills itself from the sequence.
/// </summary>
public class GrabBag<T>(IEnumerable<T> values, SeededRandom generator)
{
    private readonly SeededRandom random = generator;
    private readonly IEnumerable<T> initialValues = values;
    private readonly List<T> availableValues = [.. values];

    public GrabBag(IEnumerable<T> values, Seed seed)
        : this(values, new SeededRandom(seed.Value)) { }

    public T Next()
    {
        int index = random.Next(availableValues.Count);
        T value = availableValues[index];
        availableValues.RemoveAt(index);
        if (availableValues.Count == 0)
            availableValues.AddRange(initialValues);
        return value;
    }
}
