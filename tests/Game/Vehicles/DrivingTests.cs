using System;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using FOZ.UnitTests.Engine;
using Xunit;

namespace FOZ.UnitTests.Driving;

/// <summary>What a truck must do on the proving ground. The limits are generous: they catch a broken truck, not a retuned one.</summary>
public sealed class DrivingTests : HeadlessTest
{
    [Theory]
    [InlineData(ProvingGround.Flat, 0f)]
    [InlineData(ProvingGround.Slope, 55f)] // 15 degrees
    public void AParkedTruckStandsStill(float x, float z)
    {
        var truck = Place(x, z);
        EngineLoop.Advance(5f);
        Vector3 position = truck.Placement.Position;
        EngineLoop.Advance(5f);
        Assert.True(Vector3.Distance(position, truck.Placement.Position) < 0.02f);
        Assert.True(truck.Body.Velocity.Length() < 0.02f);
    }

    [Fact]
    public void ItReachesAHundredInTimeAndStopsAgain()
    {
        var truck = Place(ProvingGround.Flat, 0f);
        EngineLoop.Advance(2f);
        truck.Controller.Handbrake = 0f;
        truck.Controller.Throttle = 1f;
        float start = Clock.Time;
        while (truck.Speed < 100f / 3.6f && Clock.Time < start + 12f) EngineLoop.Frame(0.02);
        Assert.InRange(Clock.Time - start, 5f, 8f);

        truck.Controller.Throttle = 0f;
        truck.Controller.Brake = 1f;
        Vector3 from = truck.Placement.Position;
        while (truck.Speed > 0.5f) EngineLoop.Frame(0.02);
        Assert.InRange(Vector3.Distance(from, truck.Placement.Position), 25f, 60f);
        Assert.True(truck.Placement.Up.Y > 0.99f);
    }

    [Fact]
    public void ItLandsAFiveMetreDropOnItsWheelsAndDrivesOn()
    {
        var truck = Place(ProvingGround.Flat, 0f, height: 5f);
        truck.Controller.Handbrake = 0f;
        truck.Body.Velocity = new Vector3(0f, 0f, 12f);
        EngineLoop.Advance(4f);
        Assert.True(truck.Placement.Up.Y > 0.95f);
        truck.Controller.Throttle = 1f;
        EngineLoop.Advance(2f);
        Assert.True(truck.Speed > 8f);
    }

    [Fact]
    public void FullSteeringTurnsItAtAnySpeedWithoutRollingItOver()
    {
        foreach (float speed in (float[])[8f, 16f, 24f])
        {
            Dispose();
            EngineLoop.Start(new EngineOptions { Kind = StartKind.Headless, DataFolder = DataFolder });
            var truck = Place(ProvingGround.Flat, 0f);
            truck.Controller.Handbrake = 0f;
            foreach (var body in truck.GetComponentsInChildren<PhysicsBody>()) body.Velocity = new Vector3(0f, 0f, speed);
            foreach (var wheel in truck.Wheels) wheel.angularVelocity = speed / wheel.wheelRadius;
            truck.Controller.Steering = 1f;
            float turned = 0f;
            for (int step = 0; step < 45; step++)
            {
                truck.Controller.Throttle = truck.Speed < speed ? 0.6f : 0.1f;
                EngineLoop.Frame(0.02);
                turned += truck.Body.AngularVelocity.Y * 0.02f * Numbers.RadiansToDegrees;
                Assert.True(truck.Placement.Up.Y > 0.9f);
            }
            Assert.True(turned > 100f / speed, $"{turned:F0} degrees at {speed} m/s");
        }
    }

    [Fact]
    public void ItTakesTheJumpAndLandsOnItsWheels()
    {
        var truck = Place(ProvingGround.Jump, 0f);
        truck.Controller.Handbrake = 0f;
        truck.Controller.Throttle = 1f;
        float highest = 0f;
        int gear = 0;
        while (truck.Placement.Position.Z < 200f && Clock.Time < 15f)
        {
            EngineLoop.Frame(0.02);
            highest = MathF.Max(highest, truck.Placement.Position.Y);
            if (truck.Controller.GetOnGround()) gear = truck.Controller.TargetGear;
            else Assert.Equal(gear, truck.Controller.TargetGear); // with a higher one it would land without pull
        }
        Assert.True(highest > ProvingGround.JumpHeight + 0.5f);
        Assert.True(truck.Placement.Up.Y > 0.97f);
        Assert.True(truck.Speed > 15f);
    }

    [Fact]
    public void TheSameDriveEndsAtTheSamePlace()
    {
        Vector3 first = Drive();
        Dispose();
        EngineLoop.Start(new EngineOptions { Kind = StartKind.Headless, DataFolder = DataFolder });
        Assert.Equal(first, Drive());

        static Vector3 Drive()
        {
            var truck = Place(ProvingGround.Bumps, 0f);
            truck.Controller.Handbrake = 0f;
            truck.Controller.Throttle = 1f;
            EngineLoop.Advance(4f);
            truck.Controller.Steering = 0.6f;
            EngineLoop.Advance(3f);
            return truck.Placement.Position;
        }
    }

    [Fact]
    public void DrivingMakesNoGarbage()
    {
        var truck = Place(ProvingGround.Washboard, 0f);
        truck.Controller.Handbrake = 0f;
        truck.Controller.Throttle = 1f;
        EngineLoop.Advance(3f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(3f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static TestTruck Place(float x, float z, float height = 0.1f)
    {
        ProvingGround.Make();
        var truck = TestTruck.Make(new Vector3(x, ProvingGround.HeightAt(x, z) + height, z));
        float rise = ProvingGround.HeightAt(x, z + 1.8f) - ProvingGround.HeightAt(x, z - 1.8f);
        truck.Placement.Rotation = Rotations.Euler(-MathF.Atan(rise / 3.6f) * Numbers.RadiansToDegrees, 0f, 0f);
        return truck;
    }
}
