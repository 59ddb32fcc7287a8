using JUXFramework;

namespace FOZ;

/// <summary>
/// The player's settings, and the services that follow them. When it is told of a change, it applies and saves it. A
/// restored backup replaces the settings, so they must be asked for each time and not kept.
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

    /// <summary>The player's camera, which is saved with the profile, the next time that is.</summary>
    VehicleCameraMode CameraMode { get; set; }
    VibrationController Vibration { get; }

    /// <summary>Applies all settings again, after the saves have been reloaded.</summary>
    void OnOptionsReloaded();
}
