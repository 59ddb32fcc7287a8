using EngineLayer;

namespace JUXFramework;

/// <summary>Gives the reflection texture of the active scene to the shaders that refer to it by name.</summary>
public static class GlobalCustomReflection
{
    /// <summary>Called once when the game starts.</summary>
    public static void SetupPlayer()
    {
        SceneList.ActiveSceneChanged -= OnActiveSceneChanged;
        SceneList.ActiveSceneChanged += OnActiveSceneChanged;
    }

    private static void OnActiveSceneChanged(Scene before, Scene now) =>
        Shader.Globals.SetTexture("_CustomReflection", now.CustomReflection);
}
