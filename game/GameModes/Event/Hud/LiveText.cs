using System;
using System.Collections.Generic;
using System.Globalization;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Writes what changes in the middle of a run into texts, without making garbage.</summary>
internal sealed class LiveText(UiText field, ILocalizer localizer)
{
    private const string Blank = "0000000"; // stands for the number while the rest is translated

    private readonly Dictionary<(LanguageKey Key, object? Unit), (string Before, string After)> translated = [];
    private SystemLanguage language; // of the translations

    /// <summary>Writes a number with its digits in groups.</summary>
    public static void SetNumber(UiText field, int number, string prefix = "")
    {
        Span<char> text = stackalloc char[24];
        text.TryWrite(CultureInfo.CurrentCulture, $"{prefix}{number:N0}", out int length);
        field.SetText(text[..length]);
    }

    public static void SetPlace(UiText field, int position, int count)
    {
        Span<char> text = stackalloc char[48];
        text.TryWrite(CultureInfo.InvariantCulture, $"{position}<size=60%>/{count}</size>", out int length);
        field.SetText(text[..length]);
    }

    /// <summary>Translates each key once. From then on only the number in a trick's status is replaced.</summary>
    public void Show(LanguageKey key)
    {
        var status = key as TrickStatus;
        var (before, after) = Translate(key, status);
        Span<char> number = status is null ? [] : status.WriteNumber(stackalloc char[24]);
        Span<char> text = stackalloc char[before.Length + number.Length + after.Length];
        if (field.RightToLeft)
            number.Reverse();
        before.CopyTo(text);
        number.CopyTo(text[before.Length..]);
        after.CopyTo(text[^after.Length..]);
        field.SetText(text);
    }

    private (string Before, string After) Translate(LanguageKey key, TrickStatus? status)
    {
        if (language != Language.Current)
            translated.Clear();
        language = Language.Current;
        if (translated.TryGetValue((key, status?.args[2]), out var halves))
            return halves;
        localizer.Set(field, status?.With(Blank) ?? key);
        string[] parts = field.Text.Split(Blank, 2);
        return translated[(key, status?.args[2])] = (parts[0], parts.Length > 1 ? parts[1] : "");
    }
}
