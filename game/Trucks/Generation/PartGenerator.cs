using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Makes the used copies of a part that the upgrade screens offer.</summary>
public static class PartGenerator
{
    private const float topPercentage = 0.4f,
        midPercentage = 0.4f,
        bottomPercentage = 0.2f;

    // The share of the price that full wear takes off. A repair costs only a tenth of a part, so if wear took off all
    // that it takes from a part's worth, nobody would buy new ones.
    private const float WornDiscount = 0.3f;

    private static readonly (float Share, float MinWear, float MaxWear)[] bands =
    [
        (topPercentage, 0.5f, 1f),
        (midPercentage, 0.1f, 0.5f),
        (bottomPercentage, 0f, 0.1f),
    ];

    /// <summary>
    /// Returns used copies of a part. The same seed gives the same wear, prices and colours, but always new records.
    /// </summary>
    /// <param name="priceVariation">The share by which a price may lie above or below the part's normal one.</param>
    public static PartData[] GetParts(PartData part, int quantity, float priceVariation, Seed seed)
    {
        var random = new SeededRandom(seed.Value);

        // The rounded shares may add up to one part too many, or to too few: the missing ones are then new.
        float[] wears = bands
            .SelectMany(band =>
                Enumerable
                    .Range(0, (int)MathF.Round(quantity * band.Share))
                    .Select(_ => random.Next(band.MinWear, band.MaxWear))
            )
            .ToArray();
        Array.Resize(ref wears, quantity);

        var shares = new List<float>(quantity); // shares of a new part's price
        PartData[] variants = Array.ConvertAll(wears, wear =>
        {
            PartData variant = part.Duplicate();
            variant.PartID = new UniqueLong();
            variant.Wear = wear;
            shares.Add(
                (1f + random.Next(-priceVariation, priceVariation)) * (1f - WornDiscount * variant.GetWearOrDefault())
            );
            if (variant is IChanelColorable colored and not TyreData)
                colored.SetColors(PartColors.DrawSet(random));
            if (variant.IsPaintable())
                variant.Paint = PartColors.DrawPaint(random);
            return variant;
        });

        // Prices are random, but a worn copy never costs more than a fresher one.
        shares.Sort();
        foreach (
            var (index, variant) in variants.OrderByDescending(static variant => variant.GetWearOrDefault()).Index()
        )
            variant.PriceModifier = shares[index] / (1f - PartData.WearLoss * variant.GetWearOrDefault());
        return ShuffleArray(variants, random);
    }

    public static T[] ShuffleArray<T>(T[] array, SeededRandom? random = null)
    {
        random ??= Numbers.Random;
        for (int count = array.Length; count > 1; count--)
            array.Swap(count - 1, random.Next(count));
        return array;
    }
}
