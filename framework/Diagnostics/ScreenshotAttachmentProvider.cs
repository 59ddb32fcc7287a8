using EngineLayer;

namespace JUXFramework;

public static class ScreenshotAttachmentProvider
{
    /// <summary>What the player sees. Nothing without a window, or on another thread: the main thread may be the one that hangs.</summary>
    public static BugReportAttachment? GetScreenshotAttachment()
    {
        if (!EngineLoop.HasWindow || !MainThread.IsCurrent) return null;
        using PictureRead screen = Drawing.ReadLater();
        return new BugReportAttachment("snapshot_on_report.jpg", PictureFile.EncodeJpeg(screen.Pixels, screen.Width, screen.Height, quality: 75));
    }
}
