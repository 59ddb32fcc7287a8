using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The purchase yard keeps no trucks, only what it takes to generate them.
public static partial class TruckGenerator
{
    /// <summary>The chance that a new truck in the purchase yard survives the next refresh.</summary>
    internal static float DefaultPersistenceRate => Config.TruckDefaultPersistenceRate;

    /// <param name="stage">A tier of the purchase yard.</param>
    public static TruckGeneratorData GetGeneratorData(Seed seed, int stage, bool missingPanels, bool generateColors)
    {
        TruckGeneratorTier tier = Config.GetTier(stage);
        return new(seed, tier.minTruckCost, tier.maxTruckCost, missingPanels, stage, generateColors);
    }

    public static TruckGeneratorData GetGeneratorData(int stage, bool missingPanels) =>
        GetGeneratorData(Seed.Random(), stage, missingPanels, generateColors: true);

    /// <summary>The data for a full purchase yard.</summary>
    /// <param name="seed">Advances with each truck.</param>
    public static TruckGeneratorData[] GetGeneratorDataFromConfig(bool missingPanels, bool generateColors, Seed seed)
    {
        var trucks = new List<TruckGeneratorData>();
        for (int tier = 0; tier < Config.TierCount; tier++)
        for (int i = 0; i < Config.GetTier(tier).truckCount; i++)
        {
            trucks.Add(GetGeneratorData((Seed)seed.Clone(), tier, missingPanels, generateColors));
            seed.Mutate();
        }
        return trucks.ToArray();
    }

    public static TruckGeneratorData[] GetGeneratorDataFromConfig(bool missingPanels) =>
        GetGeneratorDataFromConfig(missingPanels, generateColors: true, Seed.Random());

    /// <summary>The data for one truck at each target price.</summary>
    public static TruckGeneratorData[] GetGeneratorDataBySpecifiedPrice(
        int stage,
        bool missingPanels,
        bool generateColors,
        params int[] targetPrices
    )
    {
        var random = new SeededRandom(System.Environment.TickCount);
        return targetPrices
            .Select(price => new TruckGeneratorData(
                new Seed(random.Next()),
                price,
                price,
                missingPanels,
                stage,
                generateColors
            ))
            .ToArray();
    }
}
