/*
 * Builds the widgets that Credits fills later, under the asset path that both use. The texts start
 * empty and both backgrounds hidden, because the constructor of Credits supplies the words and
 * switches one background on.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CreditsTemplate() : ScreenTemplate<CreditsUI>(Credits.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() => new Credits(Credits.CreditsType.Full, Nobody<Credits.IListener>());

    protected override void Build(RectPlacement screen, CreditsUI ui)
    {
        ui.fullBackground = [screen.Backdrop().Hidden().SceneObject];
        ui.boxBackground = [screen.Panel("Box").At(TextAlign.Center, 0f, 30f, 1700f, 1160f).Hidden().SceneObject];

        var column = screen.Column("Credits", 14f).At(TextAlign.Center, 0f, 30f, 1540f, 1080f);
        ui.creditsTitle = column.Heading("", 150f, TextAlign.Center).Sized(0f, 170f);
        ui.intro = column.Label("", 52f, TextAlign.Center, ThemeColors.Accent).Sized(0f, 130f);
        ui.managingDirector = Line();
        ui.projectDirector = Line();
        ui.leadProgrammer = Line();
        ui.programmers = Line();
        ui.artists = Line();
        ui.disclaimer = column.Label("", 38f, TextAlign.Center, ThemeColors.Quiet).Sized(0f, 190f);
        ui.backButton = screen.Footer().Back();

        // Each call adds a new label to the column, so the five lines share one font size and
        // height, and a change here reaches them all.
        UiText Line() => column.Label("", 48f, TextAlign.Center).Sized(0f, 92f);
    }
}
