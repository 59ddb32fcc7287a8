using System.Collections.Generic;
using System.Linq;

namespace EngineLayer;

/// <summary>
/// Several sprites in one texture. <see cref="AssetStore.LoadAll{T}(string)"/> returns them one by one.
/// </summary>
public sealed class SpriteSheet : EngineObject
{
    internal SpriteSheet(Texture texture, IEnumerable<SpriteSlice> slices)
    {
        Texture = texture;
        Sprites = slices
            .Select(slice => new Sprite(slice.Name, texture, slice.Rect) { Border = slice.Border })
            .ToArray();
    }

    public Texture Texture { get; }
    public IReadOnlyList<Sprite> Sprites { get; }
}
