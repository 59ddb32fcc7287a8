using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Where nothing moves, a camera without effects takes its picture in several exposures, each a fraction of a pixel
/// beside the last and as sharp as the screen. Their mean has smooth edges and fine detail, and once it is done it is
/// shown again and again for next to nothing. So a garage looks its best even where the processor has to draw it.
/// </summary>
internal sealed class StillPicture
{
    private const int Exposures = 8,
        FramesToWait = 2;

    private static readonly Material mixer = new("Hidden/Mix In");

    private Fingerprint seen;
    private int framesAlike,
        taken;

    /// <summary>
    /// Whether nothing has moved for a moment, so that the next picture will be an exposure unless something moves now.
    /// </summary>
    public bool IsResting => framesAlike >= FramesToWait;

    public bool IsFinished => taken == Exposures;

    /// <summary>The mean of all exposures so far; null before the first.</summary>
    public RenderTexture? Mean { get; private set; }

    /// <summary>Whether the finished picture has been copied into the window's.</summary>
    public bool IsOnShow { get; set; }

    /// <summary>
    /// The offset of the next exposure, in pixels. Offsets are spread evenly, however many there are.
    /// </summary>
    public Vector2 Offset => new((taken * 0.7548777f + 0.5f) % 1f - 0.5f, (taken * 0.5698403f + 0.5f) % 1f - 0.5f);

    /// <summary>Makes the shader ahead of the first view at rest.</summary>
    public static void MakeShader() => mixer.Program(ShaderFeatures.For(Quality.Step, ShadowKind.Off, 0), null);

    /// <summary>Compares what the camera sees with the last frame, and starts over if something has moved.</summary>
    public bool Continues(in Fingerprint now)
    {
        bool isSame = seen.Equals(now);
        seen = now;
        if (!isSame)
            Forget();
        else if (!IsResting)
            framesAlike++;
        return isSame;
    }

    public void Add(RenderTexture exposure)
    {
        Mean ??= TargetPool.Take(exposure.Width, exposure.Height, RenderTextureFormat.HalfFloat);
        mixer.Values.SetFloat("_Alpha", 1f / ++taken);
        Drawing.Picture(exposure, Mean, mixer);
    }

    public void Forget()
    {
        framesAlike = taken = 0;
        IsOnShow = false;
        if (Mean is not null)
            TargetPool.Return(Mean);
        Mean = null;
    }
}
