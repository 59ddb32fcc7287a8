using JUXFramework;

namespace FOZ;

/// <summary>What fallen poles have in common. The class below it says when they count.</summary>
public abstract class PoleHitTrickBase(Tricks.IVehicleTarget target, MudBoggingGate[] gates) : MudBoggingTrick(target, gates)
{
    public static readonly LanguageKey Status = new("mudbogging_gate_destroyed");

    public override LanguageKey GetDisplayStatus() => Status;
    public override bool IsActive() => false;
}
