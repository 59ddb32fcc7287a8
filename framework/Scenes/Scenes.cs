using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The names of the scenes that a mode needs, the main one first. The static members deal with the loaded scenes: only
/// the active one, and the one that outlives the others, have their lights on.
/// </summary>
public class Scenes : IEnumerable<string>
{
    private static readonly Dictionary<Scene, SceneLights> sceneData = [];
    private readonly List<string> scenes;

    static Scenes() => ShutDown.Add(sceneData.Clear);

    public Scenes(string[] scenes)
    {
        if (scenes.Length == 0)
            throw new ArgumentNullException(nameof(scenes));
        this.scenes = [.. scenes];
    }

    public Scenes(string mainScene, string[] additionalScenes)
    {
        if (string.IsNullOrEmpty(mainScene))
            throw new ArgumentNullException(nameof(scenes));
        scenes = [mainScene, .. additionalScenes];
    }

    /// <summary>For each scene, the lights that are off because another one is active.</summary>
    public static IReadOnlyDictionary<Scene, SceneLights> SceneData => sceneData;

    public string MainScene => scenes[0];

    public static implicit operator string[](Scenes scenes) => [.. scenes.scenes];

    public IEnumerator<string> GetEnumerator() => scenes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The scene of the objects that outlive scene changes.</summary>
    public static Scene DontDestroyOnLoad => SceneList.Loaded[^1];

    /// <summary>Makes a loaded scene the active one. Its lights go on, those of the other scenes off.</summary>
    /// <returns>The name of the scene that was active before.</returns>
    public static string SetActiveScene(string name) => SetActiveScene(Find(name)).Name;

    /// <param name="index">The place among the loaded scenes.</param>
    /// <returns>The number of the scene that was active before.</returns>
    public static int SetActiveScene(int index) => SetActiveScene(SceneList.Loaded[index]).Number;

    /// <summary>Forgets which lights are off. Called when all scenes are about to be unloaded.</summary>
    public static void ClearScenes() => sceneData.Clear();

    /// <summary>Moves a root object to another scene.</summary>
    public static void MoveGameObjectToScene(SceneObject obj, string sceneName) => SceneList.Move(obj, Find(sceneName));

    public static void MoveGameObjectToScene(SceneObject obj, int sceneIndex) =>
        SceneList.Move(obj, SceneList.Loaded[sceneIndex]);

    /// <summary>All scenes that the game can load by number, the lowest first.</summary>
    public static BuildScene[] GetAllBuildScenes() =>
        [
            .. SceneList.Numbers.Select(number => new BuildScene(
                SceneList.Loaded.FirstOrDefault(scene => scene.Number == number),
                number
            )),
        ];

    /// <summary>The scenes in the order they were loaded; the one that outlives the others comes last.</summary>
    public static Scene[] GetAllScenes(bool includeDontDestroyOnLoad = true) =>
        [.. includeDontDestroyOnLoad ? SceneList.Loaded : SceneList.Loaded.SkipLast(1)];

    /// <summary>All active components of the type.</summary>
    /// <param name="inherit">Whether those of derived types count too.</param>
    public static T[] FindObjectsOfType<T>(bool inherit = false, bool includeDontDestroyOnLoad = true)
        where T : Component =>
        GetAllScenes(includeDontDestroyOnLoad).SelectMany(scene => FindObjectsOfType<T>(scene, inherit)).ToArray();

    public static T[] FindObjectsOfType<T>(Scene scene, bool inherit = false)
        where T : Component =>
        scene
            .Roots.SelectMany(root => root.GetComponentsInChildren<T>())
            .Where(found => inherit || found.GetType() == typeof(T))
            .ToArray();

    private static Scene Find(string name) =>
        SceneList.Loaded.FirstOrDefault(scene => scene.Name == name)
        ?? throw new ArgumentException($"Scene \"{name}\" is not loaded.", nameof(name));

    private static Scene SetActiveScene(Scene target)
    {
        var former = SceneList.Active;
        foreach (var light in SceneObject.FindAll<SceneLight>())
        {
            var scene = light.SceneObject.Scene;
            if (light.Enabled && scene != target && scene != DontDestroyOnLoad)
                LightsOf(scene).DisableLight(light);
        }
        LightsOf(target).ActivateLights();
        SceneList.SetActive(target);
        return former;
    }

    private static SceneLights LightsOf(Scene scene)
    {
        if (!sceneData.TryGetValue(scene, out var lights))
            sceneData[scene] = lights = new SceneLights();
        return lights;
    }

    public class BuildScene(Scene? scene, int buildIndex)
    {
        public Scene? scene = scene; // null unless it is loaded
        public int buildIndex = buildIndex;
    }
}
