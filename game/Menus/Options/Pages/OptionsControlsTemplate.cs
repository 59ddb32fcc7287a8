/*
 * Builds the controls page entirely from ControlsSettings.Options, the same list that
 * OptionsControlsMenu passes to its base, so rows and options match by place.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class OptionsControlsTemplate() : ScreenTemplate<OptionsControlsMenuUI>(OptionsControlsMenu.AssetPath)
{
    protected override int Order => OptionsLayout.PageOrder;

    public override IMenu Sample() =>
        new OptionsControlsMenu(ControlsSettings.CreateFromData(ControlsSettingsData.Factory.Default(0)));

    protected override void Build(RectPlacement screen, OptionsControlsMenuUI ui) =>
        ui.options = ControlsSettings.Options.Build(screen.Page(out ui.title).content);
}
