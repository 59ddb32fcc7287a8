using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>
/// A mesh that is part of the fixed world: one entry in the library's tree instead of one for each triangle. Contacts
/// are made here, under one number for the whole mesh.
/// </summary>
internal sealed class MeshProxy : IDynamicTreeProxy, IRayCastable, ISweepTestable
{
    // How deep a fast body may sink into terrain within a step and still be lifted out.
    private const float TerrainDepth = 4f;
    private const float WallDepth = 0.5f;

    // When the shortest way out of a triangle isn't through its face, a neighbour's face is nearer and takes the
    // contact.
    private const float LeastFacing = 0.2f;

    private static readonly List<int> near = new(1 << 15); // of the test at hand: they follow one another on one thread

    public readonly MeshCollider Collider;
    public readonly ulong Id = World.RequestId();

    private readonly RigidBody rigid;
    private readonly CollisionMesh geometry;
    private Matrix4x4 toWorld,
        toMesh;
    private Vector3 terrainUp;
    private float winding = 1f; // -1 in a mirrored mesh

    public MeshProxy(MeshCollider collider, RigidBody rigid)
    {
        Collider = collider;
        this.rigid = rigid;
        geometry = collider.Geometry;
        Compute(collider.Placement.Position, collider.Placement.Rotation);
        PhysicsWorld.World.DynamicTree.AddProxy(this, active: false);
    }

    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; }
    public JVector Velocity => JVector.Zero;
    public JBoundingBox WorldBoundingBox { get; private set; }

    public void Place(Vector3 position, Quaternion rotation)
    {
        Compute(position, rotation);
        PhysicsWorld.World.DynamicTree.Update(this);
    }

    public void Remove() => PhysicsWorld.World.DynamicTree.RemoveProxy(this);

    public bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        var back = Quaternion.Conjugate(rigid.Orientation.ToQuaternion());
        bool isHit = Collider.RaycastShape(
            back.Rotate((origin - rigid.Position).ToVector()),
            back.Rotate(direction.ToVector()),
            PhysicsWorld.RayLimit,
            out var hit
        );
        if (isHit)
            Collider.LastHit = hit;
        normal = JVector.Transform(hit.Normal.ToJitter(), rigid.Orientation);
        lambda = hit.Distance;
        return isHit;
    }

    public bool Sweep<T>(
        in T support,
        in JQuaternion orientation,
        in JVector position,
        in JVector sweep,
        out JVector pointA,
        out JVector pointB,
        out JVector normal,
        out float lambda
    )
        where T : ISupportMappable =>
        Sweep(
            support,
            orientation,
            position,
            sweep,
            PhysicsWorld.RayLimit,
            out pointA,
            out pointB,
            out normal,
            out lambda
        );

    /// <param name="limit">How far to look, in lengths of the sweep.</param>
    private bool Sweep<T>(
        in T support,
        in JQuaternion orientation,
        in JVector position,
        in JVector sweep,
        float limit,
        out JVector pointA,
        out JVector pointB,
        out JVector normal,
        out float lambda
    )
        where T : ISupportMappable
    {
        pointA = default;
        pointB = default;
        normal = default;
        lambda = float.PositiveInfinity;
        // The box around the whole way.
        Jitter2.Collision.Shapes.ShapeHelper.CalculateBoundingBox(support, orientation, position, out var box);
        JVector way = sweep * limit;
        JBoundingBox.CreateMerged(box, new JBoundingBox(box.Min + way, box.Max + way), out box);
        FindNear(box);
        foreach (int triangle in near)
        {
            GetTriangle(triangle, out Vector3 a, out Vector3 b, out Vector3 c, out Vector3 outward);
            if (Vector3.Dot(outward, sweep.ToVector()) >= 0f)
                continue;
            var flat = new TrianglePrism(b - a, c - a, outward * -0.001f);
            if (
                !NarrowPhase.Sweep(
                    support,
                    flat,
                    orientation,
                    JQuaternion.Identity,
                    position,
                    a.ToJitter(),
                    sweep,
                    JVector.Zero,
                    out var onShape,
                    out var onTriangle,
                    out var towards,
                    out float time
                )
                || time >= lambda
                || towards == JVector.Zero
            )
                continue;
            pointA = onShape;
            pointB = onTriangle;
            normal = towards;
            lambda = time;
        }
        return lambda < float.PositiveInfinity;
    }

    /// <summary>Whether a convex shape reaches into the mesh's surface.</summary>
    public bool Overlaps<T>(in T support, in JQuaternion orientation, in JVector position, in JBoundingBox box)
        where T : ISupportMappable
    {
        FindNear(box);
        foreach (int triangle in near)
        {
            GetTriangle(triangle, out Vector3 a, out Vector3 b, out Vector3 c, out Vector3 outward);
            var flat = new TrianglePrism(b - a, c - a, outward * -0.001f);
            if (NarrowPhase.Overlap(support, flat, orientation, JQuaternion.Identity, position, a.ToJitter()))
                return true;
        }
        return false;
    }

    /// <summary>Hands the library all contacts between a moving shape and the mesh.</summary>
    public void Touch(ColliderShape shape)
    {
        RigidBody body = shape.RigidBody!;
        shape.GetCenter(out var local);
        Vector3 centre = ToWorld(body, local);
        if (body.EnableCcd)
            BrakeBefore(body, shape, centre);
        FindNear(shape.WorldBoundingBox);
        if (near.Count == 0 || (geometry.IsTerrain && LiftFromBelow(shape, centre)))
            return;
        if (shape.IsSphere)
            TouchWithBall(shape, centre);
        else
            TouchWithSolid(shape, centre);
    }

    // A ball touches an edge only where it touches no face. Two points on even ground would set it rolling.
    private void TouchWithBall(ColliderShape ball, Vector3 centre)
    {
        RigidBody body = ball.RigidBody!;
        bool isOnFace = false;
        (JVector OnBall, JVector OnMesh, JVector Normal, float Depth) edge = default;
        foreach (int triangle in near)
        {
            if (!Reaches(ball, centre, triangle, out var dip))
                continue;
            if (dip.IsOver)
            {
                PhysicsWorld.World.RegisterContact(
                    ball.ShapeId,
                    Id,
                    body,
                    rigid,
                    dip.Deepest,
                    dip.Surface,
                    dip.Inwards
                );
                isOnFace = true;
            }
            else if (
                Collides(ball, dip, out var onBall, out var onMesh, out var normal, out float depth)
                && depth > edge.Depth
            )
                edge = (onBall, onMesh, normal, depth);
        }
        if (!isOnFace && edge.Depth > 0f)
            PhysicsWorld.World.RegisterContact(ball.ShapeId, Id, body, rigid, edge.OnBall, edge.OnMesh, edge.Normal);
    }

    private void TouchWithSolid(ColliderShape solid, Vector3 centre)
    {
        RigidBody body = solid.RigidBody!;
        foreach (int triangle in near)
        {
            if (!Reaches(solid, centre, triangle, out var dip))
                continue;
            var (onSolid, onMesh, normal) = (dip.Deepest, dip.Surface, dip.Inwards);
            // Terrain lifts out whatever lies over the triangle, however deep it is and however near the triangle's
            // edge.
            bool isLifted = geometry.IsTerrain && dip.IsOver;
            if (!isLifted && !Collides(solid, dip, out onSolid, out onMesh, out normal, out _))
                continue;
            if (geometry.IsTerrain)
                normal = dip.Inwards;
            CollisionManifold manifold = default;
            manifold.BuildManifold(
                solid,
                dip.Prism,
                body.Orientation,
                JQuaternion.Identity,
                body.Position,
                dip.Origin,
                onSolid,
                onMesh,
                normal
            );
            PhysicsWorld.World.RegisterContact(solid.ShapeId, Id, body, rigid, normal, ref manifold);
        }
    }

    /// <summary>
    /// Whether a shape dips below the plane of a triangle. Most of the triangles near it aren't reached.
    /// </summary>
    private bool Reaches(ColliderShape shape, Vector3 centre, int triangle, out Dip dip)
    {
        dip = default;
        RigidBody body = shape.RigidBody!;
        GetTriangle(triangle, out Vector3 a, out Vector3 b, out Vector3 c, out Vector3 outward);
        JVector inwards = (-outward).ToJitter();
        shape.SupportMap(JVector.ConjugatedTransform(inwards, body.Orientation), out var local);
        Vector3 deepest = ToWorld(body, local);
        float depth = Vector3.Dot(a - deepest, outward);
        if (depth < 0f)
            return false;

        float thickness = TerrainDepth;
        if (!geometry.IsTerrain)
        {
            // A body that was behind a wall stays there.
            Vector3 lastMove = body.Velocity.ToVector() * (2f * Clock.StepLength);
            float before = Vector3.Dot(centre - lastMove - a, outward),
                now = Vector3.Dot(centre - a, outward);
            if (before < 0f && now < 0f)
                return false;
            thickness = WallDepth + MathF.Max(0f, before - now);
        }
        // The columns under terrain are upright: with the slant of their triangles, they would cross deep down.
        Vector3 up = geometry.IsTerrain ? terrainUp : outward;
        dip = new Dip
        {
            Origin = a.ToJitter(),
            Prism = new TrianglePrism(b - a, c - a, up * -thickness),
            Inwards = inwards,
            Deepest = deepest.ToJitter(),
            Surface = (deepest + outward * depth).ToJitter(),
            IsOver = depth < thickness && IsOver(deepest - a, b - a, c - a, up * winding),
        };
        return true;
    }

    /// <summary>Whether a shape is in the solid behind a triangle, and the shortest way out is its face.</summary>
    private static bool Collides(
        ColliderShape shape,
        in Dip dip,
        out JVector onShape,
        out JVector onMesh,
        out JVector normal,
        out float depth
    ) =>
        NarrowPhase.MprEpa(
            shape,
            dip.Prism,
            shape.RigidBody!.Orientation,
            JQuaternion.Identity,
            shape.RigidBody.Position,
            dip.Origin,
            out onShape,
            out onMesh,
            out normal,
            out depth
        )
        && JVector.Dot(normal, dip.Inwards) >= LeastFacing;

    // Continuous detection: a body whose middle would get through the surface is slowed down, so that it arrives there
    // with the end of the step. Bigger bodies are caught by their contacts.
    private void BrakeBefore(RigidBody body, ColliderShape shape, Vector3 centre)
    {
        if (body.Velocity.Length() * Clock.StepLength < shape.InnerRadius)
            return; // its middle won't get past where its front is now
        if (
            !Sweep(
                shape,
                body.Orientation,
                body.Position,
                body.Velocity,
                Clock.StepLength,
                out var front,
                out _,
                out var towards,
                out float time
            )
            || time > Clock.StepLength
        )
            return;
        float speed = JVector.Dot(body.Velocity, towards);
        float half = Vector3.Dot(front.ToVector() - centre, towards.ToVector());
        if (speed * (Clock.StepLength - time) <= half)
            return;
        body.Data.Velocity -= towards * (speed * (1f - time / Clock.StepLength));
    }

    // A fast body that is already under the ground is caught at its middle. At a corner it would get a mighty spin.
    private bool LiftFromBelow(ColliderShape shape, Vector3 centre)
    {
        float reach = TerrainDepth / MathF.Abs(Collider.Scale.Y);
        if (
            !geometry.Search.Raycast(
                geometry.Points,
                Vector3.Transform(centre, toMesh),
                Vector3.UnitY,
                reach,
                true,
                out var hit
            )
        )
            return false;
        GetTriangle(hit.Triangle, out Vector3 a, out _, out _, out Vector3 outward);
        JVector surface = (centre + outward * Vector3.Dot(a - centre, outward)).ToJitter();
        PhysicsWorld.World.RegisterContact(
            shape.ShapeId,
            Id,
            shape.RigidBody!,
            rigid,
            centre.ToJitter(),
            surface,
            (-outward).ToJitter()
        );
        return true;
    }

    private static Vector3 ToWorld(RigidBody body, in JVector local) =>
        (JVector.Transform(local, body.Orientation) + body.Position).ToVector();

    private void Compute(Vector3 position, Quaternion rotation)
    {
        Vector3 scale = Collider.Scale;
        toWorld = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
        toWorld.Translation = position;
        if (!Matrix4x4.Invert(toWorld, out toMesh))
            toMesh = default;
        terrainUp = rotation.Rotate(Vector3.UnitY);
        winding = scale.X * scale.Y * scale.Z < 0f ? -1f : 1f;
        var bounds = Bounds.Around(geometry.Points).Transformed(toWorld);
        // Terrain reaches down, so that what has sunk below it still counts as near. Mud may rise and sink a little.
        Vector3 min = bounds.Min - new Vector3(0.1f, geometry.IsTerrain ? TerrainDepth : 0.1f, 0.1f),
            max = bounds.Max + new Vector3(0.1f);
        if (Collider.Deforming)
            (min.Y, max.Y) = (min.Y - 2f, max.Y + 2f);
        WorldBoundingBox = new JBoundingBox(min.ToJitter(), max.ToJitter());
    }

    // Whether a point lies over the triangle, seen along the given direction.
    private static bool IsOver(Vector3 point, Vector3 b, Vector3 c, Vector3 up) =>
        Vector3.Dot(Vector3.Cross(b, point), up) >= 0f
        && Vector3.Dot(Vector3.Cross(c - b, point - b), up) >= 0f
        && Vector3.Dot(Vector3.Cross(point, c), up) >= 0f;

    private void FindNear(in JBoundingBox box)
    {
        near.Clear();
        var bounds = box.ToBounds().Transformed(toMesh);
        geometry.Search.Collect(bounds, near);
        if (geometry.IsTerrain && winding > 0f)
            ForgetBelow(bounds.Min.Y);
    }

    // Columns also hold triangles far below. Otherwise a chassis high over fine ground would be tested against hundreds
    // of them.
    private void ForgetBelow(float height)
    {
        int kept = 0;
        for (int i = 0; i < near.Count; i++)
        {
            int first = near[i] * 3;
            float top = MathF.Max(
                MathF.Max(
                    geometry.Points[geometry.Triangles[first]].Y,
                    geometry.Points[geometry.Triangles[first + 1]].Y
                ),
                geometry.Points[geometry.Triangles[first + 2]].Y
            );
            if (top >= height)
                near[kept++] = near[i];
        }
        near.RemoveRange(kept, near.Count - kept);
    }

    private void GetTriangle(int triangle, out Vector3 a, out Vector3 b, out Vector3 c, out Vector3 outward)
    {
        int first = triangle * 3;
        a = Vector3.Transform(geometry.Points[geometry.Triangles[first]], toWorld);
        b = Vector3.Transform(geometry.Points[geometry.Triangles[first + 1]], toWorld);
        c = Vector3.Transform(geometry.Points[geometry.Triangles[first + 2]], toWorld);
        outward = Vectors.Normalise(Vector3.Cross(b - a, c - a)) * winding;
    }

    /// <summary>Where a shape dips into the solid behind a triangle.</summary>
    private struct Dip
    {
        public TrianglePrism Prism; // the solid, seen from the triangle's first corner
        public JVector Origin; // that corner
        public JVector Inwards; // the direction against the triangle's normal
        public JVector Deepest, // the point of the shape that is furthest in
            Surface; // the nearest point to it on the triangle's plane
        public bool IsOver; // the deepest point lies behind the triangle itself, and within the solid
    }
}
