using System;
using System.Collections.Generic;
using System.Linq;

namespace EngineLayer;

/// <summary>The registered scenes, and those that are loaded.</summary>
public static class SceneList
{
    private static readonly Dictionary<string, (string Name, int Number, Func<ISceneBuilder> MakeBuilder)> registered =
        new(StringComparer.OrdinalIgnoreCase);
    private static readonly List<Scene> loaded = [];
    private static readonly List<SceneLoad> loads = [];
    private static Scene kept = null!;
    private static Scene? inBuilding;

    static SceneList() => Reset();

    /// <summary>Raised after every load, including additive ones.</summary>
    public static event Action<Scene, SceneLoadMode>? SceneLoaded;
    public static event Action<Scene>? SceneUnloaded;

    /// <summary>Raised with the former and the new active scene.</summary>
    public static event Action<Scene, Scene>? ActiveSceneChanged;

    /// <summary>The loaded scenes in the order they were loaded. The scene of kept objects comes last.</summary>
    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>The scene that new objects are added to.</summary>
    public static Scene Active { get; private set; } = null!;

    /// <summary>
    /// How long building may take in each frame. Without a window nobody is waiting, so whole scenes are built at once.
    /// </summary>
    public static float SecondsPerFrame { get; set; } = float.PositiveInfinity;

    public static bool IsLoading => loads.Count > 0;

    /// <summary>The numbers of all registered scenes that have one, in ascending order.</summary>
    public static IEnumerable<int> Numbers =>
        registered.Values.Select(entry => entry.Number).Where(number => number >= 0).Order();

    internal static Scene SceneForNewObjects => inBuilding ?? Active;

    /// <summary>Registers a scene, replacing any other of the same name.</summary>
    public static void Register(string name, int number, Func<ISceneBuilder> makeBuilder) =>
        registered[name] = (name, number, makeBuilder);

    /// <summary>Starts loading a scene; returns null if there is none of that name.</summary>
    public static SceneLoad? Load(string name, SceneLoadMode mode = SceneLoadMode.Single)
    {
        if (!registered.TryGetValue(name, out var entry))
            return null;
        var load = new SceneLoad(new Scene(entry.Name, entry.Number, isOpen: false), mode, entry.MakeBuilder());
        loads.Add(load);
        return load;
    }

    /// <summary>
    /// Starts work for a scene that comes next, while there is time, so that its load takes less time.
    /// </summary>
    public static void Prepare(string name)
    {
        // Without a window nobody is waiting, and the main thread does all the work.
        if (!EngineLoop.HasWindow || !registered.TryGetValue(name, out var entry))
            return;
        AssetStore.ForgetUnseenPixels(); // two places at once take the most memory
        entry.MakeBuilder().Prepare();
    }

    public static SceneLoad? Load(int number, SceneLoadMode mode = SceneLoadMode.Single)
    {
        foreach (var (name, entry) in registered)
            if (entry.Number == number)
                return Load(name, mode);
        return null;
    }

    public static void SetActive(Scene scene)
    {
        if (!loaded.Contains(scene))
            throw new ArgumentException($"Scene \"{scene}\" is not loaded.", nameof(scene));
        if (scene == Active)
            return;
        var former = Active;
        Active = scene;
        ActiveSceneChanged?.Invoke(former, scene);
    }

    /// <summary>Moves a root object, and everything below it, to another scene.</summary>
    public static void Move(SceneObject root, Scene scene)
    {
        if (root.OwnPlacement.ParentPlacement is not null)
            throw new ArgumentException(
                $"Only root objects can move between scenes, but \"{root.Name}\" has a parent.",
                nameof(root)
            );
        root.Scene.RootPlacements.Remove(root.OwnPlacement);
        root.MoveToScene(scene);
        scene.AddRoot(root.OwnPlacement);
        root.RefreshActive();
    }

    /// <summary>Lets a root object outlive scene changes.</summary>
    public static void Keep(SceneObject root) => Move(root, kept);

    internal static void ContinueLoads()
    {
        // Scenes load one after another: a second load that replaces all scenes must find the first one complete.
        while (loads.Count > 0)
        {
            var load = loads[0];
            inBuilding = load.Scene;
            bool isBuilt;
            try
            {
                isBuilt = load.Build(SecondsPerFrame);
            }
            finally
            {
                inBuilding = null;
            }
            if (!isBuilt)
                return;
            loads.RemoveAt(0);
            Complete(load);
        }
    }

    internal static void Reset()
    {
        foreach (var load in loads)
            load.Scene.RemoveObjects();
        loads.Clear();
        foreach (var scene in loaded.ToArray())
            scene.RemoveObjects();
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

        // The new objects wake in their own scene, so that whatever they create on waking goes there too.
        var formerActive = Active;
        if (load.Mode == SceneLoadMode.Single)
            Active = scene;
        Clock.MarkSceneLoad();
        scene.Open();
        Guarded(load.FinishBuilding);
        foreach (var old in former)
        foreach (var listener in Delegate.EnumerateInvocationList(SceneUnloaded))
            Guarded(() => listener(old));
        if (Active != formerActive)
            foreach (var listener in Delegate.EnumerateInvocationList(ActiveSceneChanged))
                Guarded(() => listener(formerActive, scene));
        foreach (var listener in Delegate.EnumerateInvocationList(SceneLoaded))
            Guarded(() => listener(scene, load.Mode));
        load.End();

        void Guarded(Action action)
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }
}
