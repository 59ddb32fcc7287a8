using EngineLayer;

namespace JUXFramework;

public static class ScreenshotAttachmentProvider
{
    /// <summary>
    /// A picture of what the player sees. Null without a window, or on another thread: the main thread may be the one
    /// that hangs.
    /// </summary>
    public static BugReportAttachment? GetScreenshotAttachment()
    {
        if (!EngineLoop.HasWindow || !MainThread.IsCurrent)
            return null;
        using PictureRead screen = Drawing.ReadLater();
        return new BugReportAttachment(
            "snapshot_on_report.jpg",
            PictureFile.EncodeJpeg(screen.Pixels, screen.Width, screen.Height, quality: 75)
        );
    }
}
