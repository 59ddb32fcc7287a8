using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Driving;

/// <summary>Two trucks in each other's way.</summary>
public sealed class TouchingTrucksTests : GameTest
{
    [Theory]
    [InlineData(90f, 0f)]
    [InlineData(120f, -0.4f)]
    public void ATyreDoesNotGetBetweenTheAxlesOfAnotherTruck(float heading, float aside)
    {
        using var trial = new Trial(TestTrucks.Pro());
        Vector3 away = Rotations.Euler(0f, heading, 0f).Rotate(Vector3.UnitZ);
        VehicleTruck other = TestTrucks.Make(TestTrucks.Middling(), new Vector3(aside, 0f, 12f) + away * 1.2f, heading);
        other.Hold(handbrake: 1f);
        float deepest = float.MaxValue;
        trial.Drive(4f, () =>
        {
            trial.Truck.Hold(throttle: 1f);
            deepest = MathF.Min(deepest, trial.Truck.axles.allWheels.Take(2).Min(DistanceFromMiddle));
        });
        other.Destroy();
        Assert.InRange(deepest, 1.3f, 10f);

        float DistanceFromMiddle(Wheel wheel)
        {
            Vector3 place = other.Placement.InversePoint(wheel.Placement.Position);
            return MathF.Abs(place.Z) < 1f ? MathF.Abs(place.X) : float.MaxValue;
        }
    }

    [Fact]
    public void AHeadOnCrashDentsBothTrucks()
    {
        using var trial = new Trial(TestTrucks.Middling());
        VehicleTruck other = TestTrucks.Make(TestTrucks.Middling(), new Vector3(0f, 0f, 20f), heading: 180f);
        VehicleTruck[] trucks = [trial.Truck, other];
        Array.ForEach(trucks, truck => truck.SetRolling(16f));
        trial.Drive(0.7f, () => { });
        float[] dents = Array.ConvertAll(trucks, truck => truck.DamageController!.TotalWear);
        other.Destroy();
        Assert.All(dents, dent => Assert.InRange(dent, 0.006f, 1f));
    }
}
