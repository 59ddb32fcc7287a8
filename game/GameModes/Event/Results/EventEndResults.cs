using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The last table of an event. The prize is paid and saved before any of it is seen, so leaving early loses nothing.</summary>
public abstract class EventEndResults<T> : Standings<T> where T : EventLeaderboard
{
    /// <summary>The screen's own count-up, which runs together with the wallet's.</summary>
    protected IEnumerator? cashMainUICountup;

    private readonly ICashDisplay cashListener;

    /// <param name="isPaid">Whether the prize was paid, and saved with the result, before a screen that came first.</param>
    protected EventEndResults(IReward reward, IReward? careerReward, ICashDisplay cashListener, IGlobalSettings settings, Placement cameraHolder,
        IPhaseOwner owner, bool isPaid = false) : base(settings, cameraHolder, owner)
    {
        this.cashListener = cashListener;
        if (!isPaid)
        {
            reward.ApplyReward(profile);
            careerReward?.ApplyReward(profile);
            database.SaveHighscoresAndStatistics(); // with the profile
        }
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
