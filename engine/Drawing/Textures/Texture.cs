using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// A picture for surfaces and screens. Its pixels are also kept in memory, row 0 at the bottom, and go to the graphics
/// card when the picture is first drawn. Colours stay sRGB on the way; shaders that need light convert them.
/// </summary>
public class Texture : EngineObject
{
    private static int droppedMipLevels;

    private readonly bool hasMipmaps;
    private Color32[] pixels = [];
    private int levelsMissing; // from the pixels, which are read again when they are asked for
    private TextureFilter filter = TextureFilter.Linear;
    private TextureWrap wrap;
    private int anisotropy = 1;
    private bool isShownLarge;
    private bool arePixelsNew,
        areSettingsNew = true;
    private int settingsSeen;
    private int levelsLeftOut; // of the picture on the card
    private int drawnInFrame;
    private uint handle;
    private int generation; // of the graphics card that the handle belongs to

    public Texture(int width, int height, bool mipmaps = true)
        : this(width, height, mipmaps, "")
    {
        pixels = new Color32[width * height];
        arePixelsNew = true;
    }

    /// <summary>
    /// A picture that is made when it is first needed, and again if its pixels have been dropped since.
    /// </summary>
    public Texture(int width, int height, Func<Color32[]> make)
        : this(width, height, mipmaps: true, "") => (ReadAgain, arePixelsNew) = (_ => (make(), 0), true);

    /// <summary>
    /// A texture that has only the levels it shows. <see cref="ReadAgain"/> must be set before it is used.
    /// </summary>
    internal Texture(int width, int height, Color32[] pixels, int levelsMissing)
        : this(width, height, mipmaps: true, "")
    {
        this.pixels = pixels;
        this.levelsMissing = levelsMissing;
        arePixelsNew = true;
    }

    private protected Texture(int width, int height, bool mipmaps, string name)
    {
        if (width <= 0 || height <= 0)
            throw new ArgumentOutOfRangeException(nameof(width), $"A texture can't have a size of {width} x {height}.");
        Width = width;
        Height = height;
        hasMipmaps = mipmaps;
        Name = name;
    }

    /// <summary>
    /// How many of the finest levels are left out of textures with mipmaps, 0..2. This saves time on slow machines.
    /// Pictures that a screen shows large keep theirs, or they would be blurred.
    /// </summary>
    public static int DroppedMipLevels
    {
        get => droppedMipLevels;
        set
        {
            droppedMipLevels = Math.Clamp(value, 0, 2);
            SettingsOfAll++;
        }
    }

    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public bool HasMipmaps => hasMipmaps;

    /// <summary>The array handed in is kept, not copied; hand it in again after changing it.</summary>
    public virtual Color32[] Pixels
    {
        get
        {
            if ((pixels.Length == 0 || levelsMissing > 0) && ReadAgain is not null)
                (pixels, levelsMissing) = ReadAgain(0);
            ReadAgain = null; // the caller may change them, or ask again
            return pixels;
        }
        set
        {
            if (value.Length != Width * Height)
                throw new ArgumentException(
                    $"\"{Name}\" has {Width} x {Height} pixels, not {value.Length}.",
                    nameof(value)
                );
            pixels = value;
            levelsMissing = 0;
            ReadAgain = null;
            arePixelsNew = true;
            PictureCount++;
        }
    }

    public TextureFilter Filter
    {
        get => filter;
        set => (filter, areSettingsNew) = (value, true);
    }

    public TextureWrap Wrap
    {
        get => wrap;
        set => (wrap, areSettingsNew) = (value, true);
    }

    /// <summary>How many samples keep the texture sharp on ground seen at a flat angle, 1 to 16.</summary>
    public int Anisotropy
    {
        get => anisotropy;
        set => (anisotropy, areSettingsNew) = (Math.Clamp(value, 1, 16), true);
    }

    /// <summary>The colour at a point, blended between the four nearest pixels, as a shader would see it.</summary>
    public Color Sample(float u, float v)
    {
        float x = u * Width - 0.5f,
            y = v * Height - 0.5f;
        int left = (int)MathF.Floor(x),
            low = (int)MathF.Floor(y);
        float right = x - left,
            high = y - low;
        return Color.LerpFree(
            Color.LerpFree(At(left, low), At(left + 1, low), right),
            Color.LerpFree(At(left, low + 1), At(left + 1, low + 1), right),
            high
        );
    }

    /// <summary>
    /// Whether a screen shows the texture so large that it needs its finest levels. They are then kept at all settings.
    /// </summary>
    internal bool IsShownLarge
    {
        get => isShownLarge;
        set
        {
            if (value != isShownLarge)
                (isShownLarge, areSettingsNew) = (value, true);
        }
    }

    private int DroppedLevels => isShownLarge ? 0 : droppedMipLevels;
    private int UnseenLevels => hasMipmaps && !isShownLarge ? LevelsToLeaveOut(Width, Height) : 0;

    /// <summary>Increases whenever the texture may show something else.</summary>
    internal int PictureCount { get; private protected set; }

    /// <summary>
    /// Reads the pixels again. If set, they leave memory once they are on the graphics card, which only gets the levels
    /// that it shows. The function is given how many of the finest levels aren't needed, and returns how many of those
    /// it has left out.
    /// </summary>
    internal Func<int, (Color32[] Pixels, int LevelsMissing)>? ReadAgain { get; set; }

    /// <summary>
    /// The number of levels to leave out: as many as the settings drop, unless the picture can't be halved so often.
    /// </summary>
    internal static int LevelsToLeaveOut(int width, int height) =>
        Math.Min(droppedMipLevels, BitOperations.TrailingZeroCount(width | height));

    /// <summary>Halves the size of a picture. The result may overwrite the source.</summary>
    /// <param name="width">The width of the smaller picture, as is the height.</param>
    internal static void Halve(ReadOnlySpan<Color32> pixels, Span<Color32> half, int width, int height)
    {
        for (int y = 0; y < height; y++)
        for (int x = 0, i = y * width * 4; x < width; x++, i += 2)
        {
            Color32 a = pixels[i],
                b = pixels[i + 1],
                c = pixels[i + width * 2],
                d = pixels[i + width * 2 + 1];
            half[y * width + x] = new Color32(
                Mean(a.r + b.r + c.r + d.r),
                Mean(a.g + b.g + c.g + d.g),
                Mean(a.b + b.b + c.b + d.b),
                Mean(a.a + b.a + c.a + d.a)
            );
        }

        static byte Mean(int sum) => (byte)((sum + 2) / 4);
    }

    internal void ForgetUnseenPixels()
    {
        if (ReadAgain is not null && Handle == 0)
            pixels = [];
    }

    /// <summary>
    /// Removes the texture from the graphics card if it can be read again, and either has not been drawn since the
    /// given frame or has finer levels there than the settings show.
    /// </summary>
    internal void LeaveCard(int frame)
    {
        if (ReadAgain is not null && (levelsLeftOut < UnseenLevels || drawnInFrame < frame))
            FreeHandle();
    }

    /// <summary>Increases when all textures must apply their settings again.</summary>
    internal static int SettingsOfAll { get; private set; }

    /// <summary>Makes all textures apply their settings again after a change of quality.</summary>
    internal static void RenewSettings() => SettingsOfAll++;

    internal uint Handle => generation == GraphicsDevice.Generation ? handle : 0;

    /// <summary>Binds the texture for drawing and brings the card's copy up to date first.</summary>
    internal void Bind(int unit)
    {
        if (levelsLeftOut > 0 && (arePixelsNew || levelsLeftOut > DroppedLevels))
            FreeHandle();
        drawnInFrame = Clock.FrameCount;
        if (Handle == 0 || arePixelsNew)
            Upload(unit);
        else
            GraphicsDevice.BindTexture(unit, handle);
        if (!areSettingsNew && settingsSeen == SettingsOfAll)
            return;
        areSettingsNew = false;
        settingsSeen = SettingsOfAll;
        // A texture that is bound already need not sit in the active unit, so it is bound afresh.
        GraphicsDevice.BindForChange(unit, handle);
        ApplySettings();
    }

    private protected void TakeHandle(uint newHandle) =>
        (handle, generation, areSettingsNew) = (newHandle, GraphicsDevice.Generation, true);

    private protected virtual unsafe void Upload(int unit)
    {
        var gl = GraphicsDevice.Gl;
        bool isFirst = Handle == 0;
        if (ReadAgain is not null)
        {
            int levels = isFirst ? UnseenLevels : 0;
            if (pixels.Length == 0 || levelsMissing > DroppedLevels)
                (pixels, levelsMissing) = ReadAgain(levels);
            LeaveOutLevels(levels);
        }
        levelsLeftOut = levelsMissing;
        var (width, height) = (Width >> levelsLeftOut, Height >> levelsLeftOut);
        Color32[] shown = pixels;
        if (ReadAgain is not null)
            (pixels, levelsMissing) = ([], 0);

        if (isFirst)
            TakeHandle(gl.GenTexture());
        GraphicsDevice.BindForChange(unit, handle);
        fixed (Color32* data = shown)
        {
            if (isFirst)
                gl.TexImage2D(
                    TextureTarget.Texture2D,
                    0,
                    InternalFormat.Rgba8,
                    (uint)width,
                    (uint)height,
                    0,
                    PixelFormat.Rgba,
                    PixelType.UnsignedByte,
                    data
                );
            else
                gl.TexSubImage2D(
                    TextureTarget.Texture2D,
                    0,
                    0,
                    0,
                    (uint)width,
                    (uint)height,
                    PixelFormat.Rgba,
                    PixelType.UnsignedByte,
                    data
                );
        }
        if (hasMipmaps)
            gl.GenerateMipmap(TextureTarget.Texture2D);
        arePixelsNew = false;
    }

    private protected override void WhenRemoved() => FreeHandle();

    private protected void FreeHandle()
    {
        if (Handle != 0 && GraphicsDevice.IsOpen)
            GraphicsDevice.DeleteTexture(handle);
        handle = 0;
    }

    private void LeaveOutLevels(int levels)
    {
        for (; levelsMissing < levels; levelsMissing++)
        {
            var (width, height) = (Width >> levelsMissing + 1, Height >> levelsMissing + 1);
            var half = new Color32[width * height];
            Halve(pixels, half, width, height);
            pixels = half;
        }
    }

    private void ApplySettings()
    {
        var gl = GraphicsDevice.Gl;
        var min = (filter, hasMipmaps) switch
        {
            (TextureFilter.Point, _) => TextureMinFilter.Nearest,
            (_, true) => Quality.Step == 0 && !isShownLarge
                ? TextureMinFilter.LinearMipmapNearest
                : TextureMinFilter.LinearMipmapLinear,
            _ => TextureMinFilter.Linear,
        };
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)min);
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureMagFilter,
            (int)(filter == TextureFilter.Point ? TextureMagFilter.Nearest : TextureMagFilter.Linear)
        );
        int mode = (int)(wrap == TextureWrap.Clamp ? TextureWrapMode.ClampToEdge : TextureWrapMode.Repeat);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, mode);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, mode);
        // What is drawn goes into the first level, and the others are made from the base level: so a render texture
        // can't do without it.
        if (hasMipmaps && this is not RenderTexture)
        {
            int levels = (int)MathF.Log2(Math.Max(Width, Height));
            gl.TexParameter(
                TextureTarget.Texture2D,
                TextureParameterName.TextureBaseLevel,
                Math.Min(DroppedLevels, levels) - levelsLeftOut
            );
        }
        // A world that is drawn smaller than it is shown would pick levels that look washed out.
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureLodBias,
            isShownLarge ? 0f : MathF.Min(MathF.Log2(Quality.RenderScale), 0f)
        );
        if (GraphicsDevice.MaxAnisotropy > 1f)
            gl.TexParameter(
                TextureTarget.Texture2D,
                (TextureParameterName)GLEnum.TextureMaxAnisotropy,
                MathF.Min(anisotropy, GraphicsDevice.MaxAnisotropy)
            );
    }

    private Color At(int x, int y)
    {
        if (wrap == TextureWrap.Clamp)
            (x, y) = (Math.Clamp(x, 0, Width - 1), Math.Clamp(y, 0, Height - 1));
        else
            (x, y) = ((x % Width + Width) % Width, (y % Height + Height) % Height);
        return Pixels[y * Width + x];
    }
}
