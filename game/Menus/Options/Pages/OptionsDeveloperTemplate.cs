/*
 * Builds the developer page with its own glass, header and footer, and two button rows that
 * OptionsDeveloperMenu shows or hides.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class OptionsDeveloperTemplate() : ScreenTemplate<DeveloperSettingsUI>(OptionsDeveloperMenu.AssetPath)
{
    protected override int Order => OptionsLayout.PageOrder;

    public override IMenu Sample() =>
        new OptionsDeveloperMenu(DeveloperSettings.CreateFromData(new()), Nobody<OptionsDeveloperMenu.IListener>());

    protected override void Build(RectPlacement screen, DeveloperSettingsUI ui)
    {
        screen.Glass();
        ui.title = screen.Header().Title;
        // The page's own title is dropped, because the menu writes into the header's title.
        var rows = screen.Page(out _).content;
        ui.openConsole = rows.ButtonRow("options_open_console");
        ui.openDebugMenu = rows.ButtonRow("options_open_debug_menu");
        ui.backButton = screen.Footer().Back();
    }
}
