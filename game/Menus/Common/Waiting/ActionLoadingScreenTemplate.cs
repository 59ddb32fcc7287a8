/*
 * Builds a dark veil over the whole screen with a tyre in its centre.
 */
using EngineLayer;

namespace FOZ;

internal sealed class ActionLoadingScreenTemplate()
    : ScreenTemplate<ActionLoadingScreenUI>(ActionLoadingScreen.AssetPath, ScreenKind.Hud)
{
    protected override int Order => ScreenOrder.Popup;

    protected override void Build(RectPlacement screen, ActionLoadingScreenUI ui)
    {
        // As a target the veil catches the pointer, so nothing beneath can be pressed during the
        // wait.
        screen.Shape("Veil", Color.Black.WithAlpha(0.45f)).IsTarget = true;
        screen.Piece("Hub").At(TextAlign.Center, 0f, 0f, 200f, 200f).Tyre();
    }
}
