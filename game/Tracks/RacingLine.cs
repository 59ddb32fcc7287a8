using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Path = JUXFramework.Paths.Path;

namespace FOZ;

/// <summary>
/// The line that a truck is meant to drive, from the start to the finish or round a loop. The level makes its samples
/// once its ground stands. After that they only change by being made anew.
/// </summary>
public class RacingLine : Component
{
    /// <summary>Ground whose normal points up by less is too steep to put a truck on.</summary>
    public const float UNEVEN_GROUND_DOT = 0.95f;

    /// <summary>Metres before and after a jump in which no truck is put back.</summary>
    public const float JUMP_SPAWN_LOCK_DISTANCE = 6f;

    private const float ProbeHeight = 200f,
        ProbeLength = 1000f;
    private const float NoseToGate = 5.5f; // metres from the finish to the middle of a truck that stands right before it
    private const float HomeStretch = 40f; // metres before the finish

    // The limits for ground that leads down gently.
    private const float SlopeDown = 0.3f, // metres of drop in each metre
        Roughness = 0.1f; // metres of bumps

    private static readonly int groundLayers = ~LayerTable.Mask(
        LayerTable.Destructable,
        LayerTable.DestructableIgnoreAxle,
        LayerTable.Shadow
    );

    /// <summary>
    /// The colours in which developers see it, at even steps from standing to <see cref="maxSpeed"/>.
    /// </summary>
    public Color[] speedGradient = [new(1f, 0f, 0f), new(1f, 1f, 0f), new(0f, 1f, 0f)];

    public bool looped;

    /// <summary>The least distance between samples, in metres, where the nodes are no closer.</summary>
    public float InterpDist = 5f;

    /// <summary>In kilometres an hour.</summary>
    public float maxSpeed = 120f;

    /// <summary>The opponents that the course was laid out for, as a note for level designers.</summary>
    public int MinAIPower,
        MaxAIPower;
    public float MinAIDifficulty,
        MaxAIDifficulty;

    [field: Stored]
    public TrackNode[] Nodes { get; set; } = [];

    public TrackNode? Finish => Array.Find(Nodes, static node => node.isFinishLine);

    /// <summary>
    /// Metres along the line to the last sample before the finish. A truck that has yet to cross the finish is put back
    /// no further on, because behind it the truck would have to turn round.
    /// </summary>
    public float LastRespawnProgress
    {
        get
        {
            if (FinishSample is not { } finish)
                return Path.Length;
            int sample = finish;
            while (sample > 0 && Path.GetDistanceBetweenInterpolatedNodes(sample, finish) < NoseToGate)
                sample--;
            return Path.GetDistanceToInterpolatedNode(sample);
        }
    }

    /// <summary>One for each sample of the path, in the same order.</summary>
    public InterpolatedPoint[] InterpolatedPoints { get; set; } = [];

    public Path Path { get; set; } = null!;

    private int? FinishSample =>
        Array.FindIndex(Nodes, static node => node.isFinishLine) is >= 0 and int finish
            ? Path.GetInterpolatedPointIndex(finish)
            : null;

    /// <summary>The number of splits, including the finish.</summary>
    public int SplitCount => Nodes.Count(node => node.isSplit || node.isFinishLine);

    /// <summary>Makes the path and the samples from the nodes. The ground must have its colliders by now.</summary>
    public void RegenerateTrack()
    {
        Path = new Path(Nodes, looped, InterpDist);
        InterpolatedPoints = new InterpolatedPoint[Path.InterpPointCount];
        int prev = 0;
        int next = 1;
        bool inJump = Nodes[0].isJumpStart;
        bool wrapped = false;
        for (int i = 0; i < InterpolatedPoints.Length; i++)
        {
            InterpolatedPoints[i] = Sample(i, prev, next, inJump);
            if (wrapped || i < Path.GetInterpolatedPointIndex(next))
                continue;
            (prev, next) = (prev + 1, next + 1);
            inJump = (Nodes[prev].isJumpStart || inJump) && !Nodes[prev].isJumpEnd;
            if (next == Nodes.Length)
                (next, wrapped) = (0, true);
        }
        if (FinishSample is { } finish)
            OpenHomeStretch(finish);
    }

    public InterpolatedPoint GetClosestPoint(Vector3 position) =>
        InterpolatedPoints[Path.GetClosestInterpolatedNodeIndex(position)];

    /// <summary>
    /// The nearest sample, as the crow flies, where a truck may stand. If there is none, the nearest of all samples.
    /// </summary>
    public InterpolatedPoint GetClosestRespawnPoint(Vector3 position)
    {
        InterpolatedPoint? closest = null;
        float least = float.MaxValue;
        foreach (var point in InterpolatedPoints)
        {
            float squared = Vector3.DistanceSquared(position, point.Position);
            if (point.Respawnable && squared <= least)
                (closest, least) = (point, squared);
        }
        return closest ?? GetClosestPoint(position);
    }

    /// <summary>The first sample from this one on where a truck may stand; this one when there is none.</summary>
    public InterpolatedPoint GetClosestRespawnNode(int node, bool lookBehind)
    {
        for (int i = node; i >= 0 && i < InterpolatedPoints.Length; i += lookBehind ? -1 : 1)
            if (InterpolatedPoints[i].Respawnable)
                return InterpolatedPoints[i];
        return InterpolatedPoints[node];
    }

    /// <param name="progress">Metres along the line.</param>
    public InterpolatedPoint GetClosestRespawnNode(float progress, bool lookBehind) =>
        GetClosestRespawnNode(Path.GetClosestInterpolatedNodeIndex(progress), lookBehind);

    public float GetTrackDistanceToPoint(Vector3 position) => Path.GetDistanceAlongSpline(position);

    public Vector3 GetTrackDirection(int interpIndex) => Path.GetInterpolatedPointDirection(interpIndex);

    public int GetInterpolatedPointIndex(InterpolatedPoint point) =>
        Array.IndexOf(InterpolatedPoints, point) is >= 0 and int index
            ? index
            : throw new ArgumentException("point does not belong to this racing line");

    /// <summary>The path without the run-out behind the finish.</summary>
    public Path GetPreFinishLinePath(bool loop)
    {
        int finish = Array.FindIndex(Nodes, node => node.isFinishLine);
        return new Path(Nodes[..(finish < 0 ? Nodes.Length : finish + 1)], loop, InterpDist);
    }

    internal static Color ColorOf(float share, Color[] gradient)
    {
        float step = Numbers.Clamp01(share) * (gradient.Length - 1);
        return Color.Lerp(gradient[(int)step], gradient[Numbers.CeilToInt(step)], step % 1f);
    }

    protected override void OnDevDraw()
    {
        for (int i = 1; i < InterpolatedPoints.Length; i++)
        {
            InterpolatedPoint from = InterpolatedPoints[i - 1],
                to = InterpolatedPoints[i];
            Color color = ColorOf(to.TargetSpeed / maxSpeed, speedGradient);
            DevOverlay.Line(from.Position.SetY(from.WorldHeight), to.Position.SetY(to.WorldHeight), color);
        }
    }

    private InterpolatedPoint Sample(int index, int prev, int next, bool inJump)
    {
        var onPath = Path.InterpPoints[index];
        float share = Numbers.Smooth(onPath.Interpolation);
        float lookAhead = Numbers.Lerp(Nodes[prev].lookAheadDistance, Nodes[next].lookAheadDistance, share);
        float speed =
            Numbers.Lerp(Nodes[prev].normalizedTargetSpeed, Nodes[next].normalizedTargetSpeed, share) * maxSpeed;
        Vector3 flat = onPath.Position.RemoveY();
        var (height, normal) = PhysicsWorld.Raycast(
            new Ray(flat.SetY(ProbeHeight), -Vector3.UnitY),
            ProbeLength,
            out var ground,
            groundLayers
        )
            ? (ground.Point.Y, ground.Normal)
            : (0f, Vector3.Zero);
        bool isSafe = !JumpCheck(index, JUMP_SPAWN_LOCK_DISTANCE, prev, next, inJump) && normal.Y >= UNEVEN_GROUND_DOT;
        // Both ends always take a truck, so that a search along the line finds a place.
        bool respawnable = prev == 0 || isSafe || next == Nodes.Length - 1;
        return new InterpolatedPoint(
            flat,
            GetTrackDirection(index),
            onPath.Interpolation,
            prev,
            next,
            lookAhead,
            speed,
            height,
            normal,
            inJump,
            respawnable
        );
    }

    // A truck that lies on the last landing, or right behind it, only has to roll over the line. It needs no run-up,
    // and no second jump.
    private void OpenHomeStretch(int finish)
    {
        for (int i = finish; i > 0 && Path.GetDistanceBetweenInterpolatedNodes(i, finish) < HomeStretch; i--)
        {
            if (!LeadsDown(InterpolatedPoints[i - 1], InterpolatedPoints[i]))
                return;
            InterpolatedPoints[i].Respawnable = true;
        }

        static bool LeadsDown(InterpolatedPoint from, InterpolatedPoint to)
        {
            float drop = from.WorldHeight - to.WorldHeight;
            return to.GroundNormal.Y >= UNEVEN_GROUND_DOT
                && drop > -Roughness
                && drop < SlopeDown * Vector3.Distance(from, to);
        }
    }

    private bool JumpCheck(int interpolatedNode, float maxDistance, int prevNode, int nextNode, bool currentlyInJump)
    {
        return currentlyInJump
            || Nodes[prevNode].isJumpEnd && IsNear(prevNode)
            || Nodes[nextNode].isJumpStart && IsNear(nextNode);

        bool IsNear(int node) =>
            MathF.Abs(Path.GetDistanceBetweenInterpolatedNodes(interpolatedNode, Path.GetInterpolatedPointIndex(node)))
            <= maxDistance;
    }
}
