/*
 * Builds the screen that ConfirmDialog opens through DEFAULT_PATH, and hands its parts to the UI
 * object.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class ConfirmDialogTemplate()
    : ScreenTemplate<ConfirmDialogUI>(ConfirmDialog.DEFAULT_PATH, ScreenKind.Popup)
{
    public override IMenu Sample() =>
        new YesNoConfirmDialog("menu_quit_unsaved", Nobody<YesNoConfirmDialog.IListener>());

    protected override void Build(RectPlacement screen, ConfirmDialogUI ui)
    {
        ui.bubble = screen.Dialog();
        ui.message = ui.bubble.Message();
        var answers = ui.bubble.Answers();
        ui.noButton = answers.Answer<BackButton>("No");
        // Yes begins with the focus. YesNoConfirmDialog moves it to no for the questions in its
        // list of losses.
        ui.yesButton = answers.Answer("Yes").TakesFocus().HeldBack();
    }
}
