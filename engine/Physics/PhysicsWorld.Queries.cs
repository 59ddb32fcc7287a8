using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace EngineLayer;

// Without a mask, queries see all layers but "Ignore Raycast", and triggers only when asked to. Queries belong to the
// main thread.
public static partial class PhysicsWorld
{
    private static readonly DynamicTree.RayCastFilterPre rayFilter = IsWanted;
    private static readonly DynamicTree.SweepCastFilterPre sweepFilter = IsWanted;
    private static readonly DynamicTree.SweepCastFilterPost startsOutside = static result => result.Lambda > 0f;
    private static readonly List<IDynamicTreeProxy> near = new(1024);
    private static int wantedLayers;

    /// <summary>How far the current query looks, which the library doesn't pass on to the shapes.</summary>
    internal static float RayLimit { get; private set; }

    /// <summary>Finds the nearest hit. Back sides, and shapes the ray starts in, are not hit.</summary>
    public static bool Raycast(
        Ray ray,
        float length,
        out RayHit hit,
        int layers = LayerTable.DefaultRaycastMask,
        bool withTriggers = false
    )
    {
        ApplyMoves();
        wantedLayers = layers;
        RayLimit = length;
        bool isHit = Raycast(World.DynamicTree, ray, length, out hit);
        if (withTriggers && Raycast(Triggers.Tree, ray, isHit ? hit.Distance : length, out var triggerHit))
            (isHit, hit) = (true, triggerHit);
        return isHit;
    }

    /// <summary>Finds the nearest hit between two points.</summary>
    public static bool Linecast(
        Vector3 from,
        Vector3 to,
        out RayHit hit,
        int layers = LayerTable.DefaultRaycastMask,
        bool withTriggers = false
    ) => Raycast(new Ray(from, to - from), Vector3.Distance(from, to), out hit, layers, withTriggers);

    /// <summary>
    /// Finds where a sphere that moves along the ray first touches something. What it overlaps at the start is not hit.
    /// </summary>
    public static bool SphereCast(
        Ray ray,
        float radius,
        float length,
        out RayHit hit,
        int layers = LayerTable.DefaultRaycastMask,
        bool withTriggers = false
    )
    {
        ApplyMoves();
        wantedLayers = layers;
        RayLimit = length;
        bool isHit = SphereCast(World.DynamicTree, ray, radius, length, out hit);
        if (withTriggers && SphereCast(Triggers.Tree, ray, radius, isHit ? hit.Distance : length, out var triggerHit))
            (isHit, hit) = (true, triggerHit);
        return isHit;
    }

    /// <summary>Finds the colliders that reach into a box. Any that don't fit into the buffer are left out.</summary>
    /// <returns>How many colliders were written.</returns>
    public static int OverlapBox(
        Vector3 center,
        Vector3 size,
        Quaternion rotation,
        Span<Collider> found,
        int layers = LayerTable.DefaultRaycastMask,
        bool withTriggers = false
    )
    {
        ApplyMoves();
        wantedLayers = layers;
        var box = SupportPrimitives.CreateBox((size * 0.5f).ToJitter());
        var turn = rotation.ToJitter();
        var place = center.ToJitter();
        Jitter2.Collision.Shapes.ShapeHelper.CalculateBoundingBox(box, turn, place, out var bounds);
        near.Clear();
        var sink = new ListSink(near);
        World.DynamicTree.Query(ref sink, bounds);
        if (withTriggers)
            Triggers.Tree.Query(ref sink, bounds);
        int count = 0;
        foreach (var proxy in near)
        {
            if (count == found.Length)
                break;
            if (!IsWanted(proxy))
                continue;
            bool overlaps = proxy switch
            {
                ColliderShape shape => NarrowPhase.Overlap(
                    box,
                    shape,
                    turn,
                    shape.RigidBody!.Orientation,
                    place,
                    shape.RigidBody.Position
                ),
                MeshProxy mesh => mesh.Overlaps(box, turn, place, bounds),
                TriggerZone zone => zone.Overlaps(box, turn, place),
                _ => false,
            };
            if (overlaps)
                found[count++] = ColliderOf(proxy);
        }
        return count;
    }

    /// <summary>Finds once what many short lines within a box could hit; see <see cref="LinecastNear"/>.</summary>
    /// <returns>False when there is nothing, so that none of them need be tried.</returns>
    internal static bool FindNear(in Bounds area, int layers)
    {
        ApplyMoves();
        wantedLayers = layers;
        near.Clear();
        var sink = new ListSink(near);
        World.DynamicTree.Query(ref sink, new JBoundingBox(area.Min.ToJitter(), area.Max.ToJitter()));
        near.RemoveAll(static proxy => !IsWanted(proxy));
        return near.Count > 0;
    }

    /// <summary>
    /// The nearest hit among what the last <see cref="FindNear"/> has found; there must be no other query between them.
    /// </summary>
    internal static bool LinecastNear(Vector3 from, Vector3 to, out RayHit hit)
    {
        hit = default;
        var ray = new Ray(from, to - from);
        float nearest = RayLimit = Vector3.Distance(from, to);
        if (nearest < 1e-5f)
            return false;
        var box = new JBoundingBox(Vector3.Min(from, to).ToJitter(), Vector3.Max(from, to).ToJitter());
        foreach (var proxy in near)
        {
            if (
                JBoundingBox.Disjoint(proxy.WorldBoundingBox, box)
                || !((IRayCastable)proxy).RayCast(
                    ray.Origin.ToJitter(),
                    ray.Direction.ToJitter(),
                    out var normal,
                    out float distance
                )
                || distance >= nearest
            )
                continue;
            nearest = distance;
            var collider = ColliderOf(proxy);
            hit = new RayHit(ray, distance, normal.ToVector(), collider, collider.LastHit);
        }
        return hit.Collider is not null;
    }

    private static bool Raycast(DynamicTree tree, Ray ray, float length, out RayHit hit)
    {
        hit = default;
        if (
            !tree.RayCast(
                ray.Origin.ToJitter(),
                ray.Direction.ToJitter(),
                length,
                rayFilter,
                null,
                out var proxy,
                out var normal,
                out float distance
            )
        )
            return false;
        var collider = ColliderOf(proxy!);
        hit = new RayHit(ray, distance, normal.ToVector(), collider, collider.LastHit);
        return true;
    }

    private static bool SphereCast(DynamicTree tree, Ray ray, float radius, float length, out RayHit hit)
    {
        hit = default;
        if (
            !tree.SweepCastSphere(
                radius,
                ray.Origin.ToJitter(),
                ray.Direction.ToJitter(),
                length,
                sweepFilter,
                startsOutside,
                out var proxy,
                out _,
                out var point,
                out var normal,
                out float distance
            )
        )
            return false;
        Vector3 outward = normal.ToVector();
        if (Vector3.Dot(outward, ray.Direction) > 0f)
            outward = -outward;
        // The library gives the point as it lies when the sphere sets out.
        hit = new RayHit
        {
            Point = point.ToVector(),
            Normal = outward,
            Distance = distance,
            Collider = ColliderOf(proxy!),
            TriangleIndex = -1,
        };
        return true;
    }

    // The surface of mud is for bodies alone: a query meets the mud below it, as wheels have dug it by now.
    private static bool IsWanted(IDynamicTreeProxy proxy) =>
        (1 << ColliderOf(proxy).Layer & wantedLayers & ~(1 << LayerTable.MudSurface)) != 0;

    private static Collider ColliderOf(IDynamicTreeProxy proxy) =>
        proxy switch
        {
            ColliderShape shape => shape.Collider,
            MeshProxy mesh => mesh.Collider,
            _ => ((TriggerZone)proxy).Collider,
        };
}
