using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A gate across the track for one truck. Its rays ask that truck's collider alone, so it never sees another.
/// </summary>
public class Checkpoint : Component
{
    private const float Overhang = 1.25f; // a gate is a quarter wider than the track
    private const float LongestFrame = 0.12f; // seconds that may pass between two looks at the truck
    private const int Halvings = 8;
    private const float SameLine = 3f, // metres
        SameHeading = 0.9f, // the cosine of an angle
        WidestGap = 6f; // metres from track to track

    private ITrackEvent? listener;
    private TrackNode node = null!;
    private Collider? col;
    private float offset, // metres from the node to the left end
        dist; // metres from there to the right end
    private bool awaitsExit;

    public interface ITrackEvent
    {
        void OnSplit(Collider col, int nodeID);
        void OnCheckPoint(Collider col, int nodeID);

        /// <returns>Whether that has ended the race.</returns>
        bool OnFinish(Collider col, int nodeID);
    }

    /// <summary>
    /// How many seconds ago the truck came to the gate. Only valid while that is being reported. Two trucks can pass
    /// within one frame, so frames are too coarse for a photo finish.
    /// </summary>
    public float SecondsAgo { get; private set; }

    public int NodeIndex { get; private set; }
    public Checkpoint? Next { get; private set; }

    /// <summary>The position of the truck that the gate waits for.</summary>
    public Vector3 Position => col!.Placement.Position;

    public static Checkpoint Create(RacingLine line, Collider col, int nodeID, ITrackEvent listener)
    {
        TrackNode node = line.Nodes[nodeID];
        var gate = new SceneObject($"Tracker: {nodeID}").AddComponent<Checkpoint>();
        Vector3 back = Rotations
            .About(Vector3.UnitY, node.checkpointRotation * 180f)
            .Rotate(Vectors.Normalise(node.inTangent - node.outTangent));
        gate.Placement.SetParent(line.Placement);
        // Forward runs across the track from left to right, and right points back along the line.
        gate.Placement.SetPose(node.position, Rotations.Look(Vector3.Cross(back, Vector3.UnitY), Vector3.UnitY));
        gate.listener = listener;
        gate.node = node;
        gate.col = col;
        gate.NodeIndex = nodeID;
        gate.offset = Overhang * node.leftDist;
        gate.dist = Overhang * (node.leftDist + node.rightDist);
        return gate;
    }

    public void SetNext(Checkpoint next) => Next = next;

    /// <summary>Extends the gate over another lane's gate, if that stands right beside this one.</summary>
    public void SpanTo(TrackNode other)
    {
        Vector3 across = Placement.Forward,
            aside = (other.position - Placement.Position).RemoveY();
        Vector3 way = Vectors.Normalise((other.outTangent - other.inTangent).RemoveY());
        if (
            MathF.Abs(Vector3.Dot(aside, Placement.Right)) > SameLine
            || Vector3.Dot(way, -Placement.Right) < SameHeading
        )
            return;
        float to = Vector3.Dot(aside, across);
        if (MathF.Max(to - other.leftDist - node.rightDist, -to - other.rightDist - node.leftDist) > WidestGap)
            return;
        float left = MathF.Min(-offset, to - Overhang * other.leftDist),
            right = MathF.Max(dist - offset, to + Overhang * other.rightDist);
        (offset, dist) = (-left, right - left);
    }

    public void Destroy()
    {
        if (this.Exists())
            Destroy(SceneObject);
    }

    protected override void OnFrame()
    {
        if (listener is null || col == null)
            return;
        if (!IsTouchedBy(col, Vector3.Zero))
            awaitsExit = false;
        else if (!awaitsExit)
        {
            SecondsAgo = SecondsWithin(col);
            Report(listener, col);
        }
    }

    // The listener may refuse a finish, so it is asked before its split counts. Crossing the line counts as one lap,
    // however long it takes.
    private void Report(ITrackEvent to, Collider truck)
    {
        if (node.isFinishLine)
        {
            awaitsExit = true;
            if (to.OnFinish(truck, NodeIndex))
                to.OnSplit(truck, NodeIndex);
        }
        else if (node.isSplit)
            to.OnSplit(truck, NodeIndex);
        else
            to.OnCheckPoint(truck, NodeIndex);
    }

    // To look back in time, the gate is moved ahead by the way that the truck has driven since.
    private float SecondsWithin(Collider truck)
    {
        Vector3 velocity = truck.Body is { } body ? body.Velocity.RemoveY() : Vector3.Zero;
        if (IsTouchedBy(truck, velocity * LongestFrame))
            return 0f; // the truck was put here
        float touched = 0f,
            before = LongestFrame;
        for (int i = 0; i < Halvings; i++)
        {
            float middle = (touched + before) / 2f;
            if (IsTouchedBy(truck, velocity * middle))
                touched = middle;
            else
                before = middle;
        }
        return touched;
    }

    // At the truck's own height, so that it counts in the air too.
    private bool IsTouchedBy(Collider truck, Vector3 shift)
    {
        Vector3 across = Placement.Forward,
            back = Placement.Right;
        Vector3 left = (Placement.Position + shift - across * offset) with { Y = truck.Bounds.Center.Y };
        float depth = node.checkpointWidth;
        if (depth <= 0f)
            return Hits(left, across, dist);
        Vector3 nearLeft = left + back * depth;
        return Hits(nearLeft, across, dist)
            || Hits(left - back * depth, across, dist)
            || Hits(nearLeft, -back, 2f * depth)
            || Hits(nearLeft + across * dist, -back, 2f * depth);

        bool Hits(Vector3 from, Vector3 way, float length) => truck.Raycast(new Ray(from, way), length, out _);
    }
}
