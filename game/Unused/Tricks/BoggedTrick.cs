using JUXFramework;

namespace FOZ;

/// <summary>Having been stuck in mud for a while. It earns nothing, and stops every other trick.</summary>
public class BoggedTrick : MudTrickBase
{
    private const float MIN_VELOCITY = 0.7f; // metres a second

    private static readonly LanguageKey status = new("trick_bogged");

    private readonly float maxStuckTime;
    private float currentStuckTime;

    public BoggedTrick(Tricks.IVehicleTarget target, float stuckTime)
        : base(target) => (Name, Priority, maxStuckTime) = ("Bogged", 10, stuckTime);

    public override LanguageKey GetDisplayStatus() => status;

    public override bool IsActive()
    {
        bool isStuck = base.IsActive() && Target.GetVelocity().RemoveY().Length() < MIN_VELOCITY;
        currentStuckTime = isStuck ? currentStuckTime + Tick : 0f;
        return currentStuckTime >= maxStuckTime;
    }
}
