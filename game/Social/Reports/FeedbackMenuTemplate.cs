/*
 * Lays out the feedback popup, with a message above a text field and two buttons, for FeedbackMenu
 * to wire up.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class FeedbackMenuTemplate() : ScreenTemplate<FeedbackMenuUI>(FeedbackMenu.AssetPath, ScreenKind.Popup)
{
    /// <summary>
    /// Nothing is written from the sample: null counts as a failed report, so saving shows
    /// "report_failed".
    /// </summary>
    public override IMenu Sample() => new FeedbackMenu(_ => null);

    protected override void Build(RectPlacement screen, FeedbackMenuUI ui)
    {
        var dialog = screen.Dialog(1700f);
        ui.message = dialog.Message(50f);
        ui.field = dialog.Field("").TakesFocus();
        ui.field.Limit = 500;
        var answers = dialog.Answers();
        ui.backButton = answers.Answer<BackButton>("Back").Says("menu_back");
        ui.field.TakenBy = ui.saveButton = answers.Answer("Save").Says("feedback_save");
    }
}
