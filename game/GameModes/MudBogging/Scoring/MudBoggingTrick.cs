/*
 * Connects a trick to the gates of the course by registering it as a listener with each gate in
 * the constructor. The handlers are empty, so a derived trick overrides just those it needs.
 */
namespace FOZ;

/// <summary>Something that happens at the gates of a mud course.</summary>
public abstract class MudBoggingTrick : BaseTrick<Tricks.IVehicleTarget>, IMudBoggingGateListener
{
    protected MudBoggingTrick(Tricks.IVehicleTarget target, MudBoggingGate[] gates)
        : base(target, true)
    {
        foreach (var gate in gates)
            gate.AddListener(this);
    }

    public virtual void OnGatePoleDestroyed(MudBoggingGate gate, MudBoggingPole pole) { }

    public virtual void OnGateExit(MudBoggingGate gate, VehicleTruck target) { }

    public virtual void OnGateEnterd(MudBoggingGate gate, VehicleTruck target) { }
}
