/*
 * Welcomes the player with two notes and then shows the cheque. The constructor queues both notes
 * and NextDialog brings up the first; going on from the second starts HandOver, which ends the
 * step once the cheque's animation is over. End without data means that the step was completed,
 * while a SkippedTutorial record tells the owner that the player left.
 */
using System.Collections;
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>The welcome, and the cheque. The mode pays it out.</summary>
public class AquireCheque : GaragePhase, SkipTutorialMenu.IListener
{
    private readonly TutorialGuide guide = new();
    private readonly Cheque cheque;

    protected override ICompanion Companion => guide;

    public AquireCheque(int cashToGive, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        cheque = new Cheque(cashToGive);
        guide.Explain(new("tutorial_intro_1", profile.Name ?? ""), Center, Normal, 1.5f);
        guide.Explain("tutorial_intro_2", Center, Normal, 1.5f, then: () => StartCoroutine(HandOver()));
        guide.NextDialog();
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    /// <summary>
    /// Showing the phase must not bring up the cheque, which waits for HandOver.
    /// </summary>
    public override void OnShow() { }

    public override void OnHide() => cheque.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        cheque.Destroy();
    }

    private IEnumerator HandOver()
    {
        cheque.SetActive(true);
        yield return cheque.WaitForAnimator;
        End();
    }
}
