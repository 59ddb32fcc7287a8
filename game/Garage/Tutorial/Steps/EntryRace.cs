using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>After a moment to admire the new truck, sends the player to an event.</summary>
public class EntryRace : Entry
{
    public EntryRace(IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        guide.Ask("tutorial_race", BottomLeft, Normal, () =>
        {
            mainMenu.EnableSingleEvent(true);
            guide.Ping(mainMenu.PingSingleEvent());
        });
        StartCoroutine(guide.BeginAfter(2.2f));
    }

    public override void SingleEvent() => End();
}
