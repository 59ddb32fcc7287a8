/*
 * Follows the truck through one gate at a time and judges the passage when it leaves. Gate events
 * set State, and IsActive derives from State whether the trick runs. MudBoggingScorer reads State
 * at the end to tell a paid passage from one that breaks the row.
 */
using System;
using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Runs while the truck is between two poles. Only a gate near the truck's progress along the course is worth anything.
/// </summary>
public class GatePassTrick : MudBoggingTrick
{
    public const float MAX_OFFTRACK_DIST = 10f; // metres

    /// <summary>
    /// Indexed by the number of a GateState, so the order must match the enum. Both far states
    /// share one text.
    /// </summary>
    private static readonly LanguageKey[] statuses =
    [
        new("mudbogging_gate_entered"),
        new("mudbogging_gate_pass"),
        new("mudbogging_gate_far"),
        new("mudbogging_gate_far"),
        PoleHitTrickSingle.Status,
        new("mudbogging_gate_cancelled"),
    ];

    private readonly TrackReferee referee;
    private readonly int worth = Config.Get<MudBoggingConfig>().GatePassScore;
    private MudBoggingGate? activeGate;
    private Vector3 entryDirection;

    public enum GateState
    {
        entered = 0,
        passed = 1,
        enteredFar = 2,
        tooFar = 3,
        brokenGate = 4,
        cancelled = 5,
    }

    public GatePassTrick(Tricks.IVehicleTarget target, MudBoggingGate[] gates, TrackReferee referee)
        : base(target, gates) => (this.referee, Priority) = (referee, int.MaxValue);

    /// <summary>
    /// Starts as cancelled, so that IsActive is false until a gate is entered.
    /// </summary>
    public GateState State { get; private set; } = GateState.cancelled;

    public override LanguageKey GetDisplayStatus() => statuses[(int)State];

    public override bool IsActive() => State is GateState.entered or GateState.enteredFar;

    public override void Scoring() => PendingScore = GetScore();

    /// <summary>
    /// Once the state is passed this gives 0, which is why the scorer keeps the score from the
    /// start of the trick.
    /// </summary>
    public int GetScore() => State == GateState.entered ? worth : 0;

    public override void OnGateEnterd(MudBoggingGate gate, VehicleTruck target)
    {
        entryDirection = target.rigidbody.Velocity;
        activeGate = gate;
        State = IsNear(gate) ? GateState.entered : GateState.enteredFar;
    }

    public override void OnGateExit(MudBoggingGate gate, VehicleTruck target)
    {
        if (gate != activeGate)
            return;
        // Compares the directions of entry and exit: (0, 0, 10) and (0, 0, -3) give -30, so the
        // truck has backed out. A truck at rest at either moment gives 0 and counts the same.
        bool hasBackedOut = Vector3.Dot(entryDirection, target.rigidbody.Velocity) <= 0f;
        State =
            hasBackedOut ? GateState.cancelled
            : IsNear(gate) ? GateState.passed
            : GateState.tooFar;
        // Only a paid kind of exit switches the gate off; after backing out or a far pass it stays
        // as it was.
        if (State == GateState.passed)
            gate.DeactivateGate();
    }

    public override void OnGatePoleDestroyed(MudBoggingGate gate, MudBoggingPole pole)
    {
        if (gate == activeGate)
            State = GateState.brokenGate;
    }

    protected override void OnStart() => PendingScore = GetScore();

    /// <summary>
    /// From here on, exits and fallen poles of that gate are ignored, so a late exit can't turn
    /// brokenGate into passed.
    /// </summary>
    protected override void OnEnd() => activeGate = null;

    /// <summary>
    /// With progress at 110 m, a gate at 119 m is near and one at 120 m is not, since the limit
    /// itself is excluded.
    /// </summary>
    private bool IsNear(MudBoggingGate gate) =>
        MathF.Abs(gate.DistanceAlongPath - referee.Tracker.MaxProgress) < MAX_OFFTRACK_DIST;
}
