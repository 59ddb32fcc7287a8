/*
 * Lets trucks loose on breakable heaps made from their templates. A heap must come to rest by
 * itself, give way at a crawl as well as at speed without upsetting the truck, and have no part
 * that vanishes with distance. What breaks off must also stay on the near side of a fence. Physics
 * moves only while the tests advance the engine or drive the trial, so each check follows such a
 * step.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class HeapTests : GameTest
{
    public static TheoryData<string> Heaps =>
        [
            Breakables.BaleStack.Template,
            Breakables.HayWagon.Template,
            Breakables.TyrePiles.Template,
            Breakables.PinkBooth.Template,
            Breakables.Striker.Template,
            Breakables.LampPost.Template,
            Breakables.Windsock.Template,
            Breakables.GiantDuck.Template,
            Breakables.Teddy.Template,
        ];

    [Theory]
    [MemberData(nameof(Heaps))]
    public void AHeapStandsUntilATruckDrivesThroughIt(string template)
    {
        const float Place = 20f; // metres ahead
        foreach (float speed in (float[])[1.5f, 15f])
        {
            using var trial = new Trial(TestTrucks.Starter());
            var heap = TemplateStore.Make(template);
            heap.Placement.SetPose(Vector3.UnitZ * Place, Rotations.Euler(0f, 90f, 0f));
            EngineLoop.Advance(2f);
            // Asleep, not just upright: a heap still sliding or sagging after two seconds fails
            // here.
            Assert.True(heap.Active && heap.GetComponent<PhysicsBody>()!.IsAsleep);

            trial.Truck.SetRolling(speed);
            // At 1.5 m/s the 35 m take about 23 of the 40 seconds. Rolling over ends the drive
            // too, so the check below asks again whether the truck is upright.
            bool isThrough = trial.Drive(
                40f,
                () => trial.HoldSpeed(speed),
                () => trial.Position.Z > Place + 15f || !trial.IsUpright
            );
            Assert.True(isThrough && trial.IsUpright && !heap.Active, $"{template} at {speed} m/s: {trial.Position}");
            // The next speed runs in the same test, and old pieces would lie in its truck's way.
            foreach (var piece in SceneObject.FindAll<Destructable.Debris>())
                EngineObject.Destroy(piece.SceneObject);
        }
    }

    [Theory]
    [MemberData(nameof(Heaps))]
    public void WhatIsLeftOfAHeapIsSeenFromAsFarAwayAsTheHeap(string template)
    {
        float[] limits = CameraDirector.ApplyDrawDistance(new float[32], 1f);
        var parts = TemplateStore.Make(template).GetComponentsInChildren<MeshRenderer>(includeInactive: true);
        // Assert.All passes on an empty list, so a template without parts must fail here.
        Assert.True(parts.Length > 1);
        Assert.All(parts, part => Assert.Equal(0f, limits[part.SceneObject.Layer])); // 0 is no limit
    }

    /// <summary>There is no ground behind a fence: what flew over it would fall for ever.</summary>
    [Fact]
    public void TheFenceHoldsWhatATruckSendsFlying()
    {
        const float Fence = 27f; // metres ahead
        using var trial = new Trial(TestTrucks.Pro());
        // The wall is 3 m thick, so moving its centre 1.5 m back puts its near face right at
        // Fence.
        trial.AddWall(new Vector3(0f, 30f, Fence + 1.5f), new Vector3(80f, 60f, 3f), LayerTable.IgnoreRaycast);
        var heap = TemplateStore.Make(Breakables.BaleStack.Template);
        heap.Placement.SetPose(Vector3.UnitZ * 20f, Rotations.Euler(0f, 90f, 0f));
        trial.Truck.SetRolling(25f);
        trial.Drive(4f, () => trial.HoldSpeed(25f));
        var pieces = SceneObject.FindAll<Destructable.Debris>();
        Assert.NotEmpty(pieces);
        Assert.All(pieces, piece => Assert.InRange(piece.Placement.Position.Z, -100f, Fence));
    }
}
