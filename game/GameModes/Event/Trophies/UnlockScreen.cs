/*
 * Runs the trophy screen as a phase of the game, with a static camera on a given target. The
 * constructor starts the animation, and this class is the screen's listener, so the button comes
 * back to Next. The phase ends only through that button; showing and hiding it switches the screen
 * on and off, and destroying it releases both screen and cameras.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The trophy for a result that has opened the next venue.</summary>
public class UnlockScreen : GameGlobalsPhase, FinalScreen<EventFinalScreenUI>.IListener, IUnveiling
{
    private readonly CameraDirector cameras;
    private readonly EventFinalScreen finalScreen;

    /// <param name="position">0 for the winner.</param>
    public UnlockScreen(
        int position,
        LevelInfo unlockedLevel,
        Placement cameraTarget,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(owner)
    {
        cameras = new CameraDirector(settings.QualitySettings, new CameraStatic("FinalScreen", cameraTarget, 60f));
        finalScreen = new EventFinalScreen(position, unlockedLevel, this);
        finalScreen.SetActive(true);
        finalScreen.PlayTrophyAnimation();
    }

    public bool IsUnveiling => finalScreen.IsUnveiling;

    public void Next()
    {
        // A press during the animation jumps to its end. ShowAll also clears IsUnveiling, so the
        // following press ends the phase.
        if (IsUnveiling)
            finalScreen.ShowAll();
        else
            End();
    }

    /// <summary>
    /// Nothing happens here because the screen stays until the player presses the button.
    /// </summary>
    public void OnPresentationComplete() { }

    public override void OnShow() => finalScreen.SetActive(true);

    public override void OnHide() => finalScreen.SetActive(false);

    public override void OnDestroy()
    {
        finalScreen.SafeDestroy();
        cameras.Destroy();
    }
}
