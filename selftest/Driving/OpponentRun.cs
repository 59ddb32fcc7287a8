using System;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>An opponent in one lane of the loaded course, with all that watches it in a race.</summary>
public sealed class OpponentRun : CheckpointManager.IListener, TrackReferee.IListener, IDisposable
{
    private readonly Timer timer = new(0f);
    private readonly TrackReferee referee;
    private readonly CheckpointManager checkpoints;
    private int? respawnsAtFinish;

    public VehicleTruck Truck { get; }
    public AIVehicleController Driver { get; }
    public TrackProgressTracker Tracker { get; }

    /// <summary>To the finish; none before it.</summary>
    public float? Seconds { get; private set; }

    public float Penalties { get; private set; }
    public int RespawnsInRace => respawnsAtFinish ?? Driver.RespawnCount;
    public int SplitsPassed { get; private set; }

    public OpponentRun(Truck record, TrackSpawn lane, IEventTrackSettings rules, DriverTraitInfo traits)
    {
        Truck = TestTrucks.Make(record, lane.Spawn.Position, lane.Spawn.EulerAngles.Y);
        Tracker = new TrackProgressTracker(Truck.Placement, lane.Track, rules.MaximumTrackSkip, ignoreY: true);
        referee = new TrackReferee(lane.Track, Truck, Tracker, rules, this);
        checkpoints = new CheckpointManager(lane.Track, Truck, timer, laps: 1, this);
        Driver = new AIVehicleController(Truck, record, lane.Track, Tracker, traits);
    }

    public void Start()
    {
        timer.Start();
        Driver.IsEnabled = true;
    }

    public void Dispose()
    {
        foreach (var part in (ZorvBehaviour[])[Driver, checkpoints, referee, Tracker]) part.Destroy();
        EngineObject.Destroy(Truck.SceneObject);
    }

    void CheckpointManager.IListener.OnPassSplit(VehicleTruck truck, int checkpointIndex) => SplitsPassed++;
    void TrackReferee.IListener.OnPenaltyApplied(float timePenalty) => Penalties += timePenalty;
    void TrackReferee.IListener.OnOffTrackPenaltyApplied(float timePenalty) => Penalties += timePenalty;

    void CheckpointManager.IListener.OnFinishRace(VehicleTruck truck)
    {
        Seconds = timer.ElapsedTime;
        respawnsAtFinish = Driver.RespawnCount;
        referee.ApplyPendingPenalties();
        Driver.OnCompleteRace();
    }
}
