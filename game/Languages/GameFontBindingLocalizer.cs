/*
 * Binds a replacement font to every base font of the theme for nine languages. The static
 * constructor does this, so it runs once, before the class is first used.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Knows which font has the letters of each language.</summary>
public sealed class GameFontBindingLocalizer : Localizer
{
    static GameFontBindingLocalizer()
    {
        (SystemLanguage Language, string Font)[] replacements =
        [
            (SystemLanguage.Russian, "Russian"),
            (SystemLanguage.Arabic, "Arabic"),
            (SystemLanguage.Hebrew, "Hebrew"),
            (SystemLanguage.Chinese, "Chinese"),
            (SystemLanguage.ChineseSimplified, "Chinese"),
            (SystemLanguage.ChineseTraditional, "Chinese"),
            (SystemLanguage.Thai, "THAI"),
            (SystemLanguage.Japanese, "Japanese"),
            (SystemLanguage.Korean, "Korean"),
        ];
        // Crosses all base fonts with all rows; the three Chinese values share one font.
        foreach (var (baseFont, _) in ThemeFonts.BaseFonts)
        foreach (var (language, font) in replacements)
            BindFont(baseFont, language, font);
    }
}
