using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Takes a picture from straight above in which black is the bottom of a box and white its top. Its columns run along
/// x, its rows along z, and the longer of the two sides fills it.
/// </summary>
public class HeightMapGenerator : IDisposable
{
    private readonly SceneCamera camera;
    private readonly RenderTexture renderTexture;

    private HeightMapGenerator(int size, int layerMask)
    {
        renderTexture = new RenderTexture(size, size, depthBits: 16) { Name = "HeightMapGenerator" };
        camera = new SceneObject("Pre-Load Camera").AddComponent<SceneCamera>();
        camera.Enabled = false;
        camera.LayerMask = layerMask;
        camera.Target = renderTexture;
        camera.Samples = 1; // a smoothed edge would be a height that nothing has
        camera.Clear = CameraClear.Color;
        camera.ClearColor = Color.Black;
        camera.ReplacementShader = Shader.Find("Game/HeightMap");
        camera.ReplacesByRenderType = true;
    }

    /// <param name="min">Receives the height of black.</param>
    /// <param name="max">Receives the height of white.</param>
    /// <returns>The height map, which the caller destroys.</returns>
    public static Texture Generate(Bounds bounds, int size, int layerMask, ref float min, ref float max)
    {
        using var generator = new HeightMapGenerator(size, layerMask);
        (min, max) = (bounds.Min.Y, bounds.Max.Y);
        return generator.GetHeightMap(bounds);
    }

    public static Texture Generate(SceneObject item, int size, int layerMask, ref float min, ref float max) =>
        Generate(CalculateCombinedBounds(item), size, layerMask, ref min, ref max);

    public static Texture Generate(Scene scene, int size, int layerMask, ref float min, ref float max) =>
        Generate(scene.Roots.Select(CalculateCombinedBounds).Encapsulate(), size, layerMask, ref min, ref max);

    public void Dispose()
    {
        if (camera.Exists())
            EngineObject.DestroyNow(camera.SceneObject);
        EngineObject.DestroyNow(renderTexture);
        GC.SuppressFinalize(this);
    }

    private static Bounds CalculateCombinedBounds(SceneObject item)
    {
        var bounds = new Bounds(item.Placement.Position, Vector3.Zero);
        foreach (var renderer in item.GetComponentsInChildren<MeshRenderer>())
            bounds.Encapsulate(renderer.Bounds);
        return bounds;
    }

    private Texture GetHeightMap(Bounds bounds)
    {
        const float Margin = 0.01f; // keeps the very top and bottom from being cut away
        Shader.Globals.SetFloat("_HeightMap_MinHeight", bounds.Min.Y);
        Shader.Globals.SetFloat("_HeightMap_MaxHeight", bounds.Max.Y);
        camera.FocusFromTop(bounds with { Size = bounds.Size + Vector3.UnitY * (2f * Margin) });
        camera.RenderNow();
        return renderTexture.ToTexture2D();
    }
}
