/*
 * Builds the frame around the option pages: a header, a row with four tabs between two turners,
 * and a footer with the ways out and the key hints. Build stores in OptionsMenuUI the parts that
 * the menu uses later, while the two hints go to an OptionsHint component on the footer's own
 * object. Sample makes the menu with a listener from Nobody.
 */
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

internal sealed class OptionsMenuTemplate() : ScreenTemplate<OptionsMenuUI>(OptionsMenu.AssetPath)
{
    protected override int Order => OptionsLayout.BarOrder;

    public override IMenu Sample() => new OptionsMenu(Nobody<OptionsMenu.IListener>());

    protected override void Build(RectPlacement screen, OptionsMenuUI ui)
    {
        screen.Glass();
        screen.Header("options_title");

        // The focus stays on the page; keys and pad turn the tabs from there.
        var row = screen.Row("Tabs", 16f).At(TextAlign.Top, 0f, OptionsLayout.TabsTop, OptionsLayout.Width, 92f);
        // The group must exist before the tabs, because each Tab call below takes it.
        ui.controllerGroup = row.SceneObject.AddComponent<ButtonToggleGroup>();
        ui.previousTab = Turner(row, "Previous", ActionableType.LeftBumper, Key.Q);
        ui.generalButton = row.Tab("General", ui.controllerGroup).PassedBy();
        ui.controlsButton = row.Tab("Controls", ui.controllerGroup).PassedBy();
        ui.graphicsButton = row.Tab("Graphics", ui.controllerGroup).PassedBy();
        ui.audioButton = row.Tab("Audio", ui.controllerGroup).PassedBy();
        ui.nextTab = Turner(row, "Next", ActionableType.RightBumper, Key.E);

        var footer = screen.Footer();
        ui.doneButton = footer.Back("menu_done");
        ui.backButton = footer.HintButton("menu_back", ActionableType.Action3, Key.Backspace);
        var hint = footer.SceneObject.AddComponent<OptionsHint>();
        hint.change = footer
            .Hint("options_hint_change", ActionableType.DPadRight, [Key.LeftArrow, Key.RightArrow])
            .SceneObject;
        // Starts hidden, unlike the hint for changing a value.
        hint.select = footer.SelectHint().Hidden().SceneObject;
    }

    private static ButtonExtended Turner(RectPlacement row, string name, ActionableType padButton, Key key)
    {
        // The shape is clear, so the player sees only the prompt, but the whole 96 by 92 area
        // takes the press. Its height is that of the row.
        var area = row.Shape(name, Color.Clear).Sized(96f, 92f);
        area.IsTarget = true;
        area.Rect.Row("Prompt").Aligned(TextAlign.Center).Prompt(padButton, key);
        var button = area
            .SceneObject.AddComponent<ButtonExtended>()
            .PassedBy()
            .PressedBy(padButton, key)
            .Changes(PressEffect.View);
        // A clear shape has no look that could change with the button's state.
        button.Transition = StateTransition.None;
        return button;
    }
}
