/*
 * Tells how a remote request ended, so results can choose texts.
 */
namespace JUXFramework;

public enum ERemoteTaskStatus
{
    Success,
    AuthenticationError,
    TimeoutError,
    MetadataError,
    ScreenshotError,
    OtherError,
}
