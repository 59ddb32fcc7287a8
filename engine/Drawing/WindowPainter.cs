/*
 * Shows a finished screen picture in one of two ways. Without a world picture, the screen is
 * copied to the window's framebuffer pixel by pixel; with one, the world is first smoothed into a
 * texture kept here, and a second pass joins it with the screen. The constructor leaves a sampler,
 * a vertex array and a uniform set for good, and painting relies on them, so it needs the same
 * context to be current. Fences tell one thread when the other's commands are done: they are made,
 * waited for and then deleted.
 */
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// Puts pictures into the window from a thread other than the one that drew them. The textures are shared, but
/// everything else is its own: the state that <see cref="GraphicsDevice"/> remembers is only true for the main thread.
/// </summary>
internal sealed unsafe class WindowPainter
{
    private const uint Picture = 0,
        Screen = 1; // texture units

    private readonly GL gl = GraphicsDevice.Gl;
    private readonly uint readBuffer,
        smoothBuffer,
        smoothPicture,
        sampler,
        smoother,
        joiner;
    private readonly int texel;
    /// <summary>
    /// Both start at 0, which no texture can have, so the first smoothing always creates the
    /// storage.
    /// </summary>
    private int width,
        height; // of the smoothed picture

    /// <summary>Creates everything in the current context, which then moves to the painter's thread.</summary>
    public WindowPainter()
    {
        readBuffer = gl.GenFramebuffer();
        smoothBuffer = gl.GenFramebuffer();
        smoothPicture = gl.GenTexture();
        sampler = gl.GenSampler();
        gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)TextureMinFilter.Linear);
        gl.SamplerParameter(sampler, SamplerParameterI.MagFilter, (int)TextureMagFilter.Linear);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapS, (int)TextureWrapMode.ClampToEdge);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapT, (int)TextureWrapMode.ClampToEdge);
        // The sampler overrides the texture's own filter. Without it, the smoothed picture, which
        // has no mipmaps, would be incomplete under OpenGL's default filter and couldn't be
        // sampled.
        gl.BindSampler(Picture, sampler);
        gl.BindVertexArray(gl.GenVertexArray());
        smoother = ShaderProgram.Link("smooth-edges.glsl");
        texel = gl.GetUniformLocation(smoother, "_Texel");
        joiner = ShaderProgram.Link("join.glsl");
        gl.UseProgram(joiner);
        // Uniforms start at 0, which is already the unit of Picture, so only this one is set. It
        // goes to the program in use, hence the call before it.
        gl.Uniform1(gl.GetUniformLocation(joiner, "_Screen"), (int)Screen);
    }

    /// <summary>Creates a fence after everything that the calling thread has asked the driver for so far.</summary>
    public static nint MarkDrawn()
    {
        nint mark = GraphicsDevice.Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
        // The wait in another context doesn't flush this one, so an unflushed fence might never be
        // signalled.
        GraphicsDevice.Gl.Flush();
        return mark;
    }

    /// <summary>
    /// Blocks the calling thread without a practical time limit.
    /// </summary>
    public static void WaitFor(nint mark) => GraphicsDevice.Gl.ClientWaitSync(mark, (SyncObjectMask)0, ulong.MaxValue);

    /// <summary>
    /// OpenGL ignores a mark of 0, so either may be absent.
    /// </summary>
    public static void Forget(nint mark, nint otherMark)
    {
        GraphicsDevice.Gl.DeleteSync(mark);
        GraphicsDevice.Gl.DeleteSync(otherMark);
    }

    /// <returns>The fence after the painting.</returns>
    public nint Paint(RenderTexture screen, RenderTexture? world)
    {
        if (world is null)
            Copy(screen);
        else
        {
            // This comes first because it leaves its own framebuffer, viewport and program bound,
            // which the lines below replace.
            Smooth(world);
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            gl.Viewport(0, 0, (uint)screen.Width, (uint)screen.Height);
            gl.UseProgram(joiner);
            Bind(Screen, screen.Handle);
            Bind(Picture, smoothPicture);
            gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        }
        return MarkDrawn();
    }

    private void Copy(RenderTexture screen)
    {
        // Framebuffers aren't shared between contexts, so the screen's texture is attached to one
        // that belongs to this context.
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, readBuffer);
        gl.FramebufferTexture2D(
            FramebufferTarget.ReadFramebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            screen.Handle,
            0
        );
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(
            0,
            0,
            screen.Width,
            screen.Height,
            0,
            0,
            screen.Width,
            screen.Height,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
    }

    private void Smooth(RenderTexture world)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, smoothBuffer);
        gl.UseProgram(smoother);
        if ((width, height) != (world.Width, world.Height))
        {
            (width, height) = (world.Width, world.Height);
            Bind(Picture, smoothPicture);
            gl.TexImage2D(
                TextureTarget.Texture2D,
                0,
                InternalFormat.Rgba8,
                (uint)width,
                (uint)height,
                0,
                PixelFormat.Bgra,
                PixelType.UnsignedByte,
                null
            );
            gl.FramebufferTexture2D(
                FramebufferTarget.Framebuffer,
                FramebufferAttachment.ColorAttachment0,
                TextureTarget.Texture2D,
                smoothPicture,
                0
            );
            // The program keeps this value, so it is only set when the size changes: for 800 x 600
            // it is (1/800, 1/600, 800, 600).
            gl.Uniform4(texel, 1f / width, 1f / height, width, height);
        }
        gl.Viewport(0, 0, (uint)width, (uint)height);
        // Also takes the smoothed picture off the unit, as it can't be read while it is drawn
        // into.
        Bind(Picture, world.Handle);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>
    /// Binds even if the texture seems unchanged, since another context's changes are only sure to
    /// be seen after binding again.
    /// </summary>
    private void Bind(uint unit, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + (int)unit);
        gl.BindTexture(TextureTarget.Texture2D, texture);
    }
}
