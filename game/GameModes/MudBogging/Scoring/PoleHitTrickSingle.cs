namespace FOZ;

/// <summary>The trick for a fallen pole. It lasts for one tick, as soon as no gate is being passed.</summary>
public class PoleHitTrickSingle(Tricks.IVehicleTarget target, MudBoggingGate[] gates) : PoleHitTrickBase(target, gates)
{
    private bool active;

    public override void OnGatePoleDestroyed(MudBoggingGate gate, MudBoggingPole pole) => active = true;

    public override bool IsActive()
    {
        bool wasHit = active;
        active = false;
        return wasHit;
    }
}
