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
    public static Texture ToTexture2D(this RenderTexture source, bool mipChain = false) =>
        new(source.Width, source.Height, mipChain) { Pixels = source.Pixels };
}
