using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// Is told what the player does in the options, and implements only the methods that it needs. By then the game has
/// already applied the change and saved it. The old settings are a copy from before the change, the new ones are the
/// game's own.
/// </summary>
public interface IOptionsListener
    : GeneralSettings.IChanged,
        QualitySettings.IChanged,
        ControlsSettings.IChanged,
        AudioSettings.IChanged,
        DeveloperSettings.IChanged
{
    private static RemoteStorage Backups => Context.Current.Get<RemoteStorage>();

    void OnRestoreBackup() => Backups.ShowRestoreConfirmDialog();
    void OnUploadCloudSave() => Backups.Save();
    void OnCloudSaveToggled(bool value) => Backups.ToggleUsingCloudSaves(value);

    void GeneralSettings.IChanged.OnGeneralOptionsChanged(GeneralSettings oldGeneral, GeneralSettings newGeneral) { }
    void QualitySettings.IChanged.OnQualityOptionsChanged(
        QualitySettings oldQuality,
        QualitySettings newQuality,
        bool shouldSave
    ) { }
    void ControlsSettings.IChanged.OnControlOptionsChanged(
        ControlsSettings oldControls,
        ControlsSettings newControls
    ) { }
    void AudioSettings.IChanged.OnAudioOptionsChanged(AudioSettings oldAudio, AudioSettings newAudio) { }
    void DeveloperSettings.IChanged.OnDeveloperOptionsChanged(
        DeveloperSettings oldSettings,
        DeveloperSettings newSettings
    ) { }
}
