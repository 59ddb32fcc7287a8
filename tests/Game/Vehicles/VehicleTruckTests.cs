/*
 * Creates trucks, refits them, puts them back on the ground and destroys them, and checks physics,
 * water, effects, sound and memory along the way. Most tests build a Trial, which owns the truck
 * and the obstacles, then step the simulation with Drive or EngineLoop and read the truck's state.
 * Tests of creation itself go through Create and run the returned task with RunUntilDone.
 * Simulated time passes only while a test advances it, so the order of setting, advancing and
 * reading matters.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Making, changing and putting back a truck that is driven.</summary>
public sealed class VehicleTruckTests : GameTest
{
    /// <summary>
    /// The same truck is loaded at two priorities, because the drivetrain's values must not depend
    /// on the order or the pace in which loading gets done.
    /// </summary>
    [Theory]
    [InlineData(Async.Priority.Immediate)]
    [InlineData(Async.Priority.Background)]
    public void ClutchAndShiftPointMatchTheEngineAtAnyLoadingSpeed(Async.Priority priority)
    {
        var truck = RunUntilDone(Create(TestTrucks.Pro(), priority));
        EngineLoop.Advance(0.1f);
        var drivetrain = truck.GetComponent<Drivetrain>()!;
        // A clutch that holds less than the engine's peak torque would slip at full throttle, so
        // the peak is the lower limit.
        Assert.InRange(drivetrain.clutchMaxTorque, truck.GetMaxTorque(), 1.6f * truck.GetMaxTorque());
        Assert.Equal(truck.GetMaxPowerRPM(), drivetrain.shiftUpRPM);
    }

    [Fact]
    public void CreatingATruckFailsCleanlyAndCanBeCancelled()
    {
        Truck broken = TestTrucks.Starter();
        // Bound gearboxes have to go too, or the truck would still have one and creation would not
        // fail.
        broken.RemoveAll<GearboxData>(includeBound: true);
        var error = Assert.Throws<InvalidOperationException>(() => RunUntilDone(Create(broken, Async.Priority.High)));
        Assert.StartsWith("Failed to create VehicleTruck", error.Message, StringComparison.Ordinal);
        // A failed creation must not leave a half-built truck in the scene.
        Assert.Empty(SceneObject.FindAll<VehicleTruck>());

        using var cancellation = new CancellationTokenSource();
        var creation = Create(TestTrucks.Starter(), Async.Priority.Background, cancellation.Token);
        cancellation.Cancel();
        // Cancelling does not make the task throw here: it still ends with a truck, which stays
        // about 500 below the ground instead of being set down.
        Assert.InRange(RunUntilDone(creation).Placement.Position.Y, -501f, -499f);
    }

    [Fact]
    public void ANewTruckSettlesWithoutMovingOneThatIsUnderWay()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.Truck.SetRolling(15f);
        trial.Drive(0.5f, () => trial.HoldSpeed(15f));
        // Taken just before the second truck is made, so that the comparison below covers nothing
        // but its making and settling.
        var place = trial.Position;
        float speed = trial.Speed;
        var second = TestTrucks.Make(TestTrucks.Starter(), new Vector3(20f, 0f, 0f));
        // At a speed of 15, a distance of 0.35 is covered in about 0.023 seconds, so the first
        // truck may not have been simulated along while the second one settled.
        Assert.InRange(Vector3.Distance(place, trial.Position), 0f, 0.35f); // it is drawn up to a step behind
        Assert.Equal(speed, trial.Speed, 0.01f);
        Assert.True(second.AllFrontWheelGrounded && second.AllRearWheelGrounded);
    }

    [Fact]
    public void FittingPartsUpdatesThePhysicsAndReadjustingIsHarmless()
    {
        Truck record = TestTrucks.Starter();
        using var trial = new Trial(record);
        VehicleTruck truck = trial.Truck;
        // These components are fetched once and read again after the change, so the new parts must
        // update them in place rather than replace them.
        var drivetrain = truck.GetComponent<Drivetrain>()!;
        var water = truck.GetComponent<TruckWaterColliders>()!.frontLeft;
        var (power, density) = (drivetrain.maxPower, water.Density);

        Assert.True(
            RunUntilDone(
                truck.ApplyModifiedParts(record.With<BlockData>(3).With<WheelRearData>(2), default, Async.Priority.High)
            )
        );
        // Called a second time on purpose, after the parts are fitted: the density checked below
        // must not drift when the adjustment is repeated.
        truck.ReadjustWheels();
        Assert.True(drivetrain.maxPower > power + 100f);
        Assert.Equal(density, water.Density);
        trial.Drive(3f, () => truck.Hold(throttle: 1f));
        Assert.InRange(truck.Speed, 10f, 30f);
    }

    [Fact]
    public void SwappingToFewerGearsInTopGearKeepsTheTruckDriving()
    {
        Truck record = TestTrucks.Pro();
        using var trial = new Trial(record);
        trial.Truck.SetRolling(35f);
        // Read before the swap, while the old gearbox still has this gear.
        int gear = trial.Truck.CurrentGear;
        Assert.True(
            RunUntilDone(trial.Truck.ApplyModifiedParts(record.With<GearboxData>(1), default, Async.Priority.High))
        );
        // Makes sure the case is the intended one: the new box has no more ratios than the old
        // gear's index, so that index now lies past the end of the array.
        Assert.InRange(record.Gearbox!.Info.GearRatios.Length, 3, gear);
        trial.Drive(2f, () => trial.Truck.Hold(throttle: 1f));
        // The gear is an index into the ratios, so the last valid one is the length less one.
        Assert.InRange(trial.Truck.CurrentGear, 2, record.Gearbox.Info.GearRatios.Length - 1);
    }

    /// <summary>
    /// The width is that of a square block around the requested place, and the last two numbers
    /// bound how far from there the truck may end up. A block 3 wide reaches 1.5 from its middle,
    /// so a truck set down 3 to the side has 1.5 for its own half width. One 60 wide reaches 30
    /// each way, which leaves nothing within the search.
    /// </summary>
    [Theory]
    [InlineData(0f, LayerTable.Default, true, 0f, 0.3f)] // nothing nearby: stays where it is
    [InlineData(3f, LayerTable.Default, true, 3f, 8.3f)] // inside a wagon: beside it
    [InlineData(3f, LayerTable.Destructable, true, 3f, 8.3f)] // inside a caravan, although that could be smashed
    [InlineData(60f, LayerTable.Default, false, 0f, 0.3f)] // no room anywhere: at the requested place
    public void ATruckOnItsRoofIsPutBackOnFreeGround(
        float width,
        int layer,
        bool isFound,
        float nearest,
        float furthest
    )
    {
        using var trial = new Trial(TestTrucks.Starter());
        var place = new Vector3(40f, 0f, 40f);
        if (width > 0f)
            trial.AddWall(place + Vector3.UnitY * 1.5f, new Vector3(width, 1f, width), layer);
        // Starts 6 up, turned over and slightly pitched, so that both the height and the attitude
        // must be put right.
        trial.Truck.Placement.SetPose(place + Vector3.UnitY * 6f, Rotations.Euler(20f, 90f, 180f));
        // The result tells whether free ground was found; the truck is moved upright to the
        // requested place even if it is false.
        Assert.Equal(isFound, trial.Truck.Respawn());
        Assert.InRange((trial.Position - place).XZ().Length(), nearest, furthest);
        Assert.InRange(trial.Position.Y, -0.2f, 0.3f);
        Assert.True(trial.Truck.Placement.Up.Y > 0.99f);
        Assert.False(trial.Truck.GetEnabled());
    }

    /// <summary>
    /// The slab covers z from -2 to 58 and the fence fills -5 to -2, so they meet without a gap.
    /// The search must give up and use the requested place rather than look behind the fence.
    /// </summary>
    [Fact]
    public void ATruckIsNeverPutBackBeyondAFence()
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddWall(new Vector3(0f, 1.5f, 28f), new Vector3(60f, 1f, 60f)); // the only free ground is beyond the fence
        trial.AddWall(new Vector3(0f, 30f, -3.5f), new Vector3(60f, 60f, 3f), LayerTable.IgnoreRaycast);
        Assert.False(trial.Truck.Respawn(Vector3.Zero, Vector3.UnitZ));
        Assert.Equal(0f, trial.Position.Z, 0.3f);
    }

    /// <summary>Otherwise, a backflip that ends there would go on until the run is over.</summary>
    [Fact]
    public void ATruckAstrideAWallIsNotInTheAir()
    {
        // The wall is 1 wide and 30 long in the driving direction, so the truck rests on its belly
        // with the wheels hanging at the sides.
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddWall(Vector3.UnitY, new Vector3(1f, 2f, 30f));
        trial.Truck.Move(Vector3.UnitY * 3f, Quaternion.Identity);
        trial.Drive(3f, () => trial.Truck.Hold(throttle: 1f));
        // The wheels touch nothing, and yet no time in the air may be counted: the two answers
        // have to come from different tests of contact.
        Assert.False(trial.Truck.GetOnGround());
        Assert.Equal(0f, trial.Truck.GetAirbourneTime());
    }

    /// <summary>The throttle from the start on, and then for a moment, before it goes down to the floor.</summary>
    [Theory]
    [InlineData(1f, 0f, true)]
    [InlineData(1f, 1f, false)] // the throttle was only held down
    [InlineData(1f, 0.5f, false)]
    [InlineData(0f, 0f, false)] // at a green light everybody stamps
    public void StampingOnTheThrottleIsDetectedOnlyOnARollingTruck(float first, float then, bool isMeant)
    {
        // The middle phase lasts 0.3 seconds. Only a throttle fully released there, on a truck
        // already rolling, makes the last phase a stamp.
        using var trial = new Trial(TestTrucks.Middling());
        trial.Drive(3f, () => trial.Truck.Hold(first));
        trial.Drive(0.3f, () => trial.Truck.Hold(then));
        trial.Drive(0.5f, () => trial.Truck.Hold(throttle: 1f));
        // The last phase lasts 0.5 seconds, so a stamp at its start is about that old, and 0.6
        // leaves a little room.
        Assert.Equal(isMeant, ((Tricks.IVehicleTarget)trial.Truck).GetStampTime() < 0.6f);
    }

    [Fact]
    public void ARespawnedTruckKnowsWhetherItIsInWater()
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddPond(-10f, 30f, 1f);
        // The order matters: from water to water, out onto dry ground, and back in. A state kept
        // from the previous place would show up in one of these steps.
        foreach (var (z, isWet) in ((float, bool)[])[(0f, true), (2f, true), (40f, false), (5f, true)])
        {
            trial.Truck.Respawn(new Vector3(0f, 0f, z), Vector3.UnitZ);
            EngineLoop.Advance(0.5f);
            trial.Truck.GetAudioInformation(out _, out _, out _, out _, out bool splashes);
            // The truck's own answer and the one given to its sound have to agree.
            Assert.Equal((isWet, isWet), (trial.Truck.GetInWater(), splashes));
        }
    }

    [Fact]
    public void ATruckFallingIntoWaterOnItsRoofSplashesAndSlows()
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddPond(-10f, 30f, 1f);
        trial.Truck.Placement.SetPose(new Vector3(0f, 7f, 5f), Rotations.Euler(0f, 0f, 180f));
        trial.Truck.rigidbody.Velocity = -8f * Vector3.UnitY;
        var hull = trial.Truck.GetComponent<TruckWaterColliders>()!.hull;
        // Waits for the hull to touch the water, for at most 100 frames of 0.02, or two seconds.
        for (int frame = 0; frame < 100 && !hull.InWater; frame++)
            EngineLoop.Frame(0.02);

        // Three more frames, 0.06 seconds, give the water time to brake the truck and the splash
        // time to appear.
        for (int frame = 0; frame < 3; frame++)
            EngineLoop.Frame(0.02);
        // It must have lost at least 1 of its entry speed, but not have stopped dead.
        Assert.InRange(trial.Truck.rigidbody.Velocity.Length(), 1f, hull.EntrySpeed - 1f); // over dry ground it would still be falling faster
        Assert.True(
            SceneObject.FindAll<ParticleEmitter>().Single(static emitter => emitter.Name == "CrownParticle").Count > 20
        );
        // Only the hull is in the water so far, which does not count as the truck being in water.
        Assert.False(trial.Truck.GetInWater());
    }

    [Fact]
    public void TricksSeeWheelsZeroAndThreeOnTheLeft()
    {
        using var trial = new Trial(TestTrucks.Starter());
        Tricks.IVehicleTarget target = trial.Truck;
        // A negative X is on the left, so the wheels of one side are not neighbours in the
        // numbering; 1 and 2 are on the right.
        Assert.Equal([-1, 1, 1, -1], Enumerable.Range(0, 4).Select(wheel => MathF.Sign(target.GetPosition(wheel).X)));
    }

    [Fact]
    public void MudFliesOffBehindAllFourWheels()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.AddMud(2f, 60);
        // Ends as soon as the truck is well inside the mud, or after ten seconds.
        trial.Drive(10f, () => trial.Truck.Hold(throttle: 1f), () => trial.Position.Z > 20f);
        MudWheelEffects[] wheels = trial.Truck.GetComponentsInChildren<MudWheelEffects>();
        Assert.Equal(4, wheels.Length);
        float[] backwards = new float[4]; // averaged over a second, since mud turns the truck and lifts its nose
        trial.Drive(1f, () =>
        {
            trial.Truck.Hold(throttle: 1f);
            for (int i = 0; i < wheels.Length; i++)
                backwards[i] -=
                    Vector3.Dot(wheels[i].MudParticleChunk.Placement.Forward, trial.Truck.Placement.Forward)
                    * Clock.StepLength;
        });
        Assert.All(backwards, share => Assert.InRange(share, 0.8f, 1.01f));
    }

    [Fact]
    public void FullThrottleIsLouderThanIdling()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.Truck.SceneObject.AddComponent<SoundListener>();
        // Must be recorded before the throttle is held, since the second recording is taken only
        // when the assertion below is evaluated.
        float idle = Listen(1f);
        trial.Truck.Hold(throttle: 1f);
        // The lower limit proves that the idling engine is heard at all; full throttle has to be
        // at least 1.3 times as loud.
        Assert.InRange(idle, 0.003f, Listen(1f) / 1.3f);
    }

    [Fact]
    public void TheEngineAtFullThrottleIsLouderThanTheMusic()
    {
        using var trial = new Trial(TestTrucks.Starter());
        var camera = new SceneObject("Camera").AddComponent<SoundListener>();
        // The listener rides along 4 above and 11 behind the truck, and loudness is compared as
        // heard from there.
        camera.Placement.SetParent(trial.Truck.Placement, keepWorldPlacement: false);
        camera.Placement.LocalPosition = new Vector3(0f, 4f, -11f);
        trial.Truck.Hold(throttle: 1f);
        EngineLoop.Advance(1f);
        float engine = Listen(2f);

        // The engine has been measured by now; its bus is silenced so that the second recording
        // holds the music alone.
        SoundMixer.SetDecibels("SFXVolume", SoundBus.SilentDecibels);
        PlaylistController.Make().Player.ChangePlaylist(Config.Get<AudioConfig>().defaultPlaylist);
        EngineLoop.Advance(15f); // songs begin softly
        // The lower limit makes sure that a song is really playing, for silence would also be
        // quieter than the engine.
        Assert.InRange(Listen(8f), 0.03f, engine / 1.2f);
    }

    /// <summary>
    /// Advances the game while the mixer fills the list, and returns the root mean square of the
    /// samples. Squaring keeps the two halves of a wave from cancelling: 0.3 and -0.3 give 0.3, not
    /// 0. At least one sample must arrive, as the average of an empty list throws.
    /// </summary>
    private static float Listen(float seconds)
    {
        var heard = SoundMixer.Recording = [];
        EngineLoop.Advance(seconds);
        SoundMixer.Recording = null;
        return MathF.Sqrt(heard.Average(sample => sample * sample));
    }

    [Fact]
    public void ADestroyedTruckIsGarbageCollected()
    {
        WeakReference gone = DriveAndDestroy();
        DriveAndDestroy(); // pools and caches may remember the last
        EngineLoop.Advance(1f);
        GC.Collect();
        Assert.False(gone.IsAlive);

        // Kept out of line so that no local or temporary in the test's own frame still refers to
        // the truck when the collector runs. Only the weak reference leaves the method.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference DriveAndDestroy()
        {
            using var trial = new Trial(TestTrucks.Middling());
            trial.Drive(1f, () => trial.Truck.Hold(throttle: 1f));
            return new WeakReference(trial.Truck);
        }
    }

    /// <summary>
    /// Starts a creation without waiting for it, so that a caller can cancel it or choose how to
    /// run it to its end.
    /// </summary>
    private static Task<VehicleTruck> Create(
        Truck truck,
        Async.Priority priority,
        CancellationToken cancellation = default
    )
    {
        EnterMainThread();
        return VehicleTruck.Create(
            truck,
            QualitySettings.CreateTemp(),
            new NoAudio(),
            VehicleOptions.Event,
            cancellation,
            priority
        );
    }
}
