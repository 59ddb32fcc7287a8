using EngineLayer;
using JUXFramework;

namespace FOZ;

public class GarageUpgradeMenuUI : HorizontalScrollingMenuUI
{
    public ButtonExtended back = null!;
    public UiButton select = null!;
    public UiText ownedText = null!,
        priceText = null!,
        nameText = null!;

    /// <summary>How many trucks it holds, and why it can't be bought.</summary>
    public UiText bays = null!,
        obstacle = null!;
}
