using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Plays the cells of a sheet on its renderer's material, row after row.</summary>
public sealed class SheetAnimator : Component
{
    private const float FramesPerSecond = 60f;

    /// <summary>The material's vector for scale and offset.</summary>
    public string UVSetName = "_MainTex_ST";
    public int framesWide = 1,
        framesHigh = 1;

    /// <summary>How long a cell stays, in sixtieths of a second.</summary>
    public int framesPerImage = 1;

    private Material material = null!;
    private float framesSinceChange;
    private int frame;

    protected override void OnStarted() => material = GetComponent<MeshRenderer>()!.Material!;

    protected override void OnFrame()
    {
        framesSinceChange += Clock.UnscaledDelta * FramesPerSecond;
        int steps = (int)(framesSinceChange / framesPerImage + 0.001f);
        if (steps == 0)
            return;
        framesSinceChange -= steps * framesPerImage;
        frame = (frame + steps) % (framesWide * framesHigh);
        float width = 1f / framesWide,
            height = 1f / framesHigh;
        material.Values.SetVector(
            UVSetName,
            new Vector4(width, height, frame % framesWide * width, frame / framesWide * height)
        );
    }
}
