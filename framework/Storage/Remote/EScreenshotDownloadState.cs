/*
 * Follows a backup's picture from Ready, the default, to its outcome.
 */
namespace JUXFramework;

public enum EScreenshotDownloadState
{
    Ready,
    Downloading,
    Success,
    Failed,
}
