namespace JUXFramework.Android;

/// <summary>The state of a phone's shared storage.</summary>
public static class EnvironmentUtility
{
    public const string ENV_CLASS = "android.os.Environment";
    public const string ENV_MEDIA_MOUNTED = "mounted";

    /// <summary>A handle to the system class that describes the storage. The caller disposes it.</summary>
    public static IAndroidDevice.IClass GetEnvironment() => AndroidUtilities.RequiredDevice.OpenClass(ENV_CLASS);

    public static bool IsExternalStorageRemovable(IAndroidDevice.IClass environment) =>
        environment.CallStatic<bool>("isExternalStorageRemovable");

    public static string GetExternalStorageState(IAndroidDevice.IClass environment) =>
        environment.CallStatic<string>("getExternalStorageState");
}
