/*
 * Holds the widgets that AdjustableMenuTemplate builds and AdjustableMenu fills and listens to.
 */
using EngineLayer;

namespace FOZ;

public class AdjustableMenuUI : StoreListMenuUI
{
    public UiText adjustmentText = null!,
        settingName = null!;
    public UiButton decrementButton = null!,
        incrementButton = null!,
        defaultButton = null!;
}
