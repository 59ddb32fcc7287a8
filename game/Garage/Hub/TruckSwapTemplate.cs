/*
 * Builds the overlay for changing trucks: an arrow button at the left and one at the right of the
 * screen, stored in the TruckSwapUI handed to Build. Arrow makes both, so they differ in no more
 * than icon, side, pad bumper and key.
 */
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

internal sealed class TruckSwapTemplate() : ScreenTemplate<TruckSwapUI>(TruckSwap.AssetPath, ScreenKind.Hud)
{
    private const float Size = 132f;

    protected override int Order => ScreenOrder.Overlay;

    public override IMenu Sample() => new TruckSwap(Nobody<TruckSwap.IListener>());

    protected override void Build(RectPlacement screen, TruckSwapUI ui)
    {
        ui.leftButton = Arrow(screen, Icon.Left, TextAlign.Left, ActionableType.LeftBumper, Key.Q);
        ui.rightButton = Arrow(screen, Icon.Right, TextAlign.Right, ActionableType.RightBumper, Key.E);
    }

    private static ButtonExtended Arrow(
        RectPlacement screen,
        Icon icon,
        TextAlign side,
        ActionableType padButton,
        Key key
    )
    {
        var arrow = screen
            .IconButton(icon, Size)
            .PassedBy()
            .PressedBy(padButton, key)
            .At(side, Theme.Margin, -250f, Size, Size)
            .Changes(PressEffect.View);
        // The offset along the side is 132 + 4 = 136, which puts the prompt past the arrow's own
        // width with a gap of 4.
        arrow.Rect.Row("Key").Aligned(TextAlign.Center).At(side, Size + 4f, 0f, 84f, 60f).Prompt(padButton, key);
        return arrow;
    }
}
