using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Path = JUXFramework.Paths.Path;

namespace FOZ;

/// <summary>
/// Sets out the gates of a mud course: at even distances along the line wherever it runs through mud, but not in jumps.
/// They are wider in bends, where a truck's tail swings out.
/// </summary>
public sealed class TrackPoleGenerator
{
    private const float SpacingSlack = 0.1f,
        RayHeight = 100f; // metres
    private const float Bend = 8f, // metres over which a bend is measured
        BendRoom = 1.2f; // metres by which each pole gives way in a tight one
    private const float TightBend = 20f; // degrees

    private readonly Template poleTemplate;
    private readonly RacingLine line;
    private readonly float distributionDistance,
        halfPoleWidth,
        orientationLookAt;
    private readonly IProgressEvent? progressEvent;
    private readonly List<MudBoggingGate> gates = [];
    private readonly List<JumpRange> jumpRanges = [];

    /// <param name="distributionDistance">Metres from one gate to the next.</param>
    /// <param name="poleWidth">The room between the two poles.</param>
    /// <param name="orientationLookAt">The poles face the point that lies this many metres back on the line.</param>
    /// <param name="distanceFromJump">No gate stands closer than this behind a landing.</param>
    public TrackPoleGenerator(
        Template poleTemplate,
        RacingLine line,
        float distributionDistance,
        float poleWidth,
        float orientationLookAt,
        bool canPlaceInJump,
        float distanceFromJump,
        IProgressEvent? progressEvent
    )
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(distributionDistance);
        this.poleTemplate = poleTemplate;
        this.line = line;
        this.distributionDistance = distributionDistance;
        this.orientationLookAt = orientationLookAt;
        this.progressEvent = progressEvent;
        halfPoleWidth = (WidthOf(poleTemplate) + poleWidth) * 0.5f;
        if (!canPlaceInJump)
            FindJumps(distanceFromJump);
    }

    public MudBoggingGate[] GetGates() => [.. gates];

    public async Task PlacePoles()
    {
        Path.PathResult place = line.Path.GetPointOnSpline(0);
        var ranges = TrackMudUtility.GetMudPatchRanges(SceneObject.FindAll<Mud>(), line);
        for (int i = 0; i < ranges.Count; i++)
        {
            place = PlaceIn(ranges[i], place);
            await Async.Yield(Async.Priority.High);
            if (line == null)
                return;
            progressEvent?.Progress = (i + 1f) / ranges.Count;
        }
        progressEvent?.Progress = 1f;
    }

    private static float WidthOf(Template template)
    {
        SceneObject sample = template.Make();
        float width = sample.GetComponentsInChildren<MeshRenderer>().GetBounds().Size.X;
        EngineObject.DestroyNow(sample);
        return width;
    }

    private void FindJumps(float margin)
    {
        float? start = null;
        for (int i = 0; i < line.Nodes.Length; i++)
        {
            float distance = line.Path.GetDistanceToInterpolatedNode(line.Path.GetInterpolatedPointIndex(i));
            if (line.Nodes[i].isJumpStart)
                start = distance;
            else if (line.Nodes[i].isJumpEnd && start is { } takeOff)
            {
                jumpRanges.Add(new JumpRange(takeOff, distance + margin));
                start = null;
            }
        }
        if (start is { } open)
            jumpRanges.Add(new JumpRange(open, float.MaxValue));
    }

    /// <returns>Where it has stopped: the spacing of the next patch goes on from there.</returns>
    private Path.PathResult PlaceIn(PatchIntersection patch, Path.PathResult place)
    {
        if (distributionDistance > patch.max - patch.min)
        {
            place += (patch.min + patch.max) / 2f - place.distanceAlong;
            TryGate(place);
            return place;
        }
        place += distributionDistance * MathF.Ceiling((patch.min - place.distanceAlong) / distributionDistance);
        // A patch may reach beyond the end of the line, where the distance grows no more.
        for (
            float last = -1f;
            place.distanceAlong < patch.max && place.distanceAlong > last;
            place += distributionDistance
        )
        {
            last = place.distanceAlong;
            TryGate(place);
        }
        return place;
    }

    private void TryGate(Path.PathResult place)
    {
        float distance = place.distanceAlong;
        if (gates.Exists(gate => MathF.Abs(gate.DistanceAlongPath - distance) <= distributionDistance - SpacingSlack))
            return;
        if (jumpRanges.Exists(jump => distance.IsBetween(jump.start, jump.end)))
            return;
        Vector3 aside =
            Vectors.Normalise(Vector3.Cross(place.direction, -Vector3.UnitY))
            * (halfPoleWidth + BendRoom * TightnessAt(place));
        if (
            !FindGround(place.closestPoint - aside, out Vector3 left)
            || !FindGround(place.closestPoint + aside, out Vector3 right)
        )
            return;
        Vector3 oncoming = place.closestPoint - place.direction * orientationLookAt;
        gates.Add(MudBoggingGate.Create(MakePole(left, oncoming), MakePole(right, oncoming), distance));
    }

    /// <summary>0 on a straight, 1 in a tight bend.</summary>
    private static float TightnessAt(Path.PathResult place) =>
        Numbers.Clamp01(Vectors.Angle((place - Bend / 2f).direction, (place + Bend / 2f).direction) / TightBend);

    private static bool FindGround(Vector3 place, out Vector3 ground)
    {
        var down = new Ray(place + Vector3.UnitY * RayHeight, -Vector3.UnitY);
        bool isHit = PhysicsWorld.Raycast(down, 2f * RayHeight, out var hit, GameLayers.Masks.GroundingLayers);
        ground = hit.Point;
        return isHit;
    }

    private MudBoggingPole MakePole(Vector3 foot, Vector3 facing)
    {
        SceneObject pole = poleTemplate.Make();
        pole.Placement.SetPose(foot, Rotations.Look((facing - foot).RemoveY(), Vector3.UnitY));
        return pole.GetComponentInChildren<MudBoggingPole>()
            ?? throw new InvalidOperationException(
                $"The template \"{poleTemplate.Name}\" has no {nameof(MudBoggingPole)}."
            );
    }

    /// <summary>Metres along the line.</summary>
    private sealed record JumpRange(float start, float end);
}
