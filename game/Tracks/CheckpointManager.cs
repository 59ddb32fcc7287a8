using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Follows one truck through the checkpoints, splits and finish of a racing line, lap after lap.</summary>
public class CheckpointManager : ZorvBehaviour, Checkpoint.ITrackEvent
{
    protected readonly RacingLine racingLine;
    protected readonly VehicleTruck truck;
    protected readonly Timer timer;
    protected readonly IListener? listener;
    protected readonly Checkpoint[] checkpoints;

    /// <summary>Indexes of the line's nodes: those of all gates, and those of the splits with the finish.</summary>
    protected readonly int[] checkPointIndexes,
        splitIndexes;

    protected readonly int totalLaps;
    protected int currentCheckpoint,
        currentSplit,
        currentLap = 1;

    public interface IListener
    {
        /// <param name="checkpointIndex">Counts the splits over all laps.</param>
        void OnPassSplit(VehicleTruck truck, int checkpointIndex);

        /// <summary>Called before the split of the finish is reported.</summary>
        void OnFinishRace(VehicleTruck truck);
    }

    public CheckpointManager(RacingLine racingLine, VehicleTruck truck, Timer timer)
        : this(racingLine, truck, timer, 1, null) { }

    public CheckpointManager(RacingLine racingLine, VehicleTruck truck, Timer timer, int laps, IListener? listener)
        : base("Checkpoint Manager")
    {
        this.racingLine = racingLine;
        this.truck = truck;
        this.timer = timer;
        this.listener = listener;
        totalLaps = laps;
        TrackNode[] nodes = racingLine.Nodes;
        checkPointIndexes =
        [
            .. Enumerable
                .Range(0, nodes.Length)
                .Where(i => nodes[i].isFinishLine || nodes[i].isSplit || nodes[i].isCheckpoint),
        ];
        splitIndexes = [.. checkPointIndexes.Where(i => nodes[i].isFinishLine || nodes[i].isSplit)];
        checkpoints = Array.ConvertAll(checkPointIndexes, node =>
            Checkpoint.Create(racingLine, truck.collider, node, this)
        );
        for (int i = 0; i < checkpoints.Length; i++)
            checkpoints[i].SetNext(checkpoints[(i + 1) % checkpoints.Length]);
        ShareFinish();
        AddEventOnDestroy();
    }

    public Vector3 GetCheckpointPosition(int checkpointIndex) => PositionOf(checkPointIndexes, checkpointIndex);

    public Vector3 GetSplitPosition(int checkpointIndex) => PositionOf(splitIndexes, checkpointIndex);

    // The gates are destroyed at once, because the scene object only goes when the frame ends, and a gate could still
    // report before that.
    public override void Destroy()
    {
        base.Destroy();
        OnDestroy();
    }

    public override void OnDestroy()
    {
        foreach (var gate in checkpoints)
            gate.Destroy();
    }

    void Checkpoint.ITrackEvent.OnSplit(Collider col, int nodeID)
    {
        if (IsOurs(col))
            OnSplit(nodeID);
    }

    void Checkpoint.ITrackEvent.OnCheckPoint(Collider col, int nodeID)
    {
        if (IsOurs(col))
            OnCheckPoint(nodeID);
    }

    bool Checkpoint.ITrackEvent.OnFinish(Collider col, int nodeID) => IsOurs(col) && OnFinish(nodeID);

    protected virtual void OnCheckPoint(int nodeID) => Pass(nodeID);

    protected virtual void OnSplit(int nodeID)
    {
        Pass(nodeID);
        currentSplit = Array.IndexOf(splitIndexes, nodeID);
        int lappedSplit = currentSplit + splitIndexes.Length * (currentLap - 1);
        OnLappedSplit(nodeID, lappedSplit);
        listener?.OnPassSplit(truck, lappedSplit);
        EnableGates(currentCheckpoint + 1, false);
    }

    protected virtual void OnLappedSplit(int nodeID, int lappedSplit) { }

    /// <returns>Whether that was the last lap.</returns>
    protected virtual bool OnFinish(int nodeID)
    {
        if (currentLap == totalLaps)
        {
            listener?.OnFinishRace(truck);
            EnableGates(checkpoints.Length, false);
            return true;
        }
        OnSplit(nodeID);
        currentLap++;
        EnableGates(checkpoints.Length, true);
        return false;
    }

    protected virtual void CheckPointPassed() { }

    // Lanes that end side by side share one finish line, which also counts for a truck that crosses it in the other's
    // lane.
    private void ShareFinish()
    {
        int finish = Array.FindIndex(checkpoints, gate => racingLine.Nodes[gate.NodeIndex].isFinishLine);
        if (finish < 0)
            return;
        foreach (var lane in SceneObject.FindAll<DragLevelSpawn>())
            if (lane.Track != racingLine && lane.Track.Finish is { } other)
                checkpoints[finish].SpanTo(other);
    }

    private bool IsOurs(Collider col) => col.Exists() && col.Placement.Root.SceneObject == truck.SceneObject;

    private Vector3 PositionOf(int[] nodes, int index) =>
        racingLine.Nodes[nodes[Math.Clamp(index, 0, nodes.Length - 1)]].position;

    private void Pass(int nodeID)
    {
        currentCheckpoint = Array.IndexOf(checkPointIndexes, nodeID);
        CheckPointPassed();
        if (checkpoints[currentCheckpoint].Exists())
            checkpoints[currentCheckpoint].Enabled = false;
    }

    private void EnableGates(int count, bool enabled)
    {
        foreach (var gate in checkpoints.AsSpan(0, count))
            if (gate.Exists())
                gate.Enabled = enabled;
    }
}
