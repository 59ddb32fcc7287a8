/*
 * Finds what 300 running routines add to a frame by timing the same frames without and with them.
 * One component hosts them all.
 */
using System.Collections;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>300 routines, of which half waits for the clock.</summary>
internal static class Routines
{
    private const int Frames = 100;

    public static IEnumerable<Figure> Run()
    {
        double empty = Measure.InEngine(() => Measure.Best(RunFrames));
        double full = Measure.InEngine(() =>
        {
            var host = new SceneObject("Host").AddComponent<Host>();
            // Even numbers resume in each frame and odd ones wait a second, 150 of each. The 100
            // frames cover about 1.7 s, so the waiting ones do come due within a run.
            for (int i = 0; i < 300; i++)
                host.StartRoutine(i % 2 == 0 ? EachFrame() : EachSecond());
            return Measure.Best(RunFrames);
        });
        // The cost is for all 300 routines in one frame, not for one routine.
        yield return new Figure("routines", (full - empty) / Frames * 1000, "ms/frame") { Budget = 0.2 };
    }

    /// <summary>
    /// Neither routine ever ends by itself, so the number of running ones stays the same during the
    /// timing.
    /// </summary>
    private static IEnumerator EachFrame()
    {
        while (true)
            yield return null;
    }

    private static IEnumerator EachSecond()
    {
        while (true)
            yield return Wait.Seconds(1f);
    }

    private static void RunFrames()
    {
        for (int i = 0; i < Frames; i++)
            EngineLoop.Frame(1.0 / 60);
    }

    private sealed class Host : Component;
}
