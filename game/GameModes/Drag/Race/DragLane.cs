using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// One side of a drag race: its truck, its referee and its splits, on the clock that both sides share. The referee's
/// penalties go onto the lane's own splits.
/// </summary>
public sealed class DragLane : TrackReferee.IListener
{
    private const float TRACK_CLEAR_FACTOR = 0.35f; // of half the lane's width

    private readonly DragCheckpointManager checkpoints;
    private readonly TrackReferee.IListener? display;
    private readonly bool isStrip;
    private readonly float[] marks; // metres from the start to the start itself, each split and the finish
    private float? usualSeconds;
    private bool isJudged = true;

    /// <param name="timer">The clock of the race.</param>
    /// <param name="display">Is told of this lane's penalties.</param>
    public DragLane(
        DragEntrant entrant,
        DragEventBaseInfo info,
        Timer timer,
        CheckpointManager.IListener listener,
        TrackReferee.IListener? display
    )
    {
        var (competitor, truck, start, index) = entrant;
        Truck = truck;
        Line = start.Track;
        this.display = display;
        isStrip = info is QuarterMileEventInfo;
        Line.SceneObject.SetActive(true);
        Result = new DragBracketResult(competitor, new DragSplits(Line.SplitCount), info.GetLeaderboardInfo());
        marks =
        [
            0f,
            .. Line
                .Nodes.Where(static node => node.isSplit || node.isFinishLine)
                .Select(node => Line.GetTrackDistanceToPoint(node.position)),
        ];
        Timer = timer;
        Tracker = new TrackProgressTracker(truck.Placement, Line, info.MaximumTrackSkip, ignoreY: true);
        Referee = new TrackReferee(Line, truck, Tracker, info, this);
        var lights = SceneObject.FindFirst<LevelDragSplits>() is { } all
            ? new DragSplitLightController(index == 0 ? all.Track1Lights : all.Track2Lights)
            : null;
        checkpoints = new DragCheckpointManager(Line, truck, Timer, Splits, Referee, lights, 1, listener);
        ClearDebris();
    }

    public VehicleTruck Truck { get; }
    public RacingLine Line { get; }
    public Timer Timer { get; }
    public TrackProgressTracker Tracker { get; }
    public TrackReferee Referee { get; }
    public DragBracketResult Result { get; private set; }
    public DragSplits Splits => Result.Splits!;

    /// <summary>
    /// Metres by which this lane's truck leads. The first truck at a split is ahead there, even if its bend was the
    /// shorter one.
    /// </summary>
    public float LeadOver(DragLane other) =>
        Tracker.CurrentProgress - Transfer(other.Tracker.CurrentProgress, other.marks, marks);

    /// <summary>A driver for this lane's truck, still switched off.</summary>
    /// <param name="seconds">The time that the driver should take, or null to be as quick as possible.</param>
    public AIVehicleController MakeDriver(DifficultyCalculator difficulty, float? seconds = null)
    {
        usualSeconds = seconds;
        var traits = Info.ByType<DriverTraitInfo>().Last(traits => traits.Id <= difficulty.TraitsID);
        return new(Truck, Result.Competitor.Truck, Line, Tracker, traits)
        {
            Pace = seconds is { } time ? new Pace(Line, Timer, time, isStrip) : null,
            Referee = Referee,
        };
    }

    /// <summary>Puts a made-up run in the place of the real one.</summary>
    public void SetSplits(params float[] splits) =>
        Result = new DragBracketResult(Result.Competitor, new DragSplits(splits), Result.LeaderboardInfo);

    /// <summary>Fills in the missing splits, as if the truck went on at its driver's usual pace.</summary>
    public void EstimateRemainingSplits()
    {
        float way = Line.GetTrackDistanceToPoint(checkpoints.GetSplitPosition(Splits.SplitCount - 1));
        EventScoring.GenerateRemainingDragSplit(
            Truck,
            Splits,
            Line,
            checkpoints,
            Tracker.CurrentProgress,
            Timer.ElapsedTime,
            Timer.Duration,
            usualSeconds is { } seconds ? way / seconds : EventScoring.AVERAGE_SPEED
        );
    }

    /// <summary>Stops the referee, because there are no penalties behind the finish.</summary>
    public void DismissReferee()
    {
        if (isJudged)
            Referee.Destroy();
        isJudged = false;
    }

    /// <summary>Stops counting gates, because the time is up.</summary>
    public void StopTiming() => checkpoints.OnDestroy();

    public void Destroy()
    {
        DismissReferee();
        checkpoints.Destroy();
        Tracker.Destroy();
        if (Line.Exists())
            Line.SceneObject.SetActive(false);
    }

    /// <summary>
    /// Converts a distance from one lane to the other. Both are equally long as a whole, but not from split to split.
    /// </summary>
    internal static float Transfer(float progress, float[] from, float[] to)
    {
        int next = 1;
        while (next < from.Length - 1 && progress > from[next])
            next++;
        return to[next - 1] + (progress - from[next - 1]) * (to[next] - to[next - 1]) / (from[next] - from[next - 1]);
    }

    void TrackReferee.IListener.OnPenaltyApplied(float timePenalty)
    {
        Splits.AddPenalty(timePenalty);
        display?.OnPenaltyApplied(timePenalty);
    }

    void TrackReferee.IListener.OnOffTrackPenaltyApplied(float timePenalty)
    {
        Splits.AddPenalty(timePenalty);
        display?.OnOffTrackPenaltyApplied(timePenalty);
    }

    // Clears the middle of the lane of what earlier rounds have left lying there.
    private void ClearDebris()
    {
        foreach (var debris in SceneObject.FindAll<Destructable.Debris>())
        foreach (var body in debris.GetComponentsInChildren<PhysicsBody>(includeInactive: true))
            if (IsInTheWay(body.Placement.Position))
                body.SceneObject.SetActive(false);
    }

    private bool IsInTheWay(Vector3 position)
    {
        var point = Line.GetClosestPoint(position);
        TrackNode before = Line.Nodes[point.PrevNodeID],
            after = Line.Nodes[point.NextNodeID];
        float width = Numbers.Lerp(
            before.leftDist + before.rightDist,
            after.leftDist + after.rightDist,
            Numbers.Smooth(point.Interpolation)
        );
        Vector3 offset = (point.Position - position).RemoveY();
        float aside =
            offset.Length()
            * (1f - MathF.Abs(Vector3.Dot(Vectors.Normalise(point.Forward.RemoveY()), Vectors.Normalise(offset))));
        return aside < width * 0.5f * TRACK_CLEAR_FACTOR;
    }
}
