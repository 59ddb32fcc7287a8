using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Settings for an editor that bakes lightmaps. The game has none: it sets nothing and reads the usual values.
/// </summary>
public static class RendererExtensions
{
    public static void SetScaleInLightmap(this MeshRenderer renderer, float scale) { }

    public static float GetScaleInLightmap(this MeshRenderer renderer) => 1f;

    public static void SetLightmapParameters(this MeshRenderer renderer, object? parameters) { }

    public static object? GetLightmapParameters(this MeshRenderer renderer) => null;
}
