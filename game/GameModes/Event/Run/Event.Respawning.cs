using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// A truck that can't go on: how it is noticed, what help is offered, and where it is put back.
public abstract partial class Event
{
    private const float OffTrackSetback = 10f; // metres
    private const float PushingPedal = 0.5f;
    private const float StandstillTime = 0.5f,
        StandstillRoom = 1f; // seconds, metres
    private const float CreepingRoom = 4f; // metres; a stuck truck may creep along a fence as it is steered
    private const float StandstillTurn = 0.97f,
        StandstillTilt = 0.8f,
        LyingOver = 0.5f; // cosines of angles
    private const float StuckTime = 0.8f, // seconds; a truck that is free has moved on by then
        LongestWait = 6f; // seconds until help is offered at any price
    internal const float SamePlace = 12f,
        FurtherEachTime = 9f; // metres
    private const float RolledBack = 0.5f; // metres that a truck may roll back after a respawn, and still return to the same place

    private static readonly LanguageKey backOnWheels = new("controls_respawn"),
        backOnCourse = new("controls_back_on_course"),
        turnRound = new("controls_turn_round");

    private Placement start = null!;
    private (Vector3 Place, Vector3 Heading, Vector3 Up, float Since) standstill;
    private (Vector3 Place, Vector3 Heading, float Progress) trouble; // where help was first needed, and how far along the course
    private Vector3 putDownAt;
    private bool isStillThere,
        isStuckAgain; // since the last respawn
    private LanguageKey? help;
    private float helplessFor; // seconds
    private int attempts;

    public int respawnCount { get; protected set; }

    public float RespawnTimeout => 1f;

    /// <summary>Whether <see cref="OnRespawn"/> takes the truck back to a course.</summary>
    protected virtual bool HasCourse => false;

    /// <summary>Whether a respawn would cost points that the player gets in a moment. Until then, none is offered.</summary>
    protected virtual bool WouldLosePoints => false;

    private bool IsStuck => helplessFor > StuckTime;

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
        NoteTrouble(0f);
        float leastDistance = attempts * FurtherEachTime;
        if (
            FindTerrain(playerTruck.Placement.Position, out _)
            && WayOut.TryFind(
                trouble.Place,
                trouble.Heading,
                help == turnRound,
                leastDistance,
                start.Position,
                out Vector3 place,
                out Vector3 way
            )
        )
            playerTruck.Respawn(place, way);
        else
            playerTruck.Respawn(start.Position, start.Forward); // it has left the venue, where it might fall for ever
        NotePlace();
    }

    /// <summary>Puts the truck back on its course, never ahead of where it was.</summary>
    protected void RespawnOnLine(RacingLine line, TrackProgressTracker tracker)
    {
        respawnCount++;
        // Leaving the course costs some distance, but only once: otherwise, nobody would get round a bend that they
        // take too wide.
        float progress = isStillThere
            ? tracker.CurrentProgress
            : GetRespawnProgress(tracker.CurrentProgress, line, playerTruck);
        NoteTrouble(progress);
        progress = MathF.Min(progress, trouble.Progress - attempts * FurtherEachTime); // it may have rolled back
        progress = Numbers.Clamp(progress, 0f, line.LastRespawnProgress);
        int sample = line.Path.GetClosestInterpolatedNodeIndex(progress);
        if (line.Path.GetDistanceToInterpolatedNode(sample) > progress + RolledBack)
            sample--;
        var point = line.GetClosestRespawnNode(sample, lookBehind: true);
        playerTruck.Respawn(FindClosestTerrainLocation(point.Position), point.Forward);
        NotePlace();
        tracker.MoveTo(line.Path.GetDistanceToInterpolatedNode(line.GetInterpolatedPointIndex(point)));
    }

    private void HelpWhereStranded()
    {
        // After a run, the truck may still be driven for a while, but no help matters any more.
        bool isStranded = controller.IsEnabled && eventController.IsEnabled && StandsStill();
        // A stuck truck stays so when the player lets go of the pedal.
        help = isStranded && playerTruck.CanDriveOn ? FindHelp() ?? (IsStuck ? help : null) : null;
        helplessFor = help is null ? 0f : helplessFor + Clock.Delta;
        inGameControls.SuggestRespawn(WouldLosePoints && helplessFor < LongestWait ? null : help);
        inGameControls.SuggestEnd(isStranded && !playerTruck.CanDriveOn); // no respawn puts wheels back on

        Vector3 place = playerTruck.Placement.Position;
        isStillThere &=
            Vector3.Distance(place, putDownAt) < SamePlace || Vector3.Distance(place, trouble.Place) < SamePlace;
        isStuckAgain = isStillThere && (isStuckAgain || IsStuck);
    }

    /// <summary>Translates the hints beforehand, and not in the middle of a run.</summary>
    private void TranslateHelp()
    {
        foreach (var help in (ReadOnlySpan<LanguageKey>)[backOnWheels, backOnCourse, turnRound])
            inGameControls.SuggestRespawn(help);
    }

    // A stuck truck may well shake, so its speed doesn't tell. Nor does it get away by turning on the spot when it is
    // steered.
    private bool StandsStill()
    {
        var (place, heading, up) = (
            playerTruck.Placement.Position,
            playerTruck.Placement.Forward,
            playerTruck.Placement.Up
        );
        bool turns = !IsStuck && Vector3.Dot(heading, standstill.Heading) < StandstillTurn;
        if (
            turns
            || Vector3.Dot(up, standstill.Up) < StandstillTilt
            || Vector3.Distance(place, standstill.Place) > (IsStuck ? CreepingRoom : StandstillRoom)
        )
            standstill = (place, heading, up, Clock.Time);
        return Clock.Time - standstill.Since >= StandstillTime;
    }

    // The help for a truck that goes nowhere: on its side, on its roof, with all wheels off the ground, or with its
    // nose against a wall.
    private LanguageKey? FindHelp()
    {
        if (playerTruck.Placement.Up.Y < LyingOver || !playerTruck.GetOnGround())
            return backOnWheels;
        return playerTruck.Controls.Accelerator <= PushingPedal ? null
            : HasCourse ? backOnCourse
            : turnRound;
    }

    /// <summary>
    /// A truck that is stuck again before it has got away from its last respawn is still in the same trouble, and is
    /// put further away each time. All others stay where they are.
    /// </summary>
    private void NoteTrouble(float progress)
    {
        Placement truck = playerTruck.Placement;
        bool isSame = isStuckAgain || (isStillThere && truck.Up.Y < LyingOver);
        attempts = isSame ? attempts + 1 : 0;
        if (!isSame)
            trouble = (truck.Position, truck.Forward, progress);
    }

    private void NotePlace()
    {
        putDownAt = playerTruck.Placement.Position;
        (isStillThere, isStuckAgain) = (true, false);
        help = null;
        helplessFor = 0f;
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
