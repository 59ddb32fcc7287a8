/*
 * Measures four costs of trucks in milliseconds: building one, swapping its parts, denting it, and
 * building it again with recorded damage. Each public method hands its work to Time, which enters
 * the engine, starts the game, makes the proving ground and only then calls the measurement. The
 * measurements return seconds, which Time turns into milliseconds. Work that waits for a frame is
 * included, as the measured actions end with one.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using EngineLayer;
using FOZ.Content;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>
/// Building and denting the game's own trucks, at their finest level of detail and with their assets loaded.
/// </summary>
internal static class RealTrucks
{
    private const int RecordedHits = 300;

    public static IEnumerable<Figure> RunBuild() => [Time("truck-build", budget: 150, static () =>
            {
                Truck record = TestTrucks.Pro();
                return Measure.Best(() => Remove(TestTrucks.Make(record, Vector3.Zero)));
            })];

    /// <summary>Swaps parts in the garage. The block is the worst: six other parts go with it.</summary>
    public static IEnumerable<Figure> RunSwap() => [Time("truck-swap", budget: 33, static () =>
            {
                VehicleTruck truck = TestTrucks.Make(TestTrucks.Pro(), Vector3.Zero, options: VehicleOptions.Display);
                // Every type is timed by itself and the slowest makes the figure, so a quick swap
                // can't hide a slow one as an average would.
                return new[] { typeof(BlockData), typeof(CabinData), typeof(TyreFrontData) }.Max(type =>
                    Measure.Best(() =>
                    {
                        var swap = truck.SetPartData(
                            type,
                            truck.GetEquippedPart(type)!.Duplicate(),
                            shouldRebuild: true,
                            CancellationToken.None,
                            Async.Priority.Immediate
                        );
                        // A swap that went on later would end outside the measured time and make
                        // the figure too good, so it has to be complete on return.
                        if (!swap.IsCompletedSuccessfully)
                            throw new InvalidOperationException(
                                $"The {type.Name} was not replaced synchronously.",
                                swap.Exception
                            );
                        EngineLoop.Frame(0.0);
                    })
                );
            })];

    /// <summary>
    /// Dents the nose, where most panels meet, including the first frame in which the dent takes shape.
    /// </summary>
    public static IEnumerable<Figure> RunDent() => [Time("dent", budget: 2, static () =>
            {
                VehicleTruck truck = TestTrucks.Make(TestTrucks.Pro(), Vector3.Zero);
                // The wall stands far from the truck and is there only to be named as the other
                // collider; the contact itself is given by hand below.
                var wall = Abuse.Wall(new Vector3(0f, 0f, 50f), 0f).GetComponent<Collider>()!;
                // The same truck takes the same blow in every run and is not renewed in between.
                return Measure.Best(() =>
                {
                    truck.DamageController!.BodyCollision(
                        wall,
                        isNewCollision: true,
                        new Vector3(0.8f, 2.3f, 2.4f),
                        1f,
                        -Vector3.UnitZ,
                        0.05f
                    );
                    EngineLoop.Frame(0.001);
                });
            })];

    /// <summary>How much longer a truck takes to build after many hits all round than a new one.</summary>
    public static IEnumerable<Figure> RunReplay() => [Time("dent-replay", budget: 200, static () =>
            {
                Truck record = TestTrucks.Pro();
                // Measured before the hits are recorded, because they go into the same record,
                // from which the dented truck is built later.
                double asNew = Measure.Best(() => Remove(TestTrucks.Make(record, Vector3.Zero)));
                var random = new SeededRandom(1);
                for (int i = 0; i < RecordedHits; i++)
                {
                    Vector3 outwards = Vectors.Normalise(random.InsideSphere());
                    // Points lie on an ellipsoid round the truck's middle, and the blow goes
                    // inwards. Outwards of (0, 0, 1) gives the point (0, 2.3, 2.5) and the
                    // direction (0, 0, -1).
                    Vector3 point = new Vector3(0f, 2.3f, 0f) + outwards * new Vector3(1.1f, 0.7f, 2.5f);
                    float power = random.Next(0.04f, 0.5f);
                    // Every part is told of every hit, so the record holds replay data for all of
                    // them, as needed for a build at its slowest.
                    foreach (MudDamageReplayData part in record.Damage!)
                    {
                        part.OnCollision(LayerTable.T4m, point, 1f, -outwards, power);
                        part.OnSplat(point, 1f, 0.125f);
                    }
                }

                return Measure.Best(() => Remove(TestTrucks.Make(record, Vector3.Zero)), runs: 5) - asNew;
            })];

    /// <summary>
    /// Belongs to the measured time of a build. The frame of no length gives the engine its turn
    /// after each truck, before the next one is made.
    /// </summary>
    private static void Remove(VehicleTruck truck)
    {
        truck.Destroy();
        EngineLoop.Frame(0.0);
    }

    private static Figure Time(string name, double budget, Func<double> measure) =>
        new(
            name,
            1000
                * Measure.InEngine(() =>
                {
                    GameStartUp.Run();
                    ProvingGround.Make();
                    return measure();
                }),
            "ms"
        )
        {
            Budget = budget,
        };
}
