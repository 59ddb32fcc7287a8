using System;
using EngineLayer;

namespace JUXFramework;

public static class RenderTextureExtensions
{
    /// <summary>Clears colour and depth.</summary>
    public static void Clear(this RenderTexture texture, Color color)
    {
        using var _ = Drawing.Into(texture);
        Drawing.Clear(color);
    }

    /// <summary>A texture with what has been drawn so far.</summary>
    /// <param name="format">Which channels are kept. In memory a texture always has four.</param>
    public static Texture ToTexture2D(
        this RenderTexture source,
        TextureFormat format = TextureFormat.ARGB32,
        bool mipChain = false
    )
    {
        Color32[] pixels = source.Pixels;
        foreach (ref Color32 pixel in pixels.AsSpan())
        {
            if (format == TextureFormat.RGB24)
                pixel.a = 255;
            else if (format == TextureFormat.Alpha8)
                pixel.r = pixel.g = pixel.b = pixel.a;
        }
        return new Texture(source.Width, source.Height, mipChain) { Pixels = pixels };
    }
}
