/*
 * Owns a cube map on the graphics card, with a framebuffer to draw into its sides and, on request,
 * a depth buffer that all six sides share. The constructor allocates everything at once, so the
 * device must be open by then. To fill it, call BeginSide and draw for each side, then MakeLevels,
 * which derives the blurrier levels from the sharp one; Bind then offers it to shaders. Its
 * handles count only for the device generation they were made in, which IsUsable and Dispose
 * check.
 */
using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>Six pictures that surround a point, with ever blurrier levels for rough surfaces.</summary>
internal sealed class CubeTexture : IDisposable
{
    /// <summary>
    /// The right, up and forward directions of each side as it is stored. OpenGL stores the sides of a cube upside
    /// down, which also exchanges left and right compared with an ordinary view.
    /// </summary>
    public static readonly (Vector3 Right, Vector3 Up, Vector3 Forward)[] Sides =
    [
        (-Vector3.UnitZ, -Vector3.UnitY, Vector3.UnitX),
        (Vector3.UnitZ, -Vector3.UnitY, -Vector3.UnitX),
        (Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY),
        (Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY),
        (Vector3.UnitX, -Vector3.UnitY, Vector3.UnitZ),
        (-Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ),
    ];

    private readonly int generation = GraphicsDevice.Generation;
    private uint handle,
        framebuffer,
        depth;

    public unsafe CubeTexture(int size, bool hasDepth)
    {
        Size = size;
        Levels = BitOperations.Log2((uint)size) - 1; // down to 4 pixels
        var gl = GraphicsDevice.Gl;
        handle = gl.GenTexture();
        GraphicsDevice.BindForChange(FrameTextures.Reflection, handle, TextureTarget.TextureCubeMap);
        // The targets of the six sides are consecutive numbers, in the order of Sides: +X, -X, +Y,
        // -Y, +Z, -Z. Null reserves memory without filling it.
        for (int side = 0; side < 6; side++)
            gl.TexImage2D(
                TextureTarget.TextureCubeMapPositiveX + side,
                0,
                InternalFormat.Rgba16f,
                (uint)size,
                (uint)size,
                0,
                PixelFormat.Rgba,
                PixelType.HalfFloat,
                null
            );
        // Blends between two levels as well as within each, so that a gradual change of roughness
        // shows no steps.
        gl.TexParameter(
            TextureTarget.TextureCubeMap,
            TextureParameterName.TextureMinFilter,
            (int)TextureMinFilter.LinearMipmapLinear
        );
        gl.TexParameter(
            TextureTarget.TextureCubeMap,
            TextureParameterName.TextureMagFilter,
            (int)TextureMagFilter.Linear
        );
        gl.TexParameter(
            TextureTarget.TextureCubeMap,
            TextureParameterName.TextureWrapS,
            (int)TextureWrapMode.ClampToEdge
        );
        gl.TexParameter(
            TextureTarget.TextureCubeMap,
            TextureParameterName.TextureWrapT,
            (int)TextureWrapMode.ClampToEdge
        );
        // Nothing is drawn yet, but this allocates the smaller levels. Without them the filter
        // above would make the texture incomplete and unreadable.
        gl.GenerateMipmap(TextureTarget.TextureCubeMap);
        framebuffer = gl.GenFramebuffer();
        if (!hasDepth)
            return;
        GraphicsDevice.BindFramebuffer(framebuffer);
        depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorage(
            RenderbufferTarget.Renderbuffer,
            InternalFormat.DepthComponent24,
            (uint)size,
            (uint)size
        );
        // This attachment stays while BeginSide exchanges the colours, so the depths of one side
        // are still there when the next begins, until the caller clears them.
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.DepthAttachment,
            RenderbufferTarget.Renderbuffer,
            depth
        );
    }

    public int Size { get; }

    /// <summary>How many levels there are beyond the sharp one.</summary>
    public int Levels { get; }

    public bool IsUsable => handle != 0 && generation == GraphicsDevice.Generation;

    public void Bind(int unit) => GraphicsDevice.BindTexture(unit, handle, TextureTarget.TextureCubeMap);

    /// <summary>
    /// Aims drawing at the sharp level of one side, 0 to 5, and sets the viewport to its full size.
    /// It clears nothing.
    /// </summary>
    public void BeginSide(int side)
    {
        var gl = GraphicsDevice.Gl;
        GraphicsDevice.BindFramebuffer(framebuffer);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.TextureCubeMapPositiveX + side,
            handle,
            0
        );
        gl.Viewport(0, 0, (uint)Size, (uint)Size);
    }

    /// <summary>
    /// Call this after the last side, or rough surfaces keep reflecting the former contents.
    /// </summary>
    public void MakeLevels()
    {
        GraphicsDevice.BindForChange(FrameTextures.Reflection, handle, TextureTarget.TextureCubeMap);
        GraphicsDevice.Gl.GenerateMipmap(TextureTarget.TextureCubeMap);
    }

    public void Dispose()
    {
        // After a change of device the same numbers may belong to other objects, which must not be
        // deleted here.
        if (!IsUsable || !GraphicsDevice.IsOpen)
            return;
        GraphicsDevice.DeleteTexture(handle);
        GraphicsDevice.DeleteFramebuffer(framebuffer);
        if (depth != 0)
            GraphicsDevice.Gl.DeleteRenderbuffer(depth);
        // Zero makes IsUsable false, so a second call does nothing.
        handle = framebuffer = depth = 0;
    }
}
