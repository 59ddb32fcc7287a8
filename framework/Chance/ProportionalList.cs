using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using EngineLayer;
using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>
/// Distinct items with weights, drawn in proportion to them. In JSON it is an object with the weights as keys, so two
/// items of equal weight can't be written.
/// </summary>
[JsonObject]
public class ProportionalList<T> : IEnumerable<KeyValuePair<T, float>>, ICloneable, IJsonDictionary<T>
    where T : notnull
{
    private static readonly SeededRandom random = new();

    public ProportionalList()
        : this([]) { }

    /// <summary>Keeps the dictionary itself, not a copy.</summary>
    public ProportionalList(Dictionary<T, float> values) => Values = values;

    [Saved]
    public Dictionary<T, float> Values { get; set; }

    public T this[int index] =>
        index >= 0 && index < Values.Count
            ? Values.ElementAt(index).Key
            : throw new ArgumentOutOfRangeException(nameof(index), index, null);

    public void Add(float percent, T value) => Values.Add(value, percent);

    /// <summary>Picks an item at random by weight. One of weight 0 is never picked while another has some.</summary>
    public T GetWeightedRandom()
    {
        if (Values.Count == 0)
            throw new InvalidOperationException(
                "Cannot get weighted random, no values exist in the proportional list."
            );
        double target = random.NextDouble() * Values.Values.Sum(weight => (double)weight),
            total = 0.0;
        T picked = default!;
        foreach (var (item, weight) in Values.OrderBy(pair => pair.Value))
        {
            picked = item;
            total += weight;
            if (target < total)
                break;
        }
        return picked; // the heaviest, if rounding has kept the total below the target
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var (item, weight) in Values)
            text.Append(CultureInfo.InvariantCulture, $"[ {item}, {weight} ]\n");
        return text.ToString();
    }

    public virtual IEnumerator<KeyValuePair<T, float>> GetEnumerator() => Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public virtual object Clone() => new ProportionalList<T>(new Dictionary<T, float>(Values));

    IDictionary<string, T> IJsonDictionary<T>.Get() =>
        Values.ToDictionary(pair => pair.Value.ToString(CultureInfo.InvariantCulture), pair => pair.Key);

    void IJsonDictionary<T>.Set(string key, T value) => Add(float.Parse(key, CultureInfo.InvariantCulture), value);
}
