/*
 * Checks how use and abuse of a truck turn into wear. Some tests feed a WearController by hand and
 * read its totals with GetWearData, which gives exact numbers.
 * EachWayOfDrivingCausesItsOwnKindOfWear drives a whole truck in a trial and looks at which totals
 * have grown.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class WearControllerTests : GameTest
{
    [Theory]
    [InlineData(6, 0.95f, false, 900f, 0.05f, 0f, 0f, 0f)] // on the thresholds, only the top gear counts
    [InlineData(5, -0.96f, true, 901f, 0f, 0.02f, 0.1f, 0.06f)]
    public void HardUseWearsPartsAtTheSetRate(
        int gear,
        float steering,
        bool inWater,
        float rpm,
        float topSpeed,
        float fullLock,
        float water,
        float revs
    )
    {
        var wear = new WearController(topGear: 6, maxRPM: 1000f);
        // Update is given no time step, so this frame supplies one of 0.1 seconds. The 600 updates
        // then stand for 60 seconds of use.
        EngineLoop.Frame(0.1);
        for (int i = 0; i < 600; i++)
            wear.Update(gear, steering, inWater, rpm);
        WearResults totals = wear.GetWearData();
        Assert.Equal(
            [topSpeed, fullLock, water, revs],
            [totals.TopSpeedWear, totals.SteeringWear, totals.WaterWear, totals.MaxRPMWear],
            (a, b) => MathF.Abs(a - b) < 0.0001f
        );
    }

    [Fact]
    public void HitsWearTheEndOfTheTruckTheyStrike()
    {
        var wear = new WearController(6, 1000f);
        // True stands for the front. The rear takes 2, 3 and 4 times the damage of the front, and
        // the different ratios reveal a mix-up between wheels, axles and suspension.
        wear.OnWheelsDamaged(true, 10f);
        wear.OnWheelsDamaged(false, 20f);
        wear.OnAxleDamaged(true, 10f);
        wear.OnAxleDamaged(false, 30f);
        wear.OnSuspensionDamaged(true, 10f);
        wear.OnSuspensionDamaged(false, 40f);
        WearResults charged = wear.GetWearData();
        Assert.Equal(2f, charged.WheelRearCollisionWear / charged.WheelFrontCollisionWear, 0.001f);
        Assert.Equal(3f, charged.AxleRearCollisionWear / charged.AxleFrontCollisionWear, 0.001f);
        Assert.Equal(4f, charged.SuspensionRearWear / charged.SuspensionFrontWear, 0.001f);
    }

    [Theory]
    [InlineData("idles", "")]
    [InlineData("steers", "SteeringWear")]
    [InlineData("revs", "MaxRPMWear")]
    [InlineData("wades", "WaterWear")]
    [InlineData("rams", "BodyCollisionWear")]
    public void EachWayOfDrivingCausesItsOwnKindOfWear(string deed, string cause)
    {
        using var trial = new Trial(TestTrucks.Middling());
        if (deed == "wades")
            trial.AddPond(-10f, 30f, 1f);
        if (deed == "rams")
            trial.AddWall(new Vector3(0f, 2f, 8f), new Vector3(20f, 4f, 1f));
        trial.Truck.Respawn(Vector3.Zero, Vector3.UnitZ);
        if (deed == "rams")
            trial.Truck.SetRolling(9f);
        // The handbrake holds the truck in place except when it rams the wall, so that rolling
        // does not add wear to the other cases.
        trial.Drive(3f, () =>
            trial.Truck.Hold(deed == "revs" ? 1f : 0f, deed == "steers" ? 1f : 0f, handbrake: deed == "rams" ? 0f : 1f)
        );
        object wear = trial.Truck.GetAccruedWear();
        string[] charged =
        [
            .. typeof(WearResults)
                .GetFields()
                .Where(field => (float)field.GetValue(wear)! > 0.00001f)
                .Select(field => field.Name),
        ];
        // An idle truck must have no wear at all. The other deeds may cause further kinds beside
        // the expected one.
        if (cause == "")
            Assert.Empty(charged);
        else
            Assert.Contains(cause, charged);
    }

    [Fact]
    public void OnlySuddenJoltsCauseWearAndSlipWearDependsOnGrip()
    {
        var wear = new WearController(6, 1000f);
        wear.OnWheelRaycast(3, slipVelocity: 10f, groundGrip: 0.5f);
        // The velocity grows by 3 with each step and reaches 150, which shows that a change of 3
        // is not yet a jolt, however fast the truck is.
        for (int step = 1; step <= 50; step++)
            wear.FixedUpdate(Vector3.UnitZ * 3f * step);
        Assert.Equal(0f, wear.GetWearData().LargeVelocityShiftWear);
        Assert.Equal(5f * Config.Get<WearConfig>().WheelSlipWearRate, wear.GetWearData().WheelSlipWear, 1e-7f);
        // From 150 to 146.9 is a change of 3.1, just enough to count.
        wear.FixedUpdate(Vector3.UnitZ * 146.9f);
        float jolt = wear.GetWearData().LargeVelocityShiftWear;
        Assert.True(jolt > 0f);
        // Without this call the drop from 146.9 to 0 would be a large jolt. After a respawn it
        // must add nothing.
        wear.OnRespawn(); // at rest
        wear.FixedUpdate(Vector3.Zero);
        Assert.Equal(jolt, wear.GetWearData().LargeVelocityShiftWear);
    }
}
