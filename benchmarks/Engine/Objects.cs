/*
 * Times the making of objects with a component and the search for one by name. Run repeats the
 * whole in three engines and keeps the best times in captured variables.
 */
using System.Collections.Generic;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>Making 100,000 objects, and finding the last one of them.</summary>
internal static class Objects
{
    private const int Count = 100_000;

    public static IEnumerable<Figure> Run()
    {
        // The highest double lets the first run's time win each Min.
        double make = double.MaxValue,
            find = double.MaxValue;
        for (int run = 0; run < 3; run++)
            Measure.InEngine(() =>
            {
                var watch = System.Diagnostics.Stopwatch.StartNew();
                // Stops one short, so that the object made after the loop brings the total to
                // 100,000.
                for (int i = 0; i < Count - 1; i++)
                    new SceneObject("One of many").AddComponent<Plain>();
                new SceneObject("The last").AddComponent<Wanted>();
                make = System.Math.Min(make, watch.Elapsed.TotalSeconds);
                find = System.Math.Min(find, Measure.Best(() => SceneObject.FindByName("The last"), runs: 3));
                return 0;
            });
        // Seconds for all become microseconds for one: 1 s in total gives 10 µs.
        yield return new Figure("objects-make", make / Count * 1e6, "µs") { Budget = 20 };
        yield return new Figure("objects-find", find * 1000, "ms") { Budget = 20 };
    }

    private class Plain : Component;

    private sealed class Wanted : Plain;
}
