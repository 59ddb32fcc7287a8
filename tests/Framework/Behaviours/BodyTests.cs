/*
 * Tests physics helpers in simulated time: a part on a spring, a deformer pressing on a surface,
 * and mesh colliders. Each test places a few objects, runs frames where forces or contacts need
 * them, and checks positions or recorded values against a range or a known result.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BodyTests : HeadlessTest
{
    [Fact]
    public void ASpringMountedPartSwaysWhenTheTruckAccelerates()
    {
        var truck = new SceneObject("truck").AddComponent<PhysicsBody>();
        truck.Mass = 4000f;
        // Without gravity the head is moved by the truck's acceleration alone.
        truck.HasGravity = false;
        var head = new SceneObject("head");
        head.Placement.SetParent(truck.Placement);
        head.Placement.LocalPosition = new Vector3(0f, 2f, 0f);
        var spring = head.AddComponent<FauxSpring>();
        spring.anchor = truck;
        spring.damping = 100f;
        spring.springWeight = 1000f;
        spring.stiffness = 600000f;
        EngineLoop.Advance(0.2f);
        // The spring puts an Origin object between truck and head. It takes over the offset of two
        // metres, so the head's own local position is zero at rest and directly measures the sway.
        Assert.Equal("truck/Origin/head", head.Placement.GetHierarchyPath());
        Assert.Equal(0f, head.Placement.LocalPosition.Length(), 3);

        float furthestBack = 0f;
        // Half a second of acceleration towards +Z, so the head lags towards -Z and the smallest
        // value is the largest sway.
        for (int i = 0; i < 25; i++)
        {
            truck.Velocity += new Vector3(0f, 0f, 0.2f); // 10 m/s²
            EngineLoop.Frame(0.02f);
            furthestBack = MathF.Min(furthestBack, head.Placement.LocalPosition.Z);
        }
        Assert.InRange(furthestBack, -0.3f, -0.02f);
        // The truck now coasts at a steady speed, and the damping must bring the head back to
        // within a centimetre.
        EngineLoop.Advance(2f);
        Assert.InRange(head.Placement.LocalPosition.Length(), 0f, 0.01f);
    }

    /// <summary>
    /// Records the mass passed to it, so Pressed stays 0 until a deformer reaches the surface.
    /// </summary>
    private sealed class Mud : Surface
    {
        public float Pressed;

        protected override bool OnGetSurfaceHit(
            ref RayHit rayHit,
            ref SurfaceHit surfaceHit,
            Vector3 origin,
            Vector3 direction,
            float reach,
            in ImpactData impact
        )
        {
            Pressed = impact.mass;
            return true;
        }
    }

    [Fact]
    public void ADeformerPressesOnTheGroundWithinReach()
    {
        var ground = new SceneObject("mud") { Layer = LayerTable.T4m };
        ground.AddComponent<BoxCollider>();
        var mud = ground.AddComponent<Mud>();
        var press = new SceneObject("press").AddComponent<Deformer>();
        press.Placement.Position = new Vector3(0f, 9f, 0f);
        EngineLoop.Frame(0.02f);
        Assert.Equal(0f, mud.Pressed);
        // Nine units up was out of reach and four is within it. The mass expected below is the
        // Deformer's own, as the test sets none.
        press.Placement.Position = new Vector3(0f, 4f, 0f);
        EngineLoop.Frame(0.02f);
        Assert.Equal(10000f, mud.Pressed);
    }

    [Fact]
    public void AMeshColliderKnowsWhichPointsAreInside()
    {
        var ball = new SceneObject("ball");
        ball.Placement.Position = new Vector3(5f, 0f, 0f);
        ball.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Sphere;
        var collider = ball.AddComponent<MeshCollider>();
        // Takes the radius from the collider's bounds, so the points below hold for any size of
        // sphere mesh.
        float radius = collider.Bounds.Size.X / 2f;
        Assert.True(collider.ContainsPoint(new Vector3(5f, radius * 0.7f, 0f)));
        Assert.False(collider.ContainsPoint(new Vector3(5.1f, -radius * 1.5f, 0f)));
        Assert.False(collider.ContainsPoint(new Vector3(5f, radius * 1.5f, 0f)));
        Assert.Equal(new Collider[] { collider }.GetBounds(), collider.Bounds);
        // An empty set has no bounds. Throws accepts exactly Exception, not a derived type.
        Assert.Throws<Exception>(() => Array.Empty<Collider>().GetBounds());
    }
}
