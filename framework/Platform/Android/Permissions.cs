/*
 * Passes permission questions to the current device, and throws PlatformNotSupportedException
 * without one. RequestPermission returns no answer, so callers wait and then ask HasPermission
 * again.
 */
namespace JUXFramework.Android;

public static class Permissions
{
    public const string KEY_READ_EXTERNAL = "android.permission.READ_EXTERNAL_STORAGE";
    public const string KEY_WRITE_EXTERNAL = "android.permission.WRITE_EXTERNAL_STORAGE";

    public static bool HasPermission(string permission) => AndroidUtilities.RequiredDevice.HasPermission(permission);

    public static void RequestPermission(string permission) =>
        AndroidUtilities.RequiredDevice.RequestPermission(permission);
}
