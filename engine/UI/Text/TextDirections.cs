using System;
using System.Collections.Generic;
using System.Globalization;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>
/// Finds out which way each character runs, so that a Hebrew name in an English sentence, or the other way round, reads
/// as it should. Follows the usual rules, without their rare cases.
/// </summary>
internal sealed class TextDirections
{
    /// <summary>Runs with the lines of a text that is set from the left.</summary>
    public const byte Rightwards = 0;

    /// <summary>Hebrew and Arabic.</summary>
    public const byte Leftwards = 1;

    /// <summary>Numbers and Latin words between those.</summary>
    public const byte RightwardsInside = 2;

    private enum Kind : byte
    {
        Neutral,
        Latin,
        Number,
        RightToLeft,
    }

    private readonly List<byte> levels = [];

    /// <summary>Where lines begin: a text of Hebrew or Arabic alone begins at the right.</summary>
    public byte Basis { get; private set; }

    public bool HasOne { get; private set; } // all characters run with the lines

    public byte Of(int character) => HasOne ? Basis : levels[character];

    /// <summary>Finds the directions in a text that comes in the order in which it is typed.</summary>
    public void Find(ReadOnlySpan<char> text)
    {
        bool hasRightToLeft = false,
            hasLatin = false;
        foreach (char c in text)
        {
            hasRightToLeft |= IsRightToLeft(c);
            hasLatin |= IsLatin(c);
        }
        HasOne = !hasRightToLeft;
        Basis = hasRightToLeft && !hasLatin ? Leftwards : Rightwards;
        if (HasOne)
            return;

        // Signs go with the letters on both sides of them if those agree, or else with the lines.
        var found = Resize(text.Length);
        Kind edge = Basis == Leftwards ? Kind.RightToLeft : Kind.Latin,
            letter = edge,
            before = edge;
        int open = 0; // first of the signs whose right neighbour is still to come
        for (int i = 0; i <= text.Length; i++)
        {
            Kind kind = i == text.Length || text[i] == '\n' ? edge : KindOf(text, i);
            if (kind == Kind.Neutral)
                continue;
            if (kind == Kind.Number && letter == Kind.Latin)
                kind = Kind.Latin;
            bool isInside = before != Kind.Latin && kind != Kind.Latin;
            found[open..i].Fill(isInside ? Leftwards : Basis);
            if (i == text.Length)
                break;
            found[i] = kind switch
            {
                Kind.RightToLeft => Leftwards,
                Kind.Number => RightwardsInside,
                _ => Rightwards,
            };
            if (text[i] == '\n')
                (letter, found[i]) = (edge, Basis);
            else if (kind != Kind.Number)
                letter = kind;
            before = kind;
            open = i + 1;
        }
    }

    /// <summary>
    /// Finds the directions in a text in reading order from the right, in which each number and Latin word stands
    /// backwards.
    /// </summary>
    /// <remarks>Those are turned round, so that they break into lines like all others.</remarks>
    public void FindAndTurn(Span<char> text, List<(int Start, TextStyle Style, Sprite? Sprite)> runs)
    {
        Basis = Leftwards;
        HasOne = false;
        var found = Resize(text.Length);
        found.Fill(Leftwards);
        for (int r = 0; r < runs.Count; r++)
        {
            int end = r + 1 < runs.Count ? runs[r + 1].Start : text.Length;
            for (int i = runs[r].Start; i < end; i++)
            {
                if (KindOf(text, i) is not (Kind.Latin or Kind.Number))
                    continue;
                int after = i + 1;
                for (int next = after; next < end; next++)
                {
                    Kind kind = KindOf(text, next);
                    if (kind == Kind.RightToLeft || IsBracket(text[next]) || text[next] == '\n')
                        break;
                    if (kind != Kind.Neutral)
                        after = next + 1;
                }
                if (after < end && text[after] == '/' && (after + 1 == end || char.IsWhiteSpace(text[after + 1])))
                    after++; // the first of a path
                text[i..after].Reverse();
                found[i..after].Fill(RightwardsInside);
                i = after;
            }
        }
    }

    private Span<byte> Resize(int length)
    {
        CollectionsMarshal.SetCount(levels, length);
        return CollectionsMarshal.AsSpan(levels);
    }

    private static Kind KindOf(ReadOnlySpan<char> text, int i)
    {
        char c = text[i];
        if (IsRightToLeft(c))
            return Kind.RightToLeft;
        if (char.IsDigit(c))
            return Kind.Number;
        if (IsLatin(c) || char.IsSurrogate(c))
            return Kind.Latin;
        // What stands inside a number, or at its end, is part of it.
        bool follows = i > 0 && char.IsDigit(text[i - 1]),
            leads = i + 1 < text.Length && char.IsDigit(text[i + 1]);
        return
            c is '.' or ',' or ':' or '/' && follows && leads
            || c is '%' or '°' && follows
            || c is '+' or '$' or '×' && leads
            ? Kind.Number
            : Kind.Neutral;
    }

    private static bool IsRightToLeft(char c) =>
        c is >= '\u0590' and <= '\u08FF' and not (>= '\u0660' and <= '\u0669') or >= '\uFB1D' and <= '\uFEFC';

    // Includes any other script that runs to the right, some of which write vowels as marks.
    private static bool IsLatin(char c) =>
        !IsRightToLeft(c)
        && (
            char.IsLetter(c)
            || c >= '\u0300'
                && char.GetUnicodeCategory(c) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark
        );

    private static bool IsBracket(char c) => c is '(' or ')' or '[' or ']' or '{' or '}' or '<' or '>' or '«' or '»';
}
