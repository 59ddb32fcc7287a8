/*
 * Drives trucks into each other and checks that tyres do not stay hooked inside the other truck
 * and that a head-on crash wears both.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Two trucks in each other's way.</summary>
public sealed class TouchingTrucksTests : GameTest
{
    [Theory]
    [InlineData(0f, 1.6f)] // from behind: it would be towed
    [InlineData(90f, 0.8f)]
    [InlineData(160f, 1.2f)]
    public void ATyreDoesNotGetCaughtBetweenAnotherTrucksWheels(float heading, float aside)
    {
        using var trial = new Trial(TestTrucks.Pro());
        VehicleTruck other = TestTrucks.Make(TestTrucks.Middling(), new Vector3(aside, 0f, 12f), heading);
        other.Hold(handbrake: 1f);
        trial.Truck.SetRolling(10f);
        float hooked = 0f;
        trial.Drive(4f, () =>
        {
            trial.Truck.Hold(throttle: 1f);
            // Adds up the simulated time that either of the first two wheels spends inside; half a
            // second of the four is allowed, as passing through briefly is no harm.
            if (trial.Truck.axles.allWheels.Take(2).Any(IsInside))
                hooked += Clock.StepLength;
        });
        other.Destroy();
        Assert.InRange(hooked, 0f, 0.5f);

        bool IsInside(Wheel wheel)
        {
            // In the other truck's own space the box stays the same at any heading.
            Vector3 place = other.Placement.InversePoint(wheel.Placement.Position);
            return MathF.Abs(place.X) < 1.3f && MathF.Abs(place.Z) < 2f && place.Y is > 0f and < 1.3f;
        }
    }

    [Fact]
    public void AHeadOnCrashDentsBothTrucks()
    {
        using var trial = new Trial(TestTrucks.Middling());
        VehicleTruck other = TestTrucks.Make(TestTrucks.Middling(), new Vector3(0f, 0f, 20f), heading: 180f);
        VehicleTruck[] trucks = [trial.Truck, other];
        // At 16 each, the trucks would close 22.4 in 0.7 seconds, more than the 20 between them,
        // so they do meet.
        Array.ForEach(trucks, truck => truck.SetRolling(16f));
        trial.Drive(0.7f, () => { });
        float[] dents = Array.ConvertAll(trucks, truck => truck.DamageController!.TotalWear);
        other.Destroy();
        Assert.All(dents, dent => Assert.InRange(dent, 0.006f, 1f));
    }
}
