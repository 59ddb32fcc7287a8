/*
 * Hears from a MudBoggingGate when a truck enters or leaves, or a pole falls.
 */
namespace FOZ;

public interface IMudBoggingGateListener
{
    void OnGatePoleDestroyed(MudBoggingGate gate, MudBoggingPole pole);
    void OnGateExit(MudBoggingGate gate, VehicleTruck target);
    void OnGateEnterd(MudBoggingGate gate, VehicleTruck target);
}
