using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Makes trucks from seeds.</summary>
public static class TruckGenerator
{
    private static TruckGeneratorConfig? config;

    /// <summary>The chance of a new truck in the purchase yard to stay over the next refresh.</summary>
    internal static float DefaultPersistenceRate => Config.TruckDefaultPersistenceRate;

    private static TruckGeneratorConfig Config => config ?? throw new InvalidOperationException("The truck generator has not been initialised.");

    /// <summary>Call it once before anything else here.</summary>
    public static void Initialize() => config ??= JUXFramework.Config.Get<TruckGeneratorConfig>();

    /// <param name="stage">A tier of the purchase yard.</param>
    public static TruckGeneratorData GetGeneratorData(Seed seed, int stage, bool missingPanels, bool generateColors)
    {
        TruckGeneratorTier tier = Config.GetTier(stage);
        return new(seed, tier.minTruckCost, tier.maxTruckCost, missingPanels, stage, generateColors);
    }

    public static TruckGeneratorData GetGeneratorData(int stage, bool missingPanels) =>
        GetGeneratorData(Seed.Random(), stage, missingPanels, generateColors: true);

    /// <summary>A full purchase yard.</summary>
    /// <param name="seed">Moves on with each truck.</param>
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

    /// <summary>A truck for each of these prices.</summary>
    public static TruckGeneratorData[] GetGeneratorDataBySpecifiedPrice(int stage, bool missingPanels, bool generateColors, params int[] targetPrices)
    {
        var random = new SeededRandom(Environment.TickCount);
        return targetPrices.Select(price => new TruckGeneratorData(new Seed(random.Next()), price, price, missingPanels, stage, generateColors)).ToArray();
    }
}
