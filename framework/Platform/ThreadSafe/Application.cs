/*
 * Copies facts about the device and the game into static properties, so that other threads needn't
 * ask the engine. CacheValues fills them during start-up and completes IsReady last; code that may
 * run earlier should await that task first. Afterwards only isPlaying changes, when the engine
 * loop announces that it is quitting.
 */
using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework.ThreadSafe;

/// <summary>Facts about the running program, readable from every thread.</summary>
public static class Application
{
    private static readonly TaskCompletionSource<bool> isReady = new(
        TaskCreationOptions.RunContinuationsAsynchronously
    );
    /// <summary>
    /// Starts as true, so code that asks before CacheValues has run doesn't take the game for
    /// quitting.
    /// </summary>
    private static bool _isPlaying = true;

    public static RuntimePlatform platform { get; private set; }
    public static string dataPath { get; private set; } = null!;
    public static string identifier { get; private set; } = null!;
    public static string persistentDataPath { get; private set; } = null!;
    public static string version { get; private set; } = null!;
    public static ApplicationSandboxType sandboxType { get; private set; }
    public static string installerName { get; private set; } = null!;
    public static ApplicationInstallMode installMode { get; private set; }
    public static bool isEditor { get; private set; }
    public static object productName { get; private set; } = null!;

    /// <summary>False from the moment the game begins to quit.</summary>
    public static bool isPlaying
    {
        get => Volatile.Read(ref _isPlaying);
        private set => Volatile.Write(ref _isPlaying, value);
    }

    /// <summary>Completes once the values are available; before, they are missing.</summary>
    public static Task IsReady => isReady.Task;

    /// <summary>Start-up step, on the main thread.</summary>
    public static void CacheValues()
    {
        isEditor = false;
        // Throws if the device's platform name matches no RuntimePlatform member; IsReady then
        // stays incomplete. Case is ignored, so "windows" gives Windows.
        platform = Enum.Parse<RuntimePlatform>(DeviceInfo.Platform, ignoreCase: true);
        identifier = "com.zorv.foz";
        dataPath = Folders.Packages;
        persistentDataPath = Folders.Data;
        version = DeviceInfo.Version;
        sandboxType = ApplicationSandboxType.NotSandboxed;
        installerName = "";
        installMode = ApplicationInstallMode.Unknown;
        productName = "FOZ";

        isPlaying = true;
        // Removing the handler first keeps it subscribed just once if this step runs again.
        EngineLoop.Quitting -= OnQuitting;
        EngineLoop.Quitting += OnQuitting;
        // Must stay last, since it releases the waiting code, which expects all values to be set.
        // A repeated call has no effect here.
        isReady.TrySetResult(true);
    }

    private static void OnQuitting() => isPlaying = false;
}
