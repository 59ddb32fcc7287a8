/*
 * Holds the controls of the full-garage dialog, assigned by PurchaseYardNoSpaceTemplate.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class PurchaseYardNoSpaceMenuUI : UI
{
    public ButtonExtended upgradeButton = null!;
    public ButtonExtended cancelButton = null!;
    public UiText upgradeText = null!;
}
