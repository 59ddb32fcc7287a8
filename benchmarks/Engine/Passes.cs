/*
 * Finds the price of one component call by subtraction. RunFrames is timed in an engine without
 * components and again in one with 1000 idle ones; the difference is divided by the number of
 * calls.
 */
using System.Collections.Generic;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>The cost of a frame call to a component that does nothing.</summary>
internal static class Passes
{
    private const int Components = 1000,
        Frames = 100;

    public static IEnumerable<Figure> Run()
    {
        double empty = Measure.InEngine(() => Measure.Best(RunFrames));
        double full = Measure.InEngine(() =>
        {
            for (int i = 0; i < Components; i++)
                new SceneObject("Idle").AddComponent<Idle>();
            return Measure.Best(RunFrames);
        });
        // Each component gets two calls a frame, which makes 100 * 1000 * 2 = 200,000: a
        // difference of 20 ms gives 0.1 µs.
        yield return new Figure("passes", (full - empty) / (Frames * Components * 2) * 1e6, "µs/call") { Budget = 0.1 };
    }

    private static void RunFrames()
    {
        for (int i = 0; i < Frames; i++)
            EngineLoop.Frame(1.0 / 60);
    }

    private sealed class Idle : Component
    {
        private int calls;

        protected internal override void OnFrame() => calls++;

        protected internal override void OnLateFrame() => calls++;
    }
}
