using JUXFramework;

namespace FOZ;

/// <summary>Texts that are made from the game's records and figures.</summary>
public static class GameTexts
{
    /// <summary>Parts of one name share a text. A part that has none goes by the name in its record.</summary>
    public static LanguageKey NameKey(this PartInfo part)
    {
        string key = "part_name_" + part.Name.ToLowerInvariant().Replace(' ', '_').Replace('-', '_');
        return Language.HasKey(key) ? new LanguageKey(key) : new LanguageKey(null, part.Name);
    }

    /// <summary>"2nd" in English. Other languages get the bare number, and their texts say that it is a place.</summary>
    public static string AsPlace(this int place) =>
        Language.Current == SystemLanguage.English ? place.ToFormattedOrdinal() : Language.LocalizeNumber(place);
}
