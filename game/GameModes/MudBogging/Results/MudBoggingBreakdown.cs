using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>How the score of a mud run came about.</summary>
public class MudBoggingBreakdown : GameGlobalsPhase, MudBoggingBreakdownMenu.IListener
{
    private readonly CameraDirector cameras;
    private readonly MudBoggingBreakdownMenu menu;

    public MudBoggingBreakdown(
        MudBogging.Result result,
        LevelInfo levelInfo,
        IPhaseData settings,
        Placement cameraHolder,
        IPhaseOwner owner
    )
        : base(owner)
    {
        cameras = new CameraDirector(settings.QualitySettings, new CameraStatic("Standings", cameraHolder, 60f));
        menu = new MudBoggingBreakdownMenu(this, levelInfo, settings.Audio);
        menu.SetActive(true);
        menu.ShowResults(
            result.gatesPassed,
            result.polesSmashed,
            result.scoreMultiplier,
            result.totalScore,
            result.timeTaken,
            result.penaltyTime
        );
    }

    public void OnNext() => End();

    public void OnSkipped() => menu.ShowAllStats(true);

    public override void OnShow() => menu.SetActive(true);

    public override void OnHide() => menu.SetActive(false);

    public override void OnDestroy()
    {
        menu.SafeDestroy();
        cameras.Destroy();
    }
}
