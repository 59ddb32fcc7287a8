/*
 * Checks translation lookup, switching of languages and the preparation of right-to-left text.
 * Language holds static state, so SetUp points it at a test file in English and TearDown puts the
 * configured files and the earlier language back. In switches the current language before a lookup
 * and leaves it switched. The Arabic tests compare against words stored in reading order, which
 * ReverseRange turns into display order.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the Language class")]
public sealed class LanguageTests
{
    // The words of the Arabic file with their letters joined, still in the order in which they are read.
    private const string Door = "\uFE91\uFE8E\uFE8F",
        House = "\uFE91\uFEF4\uFE96";

    /// <summary>
    /// Read when the fixture object is created, before SetUp changes the language, so TearDown can
    /// restore it.
    /// </summary>
    private readonly SystemLanguage before = Language.Current;

    [SetUp]
    public void SetUp()
    {
        Language.SetLanguageFiles(["test-language"]);
        Language.Current = SystemLanguage.English;
    }

    /// <summary>
    /// Needed after each test because the language and its files are static and would otherwise
    /// leak into later tests.
    /// </summary>
    [TearDown]
    public void TearDown()
    {
        Language.SetLanguageFiles(Config.Get<LanguageConfig>().LanguagesFiles);
        Language.Current = before;
    }

    [Test("Retrieve an English localization with a SystemLanguage", 10f)]
    public void GetLocalizationWithKey() => Language.GetTranslation("test-key-2").Should().Be("Start");

    /// <summary>
    /// The extra argument of the key, "123", is filled into the translated text.
    /// </summary>
    [Test("Retrieve an English localization with a SystemLanguage", 10f)]
    public void GetLocalizationWithLanguageKeyArgs()
    {
        string text = Language.GetTranslation(new LanguageKey("test-key-1", "123"));
        EngineLog.Log(text);
        text.Should().Be("Truck 123");
    }

    /// <summary>
    /// Select runs lazily, so each switch of language is followed at once by its own lookup.
    /// </summary>
    [Test("Swapping the current language should change the text", 10f)]
    public void SwapCurrentLanguage() =>
        new[] { SystemLanguage.English, SystemLanguage.French, SystemLanguage.Japanese }
            .Select(language => In(language, "test-key-2"))
            .Should()
            .Equal("Start", "Départ", "スタート");

    /// <summary>
    /// The tuple is evaluated from left to right, so Current is read after the French lookup and
    /// proves that the lookup did not switch it.
    /// </summary>
    [Test("Retrieve a translation for a language that is not the current language", 10f)]
    public void GetLocalizationWithSystemLanguage() =>
        (Language.GetTranslation(SystemLanguage.French, "test-key-2"), Language.Current)
            .Should()
            .Be(("Départ", SystemLanguage.English));

    /// <summary>
    /// A missing key does not throw; it gives a visible marker with the key and the ISO code of the
    /// current language.
    /// </summary>
    [Test("Try and get a translation for a key that does not exist", 10f)]
    public void GetNonExistentTranslation() =>
        Language.GetTranslation("test-key-11").Should().Be("#NoKey# (test-key-11 | en)");

    /// <summary>
    /// A key that exists without a text gives an empty string, not the marker used for an unknown
    /// key.
    /// </summary>
    [Test("Try and get a translation that is null", 10f)]
    public void GetMissingTranslation() => Language.GetTranslation("test-key-missing").Should().BeEmpty();

    /// <summary>
    /// The test passes whether the exception comes from switching to the language or from the
    /// lookup after it.
    /// </summary>
    [
        Test("Try and get a translation for an unsupported language", 10f),
        ExpectedException(typeof(KeyNotFoundException))
    ]
    public void GetTranslationForUnsupportedLanguage() => In(SystemLanguage.Basque, "test-key-missing");

    [Test("Check that arabic strings are being converted properly", 10f)]
    public void FixRTLStringArabic() =>
        In(SystemLanguage.Arabic, "test-key-2").Should().Be(ReverseRange(Door, 0, Door.Length));

    [Test("Check that arabic strings AND TAGS are being converted properly", 10f)]
    public void FixRTLStringArabicWithTag()
    {
        string shown = In(SystemLanguage.Arabic, "test-key-tag");
        // Mirroring the whole shown string brings back reading order, so the tags are mirrored in
        // it as well.
        ReverseRange(shown, 0, shown.Length).Should().Be($"{Door} <b>{House}</b>");
        // Here the tags stay readable: the bold word comes first because the order of words is
        // reversed, and the letters of each word are reversed inside it.
        Reverse(Language.GetRawTranslation("test-key-tag"))
            .Should()
            .Be($"<b>{ReverseRange(House, 0, 3)}</b> {ReverseRange(Door, 0, 3)}");
    }

    [Test("Add translations to preexisting sheet", 10f)]
    public void AddTranslations()
    {
        // The collection initializer calls Add with one cell per header. SetUp made English
        // current, so ISOCode selects the "en" column.
        var sheet = new KeyTable(["Key {Key}", "en", "fr", "ja", "ar"], DuplicateMode.Exception)
        {
            { "inserted-row", "Test", "Test", "Test", "Test" },
        };
        sheet["inserted-row"][Language.ISOCode].Should().Be("Test");
    }

    private static string In(SystemLanguage language, string key)
    {
        Language.Current = language;
        return Language.GetTranslation(key);
    }

    /// <summary>A right-to-left text as it is seen, with tags that still open before they close.</summary>
    private static string Reverse(string text)
    {
        // A zero-width space holds the place of each tag while the text is turned round. The text
        // must not contain one itself, or the queue would run out of tags and Dequeue would throw.
        const string Gap = "\u200B";
        // Tags wait in reading order. After the reversal the first gap from the left takes the
        // first tag, so <b> still comes before </b>.
        var tags = new Queue<string>(Regex.Matches(text, @"(\<[^>]*?\>)").Select(tag => tag.Value));
        return Regex.Replace(RightToLeftText.Prepare(Regex.Replace(text, @"(\<[^>]*?\>)", Gap)), Gap, _ =>
            tags.Dequeue()
        );
    }

    /// <summary>
    /// Works on a copy and reverses only the given range, which must lie within the text or
    /// Array.Reverse throws.
    /// </summary>
    private static string ReverseRange(string text, int startIndex, int length)
    {
        char[] letters = text.ToCharArray();
        Array.Reverse(letters, startIndex, length);
        return new string(letters);
    }
}
