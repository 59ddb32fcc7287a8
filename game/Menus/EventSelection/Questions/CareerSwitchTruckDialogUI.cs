/*
 * Adds a restart button to the two answers of a plain confirm dialog.
 */
using EngineLayer;

namespace FOZ;

public sealed class CareerSwitchTruckDialogUI : ConfirmDialogUI
{
    public UiButton restartButton = null!;

    public UiButton NoButton => noButton;
    public UiButton YesButton => yesButton;
}
