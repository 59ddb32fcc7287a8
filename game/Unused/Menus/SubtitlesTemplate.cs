/*
 * Builds the subtitle plate near the bottom of the screen, in the overlay order. The plate starts
 * hidden, and SubtitlesMenu shows it once there is text.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class SubtitlesTemplate() : ScreenTemplate<SubtitlesUI>(SubtitlesMenu.AssetPath, ScreenKind.Hud)
{
    protected override int Order => ScreenOrder.Overlay;

    public override IMenu Sample()
    {
        var menu = new SubtitlesMenu();
        menu.ShowSubtitle(new Subtitle("tip_wheelie"));
        return menu;
    }

    protected override void Build(RectPlacement screen, SubtitlesUI ui)
    {
        var plate = screen.Box("Plate").At(TextAlign.Bottom, 0f, 190f, 1500f, 0f).Fitted().Hidden();
        // The plate can lie over other controls, so it lets the pointer through.
        plate.SceneObject.AddComponent<UiGroup>().BlocksPointer = false;
        ui.subtitleText = plate.Label("", 54f, TextAlign.Center);
    }
}
