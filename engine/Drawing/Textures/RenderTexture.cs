/*
 * Gives a texture a framebuffer on the graphics card, so that it can be drawn into, read by
 * shaders and fetched back. Create allocates when FramebufferForDrawing, FramebufferForReading or
 * Upload first needs it, and Release frees it all until the next use. With several samples,
 * drawing goes to a separate framebuffer, and Blend must turn that into the plain one before the
 * texture shows the new picture. Copies of depth serve shaders that need it while drawing goes on.
 */
using System;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// A texture that can be drawn into. Its memory on the graphics card is allocated with the first use.
/// </summary>
public sealed class RenderTexture : Texture
{
    /// <summary>
    /// The number of samples is a wish: Create lowers it to what the device can do.
    /// </summary>
    private readonly int depthBits,
        samples;
    /// <summary>
    /// The texture itself is the colour attachment of this framebuffer. In all these fields 0 means
    /// not allocated.
    /// </summary>
    private uint framebuffer,
        depth;
    private uint sampledBuffer,
        sampledColor,
        sampledDepth; // several samples a pixel lie here until they are blended
    /// <summary>
    /// Only made by CopyDepth, and only where there is a single sample a pixel.
    /// </summary>
    private uint depthCopy,
        depthCopyBuffer;
    /// <summary>
    /// Set when drawing is about to begin and cleared by Blend, so that several reads after one
    /// drawing blend only once.
    /// </summary>
    private bool needsBlending;
    private Color clearColor = Color.Clear;

    /// <param name="depthBits">0, 16 or 24.</param>
    /// <param name="samples">More than 1 smooths edges while drawing.</param>
    public RenderTexture(
        int width,
        int height,
        RenderTextureFormat format = RenderTextureFormat.Rgba8,
        int depthBits = 0,
        bool mipmaps = false,
        int samples = 1
    )
        : base(width, height, mipmaps, "Render Texture")
    {
        if (depthBits is not (0 or 16 or 24))
            throw new ArgumentOutOfRangeException(nameof(depthBits), depthBits, "Depth must have 0, 16 or 24 bits.");
        Format = format;
        this.depthBits = depthBits;
        this.samples = samples;
        Wrap = TextureWrap.Clamp;
    }

    public RenderTextureFormat Format { get; }
    public bool HasDepth => depthBits > 0;
    internal int DepthBits => depthBits;
    internal int Samples => samples;
    public bool IsCreated => framebuffer != 0 && Handle != 0;

    /// <summary>Reads the picture back, which waits for the graphics card.</summary>
    public override Color32[] Pixels
    {
        // Every access reads the whole picture into a new array, so keep the result instead of
        // asking in a loop.
        get
        {
            var result = new Color32[Width * Height];
            Read(result, 0, Height);
            return result;
        }
        set =>
            throw new System.NotSupportedException(
                $"\"{Name}\" is a render texture: its pixels can only be drawn, not set."
            );
    }

    /// <summary>Reads some rows, from the bottom: a big picture can be fetched in strips over several frames.</summary>
    public unsafe void Read(Span<Color32> into, int firstRow, int rows)
    {
        // The last strip must be cut to fit: with a height of 1080, row 1000 allows 80 rows, and
        // asking for 100 throws.
        if (firstRow < 0 || rows < 0 || firstRow + rows > Height || into.Length < rows * Width)
            throw new ArgumentOutOfRangeException(
                nameof(rows),
                $"Rows {firstRow} to {firstRow + rows} of {Height} are out of range or don't fit."
            );
        // Without a device nothing gets drawn, so the picture is taken to be as it was last
        // cleared.
        if (!GraphicsDevice.IsOpen)
        {
            into[..(rows * Width)].Fill(clearColor);
            return;
        }
        // Blend comes first because the plain framebuffer lacks the latest drawing until then, and
        // because its copying changes which framebuffer is bound.
        Blend();
        GraphicsDevice.BindFramebuffer(FramebufferForReading);
        fixed (Color32* data = into)
            GraphicsDevice.Gl.ReadPixels(
                0,
                firstRow,
                (uint)Width,
                (uint)rows,
                PixelFormat.Rgba,
                PixelType.UnsignedByte,
                data
            );
    }

    /// <summary>
    /// Call this after drawing into a texture with mipmaps, or it would still show its former contents from afar.
    /// </summary>
    public void RefreshMipmaps()
    {
        if (GraphicsDevice.IsOpen)
            MakeMipmaps(0);
    }

    /// <summary>Frees the memory on the graphics card; the next use allocates it again.</summary>
    public void Release()
    {
        // Without an open device there is nothing to call for deleting.
        if (!IsCreated || !GraphicsDevice.IsOpen)
            return;
        FreeHandle();
        var gl = GraphicsDevice.Gl;
        if (framebuffer != 0)
            GraphicsDevice.DeleteFramebuffer(framebuffer);
        if (sampledBuffer != 0)
            GraphicsDevice.DeleteFramebuffer(sampledBuffer);
        // Depths here are textures, but those with several samples are renderbuffers, which need
        // another call to delete.
        if (depth != 0)
            GraphicsDevice.DeleteTexture(depth);
        if (depthCopy != 0)
            GraphicsDevice.DeleteTexture(depthCopy);
        if (depthCopyBuffer != 0)
            GraphicsDevice.DeleteFramebuffer(depthCopyBuffer);
        if (sampledColor != 0)
            gl.DeleteRenderbuffer(sampledColor);
        if (sampledDepth != 0)
            gl.DeleteRenderbuffer(sampledDepth);
        // Zeros make IsCreated false, so the next use goes through Create.
        framebuffer = sampledBuffer = depth = sampledColor = sampledDepth = depthCopy = depthCopyBuffer = 0;
    }

    /// <summary>The buffer that drawing goes to.</summary>
    internal uint FramebufferForDrawing
    {
        // Reading this has effects: it counts a picture, may allocate, and marks the samples as
        // unblended. Ask only when about to draw.
        get
        {
            PictureCount++;
            if (!IsCreated)
                Create();
            if (sampledBuffer == 0)
                return framebuffer;
            needsBlending = true;
            return sampledBuffer;
        }
    }

    /// <summary>
    /// The framebuffer with one sample a pixel. It doesn't blend by itself, so call Blend first, as
    /// Read does.
    /// </summary>
    internal uint FramebufferForReading
    {
        get
        {
            if (!IsCreated)
                Create();
            return framebuffer;
        }
    }

    /// <summary>The depth of the last drawing as a texture.</summary>
    internal uint DepthHandle => depth;

    /// <summary>
    /// Only Read uses this colour, when no device is open.
    /// </summary>
    internal void RememberClear(Color color) => clearColor = color;

    /// <summary>Turns several samples a pixel into one, once after drawing.</summary>
    internal void Blend(bool withDepth = false)
    {
        // This also skips the depths: once the colours are blended, asking again with depth copies
        // nothing until the next drawing.
        if (!needsBlending)
            return;
        needsBlending = false;
        // Copying from several samples to one is what makes OpenGL combine them.
        Copy(sampledBuffer, framebuffer, ClearBufferMask.ColorBufferBit);
        if (withDepth && depth != 0)
            Copy(sampledBuffer, framebuffer, ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Copies the current depths to a texture that can be read while drawing goes on.</summary>
    internal uint CopyDepth()
    {
        // With several samples, drawing goes to sampledBuffer, so the plain depth texture is free
        // to be read. With one sample it is attached to the very framebuffer being drawn to, and
        // reading it then is undefined, hence the separate copy. Either way another framebuffer is
        // bound afterwards, and the caller must bind its own again before drawing on.
        if (sampledBuffer != 0)
        {
            Copy(sampledBuffer, framebuffer, ClearBufferMask.DepthBufferBit);
            return depth;
        }
        if (depthCopy == 0)
            MakeDepthCopy();
        Copy(framebuffer, depthCopyBuffer, ClearBufferMask.DepthBufferBit);
        return depthCopy;
    }

    /// <summary>Makes the smaller levels from what has been drawn.</summary>
    internal void MakeMipmaps(int unit)
    {
        // Binds in any case, so the texture is on this unit even if it has no mipmaps.
        Bind(unit);
        if (!HasMipmaps)
            return;
        GraphicsDevice.BindForChange(unit, Handle);
        GraphicsDevice.Gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    /// <summary>
    /// There are no pixels in main memory to send, so this only makes sure the texture exists and
    /// binds it.
    /// </summary>
    private protected override void Upload(int unit)
    {
        if (!IsCreated)
            Create();
        GraphicsDevice.BindTexture(unit, Handle);
    }

    private protected override void WhenRemoved() => Release();

    private void MakeDepthCopy()
    {
        var gl = GraphicsDevice.Gl;
        // The same format as the depth it is copied from, which OpenGL demands for copying depths.
        depthCopy = MakeDepth();
        depthCopyBuffer = gl.GenFramebuffer();
        GraphicsDevice.BindFramebuffer(depthCopyBuffer);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.DepthAttachment,
            TextureTarget.Texture2D,
            depthCopy,
            0
        );
        // This framebuffer has no colours. Unless told so, older OpenGL versions consider it
        // incomplete.
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    /// <summary>Copies colours or depths between two framebuffers of the texture's size.</summary>
    private void Copy(uint from, uint to, ClearBufferMask what)
    {
        // Depths may only be copied with the nearest filter, and as both sides have the same size,
        // colours lose nothing by it. The two binds bypass GraphicsDevice, which therefore has to
        // forget the framebuffer it believes is bound.
        var gl = GraphicsDevice.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, what, BlitFramebufferFilter.Nearest);
        GraphicsDevice.ForgetFramebuffer();
    }

    private unsafe void Create()
    {
        // The parts that are optional are set below only where they are needed; elsewhere 0 must
        // say that they are absent.
        framebuffer = sampledBuffer = depth = sampledColor = sampledDepth = depthCopy = depthCopyBuffer = 0;
        var gl = GraphicsDevice.Gl;
        (InternalFormat inner, PixelFormat outer, PixelType type) = Format switch
        {
            RenderTextureFormat.SingleChannel => (InternalFormat.R8, PixelFormat.Red, PixelType.UnsignedByte),
            RenderTextureFormat.HalfFloat => (InternalFormat.Rgba16f, PixelFormat.Rgba, PixelType.HalfFloat),
            // Blue first, as windows have it: the finished picture is then copied there as it is.
            _ => (InternalFormat.Rgba8, PixelFormat.Bgra, PixelType.UnsignedByte),
        };
        var (width, height) = ((uint)Width, (uint)Height);
        TakeHandle(gl.GenTexture());
        GraphicsDevice.BindForChange(0, Handle);
        // Null reserves memory only: the contents are undefined until something is cleared or
        // drawn.
        gl.TexImage2D(TextureTarget.Texture2D, 0, inner, width, height, 0, outer, type, null);
        // A texture counts as complete only if all levels up to its highest exist, so either they
        // are allocated now or the highest is set to 0.
        if (HasMipmaps)
            gl.GenerateMipmap(TextureTarget.Texture2D);
        else
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);

        framebuffer = gl.GenFramebuffer();
        GraphicsDevice.BindFramebuffer(framebuffer);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            Handle,
            0
        );
        if (depthBits > 0)
        {
            depth = MakeDepth();
            GraphicsDevice.BindFramebuffer(framebuffer);
            gl.FramebufferTexture2D(
                FramebufferTarget.Framebuffer,
                FramebufferAttachment.DepthAttachment,
                TextureTarget.Texture2D,
                depth,
                0
            );
        }
        GraphicsDevice.CheckFramebuffer(this);

        // Asking for 8 where the device offers 4 gives 4. With 1 or fewer, sampledBuffer stays 0
        // and drawing goes straight into the texture.
        int count = Math.Min(samples, GraphicsDevice.MaxSamples);
        if (count <= 1)
            return;
        sampledBuffer = gl.GenFramebuffer();
        GraphicsDevice.BindFramebuffer(sampledBuffer);
        // A renderbuffer is enough, as shaders never read the samples; they only leave through
        // Copy.
        sampledColor = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, sampledColor);
        // The format equals that of the texture, as blending requires.
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)count, inner, width, height);
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer,
            sampledColor
        );
        // All attachments of a framebuffer need the same number of samples, so the depth gets the
        // same count as the colour.
        if (depthBits > 0)
        {
            sampledDepth = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, sampledDepth);
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)count, DepthFormat, width, height);
            gl.FramebufferRenderbuffer(
                FramebufferTarget.Framebuffer,
                FramebufferAttachment.DepthAttachment,
                RenderbufferTarget.Renderbuffer,
                sampledDepth
            );
        }
        GraphicsDevice.CheckFramebuffer(this);
    }

    /// <summary>
    /// Shared by the depth texture, its copy and the samples, because depths can only be copied
    /// between equal formats.
    /// </summary>
    private InternalFormat DepthFormat =>
        depthBits == 16 ? InternalFormat.DepthComponent16 : InternalFormat.DepthComponent24;

    /// <summary>
    /// The caller owns the new texture and must keep its number in a field that Release deletes.
    /// </summary>
    private unsafe uint MakeDepth()
    {
        var gl = GraphicsDevice.Gl;
        uint made = gl.GenTexture();
        GraphicsDevice.BindForChange(0, made);
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            DepthFormat,
            (uint)Width,
            (uint)Height,
            0,
            PixelFormat.DepthComponent,
            PixelType.UnsignedInt,
            null
        );
        // Blending neighbouring depths would give distances at which there is nothing. This filter
        // also needs no smaller levels, so one level makes the texture complete.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        return made;
    }
}
