/*
 * Plays one camera pan over the level, and ends the phase when the pan's time is up or the skip
 * button is pressed. The constructor starts bar, camera and timer at once; OnShow and OnHide only
 * switch the bar.
 */
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The flight over a venue before its event, which the player may skip.</summary>
public class FlyBy : GameGlobalsPhase, ContinueBar.IListener
{
    private readonly ContinueBar continueBar;
    private readonly CameraDirector cameras;

    public FlyBy(CameraLevelPanInfo cameraPanInfo, IGlobalSettings settings, IPhaseOwner owner)
        : base(owner)
    {
        continueBar = new ContinueBar("menu_skip", this);
        continueBar.SetActive(true);
        cameras = new CameraDirector(settings.QualitySettings, new CameraPan("FlyBy", cameraPanInfo.ToMotions()));
        StartCoroutine(EndAfter(cameraPanInfo.Time));
    }

    public void ContinueButton() => End();

    public override void OnShow() => continueBar.SetActive(true);

    public override void OnHide() => continueBar.SetActive(false);

    /// <summary>
    /// The phase made the bar and the cameras itself, so it has to remove them itself.
    /// </summary>
    public override void OnDestroy()
    {
        continueBar.Destroy();
        cameras.Destroy();
    }

    private IEnumerator EndAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        End();
    }
}
