using JUXFramework;

namespace FOZ;

internal static class LanguageNames
{
    /// <summary>What a language calls itself, which the English texts tell of all that the game speaks.</summary>
    public static string Of(SystemLanguage language) =>
        Language.GetRawTranslation(SystemLanguage.English, "language_" + language.ToString().ToLowerInvariant());
}
