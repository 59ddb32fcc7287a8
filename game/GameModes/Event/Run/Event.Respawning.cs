using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// A truck that can't go on: what help is offered, and where it is put back.
public abstract partial class Event
{
    private const float OffTrackSetback = 10f; // metres
    private const float LongestWait = 6f; // seconds until help is offered at any price
    private const float RolledBack = 0.5f; // metres that a truck may roll back after a respawn, and still return to the same place

    private Placement start = null!;
    private StuckWatch stuck = null!;

    public int respawnCount { get; protected set; }

    public float RespawnTimeout => 1f;

    /// <summary>Whether <see cref="OnRespawn"/> takes the truck back to a course.</summary>
    protected virtual bool HasCourse => false;

    /// <summary>Whether a respawn would cost points that the player gets in a moment. Until then, none is offered.</summary>
    protected virtual bool WouldLosePoints => false;

    /// <summary>The ground below or above a place; the place itself where there is none.</summary>
    public static Vector3 FindClosestTerrainLocation(Vector3 position) =>
        FindTerrain(position, out var hit) ? hit.Point : position;

    /// <summary>Where along a track a truck is put back. One that has left the track loses some distance.</summary>
    public static float GetRespawnProgress(float progress, RacingLine line, VehicleTruck vehicle)
    {
        var point = line.Path.GetPointOnSpline(progress);
        TrackNode before = line.Nodes[point.previousControlNode],
            after = line.Nodes[point.nextControlNode];
        float left = Numbers.Lerp(before.leftDist, after.leftDist, point.controlNodeInterpolation);
        float right = Numbers.Lerp(before.rightDist, after.rightDist, point.controlNodeInterpolation);
        Vector3 centre = point.closestPoint + Vector3.Cross(point.direction, -Vector3.UnitY) * ((right - left) * 0.5f);
        bool isOffTrack = (vehicle.Placement.Position - centre).RemoveY().Length() > (left + right) * 0.5f;
        return isOffTrack ? MathF.Max(0f, progress - OffTrackSetback) : progress;
    }

    public void Respawn() => StartCoroutine(RespawnRoutine());

    /// <summary>Puts the truck back on its wheels where it is, or near there, with open ground ahead.</summary>
    protected virtual void OnRespawn()
    {
        respawnCount++;
        stuck.BeginRespawn();
        if (
            FindTerrain(playerTruck.Placement.Position, out _)
            && WayOut.TryFind(
                stuck.Trouble.Place,
                stuck.Trouble.Heading,
                stuck.MustTurnRound,
                stuck.Setback,
                start.Position,
                out Vector3 place,
                out Vector3 way
            )
        )
            playerTruck.Respawn(place, way);
        else
            playerTruck.Respawn(start.Position, start.Forward); // it has left the venue, where it might fall for ever
        stuck.EndRespawn();
    }

    /// <summary>Puts the truck back on its course, never ahead of where it was.</summary>
    protected void RespawnOnLine(RacingLine line, TrackProgressTracker tracker)
    {
        respawnCount++;
        // Leaving the course costs some distance, but only once: otherwise, nobody would get round a bend that they
        // take too wide.
        float progress = stuck.IsStillThere
            ? tracker.CurrentProgress
            : GetRespawnProgress(tracker.CurrentProgress, line, playerTruck);
        stuck.BeginRespawn(progress);
        progress = MathF.Min(progress, stuck.Trouble.Progress - stuck.Setback); // it may have rolled back
        progress = Numbers.Clamp(progress, 0f, line.LastRespawnProgress);
        int sample = line.Path.GetClosestInterpolatedNodeIndex(progress);
        if (line.Path.GetDistanceToInterpolatedNode(sample) > progress + RolledBack)
            sample--;
        var point = line.GetClosestRespawnNode(sample, lookBehind: true);
        playerTruck.Respawn(FindClosestTerrainLocation(point.Position), point.Forward);
        stuck.EndRespawn();
        tracker.MoveTo(line.Path.GetDistanceToInterpolatedNode(line.GetInterpolatedPointIndex(point)));
    }

    private void HelpWhereStranded()
    {
        // After a run, the truck may still be driven for a while, but no help matters any more.
        stuck.Update(isDriven: controller.IsEnabled && eventController.IsEnabled);
        inGameControls.SuggestRespawn(WouldLosePoints && stuck.HelplessFor < LongestWait ? null : stuck.Help);
        inGameControls.SuggestEnd(stuck.IsStranded && !playerTruck.CanDriveOn); // no respawn puts wheels back on
    }

    /// <summary>Translates the hints beforehand, and not in the middle of a run.</summary>
    private void TranslateHelp()
    {
        foreach (var hint in StuckWatch.Hints)
            inGameControls.SuggestRespawn(hint);
    }

    private static bool FindTerrain(Vector3 position, out RayHit hit) =>
        PhysicsWorld.Raycast(
            new Ray(position + Vector3.UnitY * 200f, -Vector3.UnitY),
            600f,
            out hit,
            GameLayers.Masks.GroundingLayers
        );

    private IEnumerator RespawnRoutine()
    {
        inGameControls.EnableRespawnButton(false);
        OnRespawn();
        do yield return null;
        while (!controller.CanRespawn);
        inGameControls.EnableRespawnButton(true);
    }
}
