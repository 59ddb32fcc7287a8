using System;
using System.Linq;
using JUXFramework;

namespace FOZ;

public class OptionsControlsMenu : OptionsPage<OptionsControlsMenuUI>
{
    public const string AssetPath = "UI/Options/OptionsControlsMenu";

    public OptionsControlsMenu(ControlsSettings controls, ControlType[] availableControlTypes, string[] availableInputDevices, string? selectedDevice,
        IListener menuListener) : base(AssetPath)
    {
        SetUpControlTypes(controls.ControlType, availableControlTypes);
        UI.steeringSensitivity.SetSliderValue(controls.SteeringSensitivity, invoke: false);
        UI.menuSensitivity.SetSliderValue(controls.MenuSensitivity, invoke: false);
        UI.invertYAxis.ToggleState(controls.InvertYAxis, invoke: false);
        UI.vibrate.ToggleState(controls.Vibrate, invoke: false);
        UI.wheelProfiles.ListItems = Items(availableInputDevices.Select(name => new LanguageKey($"wheel_profile_{name}")));
        UI.wheelProfiles.SetValue(Array.IndexOf(availableInputDevices, selectedDevice), invoke: false);
        ShowRow(UI.wheelProfiles, !Platform.Current.IsMobile);
        ShowRow(UI.vibrate, Platform.Current.CanVibrate);

        UI.controls.onValueChanged += index =>
        {
            ShowSensitivityFor(availableControlTypes[index]);
            menuListener.Controls(availableControlTypes[index]);
        };
        UI.wheelProfiles.onValueChanged += index => menuListener.SteeringWheelProfile(availableInputDevices[index]);
        UI.steeringSensitivity.onValueChanged += menuListener.Sensitivity;
        UI.menuSensitivity.onValueChanged += menuListener.MenuSensitivity;
        UI.invertYAxis.onToggle += menuListener.InvertYAxis;
        UI.vibrate.onToggle += menuListener.Vibrate;

        Set(UI.title, "options_controls");
        SetStates(UI.vibrate, "options_on", "options_off");
        SetStates(UI.invertYAxis, "options_on", "options_off");
        menuListener.OnCreate(this);
    }

    public interface IListener
    {
        void Controls(ControlType value);
        void Sensitivity(float value);
        void Vibrate(bool value);
        void SteeringWheelProfile(string value);
        void MenuSensitivity(float value);
        void InvertYAxis(bool inverted);
        void OnCreate(OptionsControlsMenu menu);
    }

    private void SetUpControlTypes(ControlType current, ControlType[] available)
    {
        ShowSensitivityFor(current);
        ShowRow(UI.controls, available.Length > 1);
        if (available.Length < 2) return;
        UI.controls.ListItems = Items(available.Select(type => new LanguageKey($"options_control_type_{type.ToString().ToLowerInvariant()}")));
        UI.controls.SetValue(Array.IndexOf(available, current), invoke: false);
    }

    private void ShowSensitivityFor(ControlType type) => ShowRow(UI.steeringSensitivity, type != ControlType.Tilt);
}
