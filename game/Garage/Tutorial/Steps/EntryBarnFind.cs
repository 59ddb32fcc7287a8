using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>Sends the player to the barn.</summary>
public class EntryBarnFind : Entry
{
    public EntryBarnFind(IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        mainMenu.EnableUpgrades(true);
        mainMenu.SetButtonState(showUpgrade: false); // even for players with a truck, who are only trying out the tutorial
        guide.Ask("tutorial_barn_find_intro", Center, Normal, () => guide.Ping(mainMenu.PingBuyTruck()));
        guide.NextDialog();
    }

    public override void BuyTruck() => End();
}
