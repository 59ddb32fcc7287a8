/*
 * Reports how saving a backup ended, keeping a missing picture apart from failures that leave no
 * new backup.
 */
namespace JUXFramework;

public sealed class SaveResult : RemoteTaskResult
{
    /// <summary>
    /// Leaves the status at its enum's zero value; RemoteStorageLocal returns this once save,
    /// description and picture are all stored.
    /// </summary>
    public SaveResult() { }

    public SaveResult(string folder, string reason)
        : base(folder, reason) { }

    public SaveResult(ERemoteTaskStatus status, string message, bool isMessageKey)
        : base(status, message, isMessageKey) { }

    /// <summary>Whether there is a backup now. It may lack its picture.</summary>
    public bool IsMade => status is ERemoteTaskStatus.Success or ERemoteTaskStatus.ScreenshotError;

    /// <summary>
    /// A folder failure has OtherError, so it gets the general key.
    /// </summary>
    public override string errorLanguageKey =>
        status switch
        {
            ERemoteTaskStatus.MetadataError => "remote_save_metadata_error",
            ERemoteTaskStatus.ScreenshotError => "remote_save_screenshot_error",
            _ => "remote_save_failed_save",
        };
}
