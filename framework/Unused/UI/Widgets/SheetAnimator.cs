using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Plays the cells of a sheet on its renderer's material, row after row. It goes by drawn frames, not by time.</summary>
public sealed class SheetAnimator : Component
{
    /// <summary>The material's vector for scale and offset.</summary>
    public string UVSetName = "_MainTex_ST";
    public int framesWide = 1, framesHigh = 1, framesPerImage = 1;

    private Material material = null!;
    private int framesSinceChange, frame;

    protected override void OnStarted() => material = GetComponent<MeshRenderer>()!.Material!;

    protected override void OnFrame()
    {
        if (++framesSinceChange < framesPerImage) return;
        framesSinceChange = 0;
        frame = (frame + 1) % (framesWide * framesHigh);
        float width = 1f / framesWide, height = 1f / framesHigh;
        material.Values.SetVector(UVSetName, new Vector4(width, height, frame % framesWide * width, frame / framesWide * height));
    }
}
