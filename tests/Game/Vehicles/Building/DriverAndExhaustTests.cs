/*
 * Seats a driver in a built truck and checks hands, feet and detail, then checks where exhausts
 * blow and which effects they show. Poses come either from a single VehicleIKController update or
 * from holding the controls while EngineLoop runs frames, and are compared with the targets on the
 * wheel and pedals. The exhaust tests work on trucks built for display and drive the effects
 * directly, without an engine running.
 */
using System.Linq;
using System.Numerics;
using System.Threading;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DriverAndExhaustTests : VehicleTest
{
    private static DriverInfo Driver => Info.ByKey<DriverInfo>("driver_default");

    /// <summary>
    /// The rows for 110 and 111 enclose the angle at which the hands change over: the right one is
    /// open up to 110, the left one a degree later. Turned the other way, the left hand opens
    /// first, as -75 against 75 shows.
    /// </summary>
    [Theory]
    [InlineData(0f, false, false)]
    [InlineData(75f, false, true)]
    [InlineData(110f, false, true)]
    [InlineData(111f, true, false)]
    [InlineData(-75f, true, false)]
    [InlineData(-170f, false, true)]
    [InlineData(340f, false, false)]
    [InlineData(-500f, false, false)]
    public void HandsLetGoAndGripAgainAsTheWheelTurns(float angle, bool isLeftOpen, bool isRightOpen)
    {
        VehicleTruck truck = Make(NewTruck());
        var driver = TemplateStore.Make(Driver.PrefabPath).GetComponent<DriverEntity>()!;
        var wheel = new SteeringWheelManagerAnalogue(angle);
        wheel.Update(1f, 0f);
        // Updated once by hand with no frame in between, so the two flags result from this wheel
        // angle alone.
        new VehicleIKController(
            truck.SteeringWheelEntity!,
            truck.SeatEntity!,
            (CockpitEntity)Shown<CockpitData>(truck),
            driver,
            wheel
        ).Update(0f, 0f);
        var animator = driver.GetComponent<StateAnimator>()!;
        Assert.Equal((isLeftOpen, isRightOpen), (animator.GetBool("leftOpen"), animator.GetBool("rightOpen")));
    }

    [Fact]
    public void LowerTruckDetailAlsoSimplifiesTheDriver()
    {
        VehicleTruck truck = Make(NewTruck());
        truck.AssignDriver(Driver);
        truck.EnableDriver(true);
        int fine = CornersOfDriver();
        RunUntilDone(truck.Rebuild(1, CancellationToken.None, Async.Priority.High));
        // The lower limit of 1 rules out a driver who lost all triangles, which would otherwise
        // count as simpler.
        Assert.InRange(CornersOfDriver(), 1, fine / 2);

        // Looks the driver up anew on each call, as a rebuild may have put another one in the
        // seat. The sum counts triangle corners, three per triangle.
        int CornersOfDriver() =>
            truck
                .GetComponentInChildren<DriverEntity>()!
                .GetComponentsInChildren<MeshHolder>()
                .Sum(part => part.SharedMesh!.Triangles.Length);
    }

    [Fact]
    public void TheDriverSteersUsesThePedalsAndStaysSeatedOnLanding()
    {
        VehicleTruck truck = Make(NewTruck());
        // Enabled before anyone is assigned, the reverse of the other tests: the driver must
        // appear in either order.
        truck.EnableDriver(true);
        truck.AssignDriver(Driver);
        Figure figure = truck.GetComponentInChildren<Figure>()!;
        var cockpit = (CockpitEntity)Shown<CockpitData>(truck);
        // Kept in the truck's own space, so that the truck's movement doesn't count as the
        // driver's.
        Vector3 seated = truck.Placement.InversePoint(figure.Placement.Position);

        truck.Hold(steering: 0.1f, brake: 1f, handbrake: 1f);
        EngineLoop.Advance(1f);
        Assert.InRange(Vector3.Distance(figure.RightLeg!.GoalPosition, cockpit.BrakeTarget.Position), 0f, 0.01f);
        Assert.InRange(
            Vector3.Distance(figure.LeftArm!.End.Position, truck.SteeringWheelEntity!.leftIkTarget.Position),
            0f,
            0.08f
        );
        // Along the truck's x axis the left hand must stay left of the right one, so the arms
        // aren't crossed.
        Assert.True(
            truck.Placement.InversePoint(figure.LeftArm.End.Position).X
                < truck.Placement.InversePoint(figure.RightArm!.End.Position).X
        );
        Assert.InRange(truck.SteeringWheelEntity.wheelBase.LocalEulerAngles.X, 5f, 32f);
        // With the brake let go, the right foot must return to the accelerator.
        truck.Hold();
        EngineLoop.Advance(0.5f);
        Assert.InRange(Vector3.Distance(figure.RightLeg.GoalPosition, cockpit.AcceleratorTarget.Position), 0f, 0.01f);

        // A fall of 6 m takes about 1.1 s under ordinary gravity, so the 2.4 s of frames below
        // include the landing. The seat is checked after each frame, because a short jolt would be
        // over by the end.
        truck.Placement.Position += Vector3.UnitY * 6f;
        for (int step = 0; step < 120; step++)
        {
            EngineLoop.Frame(0.02);
            Assert.InRange(
                Vector3.Distance(seated, truck.Placement.InversePoint(figure.Placement.Position)),
                0f,
                0.06f
            );
        }
    }

    [Fact]
    public void ATruckHasExactlyOneDriverUnlessDriversAreDisabled()
    {
        Truck record = NewTruck();
        VehicleTruck truck = Make(record);
        truck.AssignDriver(Driver);
        truck.EnableDriver(true);
        // Enabling twice must not add a second driver.
        truck.EnableDriver(true);
        // A new seat is a new entity, so the driver has to move over to it. The short advance
        // afterwards lets replaced objects disappear before drivers are counted.
        RunUntilDone(Show(truck, (SeatData)record.Seat!.Duplicate()));
        EngineLoop.Advance(0.1f);
        Assert.True(Assert.Single(SceneObject.FindAll<DriverEntity>()).Placement.IsBelow(truck.SeatEntity!.Placement));

        truck.EnableDriver(false);
        EngineLoop.Advance(0.1f);
        // Inactive objects are searched too: a driver who is merely hidden would fail.
        Assert.Empty(SceneObject.FindAll<DriverEntity>(includeInactive: true));
    }

    [Theory]
    [InlineData(TruckType.Van01)]
    [InlineData(TruckType.CanopyTruck01)]
    public void CabStacksBlowIntoTheOpen(TruckType type)
    {
        TruckInfo info = Info.ByType<TruckInfo>().First(info => info.Truck == type);
        Truck record = TruckGenerator.MakeNewTruck(info, addDefaultPanels: true).With<ExhaustData>(3);
        VehicleTruck truck = Make(record, VehicleOptions.Display);
        Collider body = truck.CreateDecalBlanket(info.DecalCollider);
        // The ray starts 5 m above the outlet and ends at it, so a hit means that bodywork covers
        // the outlet.
        Assert.All(((ExhaustEntity)Shown<ExhaustData>(truck)).ParticlePoints, outlet =>
            Assert.False(body.Raycast(new Ray(outlet.Position + 5f * Vector3.UnitY, -Vector3.UnitY), 5f, out _))
        );
    }

    /// <summary>
    /// Each row after the first breaks one condition: third gear is too low, 98 % of the revs too
    /// few, and a blocked exhaust shows nothing even at full revs in fifth.
    /// </summary>
    [Theory]
    [InlineData(false, 0.995f, 4, true)]
    [InlineData(false, 0.995f, 3, false)]
    [InlineData(false, 0.98f, 5, false)]
    [InlineData(true, 1f, 5, false)]
    public void ExhaustFlamesAppearOnlyAtTopRevsInAHighGear(bool isBlocked, float revs, int gear, bool flames)
    {
        Truck record = NewTruck();
        var exhaust = (ExhaustEntity)Shown<ExhaustData>(Make(record, VehicleOptions.Display));
        var effects = new EffectsController(
            0f,
            1000f,
            0f,
            1f,
            0f,
            new NoAudio(),
            isBlocked,
            exhaust,
            record.Block!.Info,
            0,
            [null]
        );
        effects.OnGearChanged(gear);
        // Revs are a share of the 1000 given to the constructor, so 0.995 means 995. The gear has
        // been set before, since flames depend on both.
        effects.Set(1000f * revs, 1f, throttle: 0.3f);
        EngineLoop.Frame(0.06);

        bool Emits(string kind) =>
            exhaust.ParticlePoints.All(outlet =>
                outlet.FindChild($"Exhaust{kind}_LOD0")!.GetComponent<ParticleEmitter>()!.Count > 0
            );
        Assert.Equal((!isBlocked, !isBlocked, flames), (Emits("Smoke"), Emits("Plume"), Emits("Flame")));
    }
}
