using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The place where a truck is put that got stuck in an arena.</summary>
public sealed class WayOutTests : GameTest
{
    [Theory]
    [InlineData(0f, 0f, 0f, 0f, 0.1f)] // nothing in the way: it stays, and goes straight on
    [InlineData(1.2f, 0.4f, 3f, 0f, 30f)] // a post before one wheel
    [InlineData(0f, 20f, 0.6f, 0f, 30f)] // a row of bales
    [InlineData(0f, 20f, 3f, 9f, 30f)] // a wall, for the second time
    public void AStuckTruckIsPlacedWhereItCanDriveOn(
        float right,
        float width,
        float height,
        float leastDistance,
        float mostDistance
    )
    {
        using var trial = new Trial(TestTrucks.Starter());
        if (width > 0f)
            trial.AddWall(new Vector3(right, height / 2f, 4.5f), new Vector3(width, height, 1f));
        Assert.True(
            WayOut.TryFind(
                Vector3.Zero,
                Vector3.UnitZ,
                isStuck: true,
                leastDistance,
                Vector3.Zero,
                out Vector3 place,
                out Vector3 way
            )
        );
        Assert.InRange(place.Length(), leastDistance, mostDistance);
        Assert.Equal(width == 0f, way.Z > 0.99f);

        Assert.True(trial.Truck.Respawn(place, way));
        Vector3 before = trial.Position;
        trial.Drive(3f, () => trial.Truck.Hold(throttle: 1f));
        Assert.InRange(Vector3.Distance(before, trial.Position), 8f, 60f);
    }

    // A truck that has only fallen over may want to take the ramp.
    [Theory]
    [InlineData(true, null, -1f)]
    [InlineData(false, null, 1f)]
    [InlineData(false, 12f, -1f)] // but not if there is a wall behind the ramp
    [InlineData(false, -3.5f, 1f)] // one at the truck's tail is not in its way
    public void OnlyAStuckTruckIsTurnedAwayFromARamp(bool isStuck, float? wall, float way)
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddRamp([new(3f, 0f), new(7f, 1f), new(9f, 2.2f), new(9.1f, 0f)]);
        if (wall is { } place)
            trial.AddWall(new Vector3(0f, 1.3f, place), new Vector3(20f, 2.6f, 1f));
        Vector3 from = isStuck ? Vector3.Zero : Vector3.UnitY * 3f; // a truck on its roof
        Assert.True(WayOut.TryFind(from, Vector3.UnitZ, isStuck, 0f, Vector3.Zero, out _, out Vector3 found));
        Assert.Equal(way, found.Z, 0.3f);
    }

    [Theory]
    [InlineData(2.5f, 0f, 3f, 60f, LayerTable.Default)] // along a wall
    [InlineData(0f, -3.2f, 60f, 3f, LayerTable.Default)] // with its tail against one
    [InlineData(0f, 0f, 2.4f, 12f, LayerTable.T4m)] // on top of a container, which is too narrow to stand on
    [InlineData(1f, 0f, 1f, 1f, LayerTable.Destructable)] // beside something that it could smash
    public void ATruckOnItsRoofGoesOnAsItPointedFromTheNearestEvenPlace(
        float right,
        float ahead,
        float width,
        float length,
        int layer
    )
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddWall(new Vector3(right, 1.3f, ahead), new Vector3(width, 2.6f, length), layer);
        Vector3 from = Vector3.UnitY * 3f;
        Assert.True(WayOut.TryFind(from, Vector3.UnitZ, false, 0f, Vector3.UnitZ * 9f, out Vector3 place, out var way));
        Assert.Equal(1f, way.Z, 0.01f);

        Assert.True(trial.Truck.Respawn(place, way));
        Vector3 before = trial.Position;
        Assert.InRange(before.Length(), 0f, 6f);
        Assert.InRange(Vector2.Distance(before.XZ(), place.XZ()), 0f, 0.5f); // only there is the way known to be free
        trial.Drive(3f, () => trial.Truck.Hold(throttle: 1f));
        Assert.InRange(trial.Position.Z - before.Z, 8f, 60f);
        Assert.InRange(trial.Truck.Placement.Up.Y, 0.95f, 1f);
    }

    [Fact]
    public void ATruckHighInTheAirIsPutDownBelow()
    {
        using var trial = new Trial(TestTrucks.Starter());
        Vector3 from = Vector3.UnitY * 20f;
        Assert.True(WayOut.TryFind(from, Vector3.UnitZ, isStuck: false, 0f, Vector3.Zero, out Vector3 place, out _));
        Assert.InRange(place.Length(), 0f, 1f);
    }

    // Turned by half a turn, the truck would soon stand before the other wall.
    [Fact]
    public void ATruckBetweenTwoWallsIsTurnedAlongThem()
    {
        using var trial = new Trial(TestTrucks.Starter());
        foreach (float z in (float[])[4.5f, -17f])
            trial.AddWall(new Vector3(0f, 2f, z), new Vector3(60f, 4f, 1f));
        Assert.True(
            WayOut.TryFind(Vector3.Zero, Vector3.UnitZ, isStuck: true, 0f, Vector3.Zero, out _, out Vector3 way)
        );
        Assert.InRange(System.MathF.Abs(way.X), 0.8f, 1f);
    }

    /// <summary>A truck that has flown off a banked bend and hit the fence may lie there.</summary>
    [Fact]
    public void ATruckBetweenAWallAndASteepBankIsTurnedAwayFromTheBank()
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddRamp([new(2f, 0f), new(7f, 4.5f), new(9f, 4.5f), new(20f, 0f)]);
        trial.AddWall(new Vector3(0f, 3f, -3.5f), new Vector3(40f, 6f, 1f), LayerTable.IgnoreRaycast);
        Vector3 from = Vector3.UnitY * 3f;
        Assert.True(WayOut.TryFind(from, Vector3.UnitZ, isStuck: false, 0f, Vector3.Zero, out _, out Vector3 way));
        Assert.InRange(way.Z, -1f, 0.5f);
    }

    /// <summary>Trucks jump over it, so it counts as ground.</summary>
    [Fact]
    public void ATruckOnItsRoofIsTurnedAwayFromTheSideOfAWagon()
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddWall(new Vector3(0f, 1.5f, 7f), new Vector3(10f, 3f, 2.4f), LayerTable.T4m);
        Vector3 from = Vector3.UnitY * 3f;
        Assert.True(WayOut.TryFind(from, Vector3.UnitZ, isStuck: false, 0f, Vector3.Zero, out _, out Vector3 way));
        Assert.InRange(way.Z, -1f, 0.5f);
    }
}
