using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>How much faster than time one truck can be driven: tuning and tests run whole races this way.</summary>
internal static class TruckSteps
{
    private const int Steps = 500;

    public static IEnumerable<Figure> Run()
    {
        double seconds = Measure.InEngine(() =>
        {
            Terrain.Place(200);
            var truck = RayTruck.Make(new Vector3(0f, 3f, 0f));
            truck.Velocity = new Vector3(0f, 0f, 3f);
            double best = Measure.Best(() =>
            {
                for (int i = 0; i < Steps; i++) EngineLoop.Frame(Clock.StepLength);
            });
            // A truck on its roof needs no rays.
            if (truck.Placement.Up.Y < 0.9f || truck.TouchingNow.Count > 0) throw new InvalidOperationException("The truck no longer stands on its wheels.");
            return best;
        });
        yield return new Figure("truck-steps", Steps * Clock.StepLength / seconds, "times-real-time") { Budget = 100, MoreIsBetter = true };
    }
}
