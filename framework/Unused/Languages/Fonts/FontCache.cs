using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A component beside a text, with the fonts for the scripts that <see cref="FontCompatibilityText"/> finds in it.
/// </summary>
public sealed class FontCache : Component
{
    public UiText inputField = null!;
    public List<FontAssociation> fontAssociations = [];

    public string GetFont(SystemLanguage language) =>
        fontAssociations.Find(association => association.language == language).fontAssetName ?? inputField.Font.Name;

    public readonly record struct FontAssociation(SystemLanguage language, string? fontAssetName);
}
