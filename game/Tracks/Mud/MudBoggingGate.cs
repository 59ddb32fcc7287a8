/*
 * Watches the space between two poles with a trigger box and tells its listeners what happens
 * there. Create measures the poles, places the box and subscribes to the breaking of
 * destructables. The first collider of a truck to come in reports the entry, and the last to go
 * out reports the exit. A fallen pole closes the gate, after which neither is reported. Leaving
 * doesn't close it; that takes a call of DeactivateGate.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Two poles to drive between. It counts once: passed, or spoilt by the first pole that falls.</summary>
public class MudBoggingGate : Entity
{
    public const float GATE_HEIGHT = 5f,
        GATE_DEPTH = 0.5f;

    /// <summary>
    /// Called in a plain loop over this list, so a listener must not add another from within a
    /// call.
    /// </summary>
    private readonly List<IMudBoggingGateListener> listeners = [];
    /// <summary>
    /// The truck's colliders that are in the opening now. A truck has several, so one that leaves
    /// doesn't yet mean an exit.
    /// </summary>
    private readonly List<Collider> entered = new(16);
    private MudBoggingPole leftPole = null!,
        rightPole = null!;
    private BoxCollider opening = null!;
    private GateState state = GateState.Outside;
    private VehicleTruck? passing;
    private bool gateActive = true;

    public enum GateState
    {
        PassingThrough,
        Outside,
    }

    /// <summary>Midway between the feet of the poles.</summary>
    public Vector3 Position { get; private set; }

    public float DistanceAlongPath { get; private set; }
    public VehicleTruck? Target { get; private set; }

    /// <summary>Whether it may still be passed.</summary>
    public bool IsOpen => gateActive;

    /// <summary>The gate looks from the right pole to the left one.</summary>
    public static MudBoggingGate Create(MudBoggingPole leftPole, MudBoggingPole rightPole, float distanceAlongPath)
    {
        Vector3 left = leftPole.Placement.Position,
            right = rightPole.Placement.Position;
        var gate = new SceneObject("Mudbogging Gate")
        {
            Layer = LayerTable.IgnoreRaycast,
        }.AddComponent<MudBoggingGate>();
        (gate.leftPole, gate.rightPole) = (leftPole, rightPole);
        gate.DistanceAlongPath = distanceAlongPath;
        gate.Position = (left + right) / 2f;
        Bounds poles = leftPole.Bounds(enabledOnly: true);
        poles.Encapsulate(rightPole.Bounds(enabledOnly: true));
        // Forward runs from pole to pole, so the box below has its width along Z and its depth,
        // the way a truck drives, along X.
        gate.Placement.SetPose(poles.Center, Rotations.Look((left - right).RemoveY(), Vector3.UnitY));
        Destructable.OnCollision.AddListener(gate, gate.OnBreak);
        // The poles become children only after the gate has been placed, since moving it later
        // would carry them along.
        leftPole.Placement.Root.SetParent(gate.Placement);
        rightPole.Placement.Root.SetParent(gate.Placement);

        gate.opening = gate.SceneObject.AddComponent<BoxCollider>();
        gate.opening.IsTrigger = true;
        gate.opening.Center = Vector3.UnitY;
        gate.opening.Size = new Vector3(GATE_DEPTH, GATE_HEIGHT, Vector3.Distance(left, right));
        return gate;
    }

    public void AddListener(IMudBoggingGateListener listener) => listeners.Add(listener);

    public void SetTarget(VehicleTruck target) => Target = target;

    /// <summary>
    /// Also silences the exit of a truck that is still inside, because OnTriggerEnd checks
    /// gateActive.
    /// </summary>
    public void DeactivateGate() => gateActive = opening.Enabled = false;

    protected override void OnTriggerBegin(Collider other)
    {
        if (!gateActive || other.GetComponentInParents<VehicleTruck>() is not { } truck)
            return;
        entered.Add(other);
        // Read before the state changes, so that a second collider of the truck joins the list
        // without a second entry report.
        bool wasOutside = state == GateState.Outside;
        state = GateState.PassingThrough;
        passing = truck;
        if (wasOutside)
            foreach (var listener in listeners)
                listener.OnGateEnterd(this, truck);
    }

    protected override void OnTriggerEnd(Collider other)
    {
        entered.Remove(other);
        // A piece that is torn off in the gate would hold it open for good.
        entered.RemoveAll(static inside => inside == null || inside.GetComponentInParents<VehicleTruck>() == null);
        if (state != GateState.PassingThrough || !gateActive || entered.Count > 0)
            return;
        state = GateState.Outside;
        foreach (var listener in listeners)
            listener.OnGateExit(this, passing!);
    }

    protected override void OnDestroyEntity()
    {
        base.OnDestroyEntity();
        // The event is shared by all destructables and would otherwise keep calling a gate that is
        // gone.
        Destructable.OnCollision.RemoveListener(this);
    }

    private void OnBreak(Destructable destroyed, Contact collision)
    {
        // Hears of every destructable that breaks, so anything but this gate's own two poles is
        // passed over.
        if (!gateActive || destroyed is not MudBoggingPole pole || (pole != leftPole && pole != rightPole))
            return;
        // Closed before the listeners hear of it, so they already find IsOpen false, and the
        // second pole to fall reports nothing.
        DeactivateGate();
        foreach (var listener in listeners)
            listener.OnGatePoleDestroyed(this, pole);
    }
}
