/*
 * Carries changed settings into the running services and has the database store them. Each handler
 * deals with one group of settings, while OnOptionsReloaded applies the stored groups again after
 * they were replaced as a whole. ApplyGeneral and StartQuality also serve Load, so a start and a
 * reload take the same path.
 */
using JUXFramework;

namespace FOZ;

// Each change is applied first and saved afterwards, so that it holds for this session even on a full disk.
public partial class GameGlobals
{
    /// <summary>
    /// With shouldSave false the change is applied but not written.
    /// </summary>
    public void OnQualityOptionsChanged(QualitySettings oldOptions, QualitySettings newOptions, bool shouldSave)
    {
        EngineQuality.Apply(oldOptions, newOptions);
        if (shouldSave)
            Saves.SaveQualitySettings(newOptions);
    }

    public void OnGeneralOptionsChanged(GeneralSettings oldOptions, GeneralSettings newOptions)
    {
        ApplyGeneral(newOptions);
        // Unlike the call for quality, this one is handed no settings, so newOptions must already
        // be part of what the database holds.
        Saves.SaveGeneralSettings();
    }

    public void OnControlOptionsChanged(ControlsSettings oldOptions, ControlsSettings newOptions)
    {
        Vibration.SetEnabled(newOptions.Vibrate);
        Saves.SaveControlsSettings();
    }

    public void OnAudioOptionsChanged(AudioSettings oldOptions, AudioSettings newOptions)
    {
        Audio.OnAudioOptionsChanged(newOptions);
        Saves.SaveAudioSettings();
    }

    /// <summary>
    /// Nothing to apply here, only to store.
    /// </summary>
    public void OnDeveloperOptionsChanged(DeveloperSettings oldOptions, DeveloperSettings newOptions) =>
        Saves.SaveDeveloperSettings();

    public void OnOptionsReloaded()
    {
        ApplyGeneral(GeneralSettings);
        StartQuality();
        Vibration.SetEnabled(ControlsSettings.Vibrate);
        Audio.OnAudioOptionsChanged(AudioSettings);
    }

    private void StartQuality()
    {
        QualitySettings.PresetOfRun = EngineQuality.StartPreset;
        // The size is only forgotten where the window is set at start, and a save follows only if
        // that call returns true.
        if (EngineQuality.SetsWindowAtStart && QualitySettings.ForgetSizeOfFirstDisplay())
            Saves.SaveQualitySettings(QualitySettings);
        // Null because no earlier settings are in force to compare with.
        EngineQuality.Apply(null, QualitySettings);
    }

    private void ApplyGeneral(GeneralSettings settings)
    {
        if (Language.Current != settings.CurrentLanguage)
        {
            Language.Current = settings.CurrentLanguage;
            Localizer.RefreshLocalizations();
        }
        Units.SetCulture(settings);
        // Has to follow the change of language above, since ISOCode is read from Language.
        Units.SetLocale(Language.ISOCode);
        RemoteStorage.AllowAutomaticCloudSaves = settings.DoesCloudSave;
    }
}
