/*
 * Derives the current offer from a price range and a seed, so nothing but those three values needs
 * saving. NextOffer moves on by changing the seed.
 */
using System;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>What buyers offer for a truck, one after the other. The same seed always brings the same offers.</summary>
public sealed class TruckSellOffers
{
    [Saved]
    private readonly int minPrice;

    [Saved]
    private readonly int maxPrice;

    [Saved]
    private readonly Seed seed;

    public TruckSellOffers(int minPrice, int maxPrice, Seed seed)
    {
        if (maxPrice < minPrice)
            throw new ArgumentOutOfRangeException(
                nameof(maxPrice),
                maxPrice,
                "Max Price cannot be less than Min Price."
            );
        ArgumentNullException.ThrowIfNull(seed);
        this.minPrice = minPrice;
        this.maxPrice = maxPrice;
        // A private copy, so that NextOffer doesn't change the caller's seed.
        this.seed = (Seed)seed.Clone();
    }

    public int MaxPrice => maxPrice;
    public Seed Seed => seed;

    /// <summary>
    /// A fresh generator each time makes repeated calls agree until the seed changes. From 1000 to
    /// 2000, a draw of 0.25 gives 1250.
    /// </summary>
    public int GetCurrentOffer() =>
        (int)(minPrice + ((long)maxPrice - minPrice) * new SeededRandom(seed.Value).NextDouble());

    public void NextOffer() => seed.Mutate();

    public override bool Equals(object? obj) =>
        obj is TruckSellOffers other
        && (minPrice, maxPrice) == (other.minPrice, other.maxPrice)
        && seed.Equals(other.seed);

    /// <summary>
    /// Leaves out the seed, which NextOffer changes, so the hash stays stable. Equal offers still
    /// hash alike.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(minPrice, maxPrice);
}
