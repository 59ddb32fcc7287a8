/*
 * Maps each supported language to the code of its text files, its culture and its writing
 * direction. Language looks entries up here whenever it loads a table, translates a text or
 * formats numbers and dates. Its fallbacks rest on two entries: Unknown stands in for a language
 * that has none, and the code "en" names the table that supplies missing texts.
 */
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>The file code, the formats and the writing direction of a language.</summary>
public sealed class LanguageInfo(string code, int cultureCode, TextDirection textMode = TextDirection.LeftToRight)
{
    /// <summary>
    /// Languages with the same code share one loaded table in Language: the three Chinese entries
    /// all read "zh" files and differ only in culture. A language entered twice would not fail
    /// here, as the later entry replaces the earlier.
    /// </summary>
    private static readonly Dictionary<SystemLanguage, LanguageInfo> languageInfo = new()
    {
        [SystemLanguage.Afrikaans] = new("af", 0x0436),
        [SystemLanguage.Arabic] = new("ar", 0x3C01, TextDirection.RightToLeft),
        [SystemLanguage.Basque] = new("eu", 0x042D),
        [SystemLanguage.Belarusian] = new("by", 0x0423),
        [SystemLanguage.Bulgarian] = new("bg", 0x0402),
        [SystemLanguage.Catalan] = new("ca", 0x0403),
        [SystemLanguage.Chinese] = new("zh", 0x0804),
        [SystemLanguage.Czech] = new("cs", 0x0405),
        [SystemLanguage.Danish] = new("da", 0x0406),
        [SystemLanguage.Dutch] = new("nl", 0x0413),
        [SystemLanguage.English] = new("en", 0x0409),
        [SystemLanguage.Estonian] = new("et", 0x0425),
        [SystemLanguage.Faroese] = new("fo", 0x0438),
        [SystemLanguage.Finnish] = new("fi", 0x040B),
        [SystemLanguage.French] = new("fr", 0x040C),
        [SystemLanguage.German] = new("de", 0x0407),
        [SystemLanguage.Greek] = new("el", 0x0408),
        [SystemLanguage.Hebrew] = new("he", 0x040D, TextDirection.RightToLeft),
        [SystemLanguage.Hungarian] = new("hu", 0x040E),
        [SystemLanguage.Icelandic] = new("is", 0x040F),
        [SystemLanguage.Indonesian] = new("in", 0x0421),
        [SystemLanguage.Italian] = new("it", 0x0410),
        [SystemLanguage.Japanese] = new("ja", 0x0411),
        [SystemLanguage.Korean] = new("ko", 0x0412),
        [SystemLanguage.Latvian] = new("lv", 0x0426),
        [SystemLanguage.Lithuanian] = new("lt", 0x0427),
        [SystemLanguage.Norwegian] = new("no", 0x0414),
        [SystemLanguage.Polish] = new("pl", 0x0415),
        [SystemLanguage.Portuguese] = new("pt", 0x0416),
        [SystemLanguage.Romanian] = new("ro", 0x0418),
        [SystemLanguage.Russian] = new("ru", 0x0419),
        [SystemLanguage.SerboCroatian] = new("sh", 0x0C1A),
        [SystemLanguage.Slovak] = new("sk", 0x041B),
        [SystemLanguage.Slovenian] = new("sl", 0x0424),
        [SystemLanguage.Spanish] = new("es", 0x0C0A),
        [SystemLanguage.Swedish] = new("sv", 0x041D),
        [SystemLanguage.Thai] = new("th", 0x041E),
        [SystemLanguage.Turkish] = new("tr", 0x041F),
        [SystemLanguage.Ukrainian] = new("uk", 0x0422),
        [SystemLanguage.Vietnamese] = new("vi", 0x042A),
        [SystemLanguage.ChineseSimplified] = new("zh", 0x0004),
        [SystemLanguage.ChineseTraditional] = new("zh", 0x7C04),
        [SystemLanguage.Unknown] = new("en", 0x0409),
    };

    /// <summary>
    /// The code at the end of the language's file names. Not always the standard one ("by", "in", "sh"), and some
    /// languages share one.
    /// </summary>
    public readonly string isoCode = code;

    /// <summary>The Windows locale identifier, for numbers and dates.</summary>
    public readonly int CultureCode = cultureCode;

    /// <summary>
    /// RightToLeft makes Language run translations through RightToLeftText and write numbers with
    /// the invariant culture's digits and signs.
    /// </summary>
    public readonly TextDirection textMode = textMode;

    /// <summary>
    /// Returns null for a language without an entry. Language.Select turns that into a
    /// NotSupportedException instead of trying another language.
    /// </summary>
    public static LanguageInfo? GetInfo(SystemLanguage language) => languageInfo.GetValueOrDefault(language);

    /// <summary>
    /// Language passes the Unknown entry as the default, so a language without an entry is read as
    /// English, with code "en" and culture 0x0409.
    /// </summary>
    public static LanguageInfo GetInfoOrDefault(SystemLanguage language, LanguageInfo defaultInfo) =>
        GetInfo(language) ?? defaultInfo;

    /// <summary>
    /// Also true for Unknown, which has an entry of its own.
    /// </summary>
    public static bool ContainsKey(SystemLanguage language) => languageInfo.ContainsKey(language);
}
