using System.Globalization;
using JUXFramework;

namespace FOZ;

/// <summary>Texts that are made from the game's records and figures.</summary>
public static class GameTexts
{
    /// <summary>
    /// The text for a part's name, which parts of the same name share. If there is none, it is the name in the part's
    /// record.
    /// </summary>
    public static LanguageKey NameKey(this PartInfo part) =>
        Language.HasKey(NameKeyText(part)) ? new LanguageKey(NameKeyText(part)) : new LanguageKey(null, part.Name);

    /// <summary>
    /// The key of a part's own description. If there is none, that for its name, since a panel exists once for each
    /// body, or else that for its kind.
    /// </summary>
    /// <param name="kind">The part's type, as texts name it.</param>
    public static string DescriptionKey(this PartInfo part, string kind)
    {
        string own = string.Create(CultureInfo.InvariantCulture, $"part_{kind}{part.Id}_description"),
            named = NameKeyText(part) + "_description";
        return Language.HasKey(own) ? own
            : Language.HasKey(named) ? named
            : $"part_{kind}_description";
    }

    /// <summary>
    /// "2nd" in English, "2e" in French: what stands before the word for a place. Some languages take the bare number.
    /// </summary>
    public static string AsPlace(this int place) =>
        Language.Current switch
        {
            SystemLanguage.English => place.ToFormattedOrdinal(),
            SystemLanguage.French => place == 1 ? "1re" : place + "e",
            SystemLanguage.German => place + ".",
            SystemLanguage.Spanish => place + ".º",
            SystemLanguage.Russian => place + "-е",
            _ => Language.LocalizeNumber(place),
        };

    private static string NameKeyText(PartInfo part) =>
        "part_name_" + part.Name.ToLowerInvariant().Replace(' ', '_').Replace('-', '_');
}
