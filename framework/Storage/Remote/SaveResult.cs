namespace JUXFramework;

public sealed class SaveResult : RemoteTaskResult
{
    public SaveResult() { }
    public SaveResult(string unusableFolder) : base(unusableFolder) { }
    public SaveResult(ERemoteTaskStatus status, string message, bool isMessageKey) : base(status, message, isMessageKey) { }

    public override string errorLanguageKey => status switch
    {
        ERemoteTaskStatus.MetadataError => "remote_save_metadata_error",
        ERemoteTaskStatus.ScreenshotError => "remote_save_screenshot_error",
        _ => "remote_save_failed_save",
    };
}
