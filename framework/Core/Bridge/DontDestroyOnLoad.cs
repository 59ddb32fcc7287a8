using EngineLayer;

namespace JUXFramework;

/// <summary>Keeps its object alive while scenes come and go, or only until the next one has been loaded.</summary>
public class DontDestroyOnLoad : Component
{
    /// <summary>Whether the object is destroyed at the next scene load of any kind.</summary>
    public bool DestroyOnLoad { get; set; }

    protected override void OnCreated() => SceneList.Keep(SceneObject);

    protected override void OnEnabled() => SceneList.SceneLoaded += OnSceneLoaded;

    protected override void OnDisabled() => SceneList.SceneLoaded -= OnSceneLoaded;

    private void OnSceneLoaded(Scene scene, SceneLoadMode mode)
    {
        if (DestroyOnLoad)
            Destroy(SceneObject);
    }
}
