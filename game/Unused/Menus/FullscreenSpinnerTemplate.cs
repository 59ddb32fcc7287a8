/*
 * Builds the spinner with a glass background behind it.
 */
using EngineLayer;

namespace FOZ;

internal sealed class FullscreenSpinnerTemplate()
    : ScreenTemplate<FullscreenSpinnerUI>(FullscreenSpinnerMenu.AssetPath, ScreenKind.Hud)
{
    /// <summary>
    /// The screen is of the HUD kind but takes the place of a popup in the order.
    /// </summary>
    protected override int Order => ScreenOrder.Popup;

    protected override void Build(RectPlacement screen, FullscreenSpinnerUI ui)
    {
        ui.background = screen.Glass();
        ui.spinner = screen.Spinner(180f);
    }
}
