/*
 * Changes parts of a truck while earlier rebuilds may still be running, and checks the queue, the
 * finished truck and what is left in memory. Requests return a Task<bool>, and the tests run the
 * frames themselves, so they can step in between. The result is true for a rebuild that was
 * carried out, and false for one that was replaced by a later request, had nothing to change or
 * lost its truck. A failure surfaces as an exception from the task.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class VehicleRebuildTests : VehicleTest
{
    [Fact]
    public void OfThreeQuickRebuildsOnlyTheFirstAndLastRun()
    {
        VehicleTruck truck = Make(NewTruck(), VehicleOptions.Display);
        BlockData[] blocks = [.. DataInfo.ByType<BlockData>().Skip(1).Take(3)];
        // All three are requested before a frame runs, so the first is under way while the others
        // come in.
        Task<bool>[] requests = Array.ConvertAll(blocks, block => Show(truck, block));
        Assert.True(truck.IsRebuilding);
        // Only one request waits at a time: the third takes the second one's place, which ends
        // with false.
        Assert.Equal([true, false, true], RunUntilDone(Task.WhenAll(requests)));
        Assert.False(truck.IsRebuilding);
        // Without its "_LOD0" ending, the entity's name must be found in the source of the last
        // block requested.
        Assert.Contains(
            Shown<BlockData>(truck).Name[..^"_LOD0".Length],
            blocks[2].Info.Source,
            StringComparison.Ordinal
        );
        Assert.False(RunUntilDone(Show(truck, blocks[2]))); // it is there already
    }

    [Fact]
    public void AFailedRebuildTakesTheWaitingOneWithItAndFreesTheQueue()
    {
        Truck record = NewTruck();
        VehicleTruck truck = Make(record, VehicleOptions.Display);
        // Takes the sump away without rebuilding, so the loss only comes out in the next rebuild,
        // which then fails.
        RunUntilDone(
            truck.SetPartData(
                typeof(SumpData),
                null,
                shouldRebuild: false,
                CancellationToken.None,
                Async.Priority.Immediate
            )
        );
        Task<bool> failing = Show(truck, DataInfo.ById<BlockData>(2)),
            waiting = Show(truck, DataInfo.ById<BlockData>(3));
        // Both tasks must throw the very same exception object: the waiting request shares the
        // failure and isn't tried by itself.
        Assert.Same(
            Record.Exception(() => RunUntilDone(failing)),
            Assert.Throws<InvalidOperationException>(() => RunUntilDone(waiting))
        );
        Assert.False(truck.IsRebuilding);
        // With the sump back, a new request succeeds, so the failure hasn't blocked the queue.
        Assert.True(RunUntilDone(Show(truck, record.Sump)));
    }

    [Theory]
    [InlineData(VehicleOptions.Display)]
    [InlineData(VehicleOptions.Display | VehicleOptions.CombineEngine)]
    [InlineData(VehicleOptions.Event)]
    public void TwoHundredRapidRebuildsLeakNothing(VehicleOptions options)
    {
        Truck record = NewTruck();
        VehicleTruck truck = Make(record, options);
        // One full rebuild comes before the measurements, so that anything kept from a first
        // rebuild isn't taken for a leak.
        RebuildAll();
        int components = CountComponents(),
            vertices = CountDrawnVertices(truck);
        long memory = GC.GetTotalMemory(forceFullCollection: true);

        // The fixed seed repeats the same order of parts and pauses in each run.
        var random = new SeededRandom(3);
        PartData[] parts = [.. record.EquippedParts()];
        var requests = new List<Task<bool>>();
        for (int i = 0; i < 200; i++)
        {
            var cancel = new CancellationTokenSource();
            // Parts are replaced by copies of themselves, so the truck must end with the same
            // components and vertices.
            PartData part = parts[random.Next(0, parts.Length)];
            requests.Add(
                truck.SetPartData(
                    part.GetType(),
                    part.Duplicate(),
                    shouldRebuild: true,
                    cancel.Token,
                    Async.Priority.Background
                )
            );
            // Cancels requests 0, 7, 14 and so on up to 196, 29 of the 200, straight after they
            // are made.
            if (i % 7 == 0)
                cancel.Cancel();
            // Pauses of differing length, sometimes none, let new requests meet a rebuild at
            // different stages.
            for (int frames = random.Next(0, 6); frames > 0; frames--)
                EngineLoop.Frame(0.001);
        }

        // Cancelled requests must finish normally too; a task that ended as cancelled would make
        // the combined one end so as well.
        RunUntilDone(Task.WhenAll(requests));
        Assert.Equal((components, vertices), (CountComponents(), CountDrawnVertices(truck)));
        RebuildAll();
        Assert.Equal((components, vertices), (CountComponents(), CountDrawnVertices(truck)));
        // Only growth is limited, to 4 MB; using less memory than before is fine.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 4_000_000);

        void RebuildAll() => RunUntilDone(truck.Rebuild(CancellationToken.None, Async.Priority.Background));
    }

    [Fact]
    public void AnEventTruckKeepsItsWholeEngineThroughARebuild()
    {
        Truck record = NewTruck();
        VehicleTruck truck = Make(record);
        int vertices = CountDrawnVertices(truck);
        // The new radiator is a copy, so the vertex count can only change if something else, such
        // as a piece of the engine, goes missing.
        RunUntilDone(Show(truck, (RadiatorData)record.Radiator!.Duplicate()));
        Assert.Equal(vertices, CountDrawnVertices(truck));
    }

    [Fact]
    public void MeasuringADefaultPartDoesNotDisturbARebuildOrOtherParts()
    {
        VehicleTruck truck = Make(NewTruck(), VehicleOptions.Display);
        Vector3[] Places() =>
            Array.ConvertAll(truck.GetComponentsInChildren<PartEntity>(), part => part.transform.Position);
        Vector3[] places = Places();
        PartEntity oldBlock = Shown<BlockData>(truck);

        // The part is measured while the truck stands finished, and no part may move because of
        // it.
        Assert.True(truck.GetDefaultPartBounds(typeof(TurbochargerData)).Size.Y > 0.1f);
        Assert.Equal(places, Places());

        Task<bool> rebuild = Show(truck, DataInfo.ById<BlockData>(2));
        // Waits until the new block has taken over, so that the next measurement falls into the
        // middle of the rebuild.
        RunUntil(() => Shown<BlockData>(truck) != oldBlock);
        truck.GetDefaultPartBounds(typeof(CanopyData));
        RunUntilDone(rebuild);
        // A frame of no length lets the old block be destroyed without moving time on.
        EngineLoop.Frame(0.0);
        // The variable still holds the old entity; it compares equal to null once the engine has
        // destroyed it.
        Assert.True(oldBlock == null && Shown<BlockData>(truck).gameObject.ActiveInTree);
    }

    [Fact]
    public void ASuperchargerCutsAHoleIntoTheHoodAndLiftsTheCarburettor()
    {
        Truck record = NewTruck();
        record.Chassis!.SetChassisOrientation(ChassisType.Front);
        VehicleTruck truck = Make(record, VehicleOptions.Display);
        float before = truck.CarburetorOffset.Y;
        Assert.False(((HoodEntity)Shown<HoodData>(truck)).HasBlowerHole);

        RunUntilDone(Show(truck, DataInfo.ByType<SuperchargerData>().Last()));
        // The hood is fetched again, as the rebuild may have replaced it. Only the supercharger
        // was changed, yet the hood has to follow.
        Assert.True(((HoodEntity)Shown<HoodData>(truck)).HasBlowerHole);
        Assert.True(truck.CarburetorOffset.Y > before + 0.05f);
    }

    [Fact]
    public void ATruckThatIsDestroyedDuringARebuildEndsItQuietly()
    {
        int before = CountComponents();
        VehicleTruck truck = Make(NewTruck());
        Task<bool> rebuild = truck.Rebuild(CancellationToken.None, Async.Priority.Background);
        // Runs the rebuild for a moment, so that the truck is destroyed with the work half done.
        EngineLoop.Advance(0.1f);
        EngineObject.DestroyNow(truck.gameObject); // as the end of a frame does
        Assert.False(RunUntilDone(rebuild));
        // Counted from before the truck was built, so parts made for the unfinished rebuild must
        // be gone too.
        Assert.Equal(before, CountComponents());
    }

    // The garage may look at something else by then. Decals make each rebuild take some frames longer.
    [Fact]
    public void NewPartsShowThemselvesAndNothingComesBeforeThemMeanwhile()
    {
        Truck record = NewTruck();
        record.DecalData!.Insert(0, SampleDecals.Text("7", Vector3.UnitY * 8f, 1f, Color.White));
        VehicleTruck truck = Make(record, VehicleOptions.Display);
        // This focus keeps the hood hidden, and it stays set during both rebuilds below.
        truck.TransparentForType(typeof(ChassisData));
        Watch(
            truck.ApplyModifiedParts(
                record.With<BlockData>(3).With<SuperchargerData>(3),
                CancellationToken.None,
                Async.Priority.Background
            )
        );
        Watch(Show(truck, (ChassisData)record.Chassis!.Duplicate()));
        // Fetched only after both rebuilds, so that these are the entities now on the truck.
        PartEntity[] made = [Shown<BlockData>(truck), Shown<SuperchargerData>(truck), Shown<ChassisData>(truck)];
        Assert.All(made, static part => Assert.True(part.Visible, part.Name));

        // Steps the rebuild frame by frame and looks after each one, because a hood that flashes
        // up for a single frame would be gone by the end.
        void Watch(Task<bool> rebuild)
        {
            while (!rebuild.IsCompleted)
            {
                EngineLoop.Frame(0.01);
                Assert.DoesNotContain(truck.GetComponentsInChildren<HoodEntity>(), static hood => hood.Visible);
            }
            Assert.True(rebuild.Result);
        }
    }

    /// <summary>
    /// Counts a mesh once for each enabled renderer that shows it, so doubled or missing parts
    /// change the sum even when they share a mesh.
    /// </summary>
    private static int CountDrawnVertices(Vehicle vehicle) =>
        vehicle
            .GetComponentsInChildren<MeshRenderer>()
            .Where(renderer => renderer.Enabled)
            .Sum(renderer => renderer.GetComponent<MeshHolder>()!.SharedMesh!.VertexCount);
}
