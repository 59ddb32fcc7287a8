using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class SplashScreenTemplate() : ScreenTemplate<SplashScreenUI>(SplashScreen.AssetPath, ScreenKind.Hud)
{
    // Below popups, because one about saves that can't be loaded may appear while it shows.
    protected override int Order => ScreenOrder.Overlay;

    public override IMenu Sample() => new SplashScreen();

    protected override void Build(RectPlacement screen, SplashScreenUI ui)
    {
        screen.Night();
        ui.logoGraphic = screen.Image("Logo");
        ui.logoAspectFilter = ui.logoGraphic.SceneObject.AddComponent<AspectFitter>();
        ui.logoAspectFilter.Mode = AspectMode.InsideParent;
    }
}
