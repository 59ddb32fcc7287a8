/*
 * Reports how deleting a backup went and picks the player's text by the part that failed: a
 * ScreenshotError gives the text about the picture, a TimeoutError the general one.
 */
namespace JUXFramework;

public sealed class DeleteResult : RemoteTaskResult
{
    public DeleteResult() { }

    public DeleteResult(ERemoteTaskStatus status, string message, bool isMessageKey)
        : base(status, message, isMessageKey) { }

    public override string errorLanguageKey =>
        status switch
        {
            ERemoteTaskStatus.MetadataError => "remote_save_failed_metadata_delete",
            ERemoteTaskStatus.ScreenshotError => "remote_save_failed_screenshot_delete",
            _ => "remote_save_failed_delete",
        };
}
