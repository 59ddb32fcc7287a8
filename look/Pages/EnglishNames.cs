using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ.Look;

/// <summary>Finds what an English text is in the player's language, so that tours can name controls in English.</summary>
internal sealed class EnglishNames
{
    private readonly ILookup<string, string> keys;

    public EnglishNames()
    {
        var config = Config.Get<LanguageConfig>();
        var english = new TranslationTable(
            config.LanguagesFiles.Select(name => $"{config.LanguageDirectory}/{name}-en"),
            DuplicateMode.Override
        );
        keys = english.ToLookup(pair => pair.Value, pair => pair.Key, StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>The text itself, then its translations, of which there may be several.</summary>
    public IEnumerable<string> Of(string text) => keys[text].Select(ShownFor).Prepend(text).Distinct();

    // Texts from the right are in reading order on the screen; see Localizer.
    private static string ShownFor(string key)
    {
        string text = Language.GetTranslation(key);
        return Language.TextDirection == TextDirection.RightToLeft ? text.Reverse() : text;
    }
}
