/*
 * Compares the mud on the truck when it enters the water with that when it leaves, and runs for a
 * second if enough came off. IsActive moves the states and stores the figures, which OnStart turns
 * into points and a percentage. OnEnd returns to Inactive, so one wash can't start it twice.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Coming out of the water cleaner than before; the harder the splash, the better.</summary>
public class TrickCarWash(Tricks.IVehicleTarget target) : Trick(target, true)
{
    private const float Length = 1f; // seconds

    private readonly TrickStatus status = new("trick_carwash", "0.#");
    private readonly LanguageKey percentMark = new("percent_mark");
    private State state;
    private float enterWaterVelocity,
        initialCoverage,
        washedOff,
        activeCountdown;

    public enum State
    {
        Inactive,
        InWater,
        Active,
    }

    public override LanguageKey GetDisplayStatus() => status.Show(stat, percentMark);

    public override bool IsActive()
    {
        // Reduced before the switch, so a fresh countdown keeps its full length in the tick that
        // sets it.
        activeCountdown -= Tick;
        switch (state)
        {
            case State.Inactive when Target.GetInWater():
                enterWaterVelocity = Target.GetVelocity().Length();
                initialCoverage = Target.GetMudCoverage();
                state = State.InWater;
                break;
            case State.InWater when !Target.GetInWater():
                // Coverage of 0.6 going in and 0.35 coming out leaves 0.25, shown as 25.
                washedOff = initialCoverage - Target.GetMudCoverage();
                state = washedOff > Config.CarWashMinMudDelta ? State.Active : State.Inactive;
                activeCountdown = Length;
                break;
            case State.Active when activeCountdown <= 0f:
                state = State.Inactive;
                break;
        }
        return state == State.Active;
    }

    protected override void OnStart()
    {
        PendingScore = (int)(
            Config.CarWashInitialVelocityMultiplier * enterWaterVelocity + washedOff * Config.CarWashCoverageMultiplier
        );
        stat = washedOff * 100f;
    }

    protected override void OnEnd() => state = State.Inactive;
}
