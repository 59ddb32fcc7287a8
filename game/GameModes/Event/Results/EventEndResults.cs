using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The last table of an event, which also shows the prize go into the wallet. It was paid before.</summary>
public abstract class EventEndResults<T> : Standings<T> where T : EventLeaderboard
{
    /// <summary>The screen's own count-up, which runs together with the wallet's.</summary>
    protected IEnumerator? cashMainUICountup;

    private readonly ICashDisplay cashListener;

    protected EventEndResults(ICashDisplay cashListener, IGlobalSettings settings, Placement cameraHolder, IPhaseOwner owner)
        : base(settings, cameraHolder, owner)
    {
        this.cashListener = cashListener;
        StartCoroutine(CountCash(profile.Cash));
    }

    public override void OnDestroy()
    {
        cashListener.ShowWallet(false);
        base.OnDestroy();
    }

    private IEnumerator CountCash(long cash)
    {
        yield return Wait.Seconds(0.5f);
        cashListener.ShowWallet(true);
        yield return Wait.Seconds(1f);
        cashListener.SetFunds(cash);
        yield return cashMainUICountup;
    }
}
