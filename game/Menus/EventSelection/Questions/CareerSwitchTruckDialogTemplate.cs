/*
 * Builds the popup with its message and three answers, and stores them in the UI object for the
 * dialog to wire.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CareerSwitchTruckDialogTemplate()
    : ScreenTemplate<CareerSwitchTruckDialogUI>(CareerSwitchTruckDialog.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() =>
        new CareerSwitchTruckDialog("Barn Burner", "Mud Duck", Nobody<CareerSwitchTruckDialog.IListener>());

    protected override void Build(RectPlacement screen, CareerSwitchTruckDialogUI ui)
    {
        ui.bubble = screen.Dialog();
        ui.message = ui.bubble.Message();
        var answers = ui.bubble.Column("Answers", 20f);
        // Switching has the focus, as it keeps the career; restarting is the answer that is held
        // back.
        ui.yesButton = answers.Answer("Switch").TakesFocus();
        ui.restartButton = answers.Answer("Restart").HeldBack();
        ui.noButton = answers.Answer<BackButton>("Cancel");
    }
}
