using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Makes the used copies of a part that the upgrade screens offer.</summary>
public static class PartGenerator
{
    private const float topPercentage = 0.4f, midPercentage = 0.4f, bottomPercentage = 0.2f;

    // What full wear takes off the price. A repair costs a tenth of a part, so with all that wear takes from its worth nobody would buy new ones.
    private const float WornDiscount = 0.3f;

    private static readonly (float Share, float MinWear, float MaxWear)[] bands =
        [(topPercentage, 0.5f, 1f), (midPercentage, 0.1f, 0.5f), (bottomPercentage, 0f, 0.1f)];

    /// <summary>The same wear, prices and colours for the same seed, but always new parts.</summary>
    /// <param name="priceVariation">The share by which a price may lie above or below that of the content.</param>
    public static PartData[] GetParts(PartData part, int quantity, float priceVariation, Seed seed)
    {
        var random = new SeededRandom(seed.Value);

        // Rounded shares may come to one more than is asked for, or to less: then the rest are new.
        float[] wears = bands.SelectMany(band => Enumerable.Range(0, (int)MathF.Round(quantity * band.Share))
            .Select(_ => random.Next(band.MinWear, band.MaxWear))).ToArray();
        Array.Resize(ref wears, quantity);

        var shares = new List<float>(quantity); // of the price of a new one
        PartData[] variants = Array.ConvertAll(wears, wear =>
        {
            PartData variant = part.Duplicate();
            (variant.PartID, variant.Wear) = (new UniqueLong(), wear);
            shares.Add((1f + random.Next(-priceVariation, priceVariation)) * (1f - WornDiscount * variant.GetWearOrDefault()));
            if (variant is IChanelColorable colored and not TyreData) colored.SetColors(PartColors.DrawSet(random));
            if (variant.IsPaintable()) variant.Paint = PartColors.DrawPaint(random);
            return variant;
        });

        // Chance decides how dear they all are, but never makes a worn copy dearer than a fresher one.
        shares.Sort();
        foreach (var (index, variant) in variants.OrderByDescending(static variant => variant.GetWearOrDefault()).Index())
            variant.PriceModifier = shares[index] / (1f - PartData.WearLoss * variant.GetWearOrDefault());
        return ShuffleArray(variants, random);
    }

    public static T[] ShuffleArray<T>(T[] array, SeededRandom? random = null)
    {
        random ??= Numbers.Random;
        for (int count = array.Length; count > 1; count--) array.Swap(count - 1, random.Next(count));
        return array;
    }
}
