/*
 * Crashes and batters trucks, then checks what became of their panel meshes, stored hits, loose
 * pieces and repairs. Hit passes one blow straight to the damage controller, and Batter passes a
 * seeded series of them. Describe, DescribePieces and DentsOf turn the outcome into strings and
 * sums, which the tests compare before and after a restart, a rebuild or a repair. The tests
 * advance the engine loop themselves, so a change that needs frames must be given them before it
 * is read.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Damage;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PanelDamageTests : VehicleTest
{
    /// <summary>
    /// A downward blow here is recorded by the hood and does not reach the tray door.
    /// PartsStoreALimitedNumberOfTheirOwnHits depends on both.
    /// </summary>
    private static readonly Vector3 nose = new(0.6f, 2.4f, 2.3f);

    [Fact]
    public void AWallDentsAndScratchesTheNoseAndLeavesTheTailAlone()
    {
        Truck record = NewTruck();
        VehicleTruck truck = Make(record);
        Abuse.HitWall(truck, 14f);
        Assert.True(truck.IsDamaged());
        Assert.True(record.Damage![record.FrontBumper!.PartID]!.DamageAverage > 0f);
        Assert.Equal(0f, record.Damage[record.TrayDoor!.PartID]!.DamageAverage);

        // No vertex may stray further from its cached place than its own entry in DeformCache
        // allows. The extra 0.001 leaves room for rounding.
        foreach (DamageTarget panel in truck.GetComponentsInChildren<DamageTarget>())
        {
            DamageTargetCache cache = panel.GetComponent<DamageTargetParams>()!.DamageCache!;
            Mesh mesh = MeshOf(panel);
            for (int i = 0; i < mesh.VertexCount; i++)
                Assert.InRange(
                    Vector3.Distance(mesh.Positions[i], cache.Vertices[i]),
                    0f,
                    cache.DeformCache[0][i] + 0.001f
                );
        }

        // Scratches are kept in the green channel of the vertex colours, so one vertex above 50 is
        // enough to show that the wall left a mark.
        Assert.Contains(Shown<FrontBumperData>(truck).GetComponentsInChildren<DamageTarget>(), panel =>
            MeshOf(panel).Colors.Any(color => color.g > 50)
        );
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void AWreckIsTheSameAfterARestartAndAfterARebuild(int seed)
    {
        Truck record = NewTruck();
        // Restart is followed by a read of Player.Trucks, so the record has to belong to the
        // player before it is saved.
        Player.AddTruck(record);
        VehicleTruck truck = Make(record);
        Batter(truck, seed, hits: 120);
        // Tears the pieces at even positions (0, 2, 4 and so on), so that the save has to hold
        // both torn and attached pieces. The component is looked up again in the loop, which skips
        // a piece whose checker has gone since the list was made.
        foreach (
            PieceJointChecker piece in truck.GetComponentsInChildren<PieceJointChecker>().Where((_, i) => i % 2 == 0)
        )
            if (piece.GetComponent<PieceJointChecker>() != null)
                piece.Tear();
        EngineLoop.Advance(1f);
        // Without both kinds of piece in the record, the comparisons below could pass without
        // testing the stored flags.
        Assert.Contains(record.Damage!, part => part.PiecesAttached.Contains(true));
        Assert.Contains(record.Damage!, part => part.PiecesAttached.Contains(false));
        string[] wreck = Describe(truck);

        Saves.SaveTruck(record);
        Restart();
        ProvingGround.Make();
        // Built from the record that was read back, so a match with the old description means that
        // the save alone is enough to play the wreck again.
        truck = Make(Player.Trucks.Single(), VehicleOptions.Display);
        Assert.Equal(wreck, Describe(truck));
        RunUntilDone(truck.Rebuild(CancellationToken.None, Async.Priority.Immediate));
        Assert.Equal(wreck, Describe(truck));
    }

    // A part remembers a limited number of hits, and forgets those that show least.
    [Fact]
    public void DamageSurvivesARestartDespiteTheLimitOnStoredHits()
    {
        Truck record = NewTruck();
        Player.AddTruck(record);
        VehicleTruck truck = Make(record);
        Batter(truck, seed: 5, hits: 150);
        // Strength 0.2 brings the power of these hits down to between 0.02 and 0.2. A thousand of
        // them push the parts towards the limit of 300 and compete for room with the 150 strong
        // ones.
        Batter(truck, seed: 6, hits: 1000, strength: 0.2f);
        Assert.All(record.Damage!, part => Assert.InRange(part.Collisions.Count, 0, 300));
        string[] pieces = DescribePieces(truck);
        float dents = DentsOf(truck),
            damage = record.GetOverallBodyDamage();

        Saves.SaveTruck(record);
        Restart();
        ProvingGround.Make();
        record = Player.Trucks.Single();
        truck = Make(record, VehicleOptions.Display);
        Assert.Equal(pieces, DescribePieces(truck));
        // Hits that were forgotten no longer add their small dents when the record is replayed, so
        // the sum may differ by one percent. The pieces above must match exactly.
        Assert.InRange(DentsOf(truck), 0.99f * dents, 1.01f * dents);
        Assert.Equal(damage, record.GetOverallBodyDamage(), 0.001f);
    }

    [Fact]
    public void ARepairedTruckLooksAndDentsLikeNew()
    {
        Truck record = NewTruck();
        VehicleTruck truck = Make(record);
        string[] asNew = Describe(truck);
        Batter(truck, seed: 1, hits: 120);
        string[] wreck = Describe(truck);

        // Wear is set as well as damage, so that the repair has rust to remove. The check of
        // _RustStrength below would otherwise prove nothing.
        foreach (PartData part in record.EquippedParts())
            truck.SetWearLevel(part.GetType(), 0.8f);
        RunUntilDone(truck.Repair(record.EquippedParts(), wearFixTime: 0.5f, preRepairDelay: 0.2f));
        EngineLoop.Advance(2f);
        Assert.Equal(asNew, Describe(truck));
        Assert.Equal((false, 0), (truck.IsDamaged(), truck.GetShatteredPieceCount()));
        Assert.Equal(0f, ValuesOf(Shown<HoodData>(truck).MeshRenderers[0]).GetFloat("_RustStrength"));
        Assert.Null(SceneObject.FindByName("Spartickle"));

        // The same seed gives the same blows, so an equal wreck shows that the repair left nothing
        // behind that changes how the panels dent or tear.
        Batter(truck, seed: 1, hits: 120);
        Assert.Equal(wreck, Describe(truck));
    }

    [Fact]
    public void TornPanelsHaveFrayedEdgesUntilRepaired()
    {
        const byte DeepestScratch = 204;
        Truck record = NewTruck();
        VehicleTruck truck = Make(record);
        Batter(truck, seed: 1, hits: 120);
        // Copied into an array before the repair, because the query would find no frayed panels
        // afterwards and the last two checks would pass on an empty list.
        DamageTarget[] torn = [.. truck.GetComponentsInChildren<DamageTarget>().Where(IsFrayed)];
        Assert.NotEmpty(torn);
        Assert.Contains(torn, panel => MeshOf(panel).Colors.Any(static color => color.g > DeepestScratch));

        truck.RepairAll(animate: false, animTime: 0f);
        EngineLoop.Advance(0.1f);
        Assert.DoesNotContain(torn, IsFrayed);
        Assert.DoesNotContain(torn, panel => MeshOf(panel).Colors.Any(static color => color.g > 0));

        // A panel counts as frayed by the shader of its shared material, not by its shape.
        static bool IsFrayed(DamageTarget panel) =>
            panel.GetComponent<MeshRenderer>()!.SharedMaterial!.Shader.Name == "Game/Car/CarShaderCullOff";
    }

    // This happens when the player has paid and at once goes on to the next part.
    [Theory]
    [InlineData(0f)] // while the repair waits to begin
    [InlineData(0.7f)] // while dents and rust fade
    public void ARebuildDoesNotInterruptAPaidRepair(float seconds)
    {
        Truck record = NewTruck();
        VehicleTruck truck = Make(record, VehicleOptions.Display);
        string[] asNew = Describe(truck);
        Batter(truck, seed: 1, hits: 120);
        foreach (PartData part in record.EquippedParts())
            truck.SetWearLevel(part.GetType(), 0.8f);

        Task repair = truck.Repair(record.EquippedParts(), wearFixTime: 1f, preRepairDelay: 0.5f);
        // At 0.7 seconds the delay of 0.5 has passed and the wear has been fading for 0.2 of its 1
        // second. At 0 the delay has not begun to run.
        EngineLoop.Advance(seconds);
        // Showing a copy of the hood swaps a part while the repair is still under way. The repair
        // is awaited afterwards and must still reach its end.
        RunUntilDone(Show(truck, (HoodData)record.Hood!.Duplicate()));
        RunUntilDone(repair);
        EngineLoop.Advance(2f);
        Assert.Equal(asNew, Describe(truck));
        // The hood is the part that was swapped and the cabin is one that stayed, so both ways
        // through the rebuild must end without rust.
        Assert.Equal(0f, ValuesOf(Shown<HoodData>(truck).MeshRenderers[0]).GetFloat("_RustStrength"));
        Assert.Equal(0f, ValuesOf(Shown<CabinData>(truck).MeshRenderers[0]).GetFloat("_RustStrength"));
    }

    [Fact]
    public void DestroyingAWreckEndsAllItsRepairsAndTakesItsPiecesAway()
    {
        // Counted before the truck exists, so that a wheel, an axle or a loose piece left in the
        // scene shows up as a difference at the end.
        int before = CountComponents();
        Truck record = NewTruck();
        VehicleTruck truck = Make(record);
        Batter(truck, seed: 2, hits: 200);
        truck.BreakWheel(0);
        truck.BreakAxle(1);
        // Both repairs would take 60 seconds, but little more than 3 pass in this test. They can
        // complete in that time because Destroy ends them, and they must do so without being
        // cancelled or failing.
        Task repairs = Task.WhenAll(truck.Repair([record.Hood!], 60f, 0f), truck.Repair([record.Cabin!], 60f, 0f));
        EngineLoop.Advance(0.2f);
        truck.Destroy();
        EngineLoop.Advance(3f);
        Assert.True(repairs.IsCompletedSuccessfully);
        Assert.Equal(before, CountComponents());
    }

    [Fact]
    public void APieceThatComesLooseAtSpeedStaysOnItsHinge()
    {
        VehicleTruck truck = Make(NewTruck());
        truck.SetRolling(22f);
        // The number of blows needed is not fixed here, so the loop ends as soon as one piece
        // counts as shattered.
        while (truck.GetShatteredPieceCount() == 0)
            Hit(truck, nose, -Vector3.UnitY, 0.6f);
        EngineLoop.Advance(1f);
        // An entry of false in PiecesAttached means that a piece is torn off. A loose piece that
        // still hangs on its hinge keeps true.
        Assert.DoesNotContain(truck.Damage, part => part.PiecesAttached.Contains(false));
        Assert.All(truck.GetComponentsInChildren<PieceJointChecker>(), piece =>
            Assert.True(piece.GetComponent<PhysicsBody>()!.Mass > 0.01f)
        );
    }

    /// <summary>Any change in the garage makes the game draw it anew.</summary>
    [Fact]
    public void LoosePiecesStopFlexingOnceTheTruckStops()
    {
        VehicleTruck truck = Make(NewTruck());
        while (truck.GetShatteredPieceCount() == 0)
            Hit(truck, nose, -Vector3.UnitY, 0.6f);
        // The truck has to move first and then come to rest under the handbrake, so that the flex
        // values are the ones left over from driving.
        truck.SetRolling(5f);
        truck.Hold(handbrake: 1f);
        EngineLoop.Advance(8f);
        var pieces = truck
            .GetComponentsInChildren<PieceJointChecker>()
            .Select(piece => piece.GetComponent<MeshRenderer>()!)
            .ToArray();
        Vector4[] flex = Array.ConvertAll(pieces, FlexOf);
        // If every vector were zero, the loop below would compare nothing of interest, so at least
        // one piece must have been left bent.
        Assert.Contains(flex, one => one != Vector4.Zero);
        // 120 frames of a sixtieth make 2 seconds. The vectors must stay exactly equal, since any
        // change would cause another drawing.
        for (int frame = 0; frame < 120; frame++)
        {
            EngineLoop.Frame(1.0 / 60);
            Assert.Equal(flex, Array.ConvertAll(pieces, FlexOf));
        }

        static Vector4 FlexOf(MeshRenderer piece)
        {
            var values = new RendererValues();
            piece.GetValues(values);
            return values.GetVector("_FlexDirection");
        }
    }

    [Fact]
    public void ABumperDropsOffWithTheNinthHardHit()
    {
        VehicleTruck truck = Make(NewTruck());
        DamageTarget bumper = Shown<FrontBumperData>(truck).GetComponentInChildren<DamageTarget>()!;
        // Takes the last node of the bumper's skeleton and moves 0.7 back along Z, which gives a
        // fixed place for the blows.
        Vector3 place =
            bumper.GetComponent<DamageTargetParams>()!.DamageCache!.Skeleton.Nodes[^1].Position - Vector3.UnitZ * 0.7f;
        for (int hit = 1; hit <= 9; hit++)
        {
            // Checked at the start of all nine rounds, so the bumper must still hang on after the
            // eighth blow of 0.5.
            Assert.NotNull(bumper.Placement.Parent);
            bumper.Collide(place, 1f, -Vector3.UnitZ, 0.4f, isReplay: false); // too weak to count
            bumper.Collide(place, 1f, -Vector3.UnitZ, 0.5f, isReplay: false);
        }

        Assert.Null(bumper.Placement.Parent);
    }

    [Fact]
    public void ALongScrapeStopsRecordingHitsAndAllocatingMemory()
    {
        VehicleTruck truck = Make(NewTruck());
        Abuse.SetDown(truck);
        // Turned by 180 degrees about Z, the truck lands on its roof. The 6 seconds that follow
        // let it settle, so the slide scrapes the cabin and not the wheels.
        truck.Placement.SetPose(new Vector3(0f, 3.3f, 0f), Rotations.Euler(0f, 0f, 180f));
        EngineLoop.Advance(6f);
        // The first slide fills the records and lets the lists grow. The second one is measured
        // and may neither allocate nor add a hit.
        Slide(3f);
        int hits = RecordOf<CabinData>(truck).Collisions.Count;
        long before = GC.GetAllocatedBytesForCurrentThread();
        Slide(3f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(hits, RecordOf<CabinData>(truck).Collisions.Count);
        // A scrape that recorded nothing would also pass the two checks above, so there must be
        // hits to begin with.
        Assert.True(hits > 0);
        Assert.NotEmpty(RecordOf<CabinData>(truck).Splats); // the ground is dirt

        void Slide(float seconds)
        {
            // Replaces the Z part of the velocity before each frame and keeps the rest, so
            // friction cannot stop the slide while gravity still holds the truck on the ground.
            for (float end = Clock.Time + seconds; Clock.Time < end; EngineLoop.Frame(0.02))
                truck.rigidbody.Velocity = truck.rigidbody.Velocity with { Z = 3f };
        }
    }

    [Fact]
    public void AHitAllocatesOnlyTheRecordThatIsSaved()
    {
        const int SavedBytes = 100; // for each part: a hit and a splash of dirt
        VehicleTruck truck = Make(NewTruck());
        // Found before the measuring starts, so that the search is not charged to the hit.
        var ground = SceneObject.FindByTag("Ground")!.GetComponent<Collider>()!;
        long[] made = new long[8];
        for (int hit = 0; hit < made.Length; hit++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            truck.DamageController!.BodyCollision(ground, isNewCollision: true, nose, 1f, -Vector3.UnitZ, 0.05f);
            made[hit] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Assert.InRange(made.Min(), 0, SavedBytes * truck.Damage.Count()); // now and then the lists grow
    }

    [Fact]
    public void FlyingMudSticksWhereItHitsTheTruck()
    {
        // Away from the origin and turned by 90 degrees, the truck shows whether a splat is stored
        // in its own coordinates. At the origin with no heading, world coordinates would pass as
        // well.
        VehicleTruck truck = TestTrucks.Make(NewTruck(), new Vector3(5f, 0f, 30f), heading: 90f);
        var mud = TemplateStore.Make("Particles/Mud").GetComponent<ParticleEmitter>()!;
        // With no particles of the emitter's own, the one emitted below is the only one that can
        // hit, as Assert.Single requires.
        mud.Rate = 0f;
        mud.SceneObject.AddComponent<MudParticle>();
        EngineLoop.Frame(0.0);
        mud.Emit(
            new ParticleStart
            {
                Position = truck.Placement.Point(new Vector3(0f, 5f, 1.6f)),
                Velocity = -Vector3.UnitY * 8f,
                Lifetime = 2f,
            }
        );
        EngineLoop.Advance(1f);
        Assert.InRange(
            Vector3.Distance(Assert.Single(RecordOf<HoodData>(truck).Splats).Position, new Vector3(0f, 2.8f, 1.6f)),
            0f,
            0.5f
        );
        Assert.True(Shown<HoodData>(truck).GetComponentInChildren<MudDamageTarget>()!.TotalMud > 0f);
    }

    // A save holds all of this, and each start of the garage plays it again.
    [Fact]
    public void PartsStoreALimitedNumberOfTheirOwnHits()
    {
        VehicleTruck truck = Make(NewTruck());
        // The strong hit comes fourth and 696 weak ones follow it. With 300 places it stays only
        // if the limit drops weak hits and not simply the oldest.
        for (int i = 0; i < 700; i++)
            Hit(truck, nose, -Vector3.UnitY, i == 3 ? 0.9f : 0.035f);
        Assert.Equal(300, RecordOf<HoodData>(truck).Collisions.Count);
        Assert.Contains(RecordOf<HoodData>(truck).Collisions, hit => hit.Power == 0.9f);
        Assert.Empty(RecordOf<TrayDoorData>(truck).Collisions);
        Assert.All(truck.Damage, part => Assert.InRange(part.Splats.Count, 0, 300));
    }

    /// <summary>
    /// Reads the record through the first damage target of the part on show, so the part must be
    /// fitted and have a panel. The cast fails if the replayer is of another type.
    /// </summary>
    private static MudDamageReplayData RecordOf<T>(VehicleTruck truck)
        where T : PartData => (MudDamageReplayData)Shown<T>(truck).GetComponentInChildren<DamageTarget>()!.Replayer;

    private static Mesh MeshOf(Component panel) => panel.GetComponent<MeshHolder>()!.SharedMesh!;

    /// <summary>
    /// Names the ground as the thing that was struck and skips the physics, so the place, direction
    /// and power of a blow are exactly those given.
    /// </summary>
    private static void Hit(VehicleTruck truck, Vector3 point, Vector3 direction, float power) =>
        truck.DamageController!.BodyCollision(
            SceneObject.FindByTag("Ground")!.GetComponent<Collider>()!,
            isNewCollision: true,
            point,
            1f,
            direction,
            power
        );

    /// <summary>
    /// Equal seeds, counts and strengths give equal blows, which the tests rely on when they
    /// compare two wrecks. The direction is drawn before the power, and changing that order would
    /// change the wreck of every seed.
    /// </summary>
    private static void Batter(VehicleTruck truck, int seed, int hits, float strength = 1f)
    {
        var random = new SeededRandom((uint)seed);
        for (int i = 0; i < hits; i++)
        {
            // A direction of length 1 is stretched to an ellipsoid around the body, and the blow
            // points back inwards. For example, (0, 0, 1) strikes at (0, 2.3, 2.6) towards
            // negative Z.
            Vector3 outwards = Vectors.Normalise(random.InsideSphere());
            Hit(
                truck,
                new Vector3(0f, 2.3f, 0f) + outwards * new Vector3(1.2f, 0.8f, 2.6f),
                -outwards,
                strength * random.Next(0.1f, 1f)
            );
        }

        EngineLoop.Advance(1f);
    }

    /// <summary>Describes the shape and the marks of each panel on the truck, and then what hangs on it.</summary>
    private static string[] Describe(VehicleTruck truck)
    {
        // Goes first because it runs a frame, and the colours and dents below should be read after
        // that frame.
        string[] pieces = DescribePieces(truck);
        var panels = truck
            .GetComponentsInChildren<DamageTarget>()
            .Select(panel =>
            {
                Color32[] colors = MeshOf(panel).Colors;
                // Dents are rounded to a tenth, so smaller differences do not make two
                // descriptions unequal. Mud is the sum of the red channel and scratches that of
                // the green.
                return $"{panel.Name}: dents {DentsOf(panel):0.0}, mud {colors.Sum(c => c.r)}, scratches {colors.Sum(c => c.g)}";
            });
        return [.. panels.Order(StringComparer.Ordinal), .. pieces];
    }

    /// <summary>Describes what is left of each panel, and what hangs on the truck.</summary>
    private static string[] DescribePieces(VehicleTruck truck)
    {
        // A frame of zero length runs the work that waits for a frame without letting anything
        // move on in time.
        EngineLoop.Frame(0.0);
        // A triangle whose first two corners are the same vertex has no area and counts as
        // removed: (4, 4, 7) is left out, while (4, 5, 7) is counted.
        var panels = truck
            .GetComponentsInChildren<DamageTarget>()
            .Select(panel =>
                $"{panel.Name}: {MeshOf(panel).Triangles.Chunk(3).Count(corners => corners[0] != corners[1])} triangles"
            );
        var pieces = truck
            .GetComponentsInChildren<MeshHolder>()
            .Where(piece => piece.Name.Contains("DamageQueue", StringComparison.Ordinal));
        // Sorted by ordinal value, so the order in which panels and pieces hang on the truck does
        // not matter.
        return
        [
            .. panels
                .Concat(pieces.Select(piece => $"{piece.Name}: {piece.SharedMesh!.VertexCount}"))
                .Order(StringComparer.Ordinal),
        ];
    }

    private static float DentsOf(VehicleTruck truck) => truck.GetComponentsInChildren<DamageTarget>().Sum(DentsOf);

    /// <summary>The distances that the vertices of a panel have moved, added up, in metres.</summary>
    private static float DentsOf(DamageTarget panel)
    {
        Vector3[] asNew = panel.GetComponent<DamageTargetParams>()!.DamageCache!.Vertices;
        // Shifts of up to 0.001 are dropped, because rounding errors would add up over a whole
        // mesh: 2000 vertices that are each 0.0005 off would count as 1 metre.
        return MeshOf(panel).Positions.Zip(asNew, Vector3.Distance).Where(way => way > 0.001f).Sum();
    }

    [Fact]
    public void EveryTruckBodyDentsAgainstAWallAndCanBeRepaired()
    {
        foreach (
            var (name, make) in SampleTrucks
                .All()
                .Where(sample => sample.Key.Contains("Body-") || sample.Key.Contains("Pro"))
        )
        {
            Truck record = make();
            VehicleTruck truck = Make(record);
            Abuse.HitWall(truck, 20f);
            Assert.True(truck.IsDamaged(), name);
            RunUntilDone(truck.Repair(record.EquippedParts(), 0.1f, 0f));
            Assert.False(truck.IsDamaged(), name);
            // Removed before the next truck is made, so that the two do not meet in the same
            // place.
            truck.Destroy();
        }
    }
}
