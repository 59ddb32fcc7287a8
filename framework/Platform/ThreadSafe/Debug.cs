using System.Threading.Tasks;

namespace JUXFramework.ThreadSafe;

/// <summary>Whether this is a development build, for every thread.</summary>
public static class Debug
{
    private static readonly TaskCompletionSource<bool> isReady = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public static bool isDebugBuild { get; private set; }

    public static Task IsReady => isReady.Task;

    /// <summary>Start-up step.</summary>
    public static void CacheValues()
    {
#if DEBUG
        isDebugBuild = true;
#endif
        isReady.TrySetResult(true);
    }
}
