using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DatabaseLoadFailureTemplate()
    : ScreenTemplate<DatabaseLoadFailureUI>(DatabaseLoadFailureMenu.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample()
    {
        var menu = new DatabaseLoadFailureMenu(Nobody<DatabaseLoadFailureMenu.IListener>());
        menu.SetLoss(Language.GetRawTranslation("lost_trucks") + ", " + Language.GetRawTranslation("lost_highscores"));
        return menu;
    }

    protected override void Build(RectPlacement screen, DatabaseLoadFailureUI ui)
    {
        var dialog = screen.Dialog(1560f);
        ui.title = dialog.Heading("", 88f, TextAlign.Center).Sized(0f, 110f);
        ui.message = dialog.Message(50f);
        ui.cause = dialog.Label("", 34f, TextAlign.Center, ThemeColors.Quiet).Sized(0f, 100f);
        ui.cause.Plain = true;
        var answers = dialog.Answers();
        // The first answer takes the focus even if something still covers the others at the start of the game, because
        // one press too many must not close the game.
        ui.loadBackup = answers.Answer("Backup").TakesFocus();
        ui.goOn = answers.Answer("GoOn").HeldBack();
        ui.reportAndClose = answers.Answer("Report");
    }
}
