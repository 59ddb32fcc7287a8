using JUXFramework;

namespace FOZ;

/// <summary>
/// The player's settings, and the services that follow them. Told of a change, it applies and saves it. A restored backup replaces the
/// settings: ask, don't keep.
/// </summary>
public interface IGlobalSettings : IOptionsListener
{
    IAudio Audio { get; }
    AudioSettings AudioSettings { get; }
    QualitySettings QualitySettings { get; }
    ControlsSettings ControlsSettings { get; }
    GeneralSettings GeneralSettings { get; }
    DeveloperSettings DeveloperSettings { get; }
    RemoteStorage RemoteStorage { get; }
    Shadows Shadows { get; }

    /// <summary>Saved with the profile, the next time that is.</summary>
    VehicleCameraMode CameraMode { get; set; }
    VibrationController Vibration { get; }

    /// <summary>Lets all settings act again, after the saves were loaded anew.</summary>
    void OnOptionsReloaded();
}
