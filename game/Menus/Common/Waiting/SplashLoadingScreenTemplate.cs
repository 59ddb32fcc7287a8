/*
 * Builds the screen of SplashLoadingScreen, with the logo in the middle of a night backdrop and
 * the progress at the lower right.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

internal sealed class SplashLoadingScreenTemplate()
    : ScreenTemplate<SplashLoadingScreenUI>(SplashLoadingScreen.AssetPath, ScreenKind.Hud)
{
    protected override int Order => ScreenOrder.Loading;

    protected override void Fill(SplashLoadingScreenUI ui) => ui.percentage.Text = "46";

    protected override void Build(RectPlacement screen, SplashLoadingScreenUI ui)
    {
        screen.Night();

        // The logo stays exactly where the splash screen has left it.
        ui.logo = screen.Logo();
        // The same scale as SplashScreen gives its title logo. With another one the logo would
        // jump when this screen takes over.
        ui.logo.Rect.LocalScale = new Vector3(0.65f);

        var progress = screen.Piece("Progress").At(TextAlign.BottomRight, Theme.Margin, 90f, 330f, 140f);
        // Keeps 170 free at the right: 140 for the wheel and 30 as a gap.
        ui.percentage = progress.Heading("", 100f, TextAlign.Right).Fill(right: 170f);
        ui.wheel = progress.Piece("Hub").At(TextAlign.Right, 0f, 0f, 140f, 140f).Tyre();
    }
}
