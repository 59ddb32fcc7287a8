using System;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>A texture that only holds depths, and compares them when it is read.</summary>
internal sealed class ShadowMap : IDisposable
{
    private readonly int generation = GraphicsDevice.Generation, unit, width, height;
    private uint texture, framebuffer;

    /// <param name="unit">Where shaders read it.</param>
    public unsafe ShadowMap(int width, int height, int unit)
    {
        (this.width, this.height, this.unit) = (width, height, unit);
        var gl = GraphicsDevice.Gl;
        texture = gl.GenTexture();
        GraphicsDevice.BindForChange(unit, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)width, (uint)height, 0, PixelFormat.DepthComponent,
            PixelType.UnsignedInt, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Lequal);
        framebuffer = gl.GenFramebuffer();
        GraphicsDevice.BindFramebuffer(framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    public bool IsUsable => framebuffer != 0 && generation == GraphicsDevice.Generation;

    /// <summary>Clears the map and draws into it until <see cref="End"/>.</summary>
    public void Begin()
    {
        var gl = GraphicsDevice.Gl;
        GraphicsDevice.BindFramebuffer(framebuffer);
        GraphicsDevice.SetDepth(test: true, write: true);
        GraphicsDevice.SetBlend(BlendMode.None);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        // Depths move back a little, more on slopes, or surfaces would shade themselves.
        GraphicsDevice.SetDepthOffset(2f);
    }

    public void End()
    {
        GraphicsDevice.SetDepthOffset(0f);
        GraphicsDevice.BindTexture(unit, texture);
    }

    public void Dispose()
    {
        if (!IsUsable || !GraphicsDevice.IsOpen) return;
        GraphicsDevice.DeleteTexture(texture);
        GraphicsDevice.DeleteFramebuffer(framebuffer);
        texture = framebuffer = 0;
    }
}
