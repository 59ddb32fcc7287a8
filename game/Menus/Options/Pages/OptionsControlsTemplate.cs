using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class OptionsControlsTemplate() : ScreenTemplate<OptionsControlsMenuUI>(OptionsControlsMenu.AssetPath)
{
    protected override int Order => OptionsLayout.PageOrder;

    public override IMenu Sample() => new OptionsControlsMenu(ControlsSettings.CreateFromData(ControlsSettingsData.Factory.Default(0)),
        [ControlType.Controller, ControlType.Touch], SteeringWheelInputDevices.GetDeviceNames(), null, Nobody<OptionsControlsMenu.IListener>());

    protected override void Build(RectPlacement screen, OptionsControlsMenuUI ui)
    {
        var rows = screen.Page(out ui.title).content;
        ui.controls = rows.ListRow("options_controls");
        ui.steeringSensitivity = rows.SliderRow("options_sensitivity");
        ui.menuSensitivity = rows.SliderRow("options_sensitivity_menu");
        ui.invertYAxis = rows.ToggleRow("options_invert_y_menu");
        ui.vibrate = rows.ToggleRow("options_vibrate");
        ui.wheelProfiles = rows.ListRow("options_wheel_profiles");
    }
}
