/*
 * Shows the versus screen of one knockout race in front of a fixed camera. The constructor fills
 * in both cards and shows the screen at once; Next, called through the listener, ends the phase.
 * Screen and camera belong to this phase, and OnDestroy removes both.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Winner against loser, after a race of the knockout.</summary>
public class DragResults : GameGlobalsPhase, VersusScreen.IListener
{
    private readonly VersusScreen versusScreen;
    private readonly CameraDirector cameras;

    public DragResults(
        DragRoundType round,
        DragBracketResult winner,
        DragBracketResult loser,
        LevelInfo levelInfo,
        Placement cameraPosition,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(owner)
    {
        cameras = new CameraDirector(settings.QualitySettings, new CameraStatic("DragResults", cameraPosition, 60f));
        // The title's key is built from the lower-case name of the round, so renaming a member of
        // DragRoundType also needs a new key.
        versusScreen = new VersusScreen(
            "event_" + round.ToString().ToLowerInvariant(),
            Assets.Load<Sprite>(levelInfo.Logo),
            this
        );
        // Both results must have splits by now, even that of a driver who did not finish.
        versusScreen.SetWinnerInfo(winner.Competitor.Name, winner.Splits!);
        versusScreen.SetLoserInfo(loser.Competitor.Name, loser.Splits!);
        // Any winner who is not the player counts as a defeat for the player.
        versusScreen.MarkPlayer(hasWon: winner.Competitor is PlayerCompetitorData);
        versusScreen.SetActive(true);
    }

    public void Next() => End();

    public override void OnShow() => versusScreen.SetActive(true);

    public override void OnHide() => versusScreen.SetActive(false);

    public override void OnDestroy()
    {
        versusScreen.Destroy();
        cameras.Destroy();
    }
}
