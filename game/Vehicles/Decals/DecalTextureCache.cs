/*
 * Keeps at most one baked texture for each part and takes over its release, so a texture got from
 * here must not be used after another replaces it or the cache is cleared.
 */
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using EngineLayer;

namespace FOZ;

/// <summary>Owns the decal textures that were baked for the previews of parts.</summary>
public class DecalTextureCache
{
    private readonly Dictionary<PartInfo, RenderTexture> textures = [];

    public void Add(PartInfo part, RenderTexture texture)
    {
        // Adding the texture that is already held must not release it, because it stays in use.
        if (textures.TryGetValue(part, out RenderTexture? held) && held != texture)
            held.Release();
        textures[part] = texture;
    }

    public bool TryGet(PartInfo part, [NotNullWhen(true)] out RenderTexture? texture) =>
        textures.TryGetValue(part, out texture);

    public void Clear()
    {
        foreach (RenderTexture texture in textures.Values)
        {
            texture.Release();
            EngineObject.Destroy(texture);
        }

        textures.Clear();
        EngineLog.Note("DecalTextureCache cleared");
    }
}
