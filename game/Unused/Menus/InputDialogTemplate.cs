/*
 * Builds a popup with a message, a text field and two answers, cancel before continue. The sample
 * shows it through PasswordReset, with a listener made by Nobody.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class InputDialogTemplate() : ScreenTemplate<InputDialogUI>(InputDialog.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() => new PasswordReset(Nobody<InputDialog.IListener>());

    protected override void Build(RectPlacement screen, InputDialogUI ui)
    {
        var dialog = screen.Dialog();
        ui.message = dialog.Message();
        ui.textField = dialog.Field("");
        var answers = dialog.Answers();
        ui.cancelButton = answers.Answer<BackButton>("Cancel");
        ui.continueButton = answers.Answer("Continue");
    }
}
