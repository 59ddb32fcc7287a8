/*
 * Keeps the list of which colliders are inside which triggers and turns changes to it into begin
 * and end calls. After a step, Test queries the world's tree and the zones' own tree around each
 * zone, and See stamps each pair it finds with the current step number. A pair found for the first
 * time queues a begin, and a live pair whose stamp is old queues an end. Raise makes the queued
 * calls later, so game code can't change the zones while Test walks through them.
 */
using System.Collections.Generic;
using Jitter2.Collision;

namespace EngineLayer;

/// <summary>Finds out after each step what is inside which trigger.</summary>
internal sealed class TriggerTracker
{
    private readonly List<TriggerZone> zones = [];
    /// <summary>
    /// Keyed by the Ids of zone and other collider, in that order; holds the same pairs as live.
    /// </summary>
    private readonly Dictionary<(int, int), Pair> known = [];
    private readonly List<Pair> live = [],
        spare = [];
    /// <summary>
    /// Filled by Test and emptied by Raise.
    /// </summary>
    private readonly List<(Pair Pair, bool IsBegin)> events = [];
    private readonly List<IDynamicTreeProxy> near = new(1024);
    private long step;

    public int Count => live.Count;

    public DynamicTree Tree { get; private set; } = MakeTree();

    public void Add(TriggerZone zone)
    {
        zones.Add(zone);
        Tree.AddProxy(zone, active: false);
    }

    /// <summary>
    /// Pairs of a removed zone stay live until the next Test, which no longer sees them and so
    /// queues their ends.
    /// </summary>
    public void Remove(TriggerZone zone)
    {
        zones.Remove(zone);
        Tree.RemoveProxy(zone);
    }

    /// <summary>
    /// Drops queued events too, so no end calls follow. The spare pairs may stay, as they hold no
    /// colliders.
    /// </summary>
    public void Clear()
    {
        zones.Clear();
        known.Clear();
        live.Clear();
        events.Clear();
        Tree = MakeTree();
    }

    public void Test()
    {
        step++;
        foreach (var zone in zones)
            Test(zone);
        near.Clear();

        // Closes the gaps in place: with A, B and C live and B not seen, A stays at 0, C moves to
        // 1, and the last slot is cut off.
        int kept = 0;
        for (int i = 0; i < live.Count; i++)
        {
            var pair = live[i];
            if (pair.LastSeen == step)
            {
                live[kept++] = pair;
                continue;
            }
            known.Remove((pair.Zone.Id, pair.Other.Id));
            // The pair can't go to the spares yet, because Raise still needs its colliders.
            events.Add((pair, false));
        }
        live.RemoveRange(kept, live.Count - kept);
    }

    /// <summary>Makes the calls on both sides. They may do anything to the objects concerned.</summary>
    public void Raise()
    {
        for (int i = 0; i < events.Count; i++)
        {
            var (pair, isBegin) = events[i];
            // Objects that have been destroyed get no more calls, and cause none.
            if (!pair.Zone.IsMarked && !pair.Other.IsMarked)
            {
                Call(pair.Zone, pair.Other, isBegin);
                Call(pair.Other, pair.Zone, isBegin);
            }
            // A pair that has just begun is still live, so its colliders must stay.
            if (isBegin)
                continue;
            pair.Zone = pair.Other = null!; // or it would keep a whole truck in memory until it is needed again
            spare.Add(pair);
        }
        events.Clear();
    }

    private void Test(TriggerZone zone)
    {
        var own = zone.Collider;
        var sink = new ListSink(near);
        near.Clear();
        PhysicsWorld.World.DynamicTree.Query(ref sink, zone.WorldBoundingBox);
        foreach (var proxy in near)
        {
            if (proxy is ColliderShape shape)
            {
                if (MayMeet(own, shape.Collider) && zone.Overlaps(shape))
                    See(own, shape.Collider);
            }
            else if (proxy is MeshProxy mesh && MayMeet(own, mesh.Collider) && zone.Overlaps(mesh))
                See(own, mesh.Collider);
        }
        near.Clear();
        Tree.Query(ref sink, zone.WorldBoundingBox);
        // Only the zone with the lower Id reports: for Ids 3 and 8 the key is (3, 8), never (8,
        // 3). This also rules out the zone itself.
        foreach (var proxy in near) // each pair once
            if (
                proxy is TriggerZone other
                && other.Collider.Id > own.Id
                && MayMeet(own, other.Collider)
                && zone.Overlaps(other)
            )
                See(own, other.Collider);
    }

    // Two things that stand still for good can't enter each other.
    private static bool MayMeet(Collider a, Collider b) =>
        (a.Body is not null || b.Body is not null)
        && !ReferenceEquals(a.Body, b.Body)
        && LayerTable.Touch(a.Layer, b.Layer);

    private void See(Collider zone, Collider other)
    {
        if (!known.TryGetValue((zone.Id, other.Id), out var pair))
        {
            if (spare.Count > 0)
            {
                pair = spare[^1];
                spare.RemoveAt(spare.Count - 1);
            }
            else
                pair = new Pair();
            (pair.Zone, pair.Other) = (zone, other);
            known.Add((zone.Id, other.Id), pair);
            live.Add(pair);
            events.Add((pair, true));
        }
        pair.LastSeen = step;
    }

    // Calls the collider's object, and its body's if that is another one.
    private static void Call(Collider own, Collider other, bool isBegin)
    {
        var body = own.Body;
        if (own.SceneObject.ActiveInTree)
            Call(own.SceneObject, other, isBegin);
        if (body is { IsInWorld: true } && !ReferenceEquals(body.SceneObject, own.SceneObject))
            Call(body.SceneObject, other, isBegin);
    }

    private static void Call(SceneObject target, Collider other, bool isBegin)
    {
        if (isBegin)
            target.Tell(CallKinds.TriggerBegin, other, static (component, other) => component.OnTriggerBegin(other));
        else
            target.Tell(CallKinds.TriggerEnd, other, static (component, other) => component.OnTriggerEnd(other));
    }

    /// <summary>
    /// The filter turns down each pair, so the tree serves for queries alone.
    /// </summary>
    private static DynamicTree MakeTree() => new(static (_, _) => false);

    private sealed class Pair
    {
        public Collider Zone = null!,
            Other = null!;
        public long LastSeen;
    }
}
