using JUXFramework;

namespace FOZ;

internal static class LanguageNames
{
    /// <summary>A language's own name for itself. The English texts have it for each language of the game.</summary>
    public static string Of(SystemLanguage language) =>
        Language.GetRawTranslation(SystemLanguage.English, "language_" + language.ToString().ToLowerInvariant());
}
