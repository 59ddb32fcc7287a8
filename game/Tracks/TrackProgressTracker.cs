using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Path = JUXFramework.Paths.Path;

namespace FOZ;

/// <summary>
/// How many metres a truck has come along its line, measured twice in each physics step: near where it was, so that cutting across
/// to a later stretch gains nothing, and unrestricted.
/// </summary>
public class TrackProgressTracker : ZorvBehaviour
{
    private readonly Placement target;
    private readonly RacingLine racingLine;
    private readonly float toleranceDistance;
    private readonly bool ignoreY;
    private float previousProgressUnrestricted;

    public float CurrentProgress { get; private set; }
    public float CurrentProgressUnrestricted { get; private set; }
    public float PreviousProgress { get; private set; }
    public float MaxProgress { get; private set; }
    public Path.PathResult State { get; private set; }
    public Path.PathResult StateUnrestricted { get; private set; }

    public float ProgressDelta => CurrentProgress - PreviousProgress;
    public float UnrestrictedProgressDelta => CurrentProgressUnrestricted - previousProgressUnrestricted;

    private Vector3 TargetPosition => ignoreY ? target.Position.RemoveY() : target.Position;

    /// <param name="toleranceDistance">Metres to either side of its last progress in which it is looked for; at first, of the start.</param>
    public TrackProgressTracker(Placement target, RacingLine racingLine, float toleranceDistance, bool ignoreY)
    {
        this.target = target;
        this.racingLine = racingLine;
        this.toleranceDistance = toleranceDistance;
        this.ignoreY = ignoreY;
        State = StateUnrestricted = racingLine.Path.GetPointOnSpline(TargetPosition, 0f, toleranceDistance);
        StartAt(State.distanceAlong);
        AddEventFixedUpdate();
    }

    public override void FixedUpdate()
    {
        if (target == null || racingLine == null) return;
        State = racingLine.Path.GetPointOnSpline(TargetPosition, PreviousProgress, toleranceDistance);
        StateUnrestricted = racingLine.Path.GetPointOnSpline(TargetPosition);
        (PreviousProgress, CurrentProgress) = (CurrentProgress, State.distanceAlong);
        (previousProgressUnrestricted, CurrentProgressUnrestricted) = (CurrentProgressUnrestricted, StateUnrestricted.distanceAlong);
        MaxProgress = MathF.Max(MaxProgress, CurrentProgress);
    }

    /// <summary>Catches up with where the truck really is, once it has paid for its shortcut.</summary>
    public void ResetProgress() => MoveTo(CurrentProgressUnrestricted);

    /// <summary>For a truck that has been put back on the line, maybe further than the search reaches.</summary>
    public void MoveTo(float progress)
    {
        CurrentProgress = PreviousProgress = progress;
        MaxProgress = MathF.Max(MaxProgress, progress);
    }

    public void LapReset() => StartAt(0f);

    private void StartAt(float progress) =>
        CurrentProgress = CurrentProgressUnrestricted = PreviousProgress = previousProgressUnrestricted = MaxProgress = progress;
}
