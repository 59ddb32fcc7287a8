using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>Sprites by their names.</summary>
public sealed class SpriteAtlas(params Sprite[] sprites) : IEnumerable<Sprite>
{
    private readonly Dictionary<string, Sprite> sprites = sprites.ToDictionary(static sprite => sprite.Name);

    public IEnumerable<string> Names => sprites.Keys;
    public IEnumerable<Sprite> Sprites => sprites.Values;

    public Sprite this[string name]
    {
        get
        {
            try
            {
                return sprites[name];
            }
            catch (KeyNotFoundException error)
            {
                throw new InvalidOperationException($"Sprite atlas contains no sprite with name {name}.", error);
            }
        }
    }

    /// <summary>
    /// All sprites under a path, such as those of a sheet. Each call loads them anew: keep the atlas.
    /// </summary>
    public static SpriteAtlas FromResource(string resourcePath) => new(AssetStore.LoadAll<Sprite>(resourcePath));

    public IEnumerator<Sprite> GetEnumerator() => sprites.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
