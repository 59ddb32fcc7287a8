/*
 * Builds the screen of VideoReportHowToMenu: a header, three steps side by side, an accept button
 * and a footer. The footer's back button serves as cancel.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class VideoReportHowToTemplate()
    : ScreenTemplate<VideoReportHowToMenuUI>(VideoReportHowToMenu.AssetPath)
{
    protected override int Order => ScreenOrder.Popup;

    public override IMenu Sample() => new VideoReportHowToMenu(static (_, _) => { });

    protected override void Build(RectPlacement screen, VideoReportHowToMenuUI ui)
    {
        screen.Backdrop();
        ui.menuTitle = screen.Header().Title;

        // The top and bottom distances keep the row clear of the header above and the buttons
        // below.
        var steps = screen.Row("Steps", 48f).Fill(Theme.Margin, Theme.Margin, top: 380f, bottom: 340f);
        (ui.step1Title, ui.step1TipText) = Step(steps, Icon.Camera);
        (ui.step2Title, ui.step2TipText) = Step(steps, Icon.Truck);
        (ui.step3Title, ui.step3TipText) = Step(steps, Icon.Share);

        ui.accept = screen.MainButton("Accept");
        var footer = screen.Footer();
        ui.cancel = footer.Back();
        footer.SelectHint();
    }

    /// <summary>
    /// Adds one step to the row and returns its two empty texts, so that Build can assign them as a
    /// pair.
    /// </summary>
    private static (UiText Title, UiText Tip) Step(RectPlacement steps, Icon icon)
    {
        // Each step gets the same size and may grow, so the three share the row evenly.
        var step = steps.Box("Step").Sized(1f, 0f, grows: true);
        step.Piece("Picture").Sized(0f, 280f).Icon(icon, 190f, ThemeColors.Accent);
        return (step.Heading("", 84f, TextAlign.Center), step.Label("", 46f, TextAlign.Top, ThemeColors.Quiet));
    }
}
