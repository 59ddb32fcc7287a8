using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// Textures to draw into for a moment: the light of a camera, steps of an effect. They are used again and again.
/// </summary>
internal static class TargetPool
{
    private const int FramesToKeep = 60;

    private static readonly List<Entry> free = [];

    public static RenderTexture Take(
        int width,
        int height,
        RenderTextureFormat format,
        int depthBits = 0,
        int samples = 1,
        bool mipmaps = false
    )
    {
        var wanted = new Key(width, height, format, depthBits, samples, mipmaps);
        for (int i = free.Count - 1; i >= 0; i--)
        {
            if (free[i].Key != wanted)
                continue;
            var found = free[i].Texture;
            free.RemoveAt(i);
            return found;
        }
        return new RenderTexture(width, height, format, depthBits, mipmaps, samples) { Name = "Picture in the making" };
    }

    public static void Return(RenderTexture texture)
    {
        var key = new Key(
            texture.Width,
            texture.Height,
            texture.Format,
            texture.DepthBits,
            texture.Samples,
            texture.HasMipmaps
        );
        free.Add(new Entry(key, texture, Clock.FrameCount));
    }

    /// <summary>
    /// Frees textures that haven't been used for a while, such as those for a former size of the window.
    /// </summary>
    public static void Trim()
    {
        for (int i = free.Count - 1; i >= 0; i--)
        {
            if (Clock.FrameCount - free[i].ReturnedInFrame < FramesToKeep)
                continue;
            EngineObject.DestroyNow(free[i].Texture);
            free.RemoveAt(i);
        }
    }

    public static void Release()
    {
        foreach (var entry in free)
            EngineObject.DestroyNow(entry.Texture);
        free.Clear();
    }

    private readonly record struct Key(
        int Width,
        int Height,
        RenderTextureFormat Format,
        int DepthBits,
        int Samples,
        bool Mipmaps
    );

    private readonly record struct Entry(Key Key, RenderTexture Texture, int ReturnedInFrame);
}
