/*
 * Builds the graphics page as one scrolling list, with the rows of QualitySettings.Options first
 * and the two buttons below them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class OptionsGraphicsTemplate() : ScreenTemplate<OptionsGraphicsMenuUI>(OptionsGraphicsMenu.AssetPath)
{
    protected override int Order => OptionsLayout.PageOrder;

    public override IMenu Sample() =>
        new OptionsGraphicsMenu(QualitySettings.CreateTemp(), Nobody<OptionsGraphicsMenu.IListener>());

    protected override void Build(RectPlacement screen, OptionsGraphicsMenuUI ui)
    {
        ui.scroll = screen.Page(out ui.title);
        var rows = ui.scroll.content;
        ui.options = QualitySettings.Options.Build(rows);
        // Kept out of ui.options, whose rows must match the option list one for one.
        ui.restoreDefaults = rows.ButtonRow("options_restore_defaults");
        ui.benchmark = rows.ButtonRow("menu_benchmark");
    }
}
