using System.Diagnostics.CodeAnalysis;

namespace JUXFramework;

/// <summary>
/// A text that is still to be translated: its key and what goes into its places, which may be keys again. Without a key, the first
/// argument is the text itself.
/// </summary>
public class LanguageKey(string? key, params object[] args)
{
    public readonly string? key = key;
    public readonly object[] args = args;

    /// <summary>Of one without a key.</summary>
    internal string LiteralText => args[0]?.ToString() ?? "";

    [return: NotNullIfNotNull(nameof(key))]
    public static implicit operator LanguageKey?(string? key) => key is null ? null : new LanguageKey(key);
}
