/*
 * Holds the inputs for generating a truck: a seed, a price range, a tier and two switches.
 * TruckGenerator fills it in, and ProfileData saves an array of them for the purchase yard. Two
 * records are equal when all their values are.
 */
using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>Everything that it takes to generate the same truck again.</summary>
public class TruckGeneratorData : ICloneable
{
    public TruckGeneratorData() { }

    /// <summary>
    /// Keeps the seed object that it is given. TruckGenerator passes a clone when it fills the
    /// yard, because it then mutates its own seed for the next truck.
    /// </summary>
    public TruckGeneratorData(Seed seed, int minPrice, int maxPrice, bool missingPanels, int tier, bool generateColors)
    {
        Seed = seed;
        MinPrice = minPrice;
        MaxPrice = maxPrice;
        MissingPanels = missingPanels;
        Tier = tier;
        GenerateColors = generateColors;
    }

    [Saved]
    public Seed? Seed { get; set; }

    /// <summary>
    /// Equal to MaxPrice when the truck is made for one given price.
    /// </summary>
    [Saved]
    public int MinPrice { get; set; }

    [Saved]
    public int MaxPrice { get; set; }

    /// <summary>Whether it may lack body panels.</summary>
    [Saved]
    public bool MissingPanels { get; set; }

    [Saved]
    public int Tier { get; set; }

    [Saved(since: 8)]
    public bool GenerateColors { get; set; }

    /// <summary>
    /// The two-argument Equals is the static one of object, so a null seed on either side is
    /// allowed.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is TruckGeneratorData other
        && Equals(Seed, other.Seed)
        && MinPrice == other.MinPrice
        && MaxPrice == other.MaxPrice
        && MissingPanels == other.MissingPanels
        && Tier == other.Tier
        && GenerateColors == other.GenerateColors;

    /// <summary>
    /// Built from the same values as Equals, and the two must change together. The values can be
    /// set later, so don't change a record while it is a key in a hash table.
    /// </summary>
    public override int GetHashCode() =>
        HashCode.Combine(Seed, MinPrice, MaxPrice, MissingPanels, Tier, GenerateColors);

    public override string ToString() => $"TruckGeneratorData: {{{Seed} {MinPrice} {MaxPrice} {MissingPanels} {Tier}}}";

    /// <summary>The copy has the same seed object.</summary>
    public virtual object Clone() => MemberwiseClone();
}
