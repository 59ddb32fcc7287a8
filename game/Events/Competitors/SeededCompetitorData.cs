/*
 * Derives id, name and truck separately from one seed; the difficulty only shapes the truck, and
 * the name gives way to a spare one if the player's truck already has it. The base constructor
 * takes all three first, and only then is the truck renamed to match its driver.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>An opponent: the same name, id and truck for the same seed and difficulty.</summary>
public class SeededCompetitorData : CompetitorData
{
    /// <param name="takenName">What the player's truck is called.</param>
    public SeededCompetitorData(Seed seed, DifficultyCalculator difficulty, string? takenName = null)
        : base(MakeTruck(seed, difficulty), NameOf(seed, takenName), IdOf(seed)) => Truck.TruckName = Name;

    /// <summary>
    /// Starts at 256, just above the largest byte, so it can't meet a player's id.
    /// </summary>
    internal static long IdOf(Seed seed) => new SeededRandom(seed.Value).Next(byte.MaxValue + 1, int.MaxValue - 1);

    private static string NameOf(Seed seed, string? takenName)
    {
        string name = CompetitorNameDatabase.GetName(seed.Value);
        return name.Equals(takenName, StringComparison.CurrentCultureIgnoreCase)
            ? CompetitorNameDatabase.SpareName
            : name;
    }

    private static Truck MakeTruck(Seed seed, DifficultyCalculator difficulty) =>
        TruckGenerator.CreateTruck(
            seed,
            difficulty.MinAITruckPrice,
            difficulty.MaxAITruckPrice,
            difficulty.AITruckLevel,
            missingPanels: false,
            generateColors: true
        );
}
