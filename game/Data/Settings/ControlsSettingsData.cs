/*
 * Keeps one profile's control settings as a saved record, found through the Controls index by
 * ProfileID. Factory.Default builds the first record for a profile, taking the control type from
 * the platform and the rest from constants. A record made with the plain constructor has both
 * sensitivities at 0 instead.
 */
using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

public class ControlsSettingsData : Indexes.Controls, ICloneable
{
    [Saved]
    public int AutoId { get; set; }

    [Saved]
    public long ProfileID { get; set; }

    [Saved]
    public ControlType ControlType { get; set; }

    /// <summary>Sensitivities from 0 to 1.</summary>
    [Saved]
    public float SteeringSensitivity { get; set; }

    [Saved]
    public float MenuSensitivity { get; set; }

    [Saved]
    public bool Vibrate { get; set; }

    /// <summary>The steering wheel in use, if any.</summary>
    [Saved]
    public string? SteeringWheelProfile { get; set; }

    [Saved]
    public bool InvertYAxis { get; set; }

    /// <summary>
    /// Read-only through the index; the profile is changed on the class's own property.
    /// </summary>
    long Indexes.Controls.ProfileID => ProfileID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    /// <summary>
    /// Copies the identifiers along with the settings, so the copy still refers to the same record
    /// and profile.
    /// </summary>
    public virtual object Clone() => MemberwiseClone();

    public static class Factory
    {
        private const float DEFAULT_STEERING_SENSITIVITY = 0.5f;
        private const bool DEFAULT_VIBRATE = false,
            DEFAULT_Y_AXIS = false;

        /// <summary>
        /// Menus start at the steering default of 0.5 too. AutoId stays 0 and SteeringWheelProfile
        /// stays null.
        /// </summary>
        public static ControlsSettingsData Default(long profileID) =>
            new()
            {
                ProfileID = profileID,
                ControlType = Platform.Current.DefaultControlType,
                SteeringSensitivity = DEFAULT_STEERING_SENSITIVITY,
                MenuSensitivity = DEFAULT_STEERING_SENSITIVITY,
                Vibrate = DEFAULT_VIBRATE,
                InvertYAxis = DEFAULT_Y_AXIS,
            };
    }
}
