using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>All fonts that texts can use, by name. Filled once at the start.</summary>
public static class FontTable
{
    private static readonly Dictionary<string, UiFont> fonts = new(StringComparer.OrdinalIgnoreCase);

    private static readonly Dictionary<string, UiFont>.AlternateLookup<ReadOnlySpan<char>> byPart =
        fonts.GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>The font of texts that name none: the one that was added first.</summary>
    public static UiFont Default { get; private set; } = null!;

    public static void Add(UiFont font)
    {
        fonts[font.Name] = font;
        Default ??= font;
    }

    public static UiFont? Find(ReadOnlySpan<char> name) => byPart.TryGetValue(name, out var font) ? font : null;
}
