/*
 * Draws the batches of each canvas that isn't in World mode straight to the screen. Start must
 * have run first, as it makes the material used for batches whose own doesn't exist. DrawScreens
 * walks Canvas.InOrder, and Draw sets up what a canvas shares once, then texture, clip, blending
 * and shader for each batch.
 */
using System.Numerics;

namespace EngineLayer;

/// <summary>Draws the screens: those that follow a camera first, then the overlays.</summary>
internal static class UiRenderer
{
    private static readonly int mainTexture = Shader.IdOf("_MainTex"), clipRect = Shader.IdOf("_ClipRect");
    /// <summary>
    /// Shared by all batches, so both entries are set again for each one; otherwise it would draw
    /// with the texture or clip of the batch before.
    /// </summary>
    private static readonly ValueTable values = new();
    private static Material common = null!;

    public static void Start() => common = new Material("UI/Default");

    /// <summary>Over the finished picture of the cameras.</summary>
    public static void DrawScreens()
    {
        if (!GraphicsDevice.IsOpen) return;
        Drawing.SetTarget(null);
        ShaderProgram.ForgetCurrent();
        var canvases = Canvas.InOrder;
        for (int i = 0; i < canvases.Count; i++)
            if (canvases[i].Mode != CanvasMode.World) Draw(canvases[i], canvases[i].Rect.ToWorld * canvases[i].ScreenProjection, ShaderFeatures.WritesScreenColors);
    }

    private static void Draw(Canvas canvas, in Matrix4x4 toClip, int flags)
    {
        if (canvas.Batches.Count == 0) return;
        GraphicsDevice.SetCull(CullMode.None, isMirrored: false);
        // Without depth, the order of the batches alone decides what covers what.
        GraphicsDevice.SetDepth(test: false, write: false);
        GlyphTexture.Bind(FrameTextures.Glyphs);
        canvas.BindBuffer();
        foreach (ref readonly UiBatch batch in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(canvas.Batches))
        {
            var material = batch.Material.Exists() ? batch.Material : common;
            values.SetTexture(mainTexture, batch.Texture);
            values.SetVector(clipRect, ClipOf(canvas, batch.Clip));
            GraphicsDevice.SetBlend(material.Shader.Definition.Blend);
            var program = material.Program(ShaderFeatures.For(Quality.Step, ShadowKind.Off, flags), null);
            program.Use(material, values);
            program.Place(toClip);
            UiBuffer.Draw(batch.FirstQuad, batch.QuadCount);
        }
    }

    private static Vector4 ClipOf(Canvas canvas, int clip)
    {
        // A negative index means unclipped, which becomes a rectangle too large to cut anything
        // off.
        if (clip < 0) return new Vector4(-1e9f, -1e9f, 1e9f, 1e9f);
        Rect rect = canvas.ClipRect(clip);
        // Packed as both minima, then both maxima: a clip from (10, 20) to (110, 70) gives (10,
        // 20, 110, 70).
        return new Vector4(rect.Min, rect.Max.X, rect.Max.Y);
    }
}
