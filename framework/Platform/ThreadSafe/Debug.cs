using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework.ThreadSafe;

/// <summary>Whether this is a development build, readable from every thread.</summary>
public static class Debug
{
    private static readonly TaskCompletionSource<bool> isReady = new(
        TaskCreationOptions.RunContinuationsAsynchronously
    );

    public static bool isDebugBuild { get; internal set; }

    public static Task IsReady => isReady.Task;

    /// <summary>Start-up step.</summary>
    public static void CacheValues()
    {
        isDebugBuild = DeviceInfo.IsDevelopmentBuild;
        isReady.TrySetResult(true);
    }
}
