/*
 * Checks how translation files are read, which language is used when one is missing, and how texts
 * reach labels with the right font, direction and number format. MoreContent supplies small sample
 * files, two for each language, and UseSamples points Language at them, so most tests start with
 * it. Changing Language.Current loads the tables; labels bound through a localizer follow when
 * Localizer.RefreshLocalizations is called. The current language is shared state, so a test sets
 * what it needs first. The last test instead checks keys built in code against the game's own
 * texts.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text;
using System.Threading;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Records;
using JUXFramework;
using Xunit;
using static JUXFramework.SystemLanguage;

namespace FOZ.UnitTests;

public sealed class LanguageTests : ScreenTest
{
    protected override ContentTask[] MoreContent => [new("Samples", static bench =>
            {
                // Packs the awkward cases into one file: a byte order mark, all three kinds of
                // line end, an empty line, a second '=', blanks around key and value, and an empty
                // value.
                bench.AddText(
                    "Texts/a-en",
                    "\uFEFFhello=Hello\r\nlap={0} of {1}\n\nlaps=laps\rsum=a=b\n pad = x \nempty=\nlast=first"
                );
                // This file is in UTF-16 with its mark in front, unlike the others. It repeats a
                // key from the first file with another value, which shows that the later file
                // wins.
                bench.AddFile(
                    "Texts/b-en.txt",
                    [.. Encoding.Unicode.Preamble, .. Encoding.Unicode.GetBytes("last=second")]
                );
                bench.AddText("Texts/a-fr", "hello=Salut");
                bench.AddText("Texts/a-ru", "hello=Привет");
                bench.AddText("Texts/a-he", "hello=שלום\nlap=אב <b>{0}</b> {1}\nlaps=גד");
                // Two broken files, one line without '=' and one without a key, each for a
                // language of its own so that other tests don't meet them.
                bench.AddText("Texts/a-de", "no sign");
                bench.AddText("Texts/a-it", "=no key");
                // UseSamples asks for both a and b, so these languages need a b file too, even an
                // empty one.
                foreach (string code in (string[])["fr", "ru", "he", "de", "it"])
                    bench.AddText("Texts/b-" + code, "");
            })];

    /// <summary>
    /// The device's language is passed in, which keeps the tests independent of the machine they
    /// run on.
    /// </summary>
    private static void UseSamples(SystemLanguage device = English, string folder = "Texts") =>
        Language.Initialize(new LanguageConfig { languageDirectory = folder, languageFiles = ["a", "b"] }, device);

    /// <summary>
    /// A line is cut at its first '=' only, so "sum" gives "a=b", and blanks belong to the key and
    /// the value. Keys keep their case: "Hello" isn't "hello" and gives the marker with the key and
    /// language code. An empty key gives an empty text, not the marker.
    /// </summary>
    [Theory]
    [InlineData("hello", "Hello")]
    [InlineData("sum", "a=b")]
    [InlineData(" pad ", " x ")]
    [InlineData("empty", "")]
    [InlineData("last", "second")]
    [InlineData("", "")]
    [InlineData("Hello", "#NoKey# (Hello | en)")]
    public void TranslationFilesAreReadLiterally(string key, string text)
    {
        UseSamples();
        Assert.Equal(text, Language.GetTranslation(key));
    }

    /// <summary>
    /// The French sample lacks "sum", so its text comes from English, and HasKey counts that as
    /// there. If English lacks the key too, the marker names the current language.
    /// </summary>
    [Theory]
    [InlineData("hello", true, "Salut")]
    [InlineData("sum", true, "a=b")]
    [InlineData("Hello", false, "#NoKey# (Hello | fr)")]
    public void MissingTranslationsFallBackToEnglish(string key, bool isThere, string text)
    {
        UseSamples(French);
        Assert.Equal((isThere, text), (Language.HasKey(key), Language.GetTranslation(key)));
    }

    /// <summary>
    /// Russian has a sample and is taken as wanted. Japanese has none, so the device's French is
    /// used; with Basque as the device's language, which has none either, English remains.
    /// </summary>
    [Theory]
    [InlineData(French, Russian, Russian)]
    [InlineData(French, Japanese, French)]
    [InlineData(Basque, Japanese, English)]
    [InlineData(Basque, Basque, English)]
    public void AMissingLanguageFallsBackToTheDevicesThenToEnglish(
        SystemLanguage device,
        SystemLanguage wanted,
        SystemLanguage taken
    )
    {
        UseSamples(device);
        Language.Current = wanted;
        Assert.Equal(taken, Language.Current);
    }

    /// <summary>
    /// Each failing change must leave the tables and the language as they were. The check for
    /// French comes after three failures in a row, so one that switched halfway would show.
    /// </summary>
    [Fact]
    public void ABrokenTranslationFileThrowsAndKeepsTheLanguage()
    {
        UseSamples(French);
        Assert.Contains(
            "did not contain '='",
            Assert.Throws<ArgumentException>(() => Language.Current = German).Message
        );
        Assert.Contains("has no key", Assert.Throws<ArgumentException>(() => Language.Current = Italian).Message);
        Assert.Throws<NotSupportedException>(() => Language.Current = (SystemLanguage)43);
        Assert.Equal(French, Language.Current);
        // Both files hold the key "last", which this mode refuses instead of letting the later
        // file win.
        Assert.Throws<ArgumentException>(() =>
            new TranslationTable(["Texts/a-en", "Texts/b-en"], DuplicateMode.Exception)
        );
        // Without the folder even English can't be loaded, so there is nothing left to fall back
        // to and the setup itself throws.
        Assert.IsType<InvalidLanguageSelectionException>(
            Assert.Throws<InvalidOperationException>(() => UseSamples(folder: "Nowhere")).InnerException
        );
    }

    [Fact]
    public void ArgumentsAreTranslatedToo()
    {
        UseSamples();
        // The inner key is translated before it fills {1}. The spare third argument is ignored,
        // while the next line shows that a missing one throws.
        Assert.Equal("3 of laps", Language.GetTranslation(new LanguageKey("lap", 3, new LanguageKey("laps"), "spare")));
        Assert.Throws<ArgumentException>(() => Language.GetTranslation(new LanguageKey("lap", 3)));
        // Without file b its value for "last" no longer hides the one in a.
        Language.SetLanguageFiles(["a"]);
        Assert.Equal("first", Language.GetTranslation("last"));
    }

    [Fact]
    public void NumbersAndDatesFollowTheLanguage()
    {
        // With no files to read, any language can be made current, including those without
        // samples.
        Language.SetLanguageFiles([]);
        // The numbers are collected in one pass because each is formatted under the language
        // current at that moment.
        var numbers = Enum.GetValues<SystemLanguage>()
            .ToDictionary(
                language => language,
                language =>
                {
                    Language.Current = language;
                    return Language.LocalizeNumber(1234567);
                }
            );
        Assert.Equal(
            ("1,234,567", "1.234.567", "1,234,567"),
            (numbers[English], numbers[German], numbers[ChineseTraditional])
        );
        // Arabic keeps the digits 0 to 9 and the comma here.
        Assert.Equal("1,234,567", numbers[Arabic]);
        Assert.Equal(
            ("Mai", "พ.ค."),
            (
                Language.GetDateTimeFormatInfo(German).GetMonthName(5),
                Language.GetDateTimeFormatInfo(Thai).GetAbbreviatedMonthName(5)
            )
        );
    }

    [Fact]
    public void FormattingOnNewThreadsFollowsTheLanguage()
    {
        UseSamples(French);
        string number = "";
        var thread = new Thread(() => number = $"{1234.5f:N1}"); // the current thread may still have another test's culture
        // The current culture normally flows to a new thread with the execution context.
        // UnsafeStart doesn't pass that on, so the thread takes the default culture, which is the
        // one under test.
        thread.UnsafeStart();
        // The number may be read only after the thread has ended.
        thread.Join();
        // French parts thousands with a narrow no-break space.
        Assert.Equal("1\u202F234,5", number);
    }

    /// <param name="set">The text as it is set, read from the right.</param>
    [Theory]
    [InlineData("هل أنت جاهز؟", "\uFEEB\uFEDE \uFE83\uFEE7\uFE96 \uFE9F\uFE8E\uFEEB\uFEB0\u061F")]
    [InlineData("سلام لا", "\uFEB3\uFEFC\uFEE1 \uFEFB")]
    [InlineData("بَيء", "\uFE91\u064E\uFEF2\uFE80")] // a mark doesn't part letters, a hamza does
    [InlineData("אב 1,250 ג (Mud Hog) 50%", "אב 052,1 ג (goH duM) %05")]
    [InlineData("אב /home/ann ג .remote", "אב nna/emoh/ ג etomer.")]
    [InlineData("אב +2 ג 10° ד-5", "אב 2+ ג °01 ד-5")] // a sign stays with its number, a hyphen with its word
    [InlineData("אב .NET, גד.", "אב TEN., גד.")]
    [InlineData("אב MUD_HOG! 7 ג", "אב 7 !GOH_DUM ג")] // a name stays together, whatever stands between its words
    [InlineData("אב Кабан ג", "אב набаК ג")]
    [InlineData("<color=#FF6A13>א</color> {ב}", "<color=#FF6A13>א</color> {ב}")]
    public void RightToLeftTextsAreJoinedAndKeepNumbersAndTags(string text, string set) =>
        Assert.Equal(set, RightToLeftText.Prepare(text).Reverse());

    [Fact]
    public void LabelsOnScreenChangeTextAndFontWithTheLanguage()
    {
        UseSamples();
        ILocalizer localizer = new GameFontBindingLocalizer(),
            ended = new GameFontBindingLocalizer();
        UiText hello = Screen.Label(""),
            lap = Screen.Label(""),
            early = Screen.Label(""),
            left = Screen.Label(""),
            gone = Screen.Label("");
        localizer.Set(gone, "hello");
        localizer.Set(hello, "hello");
        localizer.Set(lap, new LanguageKey("lap", 12, new LanguageKey("laps")));
        // The fixed language chooses only the font: the text is still "Hello" while English is
        // current.
        localizer.Set(early, "hello", Hebrew);
        // Without a key the argument itself is the text. This label's localizer is destroyed, so a
        // later switch must leave it alone, as its unchanged direction shows.
        ended.Set(left, new LanguageKey(null, 42));
        ended.Destroy();
        // A label may be destroyed while its localizer lives on, and the refreshes below must cope
        // with that.
        EngineObject.DestroyNow(gone.SceneObject);
        Assert.Equal(("Hello", "Hebrew"), (early.Text, early.Font.Name));

        Switch(Hebrew);
        Assert.Equal(("שלום", "Hebrew", true), (hello.Text, hello.Font.Name, hello.RightToLeft));
        // The 12 is stored as 21 because the label is read from the right, which turns it round
        // again on screen. The tags keep their order.
        Assert.Equal(("אב <b>21</b> גד", "שלום"), (lap.Text, early.Text));
        Assert.Equal(("42", false), (left.Text, left.RightToLeft));
        Switch(French);
        Assert.Equal(("Salut", "arial SDF", false), (hello.Text, hello.Font.Name, hello.RightToLeft));
        // The name and the font are looked up by two methods, which must agree for each supported
        // language.
        foreach (var language in GeneralSettings.SupportedLanguages)
            Assert.Equal(
                localizer.GetFontName(ThemeFonts.Title, language),
                localizer.GetFont(ThemeFonts.Title, language).Name
            );
        localizer.Destroy();

        static void Switch(SystemLanguage language)
        {
            // The language comes first, as the refresh fills the labels from the tables that are
            // current by then.
            Language.Current = language;
            Localizer.RefreshLocalizations();
        }
    }

    // The first text is set by its template as well as by its menu, each of which has a localizer.
    [Fact]
    public void ATextWithTwoLocalizersReturnsToItsOwnFont()
    {
        // Starts in Hebrew on purpose: the second localizer finds the label already in the Hebrew
        // font and must not take that for the label's own, or French would keep it.
        UseSamples(Hebrew);
        UiText text = Screen.Label("");
        new GameFontBindingLocalizer().Set(text, "hello");
        new GameFontBindingLocalizer().Set(text, "hello");
        Language.Current = French;
        Localizer.RefreshLocalizations();
        Assert.Equal("arial SDF", text.Font.Name);
    }

    /// <summary>
    /// A name typed with a tag in it must be shown letter by letter. It is measured against the
    /// same name with round brackets: if the tag took effect, the larger size would make the line
    /// higher. The widths may differ by up to one font size, since the two kinds of bracket aren't
    /// equally wide.
    /// </summary>
    [Theory]
    [InlineData(English)]
    [InlineData(Hebrew)]
    public void ANameIsShownAsItWasTyped(SystemLanguage language)
    {
        UseSamples();
        Language.Current = language;
        UiText named = Screen.Label("").OneLine(),
            plain = Screen.Label("").OneLine();
        new GameFontBindingLocalizer().Set(named, new LanguageKey("lap", "<size=150>Hog", ""));
        new GameFontBindingLocalizer().Set(plain, new LanguageKey("lap", "(size=150)Hog", ""));
        Assert.Equal(plain.PreferredSize.Y, named.PreferredSize.Y);
        Assert.Equal(plain.PreferredSize.X, named.PreferredSize.X, plain.FontSize);
    }

    /// <summary>
    /// Only the run of Chinese signs is wrapped, not the blanks beside it. In the second case the
    /// letter between two Chinese signs gets the label's own font in a nested tag, and the Chinese
    /// run goes on around it.
    /// </summary>
    [Theory]
    [InlineData("ab 中文 cd", "ab <font=\"Chinese\">中文</font> cd")]
    [InlineData("中ب文", "<font=\"Chinese\">中<font=\"arial SDF\">ب</font>文</font>")]
    public void OtherScriptsAreWrappedInTheirFonts(string text, string wrapped)
    {
        var label = Screen.Label("");
        var cache = label.SceneObject.AddComponent<FontCache>();
        cache.inputField = label;
        // The table has to be filled before the text is set, as it names the font for each script.
        cache.fontAssociations = [new(Chinese, "Chinese")];
        FontCompatibilityText.SetTextWithCache(label, text);
        Assert.Equal(wrapped, label.Text);
    }

    [Fact]
    public void ATableOfFontsCanBeStored()
    {
        var fonts = new FontDatabase();
        // Writes one table and reads it into another, empty one, so the checks below see only what
        // was stored.
        StoredJson.ReadOver(
            fonts,
            StoredJson.Write(
                new FontDatabase
                {
                    fontReplacements =
                    [
                        new()
                        {
                            baseFont = ThemeFonts.Text.Name,
                            replacements = [new() { language = Thai, replacementFont = "THAI" }],
                        },
                    ],
                }
            )
        );
        // The replacement holds for one language and one base font. With another language or
        // another base font, GetFont returns the font it was given.
        Assert.Equal(
            ("THAI", ThemeFonts.Text, ThemeFonts.Title),
            (
                fonts.GetFont(Thai, ThemeFonts.Text).Name,
                fonts.GetFont(Korean, ThemeFonts.Text),
                fonts.GetFont(Thai, ThemeFonts.Title)
            )
        );
    }

    /// <summary>
    /// The text measures 100 by 40, and the padding counts on both sides: 100 + 2 * 10 = 120 and 40
    /// + 2 * 5 = 50. A square takes the larger of the two for its height.
    /// </summary>
    [Theory]
    [InlineData(true, 120f)]
    [InlineData(false, 50f)]
    public void ABackgroundFollowsItsText(bool square, float height)
    {
        var behind = Screen.Shape("Behind", Color.White);
        var text = Screen.Piece("Price").SceneObject.AddComponent<TMP_BackgroundText>();
        text.backgroundImage = behind;
        text.horizontalPadding = 10f;
        text.verticalPadding = 5f;
        text.square = square;
        text.Rect.At(TextAlign.Center, 300f, 0f, 100f, 40f);
        Assert.Equal(new Vector2(120f, height), behind.Rect.Rect.Size);
        // The image is a separate object, so the text component has to hide it along with itself.
        text.Enabled = false;
        Assert.False(behind.Enabled);
    }

    [Fact]
    public void KeysBuiltInCodeHaveTranslations()
    {
        // Finds the converters by reflection, so a new one is checked without being listed here.
        // It needs a constructor without parameters; interfaces and abstract classes are left out
        // because they can't be created.
        IUnitConverter[] converters =
        [
            .. Types
                .GetSubclassesOf(typeof(IUnitConverter))
                .Where(type => type is { IsClass: true, IsAbstract: false })
                .Select(type => (IUnitConverter)Activator.CreateInstance(type)!),
        ];
        // Gathers keys that are put together in code: unit names in full and short form, one for
        // each concrete part type, and those of the tips and paints. Their absence from the
        // translation files would otherwise show only on screen.
        IEnumerable<string> keys =
        [
            .. converters
                .SelectMany(unit => new[] { unit.MinorUnitName, unit.MedianUnitName, unit.MajorUnitName })
                .SelectMany(names => new[] { names.Full.key!, names.Short.key! }),
            .. typeof(PartData)
                .Assembly.GetTypes()
                .Where(type => type.Is<PartData>() && !type.IsAbstract)
                .Select(PartData.PartTypeLanguageKey),
            .. new Tips().Records.Cast<TipInfo>().Select(tip => tip.LanguageKey),
            .. new Paints().Records.Cast<PaintInfo>().Select(paint => paint.LanguageKey),
        ];
        // A key without a translation is recognised by the marker in its text, as no exception is
        // thrown for it.
        Assert.All(keys, key => Assert.DoesNotContain("#NoKey#", Language.GetRawTranslation(key)));
    }
}
