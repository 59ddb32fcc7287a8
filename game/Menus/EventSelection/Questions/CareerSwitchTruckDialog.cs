/*
 * Offers three ways out: cancel, go back to the truck of the career, or restart with the new one.
 * The base class sets the message and the first two answers, and the constructor adds the third.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Asks what to do when the selected truck isn't the one that the career was begun with.</summary>
public sealed class CareerSwitchTruckDialog : ConfirmDialog
{
    public const string AssetPath = "UI/CareerSwitchTruckDialog";

    public CareerSwitchTruckDialog(string championshipTruck, string newTruck, IListener listener)
        : base(
            AssetPath,
            new LanguageKey("career_clear_progress_or_continue", championshipTruck),
            "menu_cancel",
            new LanguageKey("career_switch_truck", championshipTruck),
            BubbleSize.Wide
        )
    {
        // The cast relies on the asset path above, whose template builds this UI type.
        var ui = (CareerSwitchTruckDialogUI)UI;
        SetText(ui.restartButton, "career_restart_new_truck", newTruck);
        ui.NoButton.Clicked += listener.Cancel;
        ui.YesButton.Clicked += listener.SwitchToRequiredTruck;
        ui.restartButton.Clicked += listener.RestartWithCurrentTruck;
    }

    public interface IListener
    {
        void Cancel();
        void SwitchToRequiredTruck();
        void RestartWithCurrentTruck();
    }
}
