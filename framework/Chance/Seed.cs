using System;
using System.Threading;
using EngineLayer;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>
/// A number from which the same trucks, offers and opponents can be made again and again. Records that hold a seed
/// store just its value.
/// </summary>
[Serializable, JsonObject(MemberSerialization.OptIn)]
public class Seed : IEquatable<Seed>, ICloneable
{
    private static int uniqueSeed = (int)(new UniqueLong() % int.MaxValue);

    [Stored, JsonProperty]
    private int value;

    public Seed(int value) => this.value = value;

    public int Value => value;

    /// <summary>The seed that always follows this one.</summary>
    public Seed Mutated => new(new SeededRandom(value).Next());

    /// <summary>A fresh seed; any thread may ask.</summary>
    public static Seed Random() => new(Interlocked.Increment(ref uniqueSeed));

    /// <summary>Makes the next fresh seeds the same in every run, for pictures that are compared.</summary>
    internal static void RepeatFrom(int value) => Interlocked.Exchange(ref uniqueSeed, value);

    /// <summary>Moves on to the seed that always follows this one.</summary>
    public void Mutate() => value = Mutated.value;

    public void MutateUnpredictably() => value = Interlocked.Increment(ref uniqueSeed);

    public override bool Equals(object? obj) => Equals(obj as Seed);

    public override int GetHashCode() => value;

    public override string ToString() => $"Seed ({value})";

    public virtual bool Equals(Seed? other) => other is not null && other.value == value;

    public virtual object Clone() => MemberwiseClone();
}
