/*
 * Builds the pause screen under the asset path that PauseMenu passes to its base, and fills the
 * fields of PauseMenuUI. PauseMenu then sets the title and the button texts and connects the
 * actions, so a widget that it uses must be assigned here first. The hints for the controls and
 * the footer are complete here, as PauseMenu does not touch them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class PauseMenuTemplate() : ScreenTemplate<PauseMenuUI>(PauseMenu.AssetPath)
{
    public override IMenu Sample() => new PauseMenu(Nobody<PauseMenu.IListener>());

    protected override void Build(RectPlacement screen, PauseMenuUI ui)
    {
        screen.Shade();
        ui.title = screen.Header().Title;

        var menu = screen.Column("Menu").At(TextAlign.TopLeft, Theme.Margin, 310f, 760f, 900f);
        ui.resumeRun = menu.Button("Resume")
            .With(Icon.Play)
            .TakesFocus()
            .PressedBy(ActionableType.Options, EngineLayer.Key.None); // the button that pauses; Escape is the way back anyway
        ui.retryRun = menu.Button("Retry").With(Icon.Restart);
        ui.endRun = menu.Button("End").With(Icon.Flag);
        ui.options = menu.Button("Options").With(Icon.Gear);
        ui.openGallery = menu.Button("Photos").With(Icon.Camera);
        ui.provideFeedback = menu.Button("Feedback").With(Icon.Pencil);
        ui.mainMenu = menu.Button("Leave").With(Icon.Garage);

        var controls = screen.Box("Controls", 18f).At(TextAlign.BottomRight, Theme.Margin, 64f, 640f, 0f).Fitted();
        controls.Heading("", 64f).Says("controls_title").Sized(0f, 80f);
        DrivingHints.Driving(controls);
        DrivingHints.Respawn(controls);
        controls.Hint("controls_camera", ActionableType.Action4, [EngineLayer.Key.C], isOnlyWay: true);

        var footer = screen.Footer();
        // Cancel carries the text of the resume button because PauseMenu.Back does the same as
        // that button.
        footer.Hint("pause_resume_run", ActionableType.Cancel, [EngineLayer.Key.Escape]);
        footer.SelectHint();
    }
}
