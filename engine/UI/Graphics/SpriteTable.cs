/*
 * Looks up sprites by name, ignoring case; a later sprite of the same name replaces the earlier
 * one.
 */
using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>The sprites that texts can show with the tag "sprite", by name.</summary>
public static class SpriteTable
{
    private static readonly Dictionary<string, Sprite> sprites = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Dictionary<string, Sprite>.AlternateLookup<ReadOnlySpan<char>> byPart =
        sprites.GetAlternateLookup<ReadOnlySpan<char>>();

    public static void Add(Sprite sprite) => sprites[sprite.Name] = sprite;

    /// <summary>
    /// Searches by span, so no string is made; a sprite that no longer exists counts as missing.
    /// </summary>
    public static Sprite? Find(ReadOnlySpan<char> name) =>
        byPart.TryGetValue(name, out var sprite) && sprite.Exists() ? sprite : null;
}
