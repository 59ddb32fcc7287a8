using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TextTests : UiTest
{
    private const float Em = 100f;

    private UiText Make(string text, float width = 5000f, float height = 1000f)
    {
        var made = Screen.Label("", Em, TextAlign.TopLeft);
        made.MinSize = 0f;
        made.Rect.At(TextAlign.Center, 0f, 0f, width, height);
        made.Text = text;
        return made;
    }

    /// <summary>Catches what a text draws: a box for each visible glyph, in reading order.</summary>
    private sealed class InkCatcher : Component, IUiMeshChange
    {
        public readonly List<Rect> Boxes = [];

        public void Change(UiMesh mesh)
        {
            const float margin = 7f / 48f * Em; // glyph pictures have a border to fade out in
            Boxes.Clear();
            for (int i = 0; i < mesh.QuadCount; i++)
            {
                Vector3 low = mesh.Vertices[i * 4].Position,
                    high = mesh.Vertices[i * 4 + 2].Position;
                Boxes.Add(
                    new Rect(low.X + margin, low.Y + margin, high.X - low.X - 2f * margin, high.Y - low.Y - 2f * margin)
                );
            }
        }
    }

    private static List<Rect> InkOf(UiText text)
    {
        var catcher = text.SceneObject.AddComponent<InkCatcher>();
        text.MarkMesh();
        EngineLoop.Frame(0.01);
        return catcher.Boxes;
    }

    [Theory]
    [InlineData("AV", "A", "V", -0.01f)] // kerned: narrower than its letters
    [InlineData("e\u0301", "é", "", 0f)] // a separate accent takes no room
    [InlineData("นี้", "น", "", 0f)] // two marks, one above the other
    [InlineData("<mspace=0.5em>111</mspace>", "<mspace=0.5em>080</mspace>", "", 0f)]
    [InlineData("<size=50%>HH</size>", "H", "", 0f)]
    [InlineData("<b>x", "x", "", 0f)]
    [InlineData("a</b>b", "ab", "", 0f)] // a tag too many
    public void TextWidthAccountsForKerningAccentsAndTags(string text, string first, string second, float difference)
    {
        float parts = Make(first).PreferredSize.X + Make(second).PreferredSize.X;
        float whole = Make(text).PreferredSize.X;
        Assert.True(whole > 0f);
        if (difference < 0f)
            Assert.True(whole < parts + difference * Em, $"{whole} is not less than {parts}");
        else
            Assert.Equal(parts, whole, 0.5f);
    }

    [Theory]
    [InlineData("1 < 2")]
    [InlineData("<color=#FF0000>red</color>")]
    [InlineData("a <sprite name=money> b")]
    public void EscapedMarkupShowsAsTyped(string typed)
    {
        var plain = Make(typed);
        plain.Plain = true;
        Assert.Equal(plain.PreferredSize.X, Make(UiText.Escape(typed)).PreferredSize.X, 0.5f);
        Assert.Equal(
            plain.PreferredSize.X + Make("!").PreferredSize.X,
            Make($"<b></b>{UiText.Escape(typed)}!").PreferredSize.X,
            Em * 0.1f
        );
    }

    [Theory]
    [InlineData("\uFEEB\uFEDE", true)] // in their joined forms, as translations come
    [InlineData("\u0647\u0644", true)] // as a player types them
    [InlineData("\uFEE9\uFEDD", false)] // in their separate forms
    public void ArabicLettersJoin(string text, bool join)
    {
        var word = Make(text);
        word.Font = FontTable.Find("Arabic")!;
        word.RightToLeft = true;
        var ink = InkOf(word);
        Assert.Equal(2, ink.Count);
        float gap = ink[0].X - (ink[1].X + ink[1].Width); // the second letter stands on the left
        Assert.Equal(join, gap < 0.01f * Em);
    }

    /// <param name="seen">The letters from left to right.</param>
    [Theory]
    [InlineData("מרוץ 4202", true, "2024 ץורמ")] // a translation: the localiser reverses all characters, digits included
    [InlineData("מרוץ", false, "ץורמ")] // as a player types it
    [InlineData("שלום 42!", false, "!42 םולש")]
    [InlineData("Go שד 7, go", false, "Go 7 דש, go")] // in a text of another language
    [InlineData("Go שד אב now", false, "Go בא דש now")]
    public void HebrewRunsRightToLeftAndNumbersStayReadable(string text, bool isTranslation, string seen)
    {
        var label = Make(text);
        label.RightToLeft = isTranslation;
        float[] widths = [.. InkOf(label).OrderBy(static box => box.X).Select(static box => box.Width)];
        float[] expected =
        [
            .. seen.Where(static letter => letter != ' ')
                .Select(letter => InkOf(Make(letter.ToString())).Single().Width),
        ];
        Assert.Equal(expected.Length, widths.Length);
        for (int i = 0; i < widths.Length; i++)
            Assert.Equal(expected[i], widths[i], 0.5f);
    }

    [Theory]
    [InlineData("אב goH duM", true)] // a Latin name in a translation
    [InlineData("Go Hog אב", false)]
    public void WordsWrapInOrderInMixedHebrewAndLatinText(string text, bool isTranslation)
    {
        var name = Make(text, 2.1f * Em);
        name.RightToLeft = isTranslation;
        var ink = InkOf(name);
        Assert.Equal(3, name.LineCount);
        var (m, h) = isTranslation ? (ink[2], ink[5]) : (ink[0], ink[2]);
        Assert.True(m.Y > h.Y + 0.5f * Em, "The second word stands above the first.");
    }

    [Fact]
    public void AWrappedPathInHebrewTextKeepsItsFirstSlash()
    {
        var path = Make("אב goH duM/", 2.4f * Em);
        path.RightToLeft = true;
        Assert.Equal(InkOf(Make("/")).Single().Width, InkOf(path)[2].Width, 0.5f);
    }

    [Theory]
    [InlineData("Big wheels keep turning", 4f, 3)]
    [InlineData("Unstoppablemachinery", 4f, 3)] // a word longer than the line is torn
    [InlineData("日本語の段落は、どの文字の間でも折り返します。", 8f, 3)]
    [InlineData("一二三四五。", 5f, 2)] // a full stop never begins a line, so 五 goes with it
    [InlineData("一二イベント三四", 4f, 3)] // a word in katakana stays whole
    [InlineData("กกกก\u200Bกกกก", 3.2f, 2)]
    [InlineData("one\ntwo\n", 20f, 3)]
    public void ParagraphsWrapWhereTheirLanguageAllows(string text, float widthInEms, int lines)
    {
        var paragraph = Make(text, widthInEms * Em);
        Assert.Equal(lines, paragraph.LineCount);
        Assert.True(paragraph.GlyphBounds.Width <= widthInEms * Em + 1f);
    }

    [Fact]
    public void CentredLinesAreAboutEquallyLong()
    {
        var text = Make("HH HH HH HH HH", width: Make("HH HH HH HH").PreferredSize.X + 1f);
        text.Align = TextAlign.Center;
        var ink = InkOf(text);
        Assert.Equal([6, 4], ink.GroupBy(box => MathF.Round(box.Y)).Select(line => line.Count()));
    }

    [Fact]
    public void AFullStopNeverBeginsALine()
    {
        var ink = InkOf(Make("一二三四五。", 5f * Em));
        Assert.Equal(4, ink.Count(box => box.Center.Y > ink[4].Y + ink[4].Height));
    }

    [Fact]
    public void LongTextShrinksOrEndsInAnEllipsis()
    {
        const float width = 3f * Em;
        var shrunk = Make("UNBREAKABLE", width, 1.5f * Em);
        shrunk.Wraps = false;
        shrunk.MinSize = 10f;
        Assert.InRange(shrunk.GlyphBounds.Width, width * 0.9f, width + 1f);

        var cut = Make("UNBREAKABLE", width, 1.5f * Em);
        cut.Wraps = false;
        cut.Overflow = TextOverflow.Ellipsis;
        Assert.InRange(cut.GlyphBounds.Width, width * 0.7f, width + 1f);
        cut.Rect.SizeDelta = new Vector2(20f * Em, 1.5f * Em);
        Assert.Equal(Make("UNBREAKABLE").GlyphBounds.Width, cut.GlyphBounds.Width, 0.5f); // room again: all of it is back
    }

    [Fact]
    public void TheFontsCoverEveryLanguage()
    {
        // A missing letter shows as the empty box of the first font, so no two different letters may look the same.
        foreach (string letters in new[] { "ßé", "ñü", "Жщ", "한국", "レ準", "赛备", "พร", "ןמ", "\uFEEB\uFEDE" })
        {
            var ink = letters.Select(letter => InkOf(Make(letter.ToString())).Single().Size).ToArray();
            Assert.NotEqual(ink[0], ink[1]);
        }
    }
}
