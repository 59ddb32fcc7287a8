using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Path = JUXFramework.Paths.Path;

namespace FOZ;

/// <summary>
/// How many metres a truck has come along its line, measured twice in each physics step: near where it was, so that
/// cutting across to a later stretch gains nothing, and unrestricted.
/// </summary>
public class TrackProgressTracker : ZorvBehaviour
{
    private readonly Placement target;
    private readonly RacingLine racingLine;
    private readonly float toleranceDistance;
    private readonly bool ignoreY;
    private float previousProgressUnrestricted;
    private Vector3 previousPosition;

    public float CurrentProgress { get; private set; }
    public float CurrentProgressUnrestricted { get; private set; }
    public float PreviousProgress { get; private set; }
    public float MaxProgress { get; private set; }
    public Path.PathResult State { get; private set; }
    public Path.PathResult StateUnrestricted { get; private set; }

    public float ProgressDelta => CurrentProgress - PreviousProgress;
    public float UnrestrictedProgressDelta => CurrentProgressUnrestricted - previousProgressUnrestricted;

    private Vector3 TargetPosition => ignoreY ? target.Position.RemoveY() : target.Position;

    /// <param name="toleranceDistance">
    /// How many metres before and behind its last progress the truck is looked for; at first, from the start.
    /// </param>
    public TrackProgressTracker(Placement target, RacingLine racingLine, float toleranceDistance, bool ignoreY)
    {
        this.target = target;
        this.racingLine = racingLine;
        this.toleranceDistance = toleranceDistance;
        this.ignoreY = ignoreY;
        previousPosition = TargetPosition;
        State = StateUnrestricted = racingLine.Path.GetPointOnSpline(previousPosition, 0f, toleranceDistance);
        StartAt(State.distanceAlong);
        AddEventFixedUpdate();
    }

    public override void FixedUpdate()
    {
        if (target == null || racingLine == null)
            return;
        Vector3 position = TargetPosition;
        State = racingLine.Path.GetPointOnSpline(position, PreviousProgress, toleranceDistance);
        float furthest = MaxProgress + Vector3.Distance(previousPosition, position);
        if (State.distanceAlong > furthest && IsFarFromLine(position, furthest))
            State = racingLine.Path.GetPointOnSpline(furthest);
        StateUnrestricted = racingLine.Path.GetPointOnSpline(position);
        previousPosition = position;
        (PreviousProgress, CurrentProgress) = (CurrentProgress, State.distanceAlong);
        (previousProgressUnrestricted, CurrentProgressUnrestricted) = (
            CurrentProgressUnrestricted,
            StateUnrestricted.distanceAlong
        );
        MaxProgress = MathF.Max(MaxProgress, CurrentProgress);
    }

    /// <summary>Catches up with where the truck really is, once it has paid for its shortcut.</summary>
    public void ResetProgress() => MoveTo(CurrentProgressUnrestricted);

    /// <summary>
    /// Sets the progress of a truck that has been put back on the line, maybe further away than the search reaches.
    /// </summary>
    public void MoveTo(float progress)
    {
        CurrentProgress = PreviousProgress = progress;
        MaxProgress = MathF.Max(MaxProgress, progress);
    }

    public void LapReset() => StartAt(0f);

    // The search measures along the piece of the line that it finds, however far ahead of that the truck is. And from
    // inside a bend, each place along the line may be a little nearer than the last one. So the progress of a truck
    // that cuts across would run along the whole line at once. Away from the line it may therefore only grow as the
    // truck drives. On the line itself, the inside of a bend gains some metres.
    private bool IsFarFromLine(Vector3 position, float furthest) =>
        State.distanceAlong > furthest + 2f * toleranceDistance
        || (State.closestPoint - position).RemoveY().Length() > toleranceDistance;

    private void StartAt(float progress) =>
        CurrentProgress =
            CurrentProgressUnrestricted =
            PreviousProgress =
            previousProgressUnrestricted =
            MaxProgress =
                progress;
}
