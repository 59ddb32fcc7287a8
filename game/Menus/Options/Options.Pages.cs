using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

// What the general, controls and audio pages report.
public partial class Options : OptionsGeneralMenu.IListener, OptionsControlsMenu.IListener, OptionsAudioMenu.IListener
{
    private static FirebaseServerPrefs Links => Context.Current.Get<FirebaseServerPrefs>();
    private static AudioTrackSelector Tracks => Context.Current.Get<AudioTrackSelector>();

    void OptionsGeneralMenu.IListener.Languages(int value)
    {
        general.CurrentLanguage = GeneralSettings.SupportedLanguages[value];
        ReportGeneral();
    }

    void OptionsGeneralMenu.IListener.Units(int value)
    {
        general.SettingsState = (UnitSettingsState)value;
        generalMenu!.UpdateUnits(general);
    }

    void OptionsGeneralMenu.IListener.AutosaveToggled(bool value)
    {
        general.DoesCloudSave = value;
        ReportGeneral();
    }

    void OptionsGeneralMenu.IListener.DistanceUnits(int value) => general.Distance = (DistanceUnitSystem)value;
    void OptionsGeneralMenu.IListener.PowerUnits(int value) => general.Power = (PowerUnitSystem)value;
    void OptionsGeneralMenu.IListener.PressureUnits(int value) => general.Pressure = (PressureUnitSystem)value;
    void OptionsGeneralMenu.IListener.Credits() => Show(MenuType.Credits);
    void OptionsGeneralMenu.IListener.DeveloperSettings() => Show(MenuType.Developer);
    void OptionsGeneralMenu.IListener.RateGames() => Desktop.OpenLink(Links.GetRateGamesURL());
    void OptionsGeneralMenu.IListener.MoreGames() => Desktop.OpenLink(Links.GetMoreGamesURL());
    void OptionsGeneralMenu.IListener.PrivacyPolicy() => Desktop.OpenLink(Links.GetPrivacyURL());
    void OptionsGeneralMenu.IListener.RestoreBackup() => changedListener.OnRestoreBackup();
    void OptionsGeneralMenu.IListener.UploadCloudSave() => changedListener.OnUploadCloudSave();
    void OptionsGeneralMenu.IListener.CloudSaveToggled(bool value) => changedListener.OnCloudSaveToggled(value);
    void OptionsGeneralMenu.IListener.OnCreate(OptionsGeneralMenu menu) => OnGeneralMenuCreate(menu);

    void OptionsControlsMenu.IListener.Controls(ControlType value) => controls.ControlType = value;
    void OptionsControlsMenu.IListener.Sensitivity(float value) => controls.SteeringSensitivity = value;
    void OptionsControlsMenu.IListener.MenuSensitivity(float value) => controls.MenuSensitivity = value;
    void OptionsControlsMenu.IListener.InvertYAxis(bool inverted) => controls.InvertYAxis = inverted;
    void OptionsControlsMenu.IListener.Vibrate(bool value) => controls.Vibrate = value;
    void OptionsControlsMenu.IListener.SteeringWheelProfile(string value) => controls.SteeringWheelProfile = value;
    void OptionsControlsMenu.IListener.OnCreate(OptionsControlsMenu menu) => OnControlsMenuCreate(menu);

    void OptionsAudioMenu.IListener.Mute(bool value)
    {
        audio.IsMuted = value;
        ReportAudio();
    }

    void OptionsAudioMenu.IListener.Sound(float value)
    {
        audio.SfxVolume = value;
        ReportAudio();
    }

    void OptionsAudioMenu.IListener.Music(float value)
    {
        audio.MusicVolume = value;
        ReportAudio();
    }

    void OptionsAudioMenu.IListener.PausePlay() => Tracks.PausePlay();
    void OptionsAudioMenu.IListener.NextTrack() => Tracks.NextTrack();
    void OptionsAudioMenu.IListener.PreviousTrack() => Tracks.PreviousTrack();
    void OptionsAudioMenu.IListener.OnCreate(OptionsAudioMenu menu) => OnAudioMenuCreate(menu);
}
