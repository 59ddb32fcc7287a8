/*
 * Leaves the back button as the way on: the base shuts the tiles, and the constructor opens and
 * lights the button.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases.Tutorial;

/// <summary>The workshop once more, on the way out to the crate.</summary>
public class UpgradeCategoryMysteryBox : UpgradesCategorySelectionTutorial
{
    public UpgradeCategoryMysteryBox(Truck truck, IPhaseData data, IPhaseOwner owner)
        : base(truck, UpgradeCategoryType.Parts, data, owner)
    {
        categoryMenu.EnableBack(true);
        guide.Ping(categoryMenu.PingBack());
        categoryMenu.HighlightBack();
    }

    /// <summary>
    /// Replaces the base version, which throws, because back is open here.
    /// </summary>
    protected override Task OnBack()
    {
        End();
        return Task.CompletedTask;
    }
}
