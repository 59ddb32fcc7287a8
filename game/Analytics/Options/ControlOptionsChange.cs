/*
 * Takes a snapshot of the control settings as they stand on creation, so raise it once the new
 * values are stored.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class ControlOptionsChange : Analytic
{
    public ControlOptionsChange(ControlsSettings controls)
        : base("control_options_changed")
    {
        Add("controlType", controls.ControlType.ToString());
        Add("steeringSensitivity", controls.SteeringSensitivity);
        Add("menuSensitivity", controls.MenuSensitivity);
        Add("vibrate", controls.Vibrate);
        // Null means that no wheel profile is chosen.
        Add("wheelProfiles", controls.SteeringWheelProfile ?? "No Profile");
        Add("invertYAxis", controls.InvertYAxis);
    }
}
