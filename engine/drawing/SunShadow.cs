/*
 * Renders scene depth from the sun's direction into one texture twice as wide as high, the near
 * map in the left half and the far map in the right. Draw first lets Prepare make or reuse the
 * texture, then for each half fits a view, collects the casters it sees and draws their depth.
 * Matrices and pixel sizes go back to the caller in the frame block, whose ToClip and ToView are
 * overwritten on the way. The caller must therefore set its own matrices and send the block again
 * afterwards.
 */
using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// The sun's shadows: a fine map for what is near the camera and a coarse one for the place, side by side in one texture.
/// </summary>
internal static class SunShadow
{
    private const float NearRadius = 11f;

    private static readonly View[] views = [new(), new()];
    private static readonly DrawList list = new();
    private static uint texture, framebuffer;
    private static int size, generation;

    /// <summary>Draws both maps for a camera and tells its surfaces where to find them.</summary>
    public static void Draw(View camera, Vector3 toSun, int layerMask, ref FrameBlock frame)
    {
        Prepare();
        var gl = GraphicsDevice.Gl;
        GraphicsDevice.BindFramebuffer(framebuffer);
        // Depth writing has to be on before the Clear below, which obeys the depth mask.
        GraphicsDevice.SetDepth(test: true, write: true);
        GraphicsDevice.SetBlend(BlendMode.None);
        gl.ColorMask(false, false, false, false);
        gl.Viewport(0, 0, (uint)size * 2, (uint)size);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        gl.Enable(EnableCap.PolygonOffsetFill);
        // Pushes stored depths a little away from the light, more on slanted surfaces, so that
        // surfaces don't shadow themselves.
        gl.PolygonOffset(1.5f, 2f);

        // Never smaller than the near map: a shadow distance of 80 gives 40, one of 10 gives 11.
        float farRadius = MathF.Max(Quality.ShadowDistance * 0.5f, NearRadius);
        for (int i = 0; i < 2; i++)
        {
            float radius = i == 0 ? NearRadius : farRadius;
            Fit(views[i], camera, toSun, radius);
            // Turns clip space into texture space. X from -1 to 1 becomes 0 to 0.5 for the near
            // map and 0.5 to 1 for the far one; Y and Z become 0 to 1.
            Matrix4x4 toMap = views[i].ToClip * Matrix4x4.CreateScale(0.25f, 0.5f, 0.5f) * Matrix4x4.CreateTranslation(0.25f + 0.5f * i, 0.5f, 0.5f);
            if (i == 0) frame.SunShadowNear = toMap;
            else frame.SunShadowFar = toMap;

            list.Clear();
            var renderers = DrawnObjects.Renderers;
            for (int r = 0; r < renderers.Count; r++)
            {
                var renderer = renderers[r];
                if (!renderer.CastsShadows || (layerMask & 1 << renderer.SceneObject.Layer) == 0) continue;
                if (!renderer.TryGetMesh(out var mesh, out var bounds) || !views[i].Sees(bounds)) continue;
                // What covers less than a few pixels of the map leaves no shadow worth drawing.
                if (bounds.Size.LengthSquared() < radius * radius * 0.00002f) continue;
                list.Add(renderer, mesh, 1f);
            }
            list.Sort();
            gl.Viewport(i * size, 0, (uint)size, (uint)size);
            (frame.ToClip, frame.ToView) = (views[i].ToClip, views[i].ToView);
            // The depth shaders need this map's matrices, so the block goes out before the list is
            // drawn.
            frame.Send();
            list.DrawSolid(ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.DepthOnly), views[i].IsMirrored);
        }
        gl.Disable(EnableCap.PolygonOffsetFill);
        // Without this the camera's picture drawn next would receive no colour.
        gl.ColorMask(true, true, true, true);
        // The first two are the world size of a map pixel, for example 22 / 2048 or about 0.011
        // for the near map. The third is one pixel as a share of the double width.
        frame.ShadowInfo = new Vector4(NearRadius * 2f / size, farRadius * 2f / size, 1f / (size * 2), Quality.ShadowDistance);
        GraphicsDevice.BindTexture(FrameTextures.SunShadow, texture);
    }

    public static void Release()
    {
        // Names made under an earlier device generation mean nothing to the present device, so
        // they aren't deleted. Prepare replaces them, since it compares the generation too.
        if (texture == 0 || generation != GraphicsDevice.Generation || !GraphicsDevice.IsOpen) return;
        GraphicsDevice.DeleteTexture(texture);
        GraphicsDevice.DeleteFramebuffer(framebuffer);
        texture = framebuffer = 0;
    }

    // The map moves in whole pixels, or the edges of shadows would swim while the camera drives along.
    private static void Fit(View view, View camera, Vector3 toSun, float radius)
    {
        // Most of the map lies ahead of the camera: at radius 11 the centre is 9.35 in front, so
        // it reaches 1.65 behind and 20.35 ahead along the view.
        Vector3 centre = camera.Position + camera.Forward * radius * 0.85f;
        // With the sun almost overhead, Y would be nearly parallel to the line of sight and give
        // no usable turn.
        Vector3 up = MathF.Abs(toSun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        var turn = Rotations.Look(-toSun, up);
        // Rounding works only along the map's own axes, so the centre is turned into them and
        // back. Z stays exact because it doesn't shift the map sideways.
        Vector3 local = Quaternion.Conjugate(turn).Rotate(centre);
        float texel = radius * 2f / size;
        local.X = MathF.Round(local.X / texel) * texel;
        local.Y = MathF.Round(local.Y / texel) * texel;
        centre = turn.Rotate(local);
        // The view stands this far towards the sun so that tall or distant casters still fall in.
        // At radius 11 it is 161 away and sees 177.5 deep.
        float depth = radius + 150f;
        view.Set(centre + toSun * depth, -toSun, turn.Rotate(Vector3.UnitY),
            View.ForOpenGl(Matrix4x4.CreateOrthographicLeftHanded(radius * 2f, radius * 2f, 0f, depth + radius * 1.5f)));
        view.OpenNearPlane();
    }

    private static unsafe void Prepare()
    {
        if (texture != 0 && size == Quality.ShadowMapSize && generation == GraphicsDevice.Generation) return;
        Release();
        (size, generation) = (Quality.ShadowMapSize, GraphicsDevice.Generation);
        var gl = GraphicsDevice.Gl;
        texture = gl.GenTexture();
        GraphicsDevice.BindForChange(FrameTextures.SunShadow, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size * 2, (uint)size, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        // Sampling now yields the result of a depth comparison instead of the depth itself.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Lequal);
        framebuffer = gl.GenFramebuffer();
        GraphicsDevice.BindFramebuffer(framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, texture, 0);
        // There is no colour attachment, so drawing and reading colours are both switched off for
        // this framebuffer.
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }
}
