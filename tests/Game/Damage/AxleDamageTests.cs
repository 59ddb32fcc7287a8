/*
 * Tests damage to axles, wheels and suspension, from single hits to hard driving, along with
 * repair and the reset that puts a truck back on its wheels. Wheels 0 and 1 belong to axle 0 at
 * the front, 2 and 3 to axle 1 at the rear. Damage is read from the vehicle as a share of a part's
 * durability, and wear from GetAccruedWear. Physics only moves on when a test advances the engine
 * loop, so each result depends on the time simulated before it.
 */
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AxleDamageTests : VehicleTest
{
    [Theory]
    [InlineData(0, -1)]
    [InlineData(1, -1)]
    [InlineData(2, -1)]
    [InlineData(3, -1)]
    [InlineData(-1, 0)]
    [InlineData(-1, 1)]
    [InlineData(0, 0)]
    public void BrokenWheelsAndAxlesCanBeRepairedAndDrivenOn(int wheel, int axle)
    {
        VehicleTruck truck = Make(TestTrucks.Middling());
        // A drop and a reset come first, so the height and component count noted below belong to a
        // truck that has already been through the same procedure as after the repair.
        Abuse.Drop(truck, 5f);
        RunUntilDone(truck.ResetAxleDamage(CancellationToken.None, Async.Priority.Background));
        Abuse.SetDown(truck);
        EngineLoop.Advance(2f);
        float height = truck.Placement.Position.Y;
        int components = CountComponents();

        truck.SetRolling(10f);
        if (wheel >= 0)
            truck.BreakWheel(wheel);
        if (axle >= 0)
            truck.BreakAxle(axle);
        truck.Hold(throttle: 0.5f);
        EngineLoop.Advance(4f);
        // A broken axle takes both of its wheels along. Breaking wheel 0 and then axle 0 still
        // gives 2, as the wheel is not counted twice.
        Assert.Equal(
            (axle < 0 ? 1 : 2, axle == 0, axle == 1),
            (truck.BrokenWheelCount, truck.FrontAxleBroken, truck.RearAxleBroken)
        );
        Assert.Equal(truck.BrokenWheelCount, truck.GetDidLoseWheel());
        Assert.InRange(truck.rigidbody.Velocity.Length(), 0f, 40f);

        truck.RepairAll(animate: false, 0f);
        Vector3 place = truck.Placement.Position;
        RunUntilDone(truck.ResetAxleDamage(CancellationToken.None, Async.Priority.Background));
        // A reset may move the truck only slightly, so that it does not jump away from where the
        // player left it.
        Assert.Equal(0f, Vector3.Distance(place, truck.Placement.Position), 0.2f);
        Abuse.SetDown(truck);
        EngineLoop.Advance(2f);
        Assert.Equal(height, truck.Placement.Position.Y, 0.01f);
        Assert.Equal(1f, truck.Placement.Up.Y, 0.002f);
        // An equal component count shows that breaking and repairing left no extra joints, bodies
        // or colliders behind and removed none for good.
        Assert.Equal((0, components), (truck.GetDidLoseWheel(), CountComponents()));

        truck.Hold(throttle: 1f);
        EngineLoop.Advance(4f);
        // Speed alone would not reveal a wheel that came back without drive, so each one is
        // checked as well.
        Assert.True(truck.Speed > 8f && truck.axles.allWheels.All(each => each.isPowered));
    }

    [Fact]
    public void ACancelledResetLeavesTheTruckWhereItWas()
    {
        VehicleTruck truck = TestTrucks.Make(NewTruck(), new Vector3(5f, 0f, 50f));
        truck.BreakWheel(2);
        using var cancel = new CancellationTokenSource();
        Task reset = truck.ResetAxleDamage(cancel.Token, Async.Priority.Background);
        // Lets the reset get under way, so that the cancellation meets it in the middle and not
        // before its start.
        EngineLoop.Advance(0.05f);
        cancel.Cancel();
        RunUntilDone(reset);
        EngineLoop.Advance(1f);
        Assert.Equal(50f, truck.Placement.Position.Z, 0.5f);
        // Even when cancelled, the reset has to give the truck its wheel back and return the body
        // to physics, or it could not be driven.
        Assert.Equal((0, false), (truck.GetDidLoseWheel(), truck.rigidbody.IsKinematic));
        Assert.True(truck.Respawn());
    }

    [Theory]
    [InlineData(0.5f, 39999f, 0f, 0f)]
    [InlineData(0.5f, 40000f, 2.4f, 0f)]
    [InlineData(0.25f, 500000f, 8.4f, 0f)] // still the axle's, and limited to the maximum
    [InlineData(0f, 100000f, 0.6f, 1.8f)]
    [InlineData(0.125f, 100000f, 3f, 1f)]
    public void HitDamageIsSplitBetweenAxleAndWheelByPosition(float place, float force, float toAxle, float toLeftWheel)
    {
        Truck record = NewTruck();
        VehicleTruck truck = Make(record);
        // Hits axle 1, with the place running from 0 at the left wheel to 1 at the right. In these
        // rows 40000 is the first force that counts and does 2.4, or 0.00006 per unit. A force of
        // 500000 does 8.4, which is what 140000 would do at that rate.
        truck.AxleDamageController!.TakeHit(1, place, force);
        // Multiplying the share by the durability gives back the points of damage, which do not
        // depend on the part that is fitted.
        Assert.Equal(toAxle, truck.AxleDamage[1] * record.RearAxle!.CurrentDurability, 0.001f);
        Assert.Equal(toLeftWheel, truck.WheelDamage[2] * record.RearWheels!.CurrentDurability, 0.001f);
        WearResults wear = truck.GetAccruedWear();
        // Wear is a thousandth of the damage points, so 2.4 points wear the axle by 0.0024.
        Assert.Equal(toAxle * 0.001f, wear.AxleRearCollisionWear, 0.00001f);
        Assert.Equal(toLeftWheel > 0f, wear.WheelRearCollisionWear > 0f);
        Assert.Equal((0f, 0f), (wear.AxleFrontCollisionWear, wear.WheelFrontCollisionWear));
    }

    [Fact]
    public void RepeatedHitsBreakTheWheelThenTheAxleUnlessIndestructible()
    {
        VehicleTruck truck = Make(NewTruck());
        AxleDamageController damage = truck.AxleDamageController!;
        // Place 1 is the right end of the front axle, so these hits go to wheel 1 until it breaks.
        while (!damage.IsWheelBroken(1))
            damage.TakeHit(0, 1f, 140000f);
        Assert.False(truck.FrontAxleBroken);

        damage.Indestructible = true;
        // While indestructible, the axle still gathers damage up to its full share but does not
        // break. The first hit after the flag is cleared then breaks it.
        while (truck.AxleDamage[0] < 1f)
            damage.TakeHit(0, 1f, 140000f);
        Assert.False(truck.FrontAxleBroken);
        damage.Indestructible = false;
        damage.TakeHit(0, 1f, 140000f);
        // The count is 2 and not 3, since wheel 1 was already broken when the axle took both
        // wheels off.
        Assert.Equal((true, 2), (truck.FrontAxleBroken, truck.BrokenWheelCount));
    }

    [Fact]
    public void MidAirFlipsAndRespawnsDoNotCountAsLandings()
    {
        VehicleTruck truck = Make(NewTruck());
        truck.Placement.Position = new Vector3(0f, 100f, 0f);
        truck.SetVelocity(new Vector3(0f, 0f, 25f), new Vector3(-4f, 0f, 0f));
        // In two seconds the truck falls about 20 units under ordinary gravity, so it is still far
        // above the ground while it tumbles.
        EngineLoop.Advance(2f);
        // Noted before the truck is set down, so a later increase could only come from being moved
        // there.
        float jolts = truck.GetAccruedWear().LargeVelocityShiftWear;
        Abuse.SetDown(truck);
        Assert.All(truck.SuspensionDamage, damage => Assert.Equal(0f, damage));
        Assert.Equal(jolts, truck.GetAccruedWear().LargeVelocityShiftWear);
    }

    [Fact]
    public void TornOffShocksTakeNoLandingDamage()
    {
        VehicleTruck truck = Make(NewTruck());
        // The axle has to be off before the drop, so that the landing finds no front suspension to
        // load.
        truck.BreakAxle(0);
        Abuse.Drop(truck, 5f);
        Assert.Equal(0f, truck.GetAccruedWear().SuspensionFrontWear);
        Assert.Equal(0f, truck.SuspensionDamage[0]);
    }

    [Fact]
    public void CleanLandingsWearLittleAndHardRunsNeverCostAWheel()
    {
        Truck record = NewTruck();
        // The wear is set on the record before the vehicle is built from it, so that the truck
        // starts with it.
        foreach (PartData part in record.EquippedParts())
            part.Wear = 1f;
        VehicleTruck truck = Make(record);
        Abuse.Drop(truck, 5f);
        // Takes the largest wear of any equipped part after one landing. The lower limit makes
        // sure that the landing counted at all.
        Assert.InRange(
            record.EquippedParts().OfType<IWearable>().Max(truck.GetAccruedWear().GetWearDelta),
            0.002f,
            0.02f
        );

        // The same truck goes on, so the limits below cover the damage of the drop as well as of
        // the run. They ask for visible damage and broken pieces, yet no lost wheel.
        Abuse.HardRun(truck);
        Assert.Equal(0, truck.BrokenWheelCount);
        Assert.InRange(truck.SuspensionDamage.Max(), 0.05f, 0.5f);
        Assert.InRange(truck.GetShatteredPieceCount(), 1, 30);
    }
}
