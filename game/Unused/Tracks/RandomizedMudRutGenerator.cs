/*
 * Repeats each racing line rutCount times, gives each copy its own settings through
 * GetRutSettings, and hands the whole array to MudRutGenerator, whose task it returns. One Seed
 * goes through all these calls and is mutated in each, so what a pair gets depends on how many
 * came before it. The settings picked for a pair shape both its noise and its ruts.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Noise;

namespace FOZ;

/// <summary>Presses ruts that wander along racing lines, in a way that a seed decides.</summary>
public static class RandomizedMudRutGenerator
{
    private const float SearchEpsilon = 1e-4f;

    /// <param name="rutCount">The number of pairs for each line.</param>
    public static Task GenerateRuts(
        int rutCount,
        bool applyChanges,
        Seed seed,
        IEnumerable<RacingLine> racingLines,
        float deformDistance,
        float? rutSeperation,
        IProgressEvent? progressEvent,
        RandomizedMudRutSettings[] settings
    )
    {
        // Two lines and a rutCount of 3 give six entries, the first line's three first. Running
        // the query a second time would mutate the seed and pick again.
        MudRutGeneratorSettings[] ruts =
        [
            .. racingLines
                .SelectMany(line => Enumerable.Repeat(line, rutCount))
                .Select(line => GetRutSettings(seed, line, deformDistance, rutSeperation, settings)),
        ];
        return MudRutGenerator.GenerateRuts(ruts, applyChanges, GameLayers.Masks.GroundingLayers, progressEvent);
    }

    /// <summary>Makes the settings for one pair of ruts, and moves the seed on.</summary>
    public static MudRutGeneratorSettings GetRutSettings(
        Seed seed,
        RacingLine racingLine,
        float deformDistance,
        float? rutSeperation,
        RandomizedMudRutSettings[] candidates
    )
    {
        // Comes before GetNoise, which reads seed.Value; otherwise pairs on one line would share a
        // seed.
        seed.Mutate();
        // The upper bound is exclusive, and an empty array of candidates fails here.
        RandomizedMudRutSettings picked = candidates[Numbers.Random.Next(0, candidates.Length)];
        var path = new DistortedRacingLine(
            racingLine,
            GetNoise(picked, seed),
            picked.TrackWidthPercentage,
            SearchEpsilon
        );
        return new MudRutGeneratorSettings(
            path,
            deformDistance,
            rutSeperation is { } metres ? picked.WithSeparation(metres) : picked
        );
    }

    public static INoise GetNoise(RandomizedMudRutSettings settings, Seed seed) =>
        new ZorvPerlinGenerator(settings.StretchLength, settings.PerlinOctaves, settings.PerlinPersistence, seed.Value);
}
