/*
 * Turns a culture name into a SystemLanguage by the part before the first hyphen, so "pt-BR" and
 * "pt-PT" both give Portuguese. Only Chinese needs the rest of the name, to tell its two scripts
 * apart. Language uses the result as the device's language, its first choice and later its
 * fallback.
 */
using System;

namespace JUXFramework;

/// <summary>
/// The codes matched here are not the file codes of LanguageInfo: Belarusian is "be" here but "by"
/// there, and Indonesian "id" but "in". Matching is case-sensitive, and an empty or unlisted name
/// gives Unknown, which reads the English files.
/// </summary>
public static class SystemLanguages
{
    /// <param name="culture">Such as "pt-BR".</param>
    public static SystemLanguage Of(string culture) =>
        culture.Split('-')[0] switch
        {
            "af" => SystemLanguage.Afrikaans,
            "ar" => SystemLanguage.Arabic,
            "eu" => SystemLanguage.Basque,
            "be" => SystemLanguage.Belarusian,
            "bg" => SystemLanguage.Bulgarian,
            "ca" => SystemLanguage.Catalan,
            "cs" => SystemLanguage.Czech,
            "da" => SystemLanguage.Danish,
            "nl" => SystemLanguage.Dutch,
            "en" => SystemLanguage.English,
            "et" => SystemLanguage.Estonian,
            "fo" => SystemLanguage.Faroese,
            "fi" => SystemLanguage.Finnish,
            "fr" => SystemLanguage.French,
            "de" => SystemLanguage.German,
            "el" => SystemLanguage.Greek,
            "he" => SystemLanguage.Hebrew,
            "hu" => SystemLanguage.Hungarian,
            "is" => SystemLanguage.Icelandic,
            "id" => SystemLanguage.Indonesian,
            "it" => SystemLanguage.Italian,
            "ja" => SystemLanguage.Japanese,
            "ko" => SystemLanguage.Korean,
            "lv" => SystemLanguage.Latvian,
            "lt" => SystemLanguage.Lithuanian,
            "no" or "nb" or "nn" => SystemLanguage.Norwegian,
            "pl" => SystemLanguage.Polish,
            "pt" => SystemLanguage.Portuguese,
            "ro" => SystemLanguage.Romanian,
            "ru" => SystemLanguage.Russian,
            "sr" or "hr" or "bs" => SystemLanguage.SerboCroatian,
            "sk" => SystemLanguage.Slovak,
            "sl" => SystemLanguage.Slovenian,
            "es" => SystemLanguage.Spanish,
            "sv" => SystemLanguage.Swedish,
            "th" => SystemLanguage.Thai,
            "tr" => SystemLanguage.Turkish,
            "uk" => SystemLanguage.Ukrainian,
            "vi" => SystemLanguage.Vietnamese,
            "zh" when IsTraditional(culture) => SystemLanguage.ChineseTraditional,
            "zh" => SystemLanguage.ChineseSimplified,
            _ => SystemLanguage.Unknown,
        };

    /// <summary>
    /// A script in the name outweighs the region: "zh-Hans-HK" is simplified, although "zh-HK" is
    /// traditional. A bare "zh" has neither and counts as simplified.
    /// </summary>
    private static bool IsTraditional(string culture) =>
        culture.Contains("Hant", StringComparison.Ordinal)
        || (!culture.Contains("Hans", StringComparison.Ordinal) && culture.Split('-')[^1] is "TW" or "HK" or "MO");
}
