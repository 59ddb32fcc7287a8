using System;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>A texture that only holds depths, and compares them when it is read.</summary>
internal sealed class ShadowMap : IDisposable
{
    private readonly int generation = GraphicsDevice.Generation,
        unit;
    private readonly Fingerprint[] shown;
    private uint texture,
        framebuffer;

    /// <param name="unit">The texture unit from which shaders read the map.</param>
    /// <param name="parts">The number of parts that the map is divided into.</param>
    public unsafe ShadowMap(int width, int height, int unit, int parts)
    {
        this.unit = unit;
        shown = new Fingerprint[parts];
        var gl = GraphicsDevice.Gl;
        texture = gl.GenTexture();
        GraphicsDevice.BindForChange(unit, texture);
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            InternalFormat.DepthComponent24,
            (uint)width,
            (uint)height,
            0,
            PixelFormat.DepthComponent,
            PixelType.UnsignedInt,
            null
        );
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureCompareMode,
            (int)TextureCompareMode.CompareRefToTexture
        );
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Lequal);
        framebuffer = gl.GenFramebuffer();
        GraphicsDevice.BindFramebuffer(framebuffer);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.DepthAttachment,
            TextureTarget.Texture2D,
            texture,
            0
        );
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    public int Parts => shown.Length;

    public bool IsUsable => framebuffer != 0 && generation == GraphicsDevice.Generation;

    /// <summary>
    /// Draws what a light sees into a square part of the map, unless the part already shows exactly that, as with lamps
    /// and parked trucks.
    /// </summary>
    /// <param name="picture">The fingerprint of the whole picture, to which that of this part is added.</param>
    public void Draw(
        int part,
        int x,
        int y,
        int side,
        View view,
        DrawList list,
        ref FrameBlock frame,
        ref Fingerprint picture
    )
    {
        var print = new Fingerprint();
        print.Add(view.ToClip);
        list.AddTo(ref print, withTime: false);
        picture.Add(print);
        if (shown[part].Equals(print))
            return;
        shown[part] = print;

        var gl = GraphicsDevice.Gl;
        GraphicsDevice.BindFramebuffer(framebuffer);
        GraphicsDevice.SetDepth(test: true, write: true);
        GraphicsDevice.SetBlend(BlendMode.None);
        gl.Viewport(x, y, (uint)side, (uint)side);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(x, y, (uint)side, (uint)side);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        gl.Disable(EnableCap.ScissorTest);
        // Depths are moved back a little, more on slopes, or surfaces would cast shadows on themselves.
        GraphicsDevice.SetDepthOffset(2f);
        if (Quality.Step == 0 && view.IsOrthographic)
            list.DrawPlainShadows(view, ref frame, side);
        else
            list.DrawShadows(view, ref frame);
        GraphicsDevice.SetDepthOffset(0f);
    }

    /// <summary>Hands the map to the shaders.</summary>
    public void Bind() => GraphicsDevice.BindTexture(unit, texture);

    public void Dispose()
    {
        if (!IsUsable || !GraphicsDevice.IsOpen)
            return;
        GraphicsDevice.DeleteTexture(texture);
        GraphicsDevice.DeleteFramebuffer(framebuffer);
        texture = framebuffer = 0;
    }
}
