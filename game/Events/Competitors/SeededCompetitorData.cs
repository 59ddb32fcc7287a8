using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>An opponent: the same name, id and truck for the same seed and difficulty.</summary>
public class SeededCompetitorData : CompetitorData
{
    public SeededCompetitorData(Seed seed, DifficultyCalculator difficulty)
        : base(MakeTruck(seed, difficulty), CompetitorNameDatabase.GetName(seed.Value), IdOf(seed)) => Truck.TruckName = Name;

    internal static long IdOf(Seed seed) => new SeededRandom(seed.Value).Next(byte.MaxValue + 1, int.MaxValue - 1);

    private static Truck MakeTruck(Seed seed, DifficultyCalculator difficulty) => TruckGenerator.CreateTruck(
        seed, difficulty.MinAITruckPrice, difficulty.MaxAITruckPrice, difficulty.AITruckLevel, missingPanels: false, generateColors: true);
}
