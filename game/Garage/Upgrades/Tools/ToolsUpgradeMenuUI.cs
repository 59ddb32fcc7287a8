using EngineLayer;
using JUXFramework;

namespace FOZ;

public class ToolsUpgradeMenuUI : HorizontalScrollingMenuUI
{
    public BackButton backButton = null!;
    public ButtonExtended buyButton = null!,
        upgradeButton = null!;
    public UiText price = null!,
        repairDiscount = null!,
        owned = null!,
        itemName = null!;

    /// <summary>What the selected tool takes off repairs, and why it can't be bought.</summary>
    public UiText toolDiscount = null!,
        obstacle = null!;
}
