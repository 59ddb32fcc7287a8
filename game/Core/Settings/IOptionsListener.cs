namespace FOZ;

/// <summary>Hears what the player does in the options. The old settings are a copy from before the change, the new ones are the game's own.</summary>
public interface IOptionsListener : GeneralSettings.IChanged, QualitySettings.IChanged, ControlsSettings.IChanged, AudioSettings.IChanged,
    DeveloperSettings.IChanged
{
    void OnRestoreBackup();
    void OnUploadCloudSave();
    void OnCloudSaveToggled(bool value);
}
