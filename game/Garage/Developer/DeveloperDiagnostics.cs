/*
 * Draws developer buttons for bug uploads, frame pacing, test exceptions and memory. The class
 * keeps no state: each Declare method acts within the drawing pass that sees the press. The pacing
 * buttons share Pace, and the upload buttons share Upload with different uploaders.
 */
using System;
using System.Globalization;
using EngineLayer;
using JUXFramework;
using Version = JUXFramework.Version;

namespace FOZ;

/// <summary>The entries of the garage's developer menu that try the game's reporting, frame rate and memory.</summary>
internal static class DeveloperDiagnostics
{
    public static void DeclareUploads()
    {
        if (QUI.Button("Upload bug attachments to firebase"))
            Upload(new FirebaseBugUploader());
        if (QUI.Button("Show FATAL ERROR MENU with upload bug attachments to firebase"))
        {
            // The error is reported before the upload starts, so that the menu is there to receive
            // the progress.
            FatalErrorManager.ReportError("test_error_code");
            Upload(new FirebaseBugUploader(), new Progress<float>(FatalErrorManager.SetProgress));
        }
        if (QUI.Button("Upload bug attachments to S3 bucket"))
            Upload(new AmazonS3BugUploader());
    }

    public static void DeclareFrameRates(QualitySettings quality)
    {
        if (QUI.Button("Set vSync 1"))
            Pace(verticalSync: true, frameCap: 0);
        // Sync stays on while the cap is half the refresh rate, rounded down: 75 Hz gives 37.
        if (QUI.Button("Set vSync 2"))
            Pace(verticalSync: true, (int)DeviceInfo.NativeMode.Refresh / 2);
        if (QUI.Button("Set vSync off"))
            Pace(verticalSync: false, quality.TargetRefreshRate);
        if (QUI.Button("Set FPS to 5"))
            Pace(verticalSync: false, frameCap: 5);
    }

    /// <summary>
    /// The exceptions are not caught here, so a press also ends the drawing of the entries that
    /// follow.
    /// </summary>
    public static void DeclareExceptions()
    {
        if (QUI.Button("Fire Test Exception"))
            throw new InvalidOperationException("Test");
        if (QUI.Button("Throw versioned exception"))
            throw new InvalidOperationException(Version.Application.Full);
        if (QUI.Button("Throw time-stamp exception"))
            throw new InvalidOperationException(DateTime.UtcNow.ToString(CultureInfo.CurrentCulture));
        if (QUI.Button("Fire Random Exception"))
            throw new InvalidOperationException(StringUtility.RandomString(8));
    }

    public static void DeclareMemory()
    {
        if (QUI.Button("Force Garbage Collection"))
            GC.Collect();
        if (QUI.Button("Unload Unused Assets"))
            AssetStore.UnloadUnused();
    }

    /// <summary>
    /// Sets both values together, so that nothing remains from a button pressed earlier.
    /// </summary>
    private static void Pace(bool verticalSync, int frameCap) =>
        (Window.VerticalSync, EngineLoop.FrameCap) = (verticalSync, frameCap);

    /// <summary>
    /// If the upload fails, the attachments go into a bug report instead, and the log names where
    /// they are.
    /// </summary>
    private static void Upload(IBugAttachmentUploader uploader, IProgress<float>? progress = null)
    {
        // One folder for each UTC day; the invariant culture keeps its name the same under every
        // language setting.
        string path = "Test_uploads/" + DateTime.UtcNow.ToString("dd-MM-yy", CultureInfo.InvariantCulture);
        if (uploader.Upload(path, Bug.Attachments, out string url, out _, progress))
            EngineLog.Log("Uploading to url: " + url);
        else
            EngineLog.Log("The attachments are in " + Bug.Report("Test upload", path, Bug.Severity.Info));
    }
}
