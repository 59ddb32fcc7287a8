using System.Collections.Concurrent;
using EngineLayer;

namespace JUXFramework;

/// <summary>The last lines of the log in the quick overlay, for a machine on which no terminal is in sight.</summary>
public sealed class DevelopmentConsole : Component
{
    private const int LinesKept = 12;

    private static DevelopmentConsole? instance;

    private readonly ConcurrentQueue<string> lines = new(); // any thread logs
    private bool isShowing;

    public static bool IsRunning => instance.Exists();

    [StartUpStep]
    public static void Setup()
    {
        if (!DebugSession.IsAllowed) return;
        instance = new SceneObject(nameof(DevelopmentConsole)).AddComponent<DevelopmentConsole>();
        SceneList.Keep(instance.SceneObject);
    }

    public static void Show()
    {
        if (!instance.Exists()) return;
        instance.isShowing = true;
        QUI.Show();
    }

    protected override void OnCreated() => EngineLog.MessageLogged += Keep;
    protected override void OnDestroyed() => EngineLog.MessageLogged -= Keep;

    protected override void OnFrame()
    {
        if (!isShowing || !QUI.IsShowing) return;
        foreach (string line in lines) QUI.Label(line);
        if (QUI.Button("Close console")) isShowing = false;
    }

    private void Keep(LogKind kind, string message, string stackTrace)
    {
        lines.Enqueue($"{kind}: {message.Split('\n', 2)[0]}");
        if (lines.Count > LinesKept) lines.TryDequeue(out _);
    }
}
