using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Shows the last lines of the log in the quick overlay, for machines without a terminal in sight, and buttons that run
/// actions.
/// </summary>
public sealed class DevelopmentConsole : Component
{
    private const int LinesKept = 12;

    private static readonly OrderedDictionary<string, Action> actions = [];
    private static DevelopmentConsole? instance;

    private readonly ConcurrentQueue<string> lines = new(); // any thread logs
    private bool isShowing;

    static DevelopmentConsole() => ShutDown.Add(actions.Clear);

    public static bool IsRunning => instance.Exists();
    public static IReadOnlyDictionary<string, Action> Actions => actions;

    [StartUpStep]
    public static void Setup()
    {
        if (!DebugSession.IsAllowed)
            return;
        instance = new SceneObject(nameof(DevelopmentConsole)).AddComponent<DevelopmentConsole>();
        SceneList.Keep(instance.SceneObject);
    }

    public static void Show()
    {
        if (!instance.Exists())
            return;
        instance.isShowing = true;
        QUI.Show();
    }

    public static void Hide()
    {
        if (instance.Exists())
            instance.isShowing = false;
    }

    /// <summary>Adds a button that runs an action, replacing one with the same name.</summary>
    public static void RegisterAction(string name, Action action) => actions[name] = action;

    public static void UnregisterAction(string name) => actions.Remove(name);

    protected override void OnCreated() => EngineLog.MessageLogged += Keep;

    protected override void OnDestroyed() => EngineLog.MessageLogged -= Keep;

    protected override void OnFrame()
    {
        if (!isShowing || !QUI.IsShowing)
            return;
        foreach (string line in lines)
            QUI.Label(line);
        foreach (var (name, action) in actions.ToArray())
            if (QUI.Button(name))
                action();
        if (QUI.Button("Close console"))
            isShowing = false;
    }

    private void Keep(LogKind kind, string message, string stackTrace)
    {
        lines.Enqueue($"{kind}: {message.Split('\n', 2)[0]}");
        if (lines.Count > LinesKept)
            lines.TryDequeue(out _);
    }
}
