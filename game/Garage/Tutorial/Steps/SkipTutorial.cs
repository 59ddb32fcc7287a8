/*
 * Asks one question in a dialog and ends the phase with the answer. The dialog reports to this
 * phase as its listener, and Skip or TakeTutorial ends it with a different data type. The dialog
 * follows the phase as it is shown, hidden and destroyed.
 */
using JUXFramework;

namespace FOZ.Phases.Tutorial;

/// <summary>The first question: with or without the tutorial?</summary>
public class SkipTutorial : GaragePhase, TutorialSkipDialog.IListener, SkipTutorialMenu.IListener
{
    private readonly TutorialSkipDialog skipTutorial;

    public SkipTutorial(IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        skipTutorial = new TutorialSkipDialog(this);
        skipTutorial.Show();
    }

    public void Skip() => End(new SkipTutorialData());

    public void TakeTutorial() => End(new ContinueTutorialData());

    /// <summary>Does nothing, because the step has ended by then.</summary>
    public void OnSkipTutorial() { }

    public override void OnShow() => skipTutorial.SetActive(true);

    public override void OnHide() => skipTutorial.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        skipTutorial.Destroy();
    }

    /// <summary>
    /// Holds nothing: the type alone tells whoever receives the result which answer was given.
    /// </summary>
    public sealed class SkipTutorialData : IData;

    public sealed class ContinueTutorialData : IData;
}
