/*
 * Runs the standings table as a phase with a fixed camera. The constructor builds the screen,
 * fills it once and scrolls it to suit the player's row. The button comes back through the
 * listener interface to Next, which ends the phase. The screen and the cameras belong to the
 * phase, and OnDestroy takes down both.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The points of a career after one of its events, over a still view of the venue.</summary>
public class CareerRankingScreen : GameGlobalsPhase, CareerLeaderboardScreen.IListener
{
    private readonly CareerLeaderboardScreen eventLeaderboard;
    private readonly CameraDirector cameras;

    /// <param name="eventNumber">How many events have been run.</param>
    public CareerRankingScreen(
        EventScores<CareerEventScore> scores,
        CompetitorData player,
        int eventNumber,
        int eventCount,
        Placement cameraStart,
        Sprite? logo,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(owner)
    {
        eventLeaderboard = new CareerLeaderboardScreen(logo, eventNumber, eventCount, this);
        eventLeaderboard.SetScores(scores, player);
        cameras = new CameraDirector(
            settings.QualitySettings,
            new CameraStatic("ChampionRankingScreen", cameraStart, 60f)
        );
        eventLeaderboard.SetActive(true);
        // Only after SetScores, as the rows must exist; TopRow turns the player's index into the
        // row to scroll to.
        eventLeaderboard.FocusOnScore(StandingsLayout.TopRow(scores.IndexOf(player)));
    }

    public void Next() => End();

    public override void OnShow() => eventLeaderboard.SetActive(true);

    public override void OnHide() => eventLeaderboard.SetActive(false);

    public override void OnDestroy()
    {
        eventLeaderboard.SafeDestroy();
        cameras.Destroy();
    }
}
