/*
 * Measures how much mud a truck picks up between entering mud and leaving it, then runs for a
 * second after a short wait. IsActive walks through the states, at most one step per call, and
 * OnStart turns the stored gain into points and a percentage. Mud met during the wait or the run
 * doesn't change that gain.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Coming out of the mud dirtier than before.</summary>
public class TrickGettingDirty(Tricks.IVehicleTarget target) : Trick(target, true)
{
    // Seconds: until the truck counts as out of the mud, from then until the trick starts, and how long it is shown.
    private const float ShortestGap = 0.2f,
        Delay = 0.8f,
        Length = 1f;

    private readonly TrickStatus status = new("trick_gettingdirty", "+0.#");
    private readonly LanguageKey percentMark = new("percent_mark");
    private State state;
    private float countdown,
        initialCoverage,
        gained,
        lastInMud;

    public enum State
    {
        Inactive,
        InMud,
        OutMudCountdown,
        Active,
    }

    public override LanguageKey GetDisplayStatus() => status.Show(stat, percentMark);

    public override bool IsActive()
    {
        bool isInMud = Target.GetInMud();
        if (isInMud)
            lastInMud = Clock.Time;
        countdown -= Tick;
        switch (state)
        {
            case State.Inactive when isInMud:
                state = State.InMud;
                initialCoverage = Target.GetMudCoverage();
                break;
            // A gap of up to 0.2 s still belongs to the same visit, so a bounce doesn't end it.
            case State.InMud when Clock.Time - lastInMud > ShortestGap:
                // Coverage rising from 0.2 to 0.5 gives a gain of 0.3, shown as +30.
                gained = Target.GetMudCoverage() - initialCoverage;
                state = gained > Config.GettingDirtyMinMudDelta ? State.OutMudCountdown : State.Inactive;
                countdown = Delay;
                break;
            case State.OutMudCountdown when countdown <= 0f:
                state = State.Active;
                countdown = Length;
                break;
            case State.Active when countdown <= 0f:
                state = State.Inactive;
                break;
        }
        return state == State.Active;
    }

    protected override void OnStart() =>
        (PendingScore, stat) = ((int)(gained * Config.GettingDirtyCoverageMultiplier), gained * 100f);

    /// <summary>
    /// After an early end, the rest of the second can't start it again with the same gain.
    /// </summary>
    protected override void OnEnd() => state = State.Inactive;
}
