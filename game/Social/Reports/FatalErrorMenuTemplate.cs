/*
 * Lays out the fatal error screen as a single dialog over a backdrop. Its message and folder are
 * left empty, because FatalErrorMenu fills them from the error at hand.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class FatalErrorMenuTemplate() : ScreenTemplate<FatalErrorMenuUI>(FatalErrorMenu.AssetPath)
{
    protected override int Order => ScreenOrder.Notification + 1;

    /// <summary>
    /// Gives a folder, so that the sample includes the button to copy it.
    /// </summary>
    public override IMenu Sample() => new FatalErrorMenu("save_unreadable", "FOZ/reports/20240310-170412-5be1c0de");

    protected override void Build(RectPlacement screen, FatalErrorMenuUI ui)
    {
        screen.Backdrop();
        var dialog = screen.Dialog(1600f);
        dialog.Heading("", 130f, TextAlign.Center).Says("fatal_error_title");
        ui.message = dialog.Message(50f);
        ui.folder = dialog.Label("", 40f, TextAlign.Center, ThemeColors.Cash);
        ui.folder.Plain = true;
        // Stays hidden until the first call of FatalErrorMenu.SetProgress, so an error without
        // progress shows no empty bar.
        ui.progress = dialog.Progress().Hidden();
        var answers = dialog.Answers();
        ui.copyButton = answers.Answer("Copy").Says("report_copy_folder");
        ui.quitButton = answers.Answer("Quit").Says("menu_exit").TakesFocus();
    }
}
