using System;
using System.Collections.Generic;
using System.Linq;

namespace EngineLayer;

/// <summary>The registered scenes, and those that are loaded.</summary>
public static class SceneList
{
    private static readonly Dictionary<string, (string Name, int Number, Func<ISceneBuilder> MakeBuilder)> registered = new(StringComparer.OrdinalIgnoreCase);
    private static readonly List<Scene> loaded = [];
    private static readonly List<SceneLoad> loads = [];
    private static Scene kept = null!;
    private static Scene? inBuilding;

    static SceneList() => Reset();

    /// <summary>After every load, additive ones too.</summary>
    public static event Action<Scene, SceneLoadMode>? SceneLoaded;
    public static event Action<Scene>? SceneUnloaded;

    /// <summary>The former and the new active scene.</summary>
    public static event Action<Scene, Scene>? ActiveSceneChanged;

    /// <summary>In the order they were loaded; the scene of kept objects comes last.</summary>
    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Where new objects go.</summary>
    public static Scene Active { get; private set; } = null!;

    /// <summary>How long building may take in each frame. Without a window nobody waits, and whole scenes are built at once.</summary>
    public static float SecondsPerFrame { get; set; } = float.PositiveInfinity;

    public static bool IsLoading => loads.Count > 0;

    /// <summary>Of all registered scenes that have one, the lowest first.</summary>
    public static IEnumerable<int> Numbers => registered.Values.Select(entry => entry.Number).Where(number => number >= 0).Order();

    internal static Scene SceneForNewObjects => inBuilding ?? Active;

    /// <summary>Makes a scene known; a second one of the same name replaces the first.</summary>
    public static void Register(string name, int number, Func<ISceneBuilder> makeBuilder) => registered[name] = (name, number, makeBuilder);

    /// <summary>Begins to load a scene; null when there is none of that name.</summary>
    public static SceneLoad? Load(string name, SceneLoadMode mode = SceneLoadMode.Single)
    {
        if (!registered.TryGetValue(name, out var entry)) return null;
        var load = new SceneLoad(new Scene(entry.Name, entry.Number, isOpen: false), mode, entry.MakeBuilder());
        loads.Add(load);
        return load;
    }

    /// <summary>For a scene that comes next, while there is time: its load then finds much of its work done.</summary>
    public static void Prepare(string name)
    {
        // Without a window nobody waits, and all work is the main thread's.
        if (!EngineLoop.HasWindow || !registered.TryGetValue(name, out var entry)) return;
        AssetStore.ForgetUnseenPixels(); // two places at once take the most memory
        entry.MakeBuilder().Prepare();
    }

    public static SceneLoad? Load(int number, SceneLoadMode mode = SceneLoadMode.Single)
    {
        foreach (var (name, entry) in registered)
            if (entry.Number == number) return Load(name, mode);
        return null;
    }

    public static void SetActive(Scene scene)
    {
        if (!loaded.Contains(scene)) throw new ArgumentException($"Scene \"{scene}\" is not loaded.", nameof(scene));
        if (scene == Active) return;
        var former = Active;
        Active = scene;
        ActiveSceneChanged?.Invoke(former, scene);
    }

    /// <summary>Moves an object, which must be a root, and all below it.</summary>
    public static void Move(SceneObject root, Scene scene)
    {
        if (root.OwnPlacement.ParentPlacement is not null)
            throw new ArgumentException($"Only root objects move between scenes; \"{root.Name}\" has a parent.", nameof(root));
        root.Scene.RootPlacements.Remove(root.OwnPlacement);
        root.MoveToScene(scene);
        scene.AddRoot(root.OwnPlacement);
        root.RefreshActive();
    }

    /// <summary>Lets a root object outlive scene changes.</summary>
    public static void Keep(SceneObject root) => Move(root, kept);

    internal static void ContinueLoads()
    {
        // One after another: a second load that replaces all scenes must find the first one complete.
        while (loads.Count > 0)
        {
            var load = loads[0];
            inBuilding = load.Scene;
            bool isBuilt;
            try { isBuilt = load.Build(SecondsPerFrame); }
            finally { inBuilding = null; }
            if (!isBuilt) return;
            loads.RemoveAt(0);
            Complete(load);
        }
    }

    internal static void Reset()
    {
        foreach (var load in loads) load.Scene.RemoveObjects();
        loads.Clear();
        foreach (var scene in loaded.ToArray()) scene.RemoveObjects();
        loaded.Clear();
        kept = new Scene("DontDestroyOnLoad", -1, isOpen: true);
        Active = new Scene("Start", -1, isOpen: true);
        loaded.AddRange([Active, kept]);
        SecondsPerFrame = float.PositiveInfinity;
    }

    private static void Complete(SceneLoad load)
    {
        var scene = load.Scene;
        if (load.Error is { } error)
        {
            EngineLog.Error($"Scene \"{scene}\" could not be built.");
            EngineLog.Exception(error);
            scene.RemoveObjects();
            load.End();
            return;
        }

        Scene[] former = load.Mode == SceneLoadMode.Single ? loaded.FindAll(s => s != kept).ToArray() : [];
        foreach (var old in former)
        {
            loaded.Remove(old);
            old.RemoveObjects();
        }
        loaded.Insert(loaded.Count - 1, scene);

        // The new objects wake in their own scene, so what they make on waking goes there too.
        var formerActive = Active;
        if (load.Mode == SceneLoadMode.Single) Active = scene;
        Clock.MarkSceneLoad();
        scene.Open();
        Guarded(load.FinishBuilding);
        foreach (var old in former)
            foreach (var listener in Delegate.EnumerateInvocationList(SceneUnloaded)) Guarded(() => listener(old));
        if (Active != formerActive)
            foreach (var listener in Delegate.EnumerateInvocationList(ActiveSceneChanged)) Guarded(() => listener(formerActive, scene));
        foreach (var listener in Delegate.EnumerateInvocationList(SceneLoaded)) Guarded(() => listener(scene, load.Mode));
        load.End();

        void Guarded(Action action)
        {
            try { action(); }
            catch (Exception exception) { EngineLog.Exception(exception); }
        }
    }
}
