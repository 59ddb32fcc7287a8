using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What the player drives with, and how. Screens change it in place and compare it with an earlier copy.
/// </summary>
public sealed class ControlsSettings : VehicleController.ISettings, ISaveable<ControlsSettingsData>
{
    private const float SlowestSteering = 0.3f; // any slower, and a truck can't be steered round a course

    internal static readonly OptionList<ControlsSettings> Options = new OptionList<ControlsSettings>()
        .List(
            "options_controls",
            s => s.ControlType,
            (s, type) => s.ControlType = type,
            ControlsExtensions.AdditionalAvailableControlTypes,
            type => "options_control_type_" + type.ToString().ToLowerInvariant(),
            isShown: s => ControlsExtensions.AdditionalAvailableControlTypes(s).Length > 1
        )
        .Slider(
            "options_sensitivity",
            s => s.SteeringSensitivity,
            (s, value) => s.SteeringSensitivity = value,
            min: SlowestSteering,
            isShown: s => s.ControlType != ControlType.Tilt
        )
        .Slider("options_sensitivity_menu", s => s.MenuSensitivity, (s, value) => s.MenuSensitivity = value)
        .Toggle("options_invert_y_menu", s => s.InvertYAxis, (s, isOn) => s.InvertYAxis = isOn)
        .Toggle(
            "options_vibrate",
            s => s.Vibrate,
            (s, isOn) => s.Vibrate = isOn,
            isShown: _ => Platform.Current.CanVibrate
        )
        .List(
            "options_wheel_profiles",
            s => s.SteeringWheelProfile,
            (s, wheel) => s.SteeringWheelProfile = wheel,
            _ => SteeringWheelInputDevices.GetDeviceNames(),
            wheel => "wheel_profile_" + wheel,
            isShown: _ => HasChoiceOfWheels
        );

    private readonly ControlsSettingsData controlSettingsData;

    // The generic wheel is always in the list, and a wheel that is alone steers without being chosen.
    private static bool HasChoiceOfWheels => SteeringWheelInputDevices.GetDeviceNames().Distinct().Count() > 2;

    public ControlType ControlType
    {
        get => controlSettingsData.ControlType;
        set => controlSettingsData.ControlType = value;
    }
    public bool InvertYAxis
    {
        get => controlSettingsData.InvertYAxis;
        set => controlSettingsData.InvertYAxis = value;
    }

    /// <summary>The name of a wheel; see <see cref="SteeringWheelInputDevices"/>.</summary>
    public string? SteeringWheelProfile
    {
        get => controlSettingsData.SteeringWheelProfile;
        set => controlSettingsData.SteeringWheelProfile = value;
    }

    public float SteeringSensitivity
    {
        get => controlSettingsData.SteeringSensitivity;
        set => controlSettingsData.SteeringSensitivity = value;
    }
    public float MenuSensitivity
    {
        get => controlSettingsData.MenuSensitivity;
        set => controlSettingsData.MenuSensitivity = value;
    }
    public bool Vibrate
    {
        get => controlSettingsData.Vibrate;
        set => controlSettingsData.Vibrate = value;
    }

    /// <summary>Works on the record itself, not on a copy.</summary>
    public ControlsSettings(ControlsSettingsData controlSettingsData)
    {
        ArgumentNullException.ThrowIfNull(controlSettingsData);
        this.controlSettingsData = controlSettingsData;
    }

    // Earlier versions let players choose slower steering.
    public static ControlsSettings CreateFromData(ControlsSettingsData data) =>
        new(data) { SteeringSensitivity = MathF.Max(data.SteeringSensitivity, SlowestSteering) };

    public ControlsSettings Clone() => new((ControlsSettingsData)controlSettingsData.Clone());

    public bool HasChanged(ControlsSettings oldData)
    {
        ArgumentNullException.ThrowIfNull(oldData);
        return !controlSettingsData.MemberEquals(oldData.controlSettingsData);
    }

    public IEnumerable<ControlsSettingsData> GetData() => [controlSettingsData];

    /// <summary>Told after the player has changed the controls.</summary>
    public interface IChanged
    {
        void OnControlOptionsChanged(ControlsSettings oldControls, ControlsSettings newControls);
    }
}
