using System;
using EngineLayer;

namespace FOZ;

/// <summary>Puts Korean letters together into syllables while they are typed, as every Korean keyboard does.</summary>
internal static class HangulTyping
{
    // In the order in which Unicode counts the syllables: by first letter, then by vowel, then by last letter, if any.
    private const string Firsts = "ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ",
        Vowels = "ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
    private const string Lasts = "\0ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ";
    private const char FirstSyllable = '가',
        LastSyllable = '힣',
        None = '\0';

    // Two letters that are typed one after the other, and the one that they make.
    private static readonly string[] pairs =
    [
        "ㅗㅏㅘ",
        "ㅗㅐㅙ",
        "ㅗㅣㅚ",
        "ㅜㅓㅝ",
        "ㅜㅔㅞ",
        "ㅜㅣㅟ",
        "ㅡㅣㅢ",
        "ㄱㅅㄳ",
        "ㄴㅈㄵ",
        "ㄴㅎㄶ",
        "ㄹㄱㄺ",
        "ㄹㅁㄻ",
        "ㄹㅂㄼ",
        "ㄹㅅㄽ",
        "ㄹㅌㄾ",
        "ㄹㅍㄿ",
        "ㄹㅎㅀ",
        "ㅂㅅㅄ",
    ];

    /// <returns>The text with the letter in it, or null where the letter stands by itself.</returns>
    public static string? Join(string text, char letter)
    {
        if (text.Length == 0)
            return null;
        char before = text[^1];
        string? joined =
            before is >= FirstSyllable and <= LastSyllable ? AddTo(before, letter)
            : Firsts.Contains(before) && Vowels.Contains(letter) ? Syllable(before, letter, None)
            : null;
        return joined is null ? null : text[..^1] + joined;
    }

    private static string? AddTo(char syllable, char letter)
    {
        int number = syllable - FirstSyllable;
        char first = Firsts[number / Lasts.Length / Vowels.Length],
            vowel = Vowels[number / Lasts.Length % Vowels.Length],
            last = Lasts[number % Lasts.Length];
        if (!Vowels.Contains(letter))
            return Pair(last, letter) is { } end && Lasts.Contains(end) ? Syllable(first, vowel, end) : null;
        if (last == None)
            return Pair(vowel, letter) is { } longer ? Syllable(first, longer, None) : null;

        // The last letter, or the second half of it, was the first of the next syllable.
        string parts = Array.Find(pairs, pair => pair[2] == last) ?? $"{None}{last}";
        return Syllable(first, vowel, parts[0]) is { } done && Syllable(parts[1], letter, None) is { } next
            ? done + next
            : null;
    }

    private static char? Pair(char one, char other) =>
        one == None ? other : Array.Find(pairs, pair => pair[0] == one && pair[1] == other)?[2];

    // Some syllables only come up on the way to others, and are in no font. Until then their letters stay side by side.
    private static string? Syllable(char first, char vowel, char last)
    {
        char syllable = (char)(
            FirstSyllable
            + (Firsts.IndexOf(first) * Vowels.Length + Vowels.IndexOf(vowel)) * Lasts.Length
            + Lasts.IndexOf(last)
        );
        return FontTable.Find("Korean")!.HasItself(syllable) ? syllable.ToString() : null;
    }
}
