/*
 * Receives what the pause menu reports while an event is running. Backup commands go straight to
 * the remote storage. Most settings changes are handed to Global with their old and new values,
 * then to a virtual hook, so an override runs after Global has dealt with the change.
 */
namespace FOZ;

// What the player changes in the pause menu goes to the globals, which apply and save it, and then to the mode's own kind.
public abstract partial class GameModeEvent<T> : IOptionsListener
{
    private RemoteStorage Backups => Global.RemoteStorage;

    void IOptionsListener.OnRestoreBackup() => Backups.ShowRestoreConfirmDialog(null);
    void IOptionsListener.OnUploadCloudSave() => Backups.Save();
    void IOptionsListener.OnCloudSaveToggled(bool value) => Backups.ToggleUsingCloudSaves(value);

    /// <summary>
    /// Implemented explicitly, so the second call reaches the protected hook of the same name and
    /// not this method again.
    /// </summary>
    void GeneralSettings.IChanged.OnGeneralOptionsChanged(GeneralSettings oldGeneral, GeneralSettings newGeneral)
    {
        Global.OnGeneralOptionsChanged(oldGeneral, newGeneral);
        OnGeneralOptionsChanged(oldGeneral, newGeneral);
    }

    /// <summary>
    /// Whether to save concerns only Global, so the hook isn't told.
    /// </summary>
    void QualitySettings.IChanged.OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave)
    {
        Global.OnQualityOptionsChanged(oldQuality, newQuality, shouldSave);
        OnQualityOptionsChanged(oldQuality, newQuality);
    }

    void ControlsSettings.IChanged.OnControlOptionsChanged(ControlsSettings oldControls, ControlsSettings newControls)
    {
        Global.OnControlOptionsChanged(oldControls, newControls);
        OnControlOptionsChanged(oldControls, newControls);
    }

    void AudioSettings.IChanged.OnAudioOptionsChanged(AudioSettings oldAudio, AudioSettings newAudio)
    {
        Global.OnAudioOptionsChanged(oldAudio, newAudio);
        OnAudioOptionsChanged(oldAudio, newAudio);
    }

    /// <summary>
    /// Developer settings have no hook, so they end at Global.
    /// </summary>
    void DeveloperSettings.IChanged.OnDeveloperOptionsChanged(DeveloperSettings oldSettings, DeveloperSettings newSettings) =>
        Global.OnDeveloperOptionsChanged(oldSettings, newSettings);

    /// <summary>
    /// The hooks are empty, so a mode overrides just those it needs and loses nothing by not
    /// calling the base.
    /// </summary>
    protected virtual void OnGeneralOptionsChanged(GeneralSettings oldGeneral, GeneralSettings newGeneral) { }
    protected virtual void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality) { }
    protected virtual void OnControlOptionsChanged(ControlsSettings oldControls, ControlsSettings newControls) { }
    protected virtual void OnAudioOptionsChanged(AudioSettings oldAudio, AudioSettings newAudio) { }
}
