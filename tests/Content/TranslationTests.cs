/*
 * Checks the language files against the English ones and against the game records that need texts.
 * TextsOf reads all files of one language into a dictionary of its own, and MarksOf reduces a text
 * to its placeholders and tags for comparison. The tests on parts and tips ask Language for keys
 * instead. Most checks gather their faults first, so that one failure lists all lines to be
 * written.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.Content.Records;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed partial class TranslationTests : GameTest
{
    public static TheoryData<SystemLanguage> Languages => [.. GeneralSettings.SupportedLanguages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void EachTranslationIsCompleteAndCoveredByTheFonts(SystemLanguage language)
    {
        var english = TextsOf(SystemLanguage.English);
        // Serves only as a probe: each text is put into it to learn whether the font has the
        // glyphs. Font and direction must be set before that.
        var label = new SceneObject("Page", isRect: true).Screen().Label("", 40f);
        label.Font = new GameFontBindingLocalizer().GetFont(ThemeFonts.Text, language);
        label.RightToLeft = Language.GetLanguageInfo(language).textMode == TextDirection.RightToLeft;
        var texts = TextsOf(language);
        List<string> faults = [.. english.Keys.Except(texts.Keys).Select(static key => $"{key} is missing")];
        foreach (var (key, text) in texts)
        {
            // A key gets at most one of these three faults, but the glyph check below stands apart
            // and can add another. An empty text is fine where the English one is empty too.
            if (!english.TryGetValue(key, out string? original))
                faults.Add($"{key} is not an English key");
            else if (!MarksOf(text).SequenceEqual(MarksOf(original)))
                faults.Add($"{key} has other placeholders or tags than in English");
            else if (text.Length == 0 && original.Length > 0)
                faults.Add($"{key} is empty");

            label.Text = label.RightToLeft ? RightToLeftText.Prepare(text).Reverse() : text + text.ToUpperInvariant(); // titles are in capitals
            if (label.LacksGlyphs)
                faults.Add($"no font has all characters of {key}");
        }

        string code = Language.GetLanguageInfo(language).isoCode;
        Assert.True(
            faults.Count == 0,
            $"The files content/Languages/*-{code}.txt must have a line for every English one:\n{string.Join('\n', faults)}"
        );
    }

    [Fact]
    public void EveryPartHasANameAndEveryTipAText()
    {
        Info[] records = [.. GameRecords.All()];
        // Several records can share a name, and one line in the files serves them all, so each
        // name is listed once.
        string[] nameless =
        [
            .. records
                .OfType<PartInfo>()
                .Where(static part => part.NameKey().key is null)
                .Select(static part => part.Name)
                .Distinct(),
        ];
        Assert.True(
            nameless.Length == 0,
            $"These parts need a line in content/Languages/foz-parts-*.txt, its key part_name_ and the name in lower case"
                + $" with _ for each space or hyphen:\n{string.Join('\n', nameless)}"
        );
        Assert.All(records.OfType<TipInfo>(), static tip => Assert.True(Language.HasKey(tip.Key), tip.Key));
        // No computer would show such a tip.
        Assert.All(records.OfType<TipInfo>(), static tip => Assert.NotEqual(TipCriteria.IAPEnabled, tip.Criteria));
    }

    /// <summary>The description of a whole kind only serves its single part, or the stock one of many panels.</summary>
    [Fact]
    public void DifferentlyNamedPartsHaveTheirOwnDescriptions()
    {
        // Parts are grouped by their type, whose name without "Info" is the kind: BodyInfo becomes
        // "body". Within a kind they are grouped again by description key. It is a fault if
        // different names share a key, if the key has no text, or if the general key of the kind
        // is used where it may not be.
        var faults =
            from kind in GameRecords
                .All()
                .OfType<PartInfo>()
                .GroupBy(static part => part.GetType().Name[..^"Info".Length].ToLowerInvariant())
            let servesOne = kind.First() is BodyInfo { Truck: not TruckType.All }
                || kind.DistinctBy(static part => part.Name).Count() == 1
            from parts in kind.GroupBy(part => part.DescriptionKey(kind.Key))
            let names = parts.Select(static part => part.Name).Distinct().ToArray()
            where
                names.Length > 1
                || !Language.HasKey(parts.Key)
                || (parts.Key == $"part_{kind.Key}_description" && !servesOne)
            select $"{string.Join(", ", names)}: part_{kind.Key}{parts.First().Id}_description";
        // Runs the query just once, for both the count and the message.
        string[] all = [.. faults];
        Assert.True(
            all.Length == 0,
            $"These parts need a line of their own in content/Languages/foz-parts-*.txt:\n{string.Join('\n', all)}"
        );
    }

    /// <summary>
    /// French puts a space before these signs. If it is an ordinary one, the line can break there
    /// and the sign starts the next line; a no-break space prevents that and isn't matched.
    /// </summary>
    [Fact]
    public void NoLineOfAFrenchTextBeginsWithASign() =>
        Assert.DoesNotContain(TextsOf(SystemLanguage.French).Values, static text => SignAfterSpace().IsMatch(text));

    /// <summary>
    /// Reads each configured file name with the language's code at its end. The table is built
    /// apart from the texts in use, so English and a translation can be held side by side.
    /// </summary>
    private static Dictionary<string, string> TextsOf(SystemLanguage language)
    {
        var config = Config.Get<LanguageConfig>();
        string code = Language.GetLanguageInfo(language).isoCode;
        return new(
            new TranslationTable(
                config.LanguagesFiles.Select(name => $"{config.LanguageDirectory}/{name}-{code}"),
                DuplicateMode.Override
            )
        );
    }

    /// <summary>
    /// Sorted, because a translation may need another word order: "{0} of {1}" matches "{1}: {0}",
    /// but not "{0} of {0}".
    /// </summary>
    private static IEnumerable<string> MarksOf(string text) =>
        PlaceholderOrTag().Matches(text).Select(static match => match.Value).Order();

    /// <summary>
    /// Takes whole braces or whole tags, with what they contain: "&lt;b&gt;{0}&lt;/b&gt;" gives
    /// three marks.
    /// </summary>
    [GeneratedRegex(@"\{[^}]*\}|<[^>]*>")]
    private static partial Regex PlaceholderOrTag();

    /// <summary>
    /// "Oui !" matches, while "a :b" doesn't, as a space or the end must follow the sign.
    /// </summary>
    [GeneratedRegex(" [:;?!]( |$)")]
    private static partial Regex SignAfterSpace();
}
