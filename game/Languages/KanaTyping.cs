/*
 * Works on the end of the typed text and keeps no state: Latin letters that wait there for a vowel
 * are the only memory. Join looks for the beginning they form in the table and swaps it for kana
 * once a vowel comes. Consonants can only yield ん or っ; otherwise Join returns null.
 */
using System;
using System.Linq;

namespace FOZ;

/// <summary>
/// Turns Latin letters into kana while they are typed, as Japanese keyboards do: small ones into hiragana, capitals
/// into katakana.
/// </summary>
internal static class KanaTyping
{
    /// <summary>
    /// Both kana blocks of Unicode have the same order, 96 places apart, so one sum converts any
    /// kana in the table.
    /// </summary>
    private const int ToKatakana = 'ア' - 'あ';

    // What each beginning makes with a, i, u, e and o.
    private static readonly (string Beginning, string Syllables)[] table =
    [
        ("", "あ い う え お"),
        ("k", "か き く け こ"),
        ("s", "さ し す せ そ"),
        ("t", "た ち つ て と"),
        ("n", "な に ぬ ね の"),
        ("h", "は ひ ふ へ ほ"),
        ("m", "ま み む め も"),
        ("y", "や い ゆ いぇ よ"),
        ("r", "ら り る れ ろ"),
        ("w", "わ うぃ う うぇ を"),
        ("g", "が ぎ ぐ げ ご"),
        ("z", "ざ じ ず ぜ ぞ"),
        ("d", "だ ぢ づ で ど"),
        ("b", "ば び ぶ べ ぼ"),
        ("p", "ぱ ぴ ぷ ぺ ぽ"),
        ("f", "ふぁ ふぃ ふ ふぇ ふぉ"),
        ("v", "ゔぁ ゔぃ ゔ ゔぇ ゔぉ"),
        ("j", "じゃ じ じゅ じぇ じょ"),
        ("x", "ぁ ぃ ぅ ぇ ぉ"),
        ("l", "ぁ ぃ ぅ ぇ ぉ"),
        ("sh", "しゃ し しゅ しぇ しょ"),
        ("ch", "ちゃ ち ちゅ ちぇ ちょ"),
        ("ts", "つぁ つぃ つ つぇ つぉ"),
        ("th", "てゃ てぃ てゅ てぇ てょ"),
        ("dh", "でゃ でぃ でゅ でぇ でょ"),
        ("xy", "ゃ ぃ ゅ ぇ ょ"),
        ("xt", "っ っ っ っ っ"),
        .. "kgntdhbpmrsz".Zip("きぎにちぢひびぴみりしじ", static (consonant, kana) =>
            (consonant + "y", $"{kana}ゃ {kana}ぃ {kana}ゅ {kana}ぇ {kana}ょ")
        ),
    ];

    /// <returns>The text with the letter in it, or null where the letter stands by itself.</returns>
    public static string? Join(string text, char letter)
    {
        int start = text.Length;
        while (start > 0 && char.IsAsciiLetter(text[start - 1]))
            start--;
        string waiting = text[start..].ToLowerInvariant();
        char typed = char.ToLowerInvariant(letter);

        int vowel = "aiueo".IndexOf(typed);
        if (vowel >= 0)
        {
            // The longest beginning wins: with "ky" waiting, the rows "", "y" and "ky" all match,
            // and "a" gives きゃ. The empty row matches anything, so there is always a result.
            var (beginning, syllables) = table
                .Where(row => waiting.EndsWith(row.Beginning, StringComparison.Ordinal))
                .MaxBy(static row => row.Beginning.Length);
            return text[..^beginning.Length] + Written(syllables.Split(' ')[vowel]);
        }
        if (!char.IsAsciiLetter(typed) || waiting.Length == 0)
            return null;
        // Before another consonant, n closes its syllable: "n" and "k" give "んk", while "nn" gives
        // a lone ん. Before y it waits, or "nya" could not become にゃ.
        if (waiting[^1] == 'n' && typed != 'y')
            return text[..^1] + Written("ん") + (typed == 'n' ? "" : letter);
        return waiting[^1] == typed ? text[..^1] + Written("っ") + letter : null;

        // The case of the letter just typed decides for the whole syllable, whatever the case of
        // those before it.
        string Written(string hiragana) =>
            char.IsAsciiLetterUpper(letter)
                ? string.Concat(hiragana.Select(static kana => (char)(kana + ToKatakana)))
                : hiragana;
    }
}
