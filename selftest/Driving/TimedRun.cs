/*
 * Builds a truck at a lane's spawn point and ties a progress tracker, a referee and a checkpoint
 * manager to it. The constructor's order matters: the tracker follows the truck's placement, the
 * referee takes both, and the referee and checkpoint manager report back to this object. Start
 * runs the timer shared with the checkpoint manager, after which the callbacks fill in splits,
 * penalties and time.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// A truck in one lane of the loaded course, with everything that watches it in a race. Derived classes do the driving.
/// </summary>
public abstract class TimedRun : CheckpointManager.IListener, TrackReferee.IListener, IDisposable
{
    private readonly Timer timer = new(0f);
    private readonly CheckpointManager checkpoints;

    protected TimedRun(Truck record, TrackSpawn lane, IEventTrackSettings rules)
    {
        Truck = TestTrucks.Make(record, lane.Spawn.Position, lane.Spawn.EulerAngles.Y);
        Tracker = new TrackProgressTracker(Truck.Placement, lane.Track, rules.MaximumTrackSkip, ignoreY: true);
        Referee = new TrackReferee(lane.Track, Truck, Tracker, rules, this);
        checkpoints = new CheckpointManager(lane.Track, Truck, timer, laps: 1, this);
    }

    public VehicleTruck Truck { get; }
    public TrackProgressTracker Tracker { get; }

    /// <summary>The time to the finish; null before it.</summary>
    public float? Seconds { get; private set; }

    public float Penalties { get; private set; }
    public int SplitsPassed { get; private set; }
    protected TrackReferee Referee { get; }

    public virtual void Start() => timer.Start();

    public virtual void Dispose()
    {
        // The watchers are destroyed before the truck they were built on.
        foreach (var part in (ZorvBehaviour[])[checkpoints, Referee, Tracker])
            part.Destroy();
        EngineObject.Destroy(Truck.SceneObject);
    }

    protected abstract void OnFinished();

    void CheckpointManager.IListener.OnPassSplit(VehicleTruck truck, int checkpointIndex) => SplitsPassed++;

    void TrackReferee.IListener.OnPenaltyApplied(float timePenalty) => Penalties += timePenalty;

    void TrackReferee.IListener.OnOffTrackPenaltyApplied(float timePenalty) => Penalties += timePenalty;

    void CheckpointManager.IListener.OnFinishRace(VehicleTruck truck)
    {
        // The time is set first so that OnFinished can read it. Pending penalties come last, so
        // Penalties can still grow after OnFinished returns.
        Seconds = timer.ElapsedTime;
        OnFinished();
        Referee.ApplyPendingPenalties();
    }
}
