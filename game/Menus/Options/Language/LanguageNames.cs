using JUXFramework;

namespace FOZ;

internal static class LanguageNames
{
    /// <summary>What a language calls itself. The English texts know that also of those without a translation.</summary>
    public static string Of(SystemLanguage language) =>
        Language.GetRawTranslation(SystemLanguage.English, "language_" + language.ToString().ToLowerInvariant());
}
