using System;
using System.Globalization;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Writes numbers that change many times a second into texts, without making garbage.</summary>
internal sealed class LiveText(UiText field, ILocalizer localizer)
{
    private const string Blank = "0000000"; // stands for the number while the rest is translated

    private (LanguageKey? Key, object? Unit, SystemLanguage Language) shown;
    private string before = "", after = "";

    /// <summary>With its digits in groups.</summary>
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

    /// <summary>Translates a trick's status once, and from then on only replaces its number.</summary>
    public void Show(LanguageKey key)
    {
        var status = key as TrickStatus;
        var wanted = (key, status?.args[2], Language.Current);
        if (shown != wanted)
        {
            shown = wanted;
            localizer.Set(field, status?.With(Blank) ?? key);
            string[] halves = field.Text.Split(Blank, 2);
            (before, after) = (halves[0], halves.Length > 1 ? halves[1] : "");
        }
        if (status is null) return;

        Span<char> number = status.WriteNumber(stackalloc char[24]), text = stackalloc char[before.Length + number.Length + after.Length];
        if (field.RightToLeft) number.Reverse();
        before.CopyTo(text);
        number.CopyTo(text[before.Length..]);
        after.CopyTo(text[^after.Length..]);
        field.SetText(text);
    }
}
