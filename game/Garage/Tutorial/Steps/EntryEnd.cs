/*
 * Queues a single closing note over the locked hub and ends the step when the player presses its
 * button.
 */
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>Ends the tutorial with a last note.</summary>
public class EntryEnd : Entry
{
    public EntryEnd(IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        guide.Explain("tutorial_complete", Top, Mini, 1f, button: "menu_ok", then: End);
        guide.NextDialog();
    }
}
