using EngineLayer;

namespace FOZ;

public class UpgradesUI : StoreListMenuUI
{
    public Color goodColour = Color.White,
        neutralColour = Color.White,
        badColour = Color.White;
    public UiButton buyButton = null!,
        installButton = null!,
        repairButton = null!;
    public UiText price = null!,
        ownText = null!,
        equippedText = null!,
        wear = null!,
        leftStatValue = null!,
        description = null!;

    /// <summary>The kind of part, and the name of the selected one.</summary>
    public UiText title = null!,
        partName = null!;

    /// <summary>Tells why the selected part can't be bought.</summary>
    public UiText obstacle = null!;
    public UiGroup infoGroup = null!;
}
