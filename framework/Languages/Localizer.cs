using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.CompilerServices;
using EngineLayer;

namespace JUXFramework;

/// <inheritdoc cref="ILocalizer"/>
public class Localizer : ILocalizer
{
    private static readonly Dictionary<(string BaseFont, SystemLanguage Language), string> fontDatabase = [];
    private static readonly List<Localizer> localizers = [];
    private static SystemLanguage currentLanguage = SystemLanguage.English;

    // The fonts of the screens as built, before any replacement. Several localizers may set the same text, each in
    // another language.
    private static readonly ConditionalWeakTable<UiText, UiFont> defaultFonts = [];

    private readonly OrderedDictionary<UiText, StoredTranslation> storedTranslations = [];

    static Localizer() =>
        ShutDown.Add(() =>
        {
            localizers.Clear();
            currentLanguage = SystemLanguage.English;
        });

    public Localizer()
    {
        currentLanguage = Language.Current;
        localizers.Add(this);
    }

    /// <summary>Updates the texts of all screens after a change of <see cref="Language.Current"/>.</summary>
    public static void RefreshLocalizations()
    {
        if (Language.Current == currentLanguage)
            return;
        currentLanguage = Language.Current;
        foreach (var localizer in localizers)
            localizer.Refresh();
    }

    public virtual UiFont GetFont(UiFont currentFont, SystemLanguage language) =>
        fontDatabase.TryGetValue((currentFont.Name, language), out string? name)
            ? FontTable.Find(name) ?? throw new InvalidOperationException($"Could not find replacement font {name}")
            : currentFont;

    public virtual string GetFontName(UiFont currentFont, SystemLanguage language) =>
        fontDatabase.GetValueOrDefault((currentFont.Name, language), currentFont.Name);

    public virtual void Set(UiText field, LanguageKey key) => Set(field, key, currentLanguage);

    public virtual void Set(UiText field, LanguageKey key, SystemLanguage sysLanguage)
    {
        var wanted = new StoredTranslation(key, sysLanguage);
        if (storedTranslations.TryGetValue(field, out var stored) && stored == wanted)
            return;
        string text = Language.GetTranslation(key);
        storedTranslations[field] = wanted;

        field.Font = GetFont(defaultFonts.GetValue(field, static text => text.Font), sysLanguage);
        // A text set from the right must be in reading order, which also makes its lines break where they should.
        // Figures and Latin names that stand alone are set from the left in every language.
        field.RightToLeft =
            Language.TextDirection == TextDirection.RightToLeft && (key.key is not null || RightToLeftText.IsIn(text));
        field.Text =
            field.RightToLeft ? text.Reverse()
            : key.key is null ? key.LiteralText
            : text;
    }

    public virtual void Destroy() => localizers.Remove(this);

    /// <summary>Replaces a font in a language, for all localizers. The first binding counts.</summary>
    protected static void BindFont(string baseFontName, SystemLanguage language, string replacementFontName) =>
        fontDatabase.TryAdd((baseFontName, language), replacementFontName);

    private void Refresh()
    {
        var living = storedTranslations.Where(static entry => entry.Key.Exists()).ToArray();
        storedTranslations.Clear(); // or a text already set with the new language's font would keep its old words
        foreach (var (field, stored) in living)
            Set(field, stored.key);
    }

    private readonly record struct StoredTranslation(LanguageKey key, SystemLanguage language);
}
