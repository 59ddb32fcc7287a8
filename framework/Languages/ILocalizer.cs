using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Puts translations into the texts of one screen, and keeps them in the player's language until it is destroyed.
/// </summary>
public interface ILocalizer
{
    /// <summary>The font to use for a language in place of the given one; it may be the same.</summary>
    UiFont GetFont(UiFont currentFont, SystemLanguage language);
    string GetFontName(UiFont currentFont, SystemLanguage language);

    void Set(UiText field, LanguageKey key);

    /// <param name="sysLanguage">Chooses only the font. The text is always in the current language.</param>
    void Set(UiText field, LanguageKey key, SystemLanguage sysLanguage);

    void Destroy();
}
