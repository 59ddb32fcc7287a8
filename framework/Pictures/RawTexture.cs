using System;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using EngineLayer;

namespace JUXFramework;

/// <summary>The pixels of a picture for reading, the bottom row first. The texture must not change meanwhile.</summary>
public partial class RawTexture
{
    // Only one of these is set, so that a texture's own pixels need not be copied into bytes.
    private readonly Color32[]? pixels;
    private readonly byte[]? bytes;
    private RawTextureFormatter formatter;

    public RawTexture(Texture texture)
        : this(texture.Pixels, texture.Width, texture.Height) { }

    public RawTexture(Color32[] pixels, int width, int height)
        : this(width, height, TextureFormat.RGBA32) => this.pixels = pixels;

    public RawTexture(byte[] bytes, int width, int height, TextureFormat format)
        : this(width, height, format) => this.bytes = bytes;

    private RawTexture(int width, int height, TextureFormat format)
    {
        (this.width, this.height) = (width, height);
        SetFormat(format);
    }

    public int width { get; set; }
    public int height { get; set; }
    public int dimension => 2;

    /// <summary>A copy of the bytes.</summary>
    public byte[] Bytes => Raw.ToArray();

    private ReadOnlySpan<byte> Raw => bytes is not null ? bytes : MemoryMarshal.AsBytes<Color32>(pixels);

    /// <summary>Sets how the bytes are read; they don't change.</summary>
    [MemberNotNull(nameof(formatter))]
    public void SetFormat(TextureFormat format) =>
        formatter = format switch
        {
            TextureFormat.Alpha8 => new Alpha8RawTextureFormatter(),
            TextureFormat.RGB24 => new RGBRawTextureFormatter(),
            TextureFormat.RGBA32 => new RGBARawTextureFormatter(),
            TextureFormat.ARGB32 => new ARGBRawTextureFormatter(),
            _ => throw new NotSupportedException($"RawTexture does not support format: {format}"),
        };

    /// <summary>Coordinates outside the picture give the pixel at its edge.</summary>
    public Color32 GetColor32(int x, int y) =>
        formatter.GetColor32(
            Raw,
            formatter.Channels * (Maths.Clamp(x, 0, width - 1) + Maths.Clamp(y, 0, height - 1) * width)
        );

    public Color GetColor(int x, int y) => GetColor32(x, y);

    /// <summary>Coordinates outside the picture start again on the other side.</summary>
    public Color GetPixel(float x, float y) => GetColor((int)Mod(x, width), (int)Mod(y, height));

    /// <summary>Blends four pixels. 0..1 covers the whole picture, which repeats beyond that.</summary>
    public Color GetPixelBilinear(float u, float v)
    {
        float x = width * u,
            y = height * v,
            x0 = MathF.Floor(x),
            y0 = MathF.Floor(y),
            fx = x - x0,
            fy = y - y0;
        Color low = Color.LerpFree(GetPixel(x0, y0), GetPixel(x0 + 1f, y0), fx);
        Color high = Color.LerpFree(GetPixel(x0, y0 + 1f), GetPixel(x0 + 1f, y0 + 1f), fx);
        return Color.LerpFree(low, high, fy);
    }

    /// <summary>Column by column, unlike the pixels of a texture.</summary>
    public Color32[] GetColors32()
    {
        var colors = new Color32[width * height];
        for (int i = 0; i < colors.Length; i++)
            colors[i] = GetColor32(i / height, i % height);
        return colors;
    }

    /// <inheritdoc cref="GetColors32"/>
    public Color[] GetColors() => Array.ConvertAll(GetColors32(), color => (Color)color);

    /// <summary>The remainder with the sign of <paramref name="y"/>; all of x when that is 0.</summary>
    public static float Mod(float x, float y) => y == 0f ? x : Maths.Mod(x, y);

    public static float WrapBetween(float value, float min, float max) => Mod(value - min, max - min) + min;
}
