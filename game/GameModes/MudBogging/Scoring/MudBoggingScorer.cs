/*
 * Turns the ends of gate and pole tricks into points, counts and listener calls. A trick's score
 * is noted when it starts and paid when a gate ends as passed, multiplied by the length of the row
 * so far. Any other ending sets the multiplier back to 1.
 */
namespace FOZ;

/// <summary>Pays for gates: each in an unbroken row is worth more than the one before.</summary>
public class MudBoggingScorer : Tricks<MudBoggingTrick>
{
    private readonly IListener listener;
    private int pendingScore;

    public MudBoggingScorer(
        Tricks.IVehicleTarget vehicleTarget,
        MudBoggingGate[] gates,
        TrackReferee referee,
        IListener listener
    )
        : base(vehicleTarget, GetTricks(vehicleTarget, gates, referee))
    {
        this.listener = listener;
        // A target that isn't a VehicleTruck leaves the gates without one from here.
        if (vehicleTarget is not VehicleTruck truck)
            return;
        foreach (var gate in gates)
            gate.SetTarget(truck);
    }

    public float ScoreMultiplier { get; set; } = 1f;
    public int TotalScore { get; private set; }
    public int GatesPassed { get; private set; }
    public int PolesDestroyed { get; private set; }

    /// <summary>
    /// Static because it runs for the base constructor call, before this object can be used.
    /// </summary>
    public static MudBoggingTrick[] GetTricks(
        Tricks.IVehicleTarget vehicleTarget,
        MudBoggingGate[] gates,
        TrackReferee referee
    ) => [new PoleHitTrickSingle(vehicleTarget, gates), new GatePassTrick(vehicleTarget, gates, referee)];

    protected override void OnTrickStarted(MudBoggingTrick trick)
    {
        // Kept for Pay, because GatePassTrick.GetScore is 0 by the time the gate is passed.
        pendingScore = trick.PendingScore;
        listener.OnPendingScoreUpdated(trick, pendingScore, ScoreMultiplier, false);
    }

    protected override void OnTrickScore(MudBoggingTrick trick) =>
        listener.OnPendingScoreUpdated(trick, trick.PendingScore, ScoreMultiplier, false);

    protected override void OnTrickEnd(MudBoggingTrick trick)
    {
        if (trick is GatePassTrick { State: GatePassTrick.GateState.passed })
        {
            Pay(trick);
            return;
        }
        ScoreMultiplier = 1f;
        if (trick is GatePassTrick)
            listener.OnPendingScoreUpdated(trick, 0, 1f, false);
        else
        {
            PolesDestroyed++;
            listener.OnPoleHit();
        }
    }

    private void Pay(MudBoggingTrick trick)
    {
        // Counts before the check below: a gate entered far away but left near is passed with 0
        // pending. It raises GatesPassed, but neither the total nor the multiplier.
        GatesPassed++;
        if (pendingScore < 1)
            return;
        // With gates worth 5, three in a row pay 5, 10 and 15, so 30 in total. The cast drops
        // fractions: 1.7 counts as 1.
        int points = pendingScore * (int)ScoreMultiplier;
        listener.OnPendingScoreUpdated(trick, points, 0f, true);
        (TotalScore, pendingScore) = (TotalScore + points, 0);
        listener.OnScoreUpdated(TotalScore);
        ScoreMultiplier++;
    }

    public interface IListener
    {
        void OnPendingScoreUpdated(MudBoggingTrick trick, int score, float multiplier, bool forcePunch);
        void OnScoreUpdated(int score);
        void OnPoleHit();
    }
}
