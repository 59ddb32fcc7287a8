using System.Diagnostics.CodeAnalysis;

namespace JUXFramework;

/// <summary>
/// A text that is still to be translated: its key and the arguments for its placeholders, which may be keys too.
/// Without a key, the first argument is the text itself.
/// </summary>
public class LanguageKey(string? key, params object[] args)
{
    public readonly string? key = key;
    public readonly object[] args = args;

    /// <summary>The text itself, if there is no key.</summary>
    internal string LiteralText => args[0]?.ToString() ?? "";

    [return: NotNullIfNotNull(nameof(key))]
    public static implicit operator LanguageKey?(string? key) => key is null ? null : new LanguageKey(key);
}
