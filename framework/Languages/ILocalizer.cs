using EngineLayer;

namespace JUXFramework;

/// <summary>Puts translations into the texts of one screen, and keeps them in the player's language until it is destroyed.</summary>
public interface ILocalizer
{
    /// <summary>The font to take for a language in place of the given one, which may be that very one.</summary>
    UiFont GetFont(UiFont currentFont, SystemLanguage language);
    string GetFontName(UiFont currentFont, SystemLanguage language);

    void Set(UiText field, LanguageKey key);

    /// <param name="sysLanguage">Chooses the font. The text is that of the current language all the same.</param>
    void Set(UiText field, LanguageKey key, SystemLanguage sysLanguage);

    void Destroy();
}
