using System;
using System.Diagnostics;
using System.IO;
using EngineLayer;

namespace FOZ.Benchmarks;

internal static class Measure
{
    /// <summary>Seconds of the fastest of several runs: the others were disturbed by whatever else the machine does.</summary>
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

    /// <summary>Runs something in an engine of its own.</summary>
    /// <param name="draws">With a hidden window, to measure drawing.</param>
    public static T InEngine<T>(Func<T> run, bool draws = false)
    {
        string folder = System.IO.Path.Combine(System.IO.Path.GetTempPath(), "foz-benchmark-" + Guid.NewGuid().ToString("N"));
        EngineLoop.Start(new EngineOptions
        {
            Kind = draws ? StartKind.Window : StartKind.Headless, Hidden = true, Width = 64, Height = 36, DataFolder = folder,
        });
        try
        {
            return run();
        }
        finally
        {
            EngineLoop.Stop();
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        }
    }
}
