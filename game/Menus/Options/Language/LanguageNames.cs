using JUXFramework;

namespace FOZ;

internal static class LanguageNames
{
    /// <summary>What a language calls itself, in the order in which it is seen. The English texts know that also of those without a translation.</summary>
    public static string Of(SystemLanguage language)
    {
        string name = Language.GetRawTranslation(SystemLanguage.English, "language_" + language.ToString().ToLowerInvariant());
        return Language.GetLanguageInfo(language).textMode == TextDirection.RightToLeft ? RightToLeftText.Prepare(name) : name;
    }
}
