using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What the purchase yard offers.</summary>
public sealed class TruckGeneratorConfig : Config
{
    [Stored]
    private float frontMountPercentage = 0.8f;

    [Stored]
    private float truckDefaultPersistenceRate = 0.33f;

    [Stored]
    private float truckRefreshPersistenceDecrease = 0.1f;

    [Stored]
    private TruckGeneratorTier[] tiers = [];

    /// <summary>How many of 100 trucks have their engine in front.</summary>
    public float FrontMountPercentage
    {
        get => frontMountPercentage;
        internal init => frontMountPercentage = value;
    }

    /// <summary>
    /// The chance that a truck is still there after the next refresh, and how much it drops each time.
    /// </summary>
    public float TruckDefaultPersistenceRate => truckDefaultPersistenceRate;
    public float TruckRefreshPersistenceDecrease => truckRefreshPersistenceDecrease;
    public int TierCount => tiers.Length;

    /// <summary>From the cheapest to the best, at most three.</summary>
    public IReadOnlyList<TruckGeneratorTier> Tiers
    {
        get => tiers;
        internal init => tiers = [.. value];
    }

    public TruckGeneratorTier GetTier(int tier) => tiers[tier];
}
