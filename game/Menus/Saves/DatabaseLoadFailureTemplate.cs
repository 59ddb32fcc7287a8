using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DatabaseLoadFailureTemplate() : ScreenTemplate<DatabaseLoadFailureUI>(DatabaseLoadFailureMenu.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample()
    {
        var menu = new DatabaseLoadFailureMenu(Nobody<DatabaseLoadFailureMenu.IListener>());
        menu.SetCause("The saved record 'FOZ.Indexes.Parts/12.FOZ.Indexes.Parts' is empty.");
        return menu;
    }

    protected override void Build(RectPlacement screen, DatabaseLoadFailureUI ui)
    {
        var dialog = screen.Dialog(1560f);
        ui.title = dialog.Heading("", 88f, TextAlign.Center).Sized(0f, 110f);
        dialog.Message(50f).Says("database_failure_message");
        ui.cause = dialog.Label("", 34f, TextAlign.Center, ThemeColors.Quiet).Sized(0f, 100f);
        var answers = dialog.Answers();
        ui.reportAndClose = answers.Answer("Report");
        ui.loadBackup = answers.Answer("Backup").TakesFocus();
    }
}
