/*
 * Holds the widgets that SellTruckConfirmationTemplate creates and SellTruckConfirmationDialog
 * then fills with texts and click handlers.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class SellTruckConfirmationDialogUI : UI
{
    public ButtonExtended cancelButton = null!;
    public ButtonExtended sellButton = null!;
    public UiText message = null!;
    public UiText price = null!;
    public UiText truckName = null!;
}
