using System;
using System.Collections.Generic;
using System.Globalization;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Makes the opponents of an event: no two with one name or id, and the same ones in the same order for the same seed.</summary>
public class Competitors(DifficultyCalculator difficulty, int seed)
{
    private readonly Seed mutatedSeed = new(seed);
    private readonly HashSet<string> generatedNames = [];
    private readonly HashSet<long> generatedIDs = [];

    /// <summary>Others each time.</summary>
    public Competitors(DifficultyCalculator difficulty) : this(difficulty, Environment.TickCount) { }

    public SeededCompetitorData Next() => new(GenerateUniqueCompetitorSeed(), difficulty);

    /// <summary>Makes their trucks on all cores and waits for them. Where one fails, its place stays empty.</summary>
    public SeededCompetitorData?[] Next(int quantity)
    {
        EngineLog.Log("### Dummy Log | Preventing long post-threading pause");
        Seed[] seeds = new Seed[quantity].FillWith(GenerateUniqueCompetitorSeed);
        var competitors = new SeededCompetitorData?[quantity];
        Parallel.For(0, quantity, i =>
        {
            try { competitors[i] = new SeededCompetitorData(seeds[i], difficulty); }
            catch (Exception exception) { Bug.Breadcrumb(exception); }
        });
        Bug.Breadcrumb("Generated competitors", "Quantity", quantity.ToString(CultureInfo.InvariantCulture), "Competitors", competitors.ToArrayString());
        return competitors;
    }

    private Seed GenerateUniqueCompetitorSeed()
    {
        if (generatedNames.Count == CompetitorNameDatabase.Count)
            throw new InvalidOperationException($"There are only names for {CompetitorNameDatabase.Count} competitors.");
        while (true)
        {
            var candidate = new Seed(mutatedSeed.Value);
            mutatedSeed.Mutate();
            var (name, id) = (CompetitorNameDatabase.GetName(candidate.Value), SeededCompetitorData.IdOf(candidate));
            if (generatedNames.Contains(name) || !generatedIDs.Add(id)) continue;
            generatedNames.Add(name);
            mutatedSeed.Mutate(); // saved careers count on this second step
            return candidate;
        }
    }
}
