using JUXFramework;

namespace FOZ;

/// <summary>The base of tricks for fallen poles. Derived classes decide when these count.</summary>
public abstract class PoleHitTrickBase(Tricks.IVehicleTarget target, MudBoggingGate[] gates)
    : MudBoggingTrick(target, gates)
{
    public static readonly LanguageKey Status = new("mudbogging_gate_destroyed");

    public override LanguageKey GetDisplayStatus() => Status;

    public override bool IsActive() => false;
}
