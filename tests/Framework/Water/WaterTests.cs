/*
 * Checks a pond built in code: the depth it stores in its mesh, its colours, when its waves stop
 * and how deep an object in it is. MakeWater sets up the ground and the pond, and physics steps
 * then let triggers and depth take effect. Waves are tested both by calling the trigger methods
 * directly and with a real body, which is moved or destroyed.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class WaterTests : PhysicsTest
{
    /// <summary>
    /// A pond, 20 m square at height 0, over ground that falls by a tenth along x from the middle on.
    /// </summary>
    internal static Water MakeWater(Color? color = null)
    {
        Make<MeshCollider>(
            Vector3.Zero,
            ground => ground.Mesh = MakeGrid(60, (x, _) => -Numbers.Clamp(x * 0.1f, -0.1f, 0.8f)),
            LayerTable.T4m
        );
        // Stays inactive until mesh, collider and particles are in place, so that the water does
        // not start up half built.
        var pond = new SceneObject("Pond", active: false);
        var surface = MakeGrid(20, (_, _) => 0f);
        // Starts with full red at each vertex, so a red of 0 in the results shows that the colours
        // were really rewritten.
        surface.Colors = Array.ConvertAll(surface.Positions, _ => new Color32(255, 0, 0));
        pond.AddComponent<MeshHolder>().SharedMesh = surface;
        pond.AddComponent<MeshRenderer>().SharedMaterial = new Material("Game/Water/Surface")
        {
            Color = color ?? Color.Black,
        };
        var box = pond.AddComponent<BoxCollider>();
        box.IsTrigger = true;
        box.Size = new Vector3(20f);
        var water = pond.AddComponent<Water>();
        water.splash = water.spray = new SceneObject("Splash", active: false).AddComponent<ParticleEmitter>();
        pond.SetActive(true);
        Steps(2);
        return water;
    }

    /// <summary>
    /// The depths are 0, 0.1, 0.3 and 0.8 m. Alpha rises first, to 40 % at 0.1 m and full at 0.3 m;
    /// by then red has reached only a third.
    /// </summary>
    [Theory]
    [InlineData(-3f, 0, 0)] // under the bank
    [InlineData(1f, 0, 102)]
    [InlineData(3f, 85, 255)]
    [InlineData(9f, 255, 255)]
    public void WaterStoresItsDepthInItsVertexColours(float x, int red, int alpha)
    {
        Mesh mesh = MakeWater().GetComponent<MeshHolder>()!.SharedMesh!;
        // The position must match a vertex exactly; otherwise the search returns -1 and the lookup
        // throws.
        Color32 color = mesh.Colors[Array.IndexOf(mesh.Positions, new Vector3(x, 0f, 0f))];
        Assert.InRange(color.r, red - 1, red + 1);
        Assert.InRange(color.a, alpha - 1, alpha + 1);
    }

    [Fact]
    public void DistantWaterHasItsVenuesColour()
    {
        // Returning to the first colour after another shows that a pond does not keep the colour
        // of the one before it.
        foreach (var color in (Color[])[new(0f, 0f, 1f), new(0f, 1f, 0f), new(0f, 0f, 1f)])
        {
            var water = MakeWater(color);
            Assert.Equal(
                [color, color],
                water.GetComponentsInChildren<MeshRenderer>().Select(form => form.SharedMaterial!.Color)
            );
            EngineObject.DestroyNow(water.SceneObject);
        }
    }

    [Fact]
    public void WavesStopSomeTimeAfterTheLastObjectLeaves()
    {
        var water = MakeWater();
        // Enters and exits are counted, even for the same collider, so the first exit leaves one
        // object in the water. After the last exit the waves go on for more than 4 s but stop
        // within 5 s, and a new entry in between cancels the stop.
        foreach (
            var (change, seconds, isActive) in ((int, float, bool)[])
                [
                    (1, 1f, true),
                    (1, 1f, true),
                    (-1, 6f, true),
                    (-1, 4f, true),
                    (1, 6f, true),
                    (-1, 5f, false),
                    (1, 0.1f, true),
                ]
        )
        {
            if (change > 0)
                water.OnTriggerEnter(water.Collider);
            else
                water.OnTriggerExit(water.Collider);
            EngineLoop.Advance(seconds);
            Assert.Equal(isActive, water.IsActive);
        }
    }

    [Fact]
    public void WaterCalmsDownAfterAnObjectInItIsDestroyed()
    {
        var water = MakeWater();
        var diver = new SceneObject("Diver");
        diver.AddComponent<PhysicsBody>().HasGravity = false;
        diver.AddComponent<BoxCollider>();
        diver.AddComponent<Feeler>();
        Steps(2);
        Assert.True(water.IsActive);
        // The waves must still end in the usual time when the object vanishes instead of moving
        // out.
        EngineObject.Destroy(diver);
        EngineLoop.Advance(6f);
        Assert.False(water.IsActive);
    }

    [Fact]
    public void ASubmergedObjectKnowsItsDepthAcrossWaterBoxes()
    {
        var water = MakeWater();
        // Spans x from 9 to 19 with its top at the water level, so it overlaps the pond, which
        // ends at 10.
        var inlet = Make<BoxCollider>(
            new Vector3(14f, -0.25f, 0f),
            box => (box.IsTrigger, box.Size) = (true, new Vector3(10f, 0.5f, 4f)),
            LayerTable.Water
        );
        inlet.Placement.SetParent(water.Placement);
        var diver = new SceneObject("Diver");
        diver.AddComponent<PhysicsBody>().HasGravity = false;
        diver.AddComponent<BoxCollider>().IsTrigger = true;
        var feeler = diver.AddComponent<Feeler>();
        // One diver goes through all the places in turn, so it enters the inlet before it has left
        // the pond. The first place is above the surface but inside the tall trigger box: in the
        // water, at depth 0.
        foreach (
            var (x, y, isIn, depth) in ((float, float, bool, float)[])
                [
                    (5f, 0.2f, true, 0f),
                    (5f, -0.3f, true, 0.3f),
                    (9.5f, -0.7f, true, 0.5f),
                    (14f, -0.3f, true, 0.3f),
                    (25f, -0.3f, false, 0f),
                ]
        )
        {
            diver.Placement.Position = new Vector3(x, y, 0f);
            Steps(2);
            Assert.Equal(isIn, feeler.InWater);
            Assert.Equal(depth, feeler.Depth, 0.001f);
        }
    }

    /// <summary>
    /// Adds nothing of its own; it makes the depth and contact state of a PushCollider available to
    /// the tests.
    /// </summary>
    private sealed class Feeler : PushCollider;
}
