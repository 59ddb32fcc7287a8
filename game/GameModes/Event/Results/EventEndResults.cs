/*
 * Shows the wallet after half a second, hands it the player's cash one second later, and then runs
 * the screen's own count-up. The first Next during this time sets isInHaste, which cuts the pauses
 * short and makes both counts finish; the following one ends the phase. Derived constructors must
 * set eventLeaderboard and cashMainUICountup.
 */
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The last table of an event, which also shows the prize go into the wallet. It was paid before.</summary>
public abstract class EventEndResults<T> : Standings<T>, IUnveiling
    where T : EventLeaderboard
{
    /// <summary>The screen's own count-up, which runs together with the wallet's.</summary>
    protected IEnumerator? cashMainUICountup;

    private readonly ICashDisplay cashListener;
    private bool isInHaste;

    protected EventEndResults(
        ICashDisplay cashListener,
        IGlobalSettings settings,
        Placement cameraHolder,
        IPhaseOwner owner
    )
        : base(settings, cameraHolder, owner)
    {
        this.cashListener = cashListener;
        StartCoroutine(CountCash(profile.Cash));
    }

    /// <summary>
    /// False from the start if the prize is zero, so that a single Next then leaves.
    /// </summary>
    public bool IsUnveiling => !isInHaste && eventLeaderboard.IsCounting;

    public override void Next()
    {
        if (IsUnveiling)
        {
            isInHaste = true;
            eventLeaderboard.FinishCount();
        }
        else
            base.Next();
    }

    public override void OnDestroy()
    {
        cashListener.ShowWallet(false);
        base.OnDestroy();
    }

    private IEnumerator CountCash(long cash)
    {
        yield return Pause(0.5f);
        cashListener.ShowWallet(true);
        yield return Pause(1f);
        cashListener.SetFunds(cash);
        // Read only after the pauses, since the derived constructor sets it when this coroutine
        // has already been started.
        yield return cashMainUICountup;
        if (isInHaste)
            cashListener.FinishCount();
    }

    private IEnumerator Pause(float seconds)
    {
        for (float began = Clock.Time; Clock.Time - began < seconds && !isInHaste; )
            yield return null;
    }
}
