using System;
using System.Buffers;
using System.Globalization;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Helpers for texts. Text for players follows their language; names, paths and markup are the same everywhere.
/// </summary>
public static partial class StringExtensions
{
    // The characters forbidden by any system we run on: a save made on one of them must open on the others.
    private static readonly SearchValues<char> invalidInFileNames = SearchValues.Create([
        .. "\"<>|:*?\\/",
        .. Enumerable.Range(0, 32).Select(code => (char)code),
    ]);

    /// <summary>The text in UTF-8; no bytes for null.</summary>
    public static byte[] ToBytes(this string? text) => Encoding.UTF8.GetBytes(text ?? "");

    public static bool IsValidEmail(this string text) => EmailPattern().IsMatch(text);

    public static string? Truncate(this string? text, int maxLength) =>
        string.IsNullOrEmpty(text) || text.Length <= maxLength ? text : text[..maxLength];

    /// <summary>
    /// A text that can be the name of a file on every system, and only that: "." and ".." would be folders.
    /// </summary>
    public static string ReplaceInvalidFileNameChars(this string text, string replacement = "")
    {
        if (text.AsSpan().ContainsAny(invalidInFileNames))
        {
            var result = new StringBuilder(text.Length);
            foreach (char character in text)
            {
                if (invalidInFileNames.Contains(character))
                    result.Append(replacement);
                else
                    result.Append(character);
            }
            text = result.ToString();
        }
        return text is "." or ".." ? text.Replace(".", replacement) : text;
    }

    public static string Reverse(this string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        char[] characters = text.ToCharArray();
        Array.Reverse(characters);
        return new string(characters);
    }

    public static string[] ToLines(this string? text) => text.ToSafeString().Split('\n');

    /// <summary>Takes one suffix off, if it is there.</summary>
    public static string TrimEnd(this string text, string toRemove) =>
        text.EndsWith(toRemove, StringComparison.Ordinal) ? text[..^toRemove.Length] : text;

    /// <summary>Takes one prefix off, if it is there.</summary>
    public static string TrimStart(this string text, string toRemove) =>
        text.StartsWith(toRemove, StringComparison.Ordinal) ? text[toRemove.Length..] : text;

    /// <summary>
    /// The regular expression for a path in which ? is any character and * any run of them, slashes included.
    /// </summary>
    public static string WildCardToRegular(this string pattern)
    {
        string path = Regex.Escape(pattern.Replace('\\', '/').TrimStart('/'));
        return @"^[\/\\]?" + path.Replace("/", @"[\/\\]").Replace(@"\?", ".").Replace(@"\*", ".*") + "$";
    }

    public static bool MatchesPath(this string path, string pattern) =>
        Regex.IsMatch(path, pattern.WildCardToRegular());

    /// <summary>Whether the path matches all patterns.</summary>
    public static bool MatchesPaths(this string path, string[] patterns) => patterns.All(path.MatchesPath);

    /// <summary>"monsterTruck" becomes "monster truck".</summary>
    public static string ToSentenceCase(this string text) =>
        HumpPattern().Replace(text, match => $"{match.Value[0]} {char.ToLower(match.Value[1])}");

    public static string FirstCharToUpper(this string? text) =>
        string.IsNullOrEmpty(text)
            ? throw new ArgumentException("Input string cannot be null, or equal to string.Empty")
            : char.ToUpper(text[0]) + text[1..];

    /// <summary>Wraps the text in colour markup.</summary>
    public static string Colorize(this string text, Color color) => $"<color={color.ToHexRGBA()}>{text}</color>";

    /// <summary>
    /// Wraps the text in markup that gives each character the same width, so that running digits stand still.
    /// </summary>
    public static string Monospaced(this string text, float spacing = 3f) =>
        string.Create(CultureInfo.InvariantCulture, $"<mspace={spacing}em>{text}</mspace>");

    public static string Format(this string format, object? argument) => string.Format(format, argument);

    public static string Format(this string format, object? first, object? second) =>
        string.Format(format, first, second);

    public static string Format(this string format, object? first, object? second, object? third) =>
        string.Format(format, first, second, third);

    public static string Format(this string format, params object?[] arguments) => string.Format(format, arguments);

    public static string Format(this string format, IFormatProvider provider, params object?[] arguments) =>
        string.Format(provider, format, arguments);

    /// <summary>How many characters must be added, removed or replaced to turn one text into the other.</summary>
    public static int LevenshteinDistance(this string? text, string? other)
    {
        if (string.IsNullOrEmpty(text))
            return other?.Length ?? 0;
        if (string.IsNullOrEmpty(other))
            return text.Length;

        // One row of the table is enough: entries not yet replaced are still those of the row above, and diagonal is
        // the last one replaced.
        int[] row = Enumerable.Range(0, other.Length + 1).ToArray();
        for (int i = 0; i < text.Length; i++)
        {
            int diagonal = row[0]++;
            for (int j = 0; j < other.Length; j++)
            {
                int above = row[j + 1];
                row[j + 1] = Math.Min(Math.Min(above, row[j]) + 1, diagonal + (text[i] == other[j] ? 0 : 1));
                diagonal = above;
            }
        }
        return row[^1];
    }

    [GeneratedRegex(
        @"^([a-zA-Z0-9_\-\.]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([a-zA-Z0-9\-]+\.)+))([a-zA-Z]{2,4}|[0-9]{1,3})(\]?)\z"
    )]
    private static partial Regex EmailPattern();

    [GeneratedRegex("[a-z][A-Z]")]
    private static partial Regex HumpPattern();
}
