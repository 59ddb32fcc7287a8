/*
 * Checks the questions that can be put to the physics world: which collider a ray or a moving ball
 * meets first, and which colliders reach into a box. The tests place colliders around the origin,
 * ask straight away and compare the answer with a distance worked out by hand or by a plain loop.
 * A query must therefore see a collider's present placement, layer and mesh without a physics step
 * in between. Only the mud test runs steps, because it also needs a body to come to rest.
 */
using System;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class QueryTests : PhysicsTest
{
    /// <summary>
    /// The distances follow from the height scale of 2. The box, capsule and mesh reach up to 1, so
    /// a ray from 5 travels 4. The ball's radius of 0.25 grows to 0.5, which gives 4.5.
    /// </summary>
    [Theory]
    [InlineData("box", 4f)]
    [InlineData("sphere", 4.5f)]
    [InlineData("capsule", 4f)]
    [InlineData("mesh", 4f)]
    [InlineData("moving mesh", 4f)]
    public void ARayHitsEveryColliderShape(string shape, float distance)
    {
        // Each shape is turned and stretched: 2 m high, its middle 5 m below the start.
        var collider = shape switch
        {
            "box" => (Collider)Make<BoxCollider>(Vector3.Zero),
            "sphere" => Make<SphereCollider>(Vector3.Zero, sphere => sphere.Radius = 0.25f),
            "capsule" => Make<CapsuleCollider>(Vector3.Zero, capsule => (capsule.Height, capsule.Radius) = (1f, 0.25f)),
            _ => Make<MeshCollider>(Vector3.Zero, mesh => mesh.Mesh = MakeBoxMesh(Vector3.One)),
        };
        // The name "moving mesh" falls into the last arm above, so it is the same mesh collider,
        // now carried by a body.
        if (shape == "moving mesh")
            collider.SceneObject.AddComponent<PhysicsBody>();
        collider.Placement.LocalScale = new Vector3(1f, 2f, 1f);
        collider.Placement.EulerAngles = new Vector3(0f, 30f, 0f);

        // The ray runs 0.11 m beside the middle, so that it isn't aimed exactly at the pole of a
        // round shape.
        var ray = new Ray(new Vector3(0.1f, 5f, 0.05f), -Vector3.UnitY);
        Assert.True(PhysicsWorld.Raycast(ray, 10f, out var hit));
        Assert.Equal(distance, hit.Distance, 0.06f); // round ones are a little lower beside the middle
        // The limit leaves room for the capsule. Its cap has a radius of 0.25, and 0.11 m off the
        // middle its normal has a Y of about 0.89.
        Assert.True(hit.Normal.Y > 0.85f, $"{hit.Normal}");
        Assert.Equal(collider, hit.Collider);
        Assert.Equal(collider.Body, hit.Body);
        Assert.True(collider.Raycast(ray, 10f, out var alone));
        Assert.Equal(hit.Distance, alone.Distance, 1e-4f);

        Assert.False(PhysicsWorld.Raycast(ray, distance - 0.1f, out _)); // too short
        Assert.False(PhysicsWorld.Raycast(new Ray(Vector3.Zero, Vector3.UnitY), 10f, out _)); // starts inside
        Assert.False(PhysicsWorld.Raycast(new Ray(new Vector3(2f, 5f, 0f), -Vector3.UnitY), 10f, out _)); // beside it
    }

    [Fact]
    public void RaycastsFilterByLayerAndTrigger()
    {
        var down = new Ray(new Vector3(0f, 10f, 0f), -Vector3.UnitY);
        // The four boxes are stacked under the start of the ray, and the ground is the lowest. An
        // answer of "ground" thus proves that the three above it were passed over.
        var hidden = Make<BoxCollider>(new Vector3(0f, 6f, 0f), layer: LayerTable.IgnoreRaycast);
        var trigger = Make<BoxCollider>(new Vector3(0f, 4f, 0f), box => box.IsTrigger = true);
        var noClip = Make<BoxCollider>(new Vector3(0f, 3f, 0f), layer: LayerTable.NoClip);
        var ground = Make<BoxCollider>(Vector3.Zero, layer: LayerTable.T4m);

        Assert.Equal(ground, Nearest(LayerTable.DefaultRaycastMask, false));
        Assert.Equal(trigger, Nearest(LayerTable.DefaultRaycastMask, true));
        Assert.Equal(hidden, Nearest(LayerTable.AllLayers, false));
        // A collider asked directly takes no layer mask, so it is hit even on a layer that the
        // default mask leaves out.
        Assert.True(noClip.Raycast(down, 20f, out _));
        // The layer and the active state are changed on a living object, and the very next query
        // has to respect them.
        ground.SceneObject.Layer = LayerTable.Default;
        Assert.Null(Nearest(1 << LayerTable.T4m, false));
        ground.SceneObject.SetActive(false);
        Assert.Null(Nearest(LayerTable.DefaultRaycastMask, false));

        // Gives the collider that is met first, or null on a miss, so that hits and misses can be
        // compared in the same way.
        Collider? Nearest(int layers, bool withTriggers) =>
            PhysicsWorld.Raycast(down, 20f, out var hit, layers, withTriggers) ? hit.Collider : null;
    }

    [Fact]
    public void ARayFindsTheTriangleItHitsAndSkipsBackFaces()
    {
        var mesh = MakeGrid(40, (x, z) => 0.3f * MathF.Sin(x) + 0.1f * z);
        var ground = Make<MeshCollider>(new Vector3(5f, 1f, 2f), collider => collider.Mesh = mesh);
        ground.Placement.LocalScale = new Vector3(-1f, 1f, 2f); // mirrored, the solid side still up
        ground.Placement.EulerAngles = new Vector3(0f, 40f, 0f);

        // The starts wander over the ground, and the rays lean by up to 0.12 sideways and 0.1
        // forwards, so that many different triangles and places within them are met.
        for (int i = 0; i < 200; i++)
        {
            var ray = new Ray(
                new Vector3(5f + MathF.Sin(i) * 12f, 9f, 2f + MathF.Cos(i * 0.7f) * 12f),
                new Vector3(0.02f * (i % 7), -1f, 0.1f)
            );
            Assert.True(PhysicsWorld.Raycast(ray, 50f, out var hit));
            // The corners, weighted, must give the point back.
            Vector3 point = Vector3.Zero;
            // Three entries in the index list make a triangle, so triangle 7 has its corners at
            // entries 21, 22 and 23. The weights must come in that same order, and the corners
            // need the placement applied because the mesh is stored unscaled and unturned.
            for (int corner = 0; corner < 3; corner++)
                point +=
                    ground.Placement.Point(mesh.Positions[mesh.Triangles[hit.TriangleIndex * 3 + corner]])
                    * hit.Barycentric[corner];
            Assert.True(Vector3.Distance(point, hit.Point) < 1e-3f, $"{point} isn't {hit.Point}");
            Assert.True(hit.Normal.Y > 0.5f);
        }

        // From below the ray meets the back of the ground. That counts only once the collider is
        // two-sided, and the normal then points down, towards the ray.
        var up = new Ray(new Vector3(5f, -9f, 2f), Vector3.UnitY);
        Assert.False(PhysicsWorld.Raycast(up, 50f, out _));
        ground.TwoSided = true;
        Assert.True(PhysicsWorld.Raycast(up, 50f, out var below));
        Assert.True(below.Normal.Y < 0f);
    }

    // Compares both searches with a plain loop, along rays of every direction.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARayHitsTheNearestTriangleOfAMesh(bool isGrid)
    {
        // Dropping the last six indices removes two triangles, so the mesh is no longer a complete
        // grid and has to be searched the other way.
        var mesh = MakeGrid(30, (x, z) => MathF.Sin(x) * MathF.Cos(z * 1.3f));
        if (!isGrid)
            mesh.Triangles = mesh.Triangles[..^6];
        // Two-sided, because the loop below accepts a triangle from either side.
        var collider = Make<MeshCollider>(Vector3.Zero, ground => (ground.Mesh, ground.TwoSided) = (mesh, true));
        var random = new SeededRandom(5);
        for (int i = 0; i < 500; i++)
        {
            var origin = new Vector3(random.Next(-20f, 20f), random.Next(-3f, 3f), random.Next(-20f, 20f));
            var ray = new Ray(
                origin,
                new Vector3(random.Next(-1f, 1f), random.Next(-0.5f, 0.5f), random.Next(-1f, 1f))
            );
            // 100 is both the length of the ray and the mark for a miss, so a miss in both
            // searches compares as equal.
            float expected = 100f;
            for (int t = 0; t < mesh.Triangles.Length; t += 3)
            {
                Vector3 a = mesh.Positions[mesh.Triangles[t]],
                    b = mesh.Positions[mesh.Triangles[t + 1]],
                    c = mesh.Positions[mesh.Triangles[t + 2]];
                var normal = Vector3.Cross(b - a, c - a);
                // Distance to the plane of the triangle. A ray parallel to it divides by zero and
                // gives an infinity or NaN, which the comparisons below reject.
                float distance = Vector3.Dot(a - ray.Origin, normal) / Vector3.Dot(ray.Direction, normal);
                var point = ray.PointAt(distance);
                // The point lies in the triangle when it is on the inner side of the three edges,
                // meaning that the cross products point the same way as the normal.
                if (
                    distance >= 0f
                    && distance < expected
                    && Vector3.Dot(Vector3.Cross(b - a, point - a), normal) >= 0f
                    && Vector3.Dot(Vector3.Cross(c - b, point - b), normal) >= 0f
                    && Vector3.Dot(Vector3.Cross(a - c, point - c), normal) >= 0f
                )
                    expected = distance;
            }
            bool isHit = collider.Raycast(ray, 100f, out var hit);
            Assert.Equal(expected, isHit ? hit.Distance : 100f, 1e-3f);
        }
    }

    /// <summary>Far from the edge of wide ground, rounding puts the last place before a border beyond it.</summary>
    [Fact]
    public void NoRaySlipsThroughTheGroundBetweenTwoSquares()
    {
        var mesh = MakeGrid(300, (_, _) => 0f);
        for (int i = 0; i < mesh.VertexCount; i++)
            mesh.Positions[i] *= 0.5f;
        var ground = Make<MeshCollider>(Vector3.Zero, ground => ground.Mesh = mesh);
        // Halves are exact in binary, so adding 0.5 over and over never drifts off the borders.
        // Each is tried with the nearest float below it, itself and the nearest float above it.
        for (float border = -70f; border < 70f; border += 0.5f)
            foreach (float x in (float[])[MathF.BitDecrement(border), border, MathF.BitIncrement(border)])
                Assert.True(
                    ground.Raycast(new Ray(new Vector3(x, 200f, 0.2f), -Vector3.UnitY), 300f, out _),
                    $"It does at {x:R}."
                );
    }

    [Fact]
    public void RaysSeeDeformedMudWhileBodiesStandOnTheOldSurface()
    {
        var mesh = MakeGrid(40, (_, _) => 0f);
        Make<MeshCollider>(Vector3.Zero, mud => (mud.Mesh, mud.Deforming) = (mesh, true));
        var body = MakeBody<BoxCollider>(new Vector3(5f, 0.5f, 0f));
        // The positions are lowered in place, and the collider isn't told. The ray from 2 must
        // still travel 2.4 down to -0.4, while the box keeps its middle at 0.5, on the surface as
        // it was at the start. Had the body followed the mud, it would rest at 0.1.
        for (int i = 0; i < mesh.VertexCount; i++)
            mesh.Positions[i].Y = -0.4f;
        Assert.True(PhysicsWorld.Raycast(new Ray(new Vector3(0.3f, 2f, 0.3f), -Vector3.UnitY), 5f, out var hit));
        Assert.Equal(2.4f, hit.Distance, 1e-4f);
        Steps(100);
        Assert.Equal(0.5f, body.Placement.Position.Y, 0.01f);
    }

    [Theory]
    [InlineData("box")]
    [InlineData("terrain")]
    public void ASphereCastStopsWhereTheSphereTouches(string ground)
    {
        if (ground == "box")
            MakeFloor();
        else
            Make<MeshCollider>(Vector3.Zero, mesh => mesh.Mesh = MakeGrid(40, (_, _) => 0f));
        // The direction has length 5 and falls 0.8 per metre travelled. The ball touches when its
        // middle is at 0.5, after falling 4.5, so it travels 4.5 / 0.8 = 5.625 and moves 4.5 *
        // 0.75 = 3.375 along X. A cast of 5 ends before that.
        var ray = new Ray(new Vector3(0.3f, 5f, 0.4f), new Vector3(3f, -4f, 0f));
        Assert.True(PhysicsWorld.SphereCast(ray, 0.5f, 20f, out var hit));
        Assert.Equal(4.5f / 0.8f, hit.Distance, 0.01f);
        Assert.True(Vector3.Distance(new Vector3(0.3f + 4.5f * 0.75f, 0f, 0.4f), hit.Point) < 0.02f, $"{hit.Point}");
        Assert.True(hit.Normal.Y > 0.99f, $"{hit.Normal}");
        Assert.False(PhysicsWorld.SphereCast(ray, 0.5f, 5f, out _));
    }

    [Fact]
    public void OverlapBoxFindsCollidersThatReachIntoIt()
    {
        var near = Make<SphereCollider>(new Vector3(1.4f, 0f, 0f));
        Make<SphereCollider>(new Vector3(1.4f, 1.4f, 0f)); // its box reaches in, the ball itself doesn't
        var zone = Make<BoxCollider>(new Vector3(-1f, 0f, 0f), box => box.IsTrigger = true);
        var found = new Collider[4];
        // The size is the full width, so the box ends at 1. The near ball needs a radius over 0.4
        // to reach it, while the other one is 0.57 from the corner.
        Assert.Equal(1, PhysicsWorld.OverlapBox(Vector3.Zero, new Vector3(2f), Quaternion.Identity, found));
        Assert.Equal(near, found[0]);
        Assert.Equal(
            2,
            PhysicsWorld.OverlapBox(Vector3.Zero, new Vector3(2f), Quaternion.Identity, found, withTriggers: true)
        );
        Assert.Equal(zone, found[1]);
    }
}
