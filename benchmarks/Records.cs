using System.Collections.Generic;
using System.Diagnostics;
using EngineLayer;
using FOZ.Content;

namespace FOZ.Benchmarks;

/// <summary>
/// Reading all content records at the start of the game, and making the trucks of an event's opponents.
/// </summary>
internal static class Records
{
    private const int Opponents = 11;

    public static IEnumerable<Figure> Run() =>
        Measure.InEngine<Figure[]>(() =>
        {
            new Workshop(Folders.Packages, Workshop.AllTasks).Make();

            // Only once, as in the game: most of it is compiling.
            long start = Stopwatch.GetTimestamp();
            Info.Setup();
            double loading = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

            TruckGenerator.Initialize();
            var hardest = new DifficultyCalculator(1f, championshipLevel: 4);
            return
            [
                new Figure("records-load", loading, "ms") { Budget = 100 },
                new Figure(
                    "opponents",
                    Measure.Best(() => new Competitors(hardest, seed: 1).Next(Opponents)) * 1000,
                    "ms"
                )
                {
                    Budget = 16,
                },
            ];
        });
}
