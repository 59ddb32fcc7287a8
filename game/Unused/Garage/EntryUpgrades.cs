using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>
/// Sends the player to the workshop. The tutorial does without it, since the event leads straight there.
/// </summary>
public class EntryUpgrades : Entry
{
    public EntryUpgrades(TruckData truck, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        guide.Ask(new("tutorial_repair_truck", truck.TruckName ?? ""), Center, Normal, () =>
        {
            guide.Ping(mainMenu.PingUpgrades());
            mainMenu.EnableUpgrades(true);
        });
        StartCoroutine(guide.BeginAfter(3.2f));
    }

    public override void Upgrades() => End();
}
