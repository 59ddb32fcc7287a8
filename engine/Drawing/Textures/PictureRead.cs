using System;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// A picture that is being read back from the graphics card. The game goes on meanwhile, and the picture is there a
/// frame later.
/// </summary>
public sealed class PictureRead : WaitObject, IDisposable
{
    private readonly int askedInFrame = Clock.FrameCount,
        generation = GraphicsDevice.Generation;
    private uint buffer;
    private Color32[]? pixels;

    internal unsafe PictureRead(RenderTexture source)
    {
        (Width, Height) = (source.Width, source.Height);
        if (!GraphicsDevice.IsOpen)
        {
            pixels = source.Pixels;
            return;
        }
        source.Blend();
        var gl = GraphicsDevice.Gl;
        buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, buffer);
        gl.BufferData(
            BufferTargetARB.PixelPackBuffer,
            (nuint)(Width * Height * sizeof(Color32)),
            null,
            BufferUsageARB.StreamRead
        );
        GraphicsDevice.BindFramebuffer(source.FramebufferForReading);
        gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, null); // into the buffer
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
    }

    public int Width { get; }
    public int Height { get; }

    public override bool keepWaiting => pixels is null && Clock.FrameCount <= askedInFrame;

    /// <summary>Row 0 is the lowest. Asking too early waits for the card.</summary>
    public unsafe Color32[] Pixels
    {
        get
        {
            if (pixels is not null)
                return pixels;
            if (buffer == 0 || generation != GraphicsDevice.Generation)
                throw new ObjectDisposedException(nameof(PictureRead));
            pixels = new Color32[Width * Height];
            var gl = GraphicsDevice.Gl;
            gl.BindBuffer(BufferTargetARB.PixelPackBuffer, buffer);
            fixed (Color32* data = pixels)
                gl.GetBufferSubData(BufferTargetARB.PixelPackBuffer, 0, (nuint)(pixels.Length * sizeof(Color32)), data);
            gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
            Dispose();
            return pixels;
        }
    }

    /// <summary>Only needed for a picture whose pixels are never fetched.</summary>
    public void Dispose()
    {
        if (buffer != 0 && GraphicsDevice.IsOpen && generation == GraphicsDevice.Generation)
            GraphicsDevice.Gl.DeleteBuffer(buffer);
        buffer = 0;
    }
}
