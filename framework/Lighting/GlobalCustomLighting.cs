using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>The light for shaders that don't use the scene's own lights.</summary>
public static class GlobalCustomLighting
{
    /// <summary>Called once when the game starts.</summary>
    public static void SetupPlayer()
    {
        SceneList.ActiveSceneChanged -= OnActiveSceneChanged;
        SceneList.ActiveSceneChanged += OnActiveSceneChanged;
    }

    private static void OnActiveSceneChanged(Scene before, Scene now)
    {
        Shader.Globals.SetVector("_GlobalLightingColour", new Vector4(1f, 0.8f, 0.7f, 1f));
        Shader.Globals.SetVector("_GlobalLightingPosition", new Vector4(0f, 10f, 0f, 1f));
    }
}
