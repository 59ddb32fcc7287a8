/*
 * Puts an AI driver into the truck of a timed run, sharing that run's tracker and referee, and
 * lets it drive only from the start on.
 */
namespace FOZ.Tests;

/// <summary>An opponent in one lane of the loaded course.</summary>
public sealed class OpponentRun : TimedRun
{
    private int? respawnsAtFinish;

    public AIVehicleController Driver { get; }
    public int RespawnsInRace => respawnsAtFinish ?? Driver.RespawnCount;

    public OpponentRun(Truck record, TrackSpawn lane, IEventTrackSettings rules, DriverTraitInfo traits)
        : base(record, lane, rules) =>
        Driver = new AIVehicleController(Truck, record, lane.Track, Tracker, traits) { Referee = Referee };

    public override void Start()
    {
        base.Start();
        Driver.IsEnabled = true;
    }

    public override void Dispose()
    {
        Driver.Destroy();
        base.Dispose();
    }

    protected override void OnFinished()
    {
        // Freezes the count at the finish, so later respawns don't change RespawnsInRace, which
        // reads the live count until then.
        respawnsAtFinish = Driver.RespawnCount;
        Driver.OnCompleteRace();
    }
}
