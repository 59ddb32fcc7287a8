/*
 * Follows the guide line through its fade-in, a detour off the course and a rebuild of its mesh.
 * LineManager decides where the WaypointRenderer's band leads, and Carry moves the truck.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The line on the ground that shows the player the way.</summary>
public sealed class GuideLineTests : HairpinTest
{
    [Fact]
    public void TheGuideLineLeadsTheTruckBackOntoTheCourse()
    {
        var band = new WaypointRenderer(
            Line.GetPreFinishLinePath(false),
            0.6f,
            1.5f,
            1f,
            new LevelGround(),
            loop: false
        );
        var manager = new LineManager(band, null, StartReferee().Tracker, Trial.Truck.Placement);
        Assert.Equal(0f, Strength(), 0.05f);
        EngineLoop.Advance(1f);
        // The line fades in over two seconds: half after one, and held at 1 after 2.5.
        Assert.Equal(0.5f, Strength(), 0.05f);
        EngineLoop.Advance(1.5f);
        Assert.Equal(1f, Strength());
        Carry(new(0f, 0f), new(-12f, 20f));
        // The truck is beside the line at 20 m, and the target lies the nodes' look-ahead of 8 m
        // further on: 28.
        Assert.InRange(Vector3.Distance(new Vector3(0f, 0f, 28f), manager.TargetPosition), 0f, 1.5f);
        Assert.InRange(band.GetComponent<MeshHolder>()!.SharedMesh!.Bounds.Max.Z, 75f, 85f);
        Carry(new(0f, 20f), new(0f, 60f), new(0f, 25f));
        Assert.InRange(manager.TargetPosition.Z, 25f, 33f); // from where the truck is, not from where it has been
        // Updates run every frame, so ten of them may not allocate anything on this thread.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++)
            manager.Update();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        band.RegenerateTrack();
        Assert.InRange(band.GetComponent<MeshHolder>()!.SharedMesh!.Bounds.Max.X, 29f, 33f);

        float Strength() => band.GetComponent<MeshRenderer>()!.Material!.Values.GetFloat("_Alpha");
    }

    private sealed class LevelGround : IHeightMap
    {
        public float GetHeightAt(Vector2 position) => 0f;
    }
}
