/*
 * Runs the award screen as a phase and keeps the wallet display in step with it. The constructor
 * looks up the next career, builds the CareerFinalScreen and starts its animation. Next shows
 * everything at once while the unveiling lasts, and ends the phase after it. The wallet gets its
 * sum from that early press or from OnPresentationComplete, and OnDestroy hides it again.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases.Career;

/// <summary>The award at the end of a career. Its prize is paid and saved by now; the wallet only catches up.</summary>
public class FinalScreen : GameGlobalsPhase, FinalScreen<CareerFinalScreenUI>.IListener, IUnveiling
{
    private readonly ICashDisplay cashListener;
    private readonly CameraDirector cameras;
    private readonly CareerFinalScreen finalScreen;

    /// <param name="position">0 for the winner.</param>
    /// <param name="previousBestPosition"><see cref="int.MaxValue"/> the first time.</param>
    public FinalScreen(
        int position,
        int previousBestPosition,
        bool nextUnlocked,
        CareerInfo career,
        Placement cameraTarget,
        ICashDisplay cashListener,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(owner)
    {
        this.cashListener = cashListener;
        cameras = new CameraDirector(settings.QualitySettings, new CameraStatic("FinalScreen", cameraTarget, 60f));
        // Stages follow each other by id: after career 3 comes the one with id 4, and null if
        // there is none.
        CareerInfo? nextCareer = Info.ByType<CareerInfo>().FirstOrDefault(other => other.Id == career.Id + 1);
        finalScreen = new CareerFinalScreen(position, previousBestPosition, nextUnlocked, career, nextCareer, this);
        finalScreen.SetActive(true);
        cashListener.ShowWallet(true);
        finalScreen.PlayTrophyAnimation();
    }

    public bool IsUnveiling => finalScreen.IsUnveiling;

    public void Next()
    {
        if (!IsUnveiling)
        {
            End();
            return;
        }
        finalScreen.ShowAll();
        // The wallet needs its new sum before FinishCount, which ends the counting.
        AddCash();
        cashListener.FinishCount();
    }

    public void OnPresentationComplete() => AddCash();

    public override void OnShow() => finalScreen.SetActive(true);

    public override void OnHide() => finalScreen.SetActive(false);

    public override void OnDestroy()
    {
        cashListener.ShowWallet(false);
        finalScreen.SafeDestroy();
        cameras.Destroy();
    }

    /// <summary>
    /// Pays nothing, but hands the display the whole sum from the profile, so a call from Next and
    /// another from OnPresentationComplete do not add up.
    /// </summary>
    private void AddCash()
    {
        cashListener.ShowWallet(true);
        cashListener.SetFunds(profile.Cash);
    }
}
