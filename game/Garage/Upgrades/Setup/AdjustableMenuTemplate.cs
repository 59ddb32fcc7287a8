/*
 * Builds the setup screen, where a list of settings sits with a value between a minus and a plus
 * button. Sample fills it with the adjustable settings of a sample truck.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

internal sealed class AdjustableMenuTemplate() : ScreenTemplate<AdjustableMenuUI>(AdjustableMenu.AssetPath)
{
    public override IMenu Sample()
    {
        Truck truck = ShopSamples.Truck();
        var settings = truck.GetEquippedAdjustables().Select(pair => AdjustableMenu.Describe(truck, pair.Value));
        // Index 2 starts on the third setting, so the sample truck needs at least three.
        return new AdjustableMenu([.. settings], null, 2, Nobody<AdjustableMenu.IListener>());
    }

    protected override void Build(RectPlacement screen, AdjustableMenuUI ui)
    {
        var footer = screen.Shelf(ui);
        screen.Header("menu_setup");

        var details = screen.Details(720f);
        ui.settingName = details.Heading("", 64f, TextAlign.Center, ThemeColors.Quiet).Sized(0f, 84f);
        var row = details.Row("Value", 40f).Aligned(TextAlign.Center).Sized(0f, 150f);
        ui.decrementButton = Step(row, Icon.Minus);
        ui.adjustmentText = row.Heading("", 116f, TextAlign.Center).Sized(1f, 150f, grows: true);
        ui.adjustmentText.Capitals = false;
        ui.incrementButton = Step(row, Icon.Plus);

        ui.Scroll.SetNavigationMode(NavigationMode.Explicit);
        // Up and down are passed to the plus and minus buttons, while the list keeps the focus.
        // The pair is ordered up, then down; swapping it would reverse the controls that the
        // footer hints describe.
        var relay = ui.Scroll.SceneObject.AddComponent<UpDownRelay>();
        (relay.up, relay.down) = (ui.incrementButton, ui.decrementButton);
        footer.Hint("setup_more", ActionableType.DPadUp, [Key.UpArrow]);
        footer.Hint("setup_less", ActionableType.DPadDown, [Key.DownArrow]);
        ui.defaultButton = footer.HintButton("menu_default", ActionableType.Action4, Key.R);
    }

    /// <summary>
    /// Makes both step buttons alike, so that they differ only in their icon.
    /// </summary>
    private static ButtonExtended Step(RectPlacement row, Icon icon)
    {
        var button = row.IconButton(icon, 116f).PassedBy();
        button.repeatable = true;
        button.Effect = PressEffect.Value;
        button.KeepLit();
        return button;
    }
}
