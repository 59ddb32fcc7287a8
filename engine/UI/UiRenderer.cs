/*
 * Draws the batches of canvases, and the developer overlay, with OpenGL. DrawScreens handles the
 * canvases that are not in the world, DrawInWorld those that a camera's layer mask lets through;
 * both hand a matrix to Draw, which picks a material for each batch, sets the state and draws its
 * quads. DrawDevOverlay has a buffer of its own and goes through its parts itself. Start must run
 * before any of the drawing, as the three standard materials are null until then. Print lets a
 * caller tell whether the screens would come out different from before.
 */
using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>Draws the screens: those that follow a camera first, then the overlays.</summary>
internal static class UiRenderer
{
    private static readonly int mainTexture = Shader.IdOf("_MainTex"),
        clipRect = Shader.IdOf("_ClipRect");
    private static readonly int screenSize = Shader.IdOf("_ScreenSize"),
        pictureSize = Shader.IdOf("_PictureSize");
    /// <summary>
    /// Shared by all draws here, so each has to set the values it depends on before it calls Use.
    /// </summary>
    private static readonly ValueTable values = new();
    private static UiBuffer? overlayBuffer;
    private static Material common = null!,
        plain = null!,
        picture = null!;

    public static void Start() =>
        (common, plain, picture) = (
            new Material("UI/Default"),
            new Material("Hidden/UI/Plain"),
            new Material("Hidden/UI/Picture")
        );

    /// <summary>Makes all shaders that screens are drawn with, before the first picture on one needs its own.</summary>
    public static void MakeShaders()
    {
        // The flag has to be the one DrawScreens passes, or other programs would be made than
        // those it asks for. Materials that a batch brings along are not covered.
        foreach (var material in (ReadOnlySpan<Material>)[common, plain, picture])
            material.Program(Features(ShaderFeatures.WritesScreenColors), null);
    }

    /// <summary>
    /// A fingerprint of everything that <see cref="DrawScreens"/> and <see cref="DrawDevOverlay"/> would draw now.
    /// </summary>
    public static Fingerprint Print
    {
        get
        {
            var print = new Fingerprint();
            // Counts a change of the atlas even where no canvas has changed.
            print.Add(GlyphAtlas.Version);
            // The overlay and the models add no content to the print; the frame number makes it
            // differ in each frame while there are any.
            if (DevOverlay.Mesh.QuadCount > 0 || UiModels.Active.Count > 0)
                print.Add(Clock.FrameCount);
            var canvases = Canvas.InOrder;
            // Canvases in the world are left out, since DrawInWorld draws them and not
            // DrawScreens.
            for (int i = 0; i < canvases.Count; i++)
                if (canvases[i].Mode != CanvasMode.World)
                    canvases[i].AddTo(ref print);
            return print;
        }
    }

    /// <summary>Draws the screens over the finished picture of the cameras.</summary>
    public static void DrawScreens()
    {
        if (!GraphicsDevice.IsOpen)
            return;
        Drawing.SetTarget(null);
        ShaderProgram.ForgetCurrent();
        var canvases = Canvas.InOrder;
        // Without a depth test only the order decides what covers what: a later canvas is painted
        // over an earlier one.
        for (int i = 0; i < canvases.Count; i++)
            if (canvases[i].Mode != CanvasMode.World)
                Draw(
                    canvases[i],
                    canvases[i].Rect.ToWorld * canvases[i].ScreenProjection,
                    ShaderFeatures.WritesScreenColors,
                    testsDepth: false
                );
    }

    /// <summary>Draws the canvases that stand in the world, as a camera sees them.</summary>
    public static void DrawInWorld(SceneCamera camera, int flags)
    {
        if (camera.Studio is not null)
            return;
        var canvases = Canvas.InOrder;
        for (int i = 0; i < canvases.Count; i++)
        {
            var canvas = canvases[i];
            // The shift binds tighter than the &, so layer 5 is tested against bit 32 of the mask.
            if (canvas.Mode != CanvasMode.World || (camera.LayerMask & 1 << canvas.SceneObject.Layer) == 0)
                continue;
            ShaderProgram.ForgetCurrent();
            // The matrices apply from left to right: from the canvas to the world, then to the
            // camera's clip space. The depth test lets nearer things in the world hide the canvas.
            Draw(
                canvas,
                canvas.Rect.ToWorld * camera.View.ToClip,
                flags & ShaderFeatures.WritesScreenColors,
                testsDepth: true
            );
        }
    }

    /// <summary>Whether a canvas stands where the camera may see it.</summary>
    public static bool HasWorkInWorld(SceneCamera camera)
    {
        // Tests mode, content and layer but not the camera's field of view, so a true answer
        // doesn't promise that anything will be visible.
        var canvases = Canvas.InOrder;
        for (int i = 0; i < canvases.Count; i++)
            if (
                canvases[i].Mode == CanvasMode.World
                && canvases[i].Batches.Count > 0
                && (camera.LayerMask & 1 << canvases[i].SceneObject.Layer) != 0
            )
                return true;
        return false;
    }

    public static void DrawDevOverlay()
    {
        var mesh = DevOverlay.Mesh;
        if (GraphicsDevice.IsOpen && mesh.QuadCount > 0)
        {
            // Made on first use, and again after the device has been replaced.
            if (overlayBuffer is null or { IsLost: true })
                overlayBuffer = new UiBuffer();
            GraphicsDevice.SetCull(CullMode.None, isMirrored: false);
            GraphicsDevice.SetDepth(test: false, write: false);
            GraphicsDevice.SetBlend(common.Shader.Definition.Blend);
            GlyphTexture.Bind(FrameTextures.Glyphs);
            // The overlay is cleared after each call, so all its quads count as changed.
            overlayBuffer.Bind(mesh.Vertices, (0, mesh.QuadCount));
            var program = common.Program(Features(ShaderFeatures.WritesScreenColors), null);
            var parts = DevOverlay.Parts;
            for (int i = 0; i < parts.Count; i++)
            {
                // A part reaches to the first quad of the next, the last one to the end of the
                // mesh: with parts at 0 and 10 and 25 quads in all, the draws take 10 and 15
                // quads.
                var (first, clip) = parts[i];
                values.SetTexture(mainTexture, null);
                values.SetVector(clipRect, new Vector4(clip.Min, clip.Max.X, clip.Max.Y));
                program.Use(common, values);
                program.Place(Canvas.PixelsToScreen);
                UiBuffer.Draw(first, (i + 1 < parts.Count ? parts[i + 1].FirstQuad : mesh.QuadCount) - first);
            }
        }
        // Runs even if nothing was drawn, so that the overlay doesn't pile up while the device is
        // closed.
        DevOverlay.Clear();
    }

    // Screens look alike at any quality, so that they need no other shaders when it changes.
    private static ShaderFeatures Features(int flags) => ShaderFeatures.For(1, ShadowKind.Off, flags);

    private static void Draw(Canvas canvas, in Matrix4x4 toClip, int flags, bool testsDepth)
    {
        if (canvas.Batches.Count == 0)
            return;
        var features = Features(flags);
        foreach (ref readonly UiBatch batch in CollectionsMarshal.AsSpan(canvas.Batches))
        {
            // A blur takes its background when its turn comes, after the batches before it have
            // been drawn; the pool gets it back once the batch is done.
            var background = batch.Alone is UiBlur ? UiBlur.TakeBackground() : null;
            // The batch's own material wins. Otherwise a graphic that is drawn alone gets the
            // picture material, a batch without a texture the plain one, and the rest the common
            // one.
            var material =
                batch.Material.Exists() ? batch.Material
                : batch.Alone is not null ? picture
                : batch.Texture is null ? plain
                : common;
            values.SetTexture(mainTexture, background ?? batch.Alone?.Texture ?? batch.Texture);
            values.SetVector(clipRect, ClipOf(canvas, batch.Clip));
            values.SetVector(screenSize, new Vector4(Window.Width, Window.Height, 0f, 0f));
            if (batch.Texture is { } sheet)
                values.SetVector(pictureSize, new Vector4(sheet.Width, sheet.Height, 0f, 0f));

            // Both sides are drawn, so a canvas in the world also shows from behind. Depth is
            // never written, which leaves the order of the batches to decide within a canvas.
            GraphicsDevice.SetCull(CullMode.None, isMirrored: false);
            GraphicsDevice.SetDepth(testsDepth, write: false);
            GraphicsDevice.SetBlend(material.Shader.Definition.Blend);
            GlyphTexture.Bind(FrameTextures.Glyphs);
            // Has to come before UiBuffer.Draw, which reads from the vertex array bound at that
            // moment.
            canvas.BindBuffer();
            var program = material.Program(features, null);
            program.Use(material, values);
            program.Place(toClip);
            UiBuffer.Draw(batch.FirstQuad, batch.QuadCount);
            if (background is not null)
                TargetPool.Return(background);
        }
    }

    private static Vector4 ClipOf(Canvas canvas, int clip)
    {
        // A negative index means no clipping. A huge rectangle stands for that, so the shader gets
        // its limits in the same form, left, bottom, right, top, in either case.
        if (clip < 0)
            return new Vector4(-1e9f, -1e9f, 1e9f, 1e9f);
        Rect rect = canvas.ClipRect(clip);
        return new Vector4(rect.Min, rect.Max.X, rect.Max.Y);
    }
}
