/*
 * Times a fixed number of engine steps with one truck in several surroundings, and counts the
 * memory that those steps allocate. Run starts the game once inside the engine and calls Of for
 * each case in turn; Of makes a fresh trial, lets the case alter it, waits and then measures. Each
 * case gives two figures, one for speed and one for garbage.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>
/// How much faster than real time a truck with all its controllers can be driven, at its easiest and at its worst.
/// </summary>
internal static class RealTruckSteps
{
    private const int Steps = 100;

    public static IEnumerable<Figure> Run() =>
        Measure.InEngine<List<Figure>>(() =>
        {
            GameStartUp.Run();
            return
            [
                .. Of("real-truck-steps", 200, trial => trial.Truck.Hold(throttle: 0.6f, steering: 0.5f)),
                .. Of("real-truck-steps-in-water", 200, trial => trial.AddPond(-10f, 300f, 1.3f)),
                .. Of("real-truck-steps-in-mud", 100, trial => trial.AddMud(4f, 160)),
                .. Of("real-truck-steps-at-wall", 100, trial =>
                    trial.AddWall(new Vector3(0f, 3f, 4.5f), new Vector3(30f, 6f, 2f))
                ),
                .. Of("real-truck-steps-on-roof", 100, trial =>
                    trial.Truck.Placement.SetPose(Vector3.UnitY * 3.4f, Rotations.Euler(0f, 0f, 180f))
                ),
            ];
        });

    private static Figure[] Of(string name, double budget, Action<Trial> prepare)
    {
        using var trial = new Trial(TestTrucks.Middling());
        // Full throttle is set before the case is prepared, so that a case can replace it, as the
        // first one does.
        trial.Truck.Hold(throttle: 1f);
        prepare(trial);
        EngineLoop.Advance(3f);
        double seconds = Measure.Best(Drive, runs: 4);
        // Counted in a further drive after the timed ones, so that what only the first steps
        // allocate is left out. The counter covers this thread alone.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Drive();
        double garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        // Driven time over needed time: if 100 steps made up 2 seconds of driving and took 0.01
        // seconds, the figure would be 200.
        return
        [
            new(name, Steps * Clock.StepLength / seconds, "times-real-time") { Budget = budget, MoreIsBetter = true },
            new(name + "-garbage", garbage / Steps, "bytes-a-step") { Budget = 0 },
        ];

        static void Drive()
        {
            for (int i = 0; i < Steps; i++)
                EngineLoop.Frame(Clock.StepLength);
        }
    }
}
