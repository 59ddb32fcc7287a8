/*
 * Turns the gate reports that CheckpointManager receives into timed splits, penalties and lane
 * lights. A report arrives at OnSplit or OnFinish; the base method moves the indexes on and calls
 * OnLappedSplit, which registers the time. A finish before the last lap runs OnSplit from within
 * the base OnFinish, while the last one gets its split from the gate, once OnFinish has returned
 * true.
 */
using JUXFramework;

namespace FOZ;

/// <summary>
/// Times one truck from split to split, charges its referee's penalties to each, and switches the lights of its lane.
/// </summary>
public class DragCheckpointManager : CheckpointManager
{
    private readonly bool isPlayer;
    private readonly TrackReferee? referee;
    private readonly DragSplitLightController? dragLights;
    private readonly DragSplits splits;
    private bool hasPassedSplit;

    /// <param name="isPlayer">Whether the rules are enforced.</param>
    public DragCheckpointManager(
        RacingLine racingLine,
        VehicleTruck truck,
        Timer timer,
        DragSplits splits,
        TrackReferee? referee,
        DragSplitLightController? dragLights,
        bool isPlayer,
        int laps,
        IListener? listener
    )
        : base(racingLine, truck, timer, laps, listener)
    {
        this.splits = splits;
        this.referee = referee;
        this.dragLights = dragLights;
        this.isPlayer = isPlayer;
        dragLights?.EnableAllSplitLights(true);
    }

    public DragCheckpointManager(
        RacingLine racingLine,
        VehicleTruck truck,
        Timer timer,
        DragSplits splits,
        TrackReferee? referee,
        DragSplitLightController? dragLights,
        int laps,
        IListener? listener
    )
        : this(racingLine, truck, timer, splits, referee, dragLights, true, laps, listener) { }

    /// <summary>Makes one without a referee, and with the lane's lights off.</summary>
    public DragCheckpointManager(
        RacingLine racingLine,
        VehicleTruck truck,
        Timer timer,
        DragSplits splits,
        DragSplitLightController? dragLights,
        int laps,
        IListener? listener
    )
        : this(racingLine, truck, timer, splits, null, dragLights, false, laps, listener) =>
        dragLights?.EnableAllSplitLights(false);

    public bool RequiresPassSplitForFinish { get; set; }

    public bool SplitsQualifyForFinish() => hasPassedSplit || !RequiresPassSplitForFinish;

    protected override void OnSplit(int nodeID)
    {
        // Pending penalties go first, because the base call registers this split's time.
        if (isPlayer)
            referee?.ApplyPendingPenalties();
        base.OnSplit(nodeID);
        hasPassedSplit = true;
        if (isPlayer)
            dragLights?.PassSplit(currentSplit);
    }

    /// <summary>
    /// Runs after Pass has set currentCheckpoint, so this is the gate that is reporting right now,
    /// as SecondsAgo demands.
    /// </summary>
    protected override void OnLappedSplit(int nodeID, int lappedSplit) =>
        splits.RegisterCheckpoint(lappedSplit, timer, checkpoints[currentCheckpoint].SecondsAgo);

    protected override bool OnFinish(int nodeID)
    {
        // A refused finish never reaches the base method, so the lap doesn't count, and the truck
        // must leave the gate and touch it again.
        if (isPlayer && (!SplitsQualifyForFinish() || referee?.CheckReverseFinish(nodeID) == true))
            return false;
        if (isPlayer)
            referee?.ApplyPendingPenalties(); // the run dismisses the referee as soon as it hears of the finish
        // Compared before the base call, which raises currentLap.
        if (currentLap < totalLaps)
            referee?.NewLap();
        if (base.OnFinish(nodeID))
            return true;
        // Cleared after the base call, because the OnSplit in there sets it for the finish itself,
        // and the next lap would then qualify without a split.
        hasPassedSplit = false;
        return false;
    }
}
