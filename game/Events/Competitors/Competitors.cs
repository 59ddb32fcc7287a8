using System;
using System.Collections.Generic;
using System.Globalization;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Makes the opponents of an event. No two have the same id, nor the same name while names last, and the same seed
/// gives the same ones in the same order.
/// </summary>
public class Competitors(DifficultyCalculator difficulty, int seed)
{
    private const int MaxReplacements = 8; // for one place; more failures mean that the records allow no such truck

    private readonly Seed mutatedSeed = new(seed);
    private readonly HashSet<string> generatedNames = [];
    private readonly HashSet<long> generatedIDs = [];

    /// <summary>Makes different opponents each time.</summary>
    public Competitors(DifficultyCalculator difficulty)
        : this(difficulty, System.Environment.TickCount) { }

    /// <summary>What the player's truck is called. No opponent bears the same name.</summary>
    public string? PlayerName { get; init; }

    public SeededCompetitorData Next() => TryMake(GenerateUniqueCompetitorSeed()) ?? MakeReplacement();

    /// <summary>
    /// Makes their trucks on all cores and waits for them. Where one fails, the next seed takes its place.
    /// </summary>
    public SeededCompetitorData[] Next(int quantity)
    {
        EngineLog.Note("### Dummy Log | Preventing long post-threading pause");
        Seed[] seeds = new Seed[quantity].FillWith(GenerateUniqueCompetitorSeed);
        var made = new SeededCompetitorData?[quantity];
        Parallel.For(0, quantity, i => made[i] = TryMake(seeds[i]));
        SeededCompetitorData[] competitors = Array.ConvertAll(made, competitor => competitor ?? MakeReplacement());
        Bug.Breadcrumb(
            "Generated competitors",
            "Quantity",
            quantity.ToString(CultureInfo.InvariantCulture),
            "Competitors",
            competitors.ToArrayString()
        );
        return competitors;
    }

    /// <summary>Called by several threads at once.</summary>
    internal virtual SeededCompetitorData Make(Seed competitorSeed) => new(competitorSeed, difficulty, PlayerName);

    private SeededCompetitorData? TryMake(Seed competitorSeed)
    {
        try
        {
            return Make(competitorSeed);
        }
        catch (Exception exception)
        {
            Bug.Breadcrumb(exception);
            return null;
        }
    }

    private SeededCompetitorData MakeReplacement()
    {
        for (int tries = 1; tries < MaxReplacements; tries++)
            if (TryMake(GenerateUniqueCompetitorSeed()) is { } competitor)
                return competitor;
        return Make(GenerateUniqueCompetitorSeed());
    }

    private Seed GenerateUniqueCompetitorSeed()
    {
        if (generatedNames.Count == CompetitorNameDatabase.Count)
            generatedNames.Clear();
        while (true)
        {
            var candidate = new Seed(mutatedSeed.Value);
            mutatedSeed.Mutate();
            string name = CompetitorNameDatabase.GetName(candidate.Value);
            long id = SeededCompetitorData.IdOf(candidate);
            if (generatedNames.Contains(name) || !generatedIDs.Add(id))
                continue;
            generatedNames.Add(name);
            mutatedSeed.Mutate(); // saved careers count on this second step
            return candidate;
        }
    }
}
