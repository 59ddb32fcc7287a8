/*
 * Looks up a substitute for a font in two steps: the group for the original font, then that
 * group's entry for the language. Groups and entries store names, which are resolved through the
 * FontTable whenever they are read.
 */
using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Fonts that stand in for others in some languages. The asset holds their names in the <see cref="FontTable"/>.
/// </summary>
public sealed class FontDatabase : DataAsset
{
    public List<FontReplacementGroup> fontReplacements = [];

    /// <summary>
    /// The first matching group decides, even if a later one has the same base font. Without a
    /// matching entry, Array.Find returns a default struct with a null name; whenever the lookup
    /// yields null, the original is returned.
    /// </summary>
    public UiFont GetFont(SystemLanguage language, UiFont original) =>
        fontReplacements.Find(group => group.BaseFont == original) is { } found
            ? Array.Find(found.Replacements, replacement => replacement.Language == language).ReplacementFont
                ?? original
            : original;

    public sealed class FontReplacementGroup
    {
        public string baseFont = "";
        public FontReplacement[] replacements = [];

        public UiFont? BaseFont => FontTable.Find(baseFont);
        public FontReplacement[] Replacements => replacements;
    }

    public struct FontReplacement
    {
        public SystemLanguage language;
        public string? replacementFont;

        public readonly SystemLanguage Language => language;
        public readonly UiFont? ReplacementFont => FontTable.Find(replacementFont);
    }
}
