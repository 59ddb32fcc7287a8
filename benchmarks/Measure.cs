using System;
using System.Diagnostics;
using System.IO;
using EngineLayer;

namespace FOZ.Benchmarks;

internal static class Measure
{
    /// <summary>
    /// Seconds of the fastest of several runs: the others were disturbed by whatever else the machine does.
    /// </summary>
    public static double Best(Action run, int runs = 10)
    {
        run();
        double best = double.MaxValue;
        for (int i = 0; i < runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        return best;
    }

    /// <summary>
    /// Seconds that the fastest of several runs keeps the game busy; what the graphics card then does is waited for,
    /// but not counted.
    /// </summary>
    public static double BestCalls(Action run, int runs = 50)
    {
        double best = double.MaxValue;
        for (int i = 0; i <= runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            run();
            double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            if (i > 0)
                best = Math.Min(best, seconds); // the first one takes memory and compiles
            Drawing.WaitForCard();
        }
        return best;
    }

    /// <summary>Runs something in an engine of its own.</summary>
    /// <param name="draws">Whether to use a hidden window, to measure drawing.</param>
    /// <param name="isUnattended">
    /// Whether only the results of the runs count, and not what the engine needs for them.
    /// </param>
    public static T InEngine<T>(
        Func<T> run,
        bool draws = false,
        int width = 64,
        int height = 36,
        bool isUnattended = false
    )
    {
        string folder = Directory.CreateTempSubdirectory("foz-benchmark-").FullName;
        EngineLoop.Start(
            new EngineOptions
            {
                Kind = draws ? StartKind.Window : StartKind.Headless,
                Hidden = true,
                Width = width,
                Height = height,
                DataFolder = folder,
                IsUnattended = isUnattended,
            }
        );
        try
        {
            return run();
        }
        finally
        {
            EngineLoop.Stop();
            Directory.Delete(folder, recursive: true);
        }
    }
}
