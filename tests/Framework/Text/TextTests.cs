/*
 * Pins down the text, colour and stream helpers by example. Texts that machines read are made
 * under several cultures and must not change, while ordinals are checked in American English alone
 * because their digits are grouped. The other tests feed edge cases such as null, a trailing line
 * break or a stream that returns few bytes per read.
 */
using System;
using System.IO;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TextTests
{
    // Markup, file names and keys: the same for every player.
    public static TheoryData<string, Func<string?>> MachineTexts =>
        new()
        {
            { "#FF8000FF", () => new Color(1f, 0.5f, 0f).ToHexRGBA() },
            { "#FF0000", () => new Color(7f, -1f, 0f).ToHexRGB() },
            { "<color=#FFFFFFFF>x</color>", () => "x".Colorize(Color.White) },
            { "<mspace=3em>x</mspace>", () => "x".Monospaced() },
            { "<mspace=0.5em>x</mspace>", () => "x".Monospaced(0.5f) },
            { "reports", () => "reports.txt".TrimEnd(".txt") },
            { "a.txt.bak", () => "a.txt.bak".TrimEnd(".txt") },
            { "truck", () => "my_truck".TrimStart("my_") },
            { "ABC", () => "ABC".ToSentenceCase() },
            { "camel case text", () => "camelCaseText".ToSentenceCase() },
            { "Truck", () => "truck".FirstCharToUpper() },
            { "a_b_c_", () => "a/b\\c:".ReplaceInvalidFileNameChars("_") },
            { "__", () => "..".ReplaceInvalidFileNameChars("_") },
            { "kcurt", () => "truck".Reverse() },
            { "1 of 2", () => "{0} of {1}".Format(1, 2) },
            { "2024-03-07--14-05-09", () => new DateTime(2024, 3, 7, 14, 5, 9).ToFileNameString() },
            { "1234.5", () => new Timestamp(1234.5).ToNumberString() },
            { "[ a, 0.4 ]\n", () => new ProportionalList<string> { { 0.4f, "a" } }.ToString() },
            { "1:15.500", () => 75.5f.ToFormattedTime() },
            { "2:05.000", () => 3725f.ToFormattedTime() },
        };

    /// <summary>
    /// The table holds functions, not finished texts, so that each text is made after Cultures.Each
    /// has switched the culture. Delegates can't be serialized as test cases, hence no enumeration
    /// during discovery.
    /// </summary>
    [Theory, MemberData(nameof(MachineTexts), DisableDiscoveryEnumeration = true)]
    public void MachineReadableTextIsTheSameInEveryLanguage(string expected, Func<string?> make) =>
        Cultures.Each(() => Assert.Equal(expected, make()));

    [Theory]
    [InlineData(1, "1st")]
    [InlineData(2, "2nd")]
    [InlineData(3, "3rd")]
    [InlineData(11, "11th")]
    [InlineData(112, "112th")]
    [InlineData(1023, "1,023rd")]
    [InlineData(0, "0")]
    public void OrdinalsHaveTheirEnglishEndings(int place, string expected) =>
        Cultures.In("en-US", () => Assert.Equal(expected, place.ToFormattedOrdinal()));

    [Theory]
    [InlineData("Tests/*", "Tests/a", true)]
    [InlineData("Tests/*", @"\Tests\a\b", true)]
    [InlineData("Tests/*", "Tests", false)]
    [InlineData("Tests/*", "tests/a", false)]
    [InlineData("*.cs", "a/bxcs", false)]
    [InlineData("/a?c", "abc", true)]
    public void PathsMatchWildcards(string pattern, string path, bool expected) =>
        Assert.Equal(expected, path.MatchesPath(pattern));

    [Theory]
    [InlineData("first.last@example.org", true)]
    [InlineData("a@example.museum", false)]
    [InlineData("example.org", false)]
    [InlineData("a b@example.org", false)]
    [InlineData("a@example.org\n", false)]
    public void EmailAddressesAreValidated(string text, bool expected) => Assert.Equal(expected, text.IsValidEmail());

    [Theory]
    [InlineData("book", "back", 2)]
    [InlineData("", "abc", 3)]
    [InlineData("kitten", "sitting", 3)]
    [InlineData("abc", null, 3)]
    public void LevenshteinDistanceCountsTheEdits(string? a, string? b, int expected)
    {
        // Null counts as an empty text, and the order of the two must not matter. From kitten to
        // sitting, two letters change and one is added.
        Assert.Equal(expected, a.LevenshteinDistance(b));
        Assert.Equal(expected, b.LevenshteinDistance(a));
    }

    [Fact]
    public void ColoursAreComparedWithoutAlpha()
    {
        Assert.True(new Color(0.5f, 0.5f, 0.5f).IsApproximately(new Color(0.55f, 0.45f, 0.5f, 0f)));
        // Two steps of 255 are already too far apart here, whereas the floating-point colours
        // above may differ by 0.05.
        Assert.False(new Color32(10, 10, 10).IsApproximately(new Color32(12, 10, 10)));
        Assert.Equal(new Color(1f, 0.5f, 1f), Color.White.Set(g: 0.5f));
        Assert.Equal(Color.Grey, Colors.Average(Color.White, Color.Black));
        Assert.Equal(1f, Color.White.PerceivedBrightness(), 5);
    }

    // Gives a few bytes at a time, as a slow disk or a packed file does.
    private sealed class Drip(byte[] bytes) : MemoryStream(bytes)
    {
        /// <summary>
        /// Both overloads are limited, since a reader may call either. Code that takes one short
        /// read for the whole stream then loses bytes.
        /// </summary>
        public override int Read(Span<byte> buffer) => base.Read(buffer[..Math.Min(3, buffer.Length)]);

        public override int Read(byte[] buffer, int offset, int count) => base.Read(buffer, offset, Math.Min(3, count));
    }

    [Fact]
    public void StreamsAreReadToTheirEnd()
    {
        byte[] bytes = "monster".ToBytes();
        Stream stream = new Drip(bytes) { Position = 2 };
        // Copying begins at the current position, 2, whereas ToBytes returns the whole stream and
        // leaves it at its end, so the next copy is empty. The last call takes bytes 3 and 4: the
        // end, 5, is excluded.
        Assert.Equal("nster", stream.CopyToMemoryStream().ToArray().ToText());
        Assert.Equal(bytes, stream.ToBytes());
        Assert.Empty(stream.CopyToMemoryStream().ToArray());
        Assert.Equal("st", stream.CopyToMemoryStream(false, false, 3, 5).ToArray().ToText());

        var copy = new MemoryStream();
        stream.Position = 0;
        // Two bytes per round need several rounds for seven bytes. An empty buffer is refused, as
        // a read into it returns 0, which looks like the end of the stream.
        stream.CopyTo(copy, new byte[2]);
        copy.WriteString("!");
        Assert.Equal("monster!", copy.ToBytes().ToText());
        Assert.Throws<ArgumentException>(() => stream.CopyTo(copy, []));
    }
}
