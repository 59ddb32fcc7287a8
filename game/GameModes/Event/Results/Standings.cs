using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A table of competitors over a still view of the venue. Derived classes make and fill the screen.</summary>
public abstract class Standings<T> : GameGlobalsPhase, EventLeaderboard.IListener
    where T : EventLeaderboard
{
    private const float FadeTime = 0.5f;

    protected T eventLeaderboard = null!;

    private readonly CameraDirector cameras;

    protected Standings(IGlobalSettings settings, Placement cameraHolder, IPhaseOwner owner)
        : base(owner) =>
        cameras = new CameraDirector(settings.QualitySettings, new CameraStatic("Standings", cameraHolder, 60f));

    public virtual void Next() => End();

    public override void OnShow() => eventLeaderboard.SetActive(true);

    public override void OnHide() => eventLeaderboard.SetActive(false);

    public override void OnDestroy()
    {
        eventLeaderboard.SafeDestroy();
        cameras.Destroy();
    }

    /// <summary>Fades the screen in after some seconds, with the player's row in view.</summary>
    protected void DisplayDelay(float delay, int playerIndex) => StartCoroutine(FadeIn(delay, playerIndex));

    private IEnumerator FadeIn(float delay, int playerIndex)
    {
        yield return Wait.Seconds(delay);
        eventLeaderboard.SetActive(true);
        eventLeaderboard.SetAlpha(0f);
        yield return null; // the rows have their places only after a layout
        eventLeaderboard.FocusOnScore(StandingsLayout.TopRow(playerIndex));
        for (float began = Clock.Time; Clock.Time - began < FadeTime; )
        {
            eventLeaderboard.SetAlpha((Clock.Time - began) / FadeTime);
            yield return null;
        }
        eventLeaderboard.SetAlpha(1f);
    }
}
