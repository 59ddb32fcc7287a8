/*
 * Breaks the shaped glyphs into lines for a given width, then shrinks, balances or cuts them to
 * suit the rectangle. BreakLines rebuilds the lines, Size and hasTornWord at the current scale.
 * Shrink and Balance call it again and again in a binary search, and once more at the end because
 * their last try may have failed. CutToFit has to come after them, since breaking the lines again
 * would bring back what it removed. Until Place runs, First and End of a line count glyphs in the
 * shaped list.
 */
using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

// Where lines end, and what gives way when they don't fit.
internal sealed partial class TextLayout
{
    // Characters that can't begin or end a line in Chinese and Japanese, which otherwise wrap between any two
    // characters.
    private const string neverFirst =
        "、。，．・：；？！）」』】〕》〉”’ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.!?:;)%…";
    private const string neverLast = "（「『【〔《〈“‘(￥$";

    private Glyph dots;
    /// <summary>
    /// Set when a word had to be split because it is longer than a line. Arrange then tries a
    /// smaller scale, and Shrink and Balance reject any try that sets it.
    /// </summary>
    private bool hasTornWord;

    /// <summary>
    /// With a width of 100, letters of 20 and a space of 10, "aaa bbb" passes the edge at the
    /// second b (110). The line then ends before the first b with a width of 60, and the loop goes
    /// back to that b. An infinite width leaves only the newlines.
    /// </summary>
    private void BreakLines(float width)
    {
        lines.Clear();
        hasTornWord = false;
        var text = Characters;
        var all = CollectionsMarshal.AsSpan(shaped);
        int first = 0, // the start of the line
            breakable = -1; // the last place where it may end
        float reached = 0f,
            inked = 0f,
            breakableInked = 0f; // spaces at the end of a line hang over its edge
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].EndsLine)
            {
                AddLine(first, i + 1, inked);
                BeginLine(i + 1);
                continue;
            }
            int character = all[i].Character;
            // Glyphs of the same character stay on one line. The first glyph of a line is never
            // separate, so each line takes at least one and the loop moves on even if the width is
            // 0.
            bool isSeparate = i > first && all[i - 1].Character != character;
            if (isSeparate && MayBreakBefore(text, character))
                (breakable, breakableInked) = (i, inked);
            float after = reached + all[i].Advance * scale;
            bool isSpace = IsSpace(text[character]);
            if (after > width + 0.01f && isSeparate && !isSpace)
            {
                hasTornWord |= breakable < 0;
                if (breakable < 0)
                    (breakable, breakableInked) = (i, inked); // a word longer than the line is torn
                AddLine(first, breakable, breakableInked);
                i = breakable - 1;
                BeginLine(breakable);
                continue;
            }
            reached = after;
            if (!isSpace)
                inked = after;
        }
        // An empty text, or one that ends in a newline, still gets an empty last line. CutToFit
        // relies on this when it reads the first line.
        if (first < all.Length || all.Length == 0 || all[^1].EndsLine)
            AddLine(first, all.Length, inked);
        SumUpLines();

        void BeginLine(int glyph)
        {
            first = glyph;
            breakable = -1;
            reached = inked = 0f;
        }
    }

    private void AddLine(int first, int end, float width)
    {
        float size = 0f;
        for (int i = first; i < end; i++)
            size = Math.Max(size, shaped[i].Size);
        // A line without glyphs has no size of its own and takes that of the text's style.
        if (size == 0f)
            size = settings.Style.Size;
        lines.Add(new Line(first, end, width, size * scale * settings.Style.Font.LineHeight * settings.LineSpacing));
    }

    private void SumUpLines()
    {
        Vector2 size = default;
        foreach (Line line in lines)
            size = new Vector2(Math.Max(size.X, line.Width), size.Y + line.Height);
        Size = size;
    }

    private bool Fits(Vector2 room) => Size.X <= room.X + 0.01f && Size.Y <= room.Y + 0.01f;

    /// <summary>
    /// Seven halvings narrow the scale down: with a smallest share of 0.5 the first try is 0.75,
    /// and the range left is 0.5 / 128, about 0.004. The smallest share itself is not tried. If
    /// nothing above it fits, it is used all the same, and CutToFit deals with the rest if the
    /// overflow setting asks for it.
    /// </summary>
    private void Shrink(Vector2 room, float width)
    {
        float fits = settings.SmallestShare,
            tooLarge = 1f;
        for (int i = 0; i < 7; i++)
        {
            scale = (fits + tooLarge) * 0.5f;
            BreakLines(width);
            if (Fits(room) && !hasTornWord)
                fits = scale;
            else
                tooLarge = scale;
        }
        scale = fits;
        BreakLines(width);
    }

    // Centred lines of about equal length look better than a full one above a single word.
    private void Balance(float width)
    {
        // The search looks for the narrowest width that still gives this many lines and tears no
        // word.
        int count = lines.Count;
        float tooNarrow = 0f;
        for (int i = 0; i < 7; i++)
        {
            float middle = (tooNarrow + width) * 0.5f;
            BreakLines(middle);
            if (lines.Count == count && !hasTornWord)
                width = middle;
            else
                tooNarrow = middle;
        }
        BreakLines(width);
    }

    private void CutToFit(Vector2 room)
    {
        // The first line stays even if it is taller than the room.
        int shown = 1;
        float bottom = lines[0].Height;
        while (shown < lines.Count && (bottom += lines[shown].Height) <= room.Y + 0.01f)
            shown++;
        bool lostLines = shown < lines.Count;
        lines.RemoveRange(shown, lines.Count - shown);

        float dotsWidth = settings.Overflow == TextOverflow.Ellipsis ? ShapeDots() : 0f;
        foreach (ref Line line in CollectionsMarshal.AsSpan(lines))
        {
            // The last line shown is cut even if it fits, so that its dots tell of the lines lost.
            // This has to be asked before its End changes below.
            bool isLastOfMore = lostLines && line.End == lines[^1].End;
            if (line.Width <= room.X + 0.01f && !isLastOfMore)
                continue;
            line.EndsInDots = dotsWidth > 0f;
            int end = line.First;
            float reached = 0f;
            // With a room of 100, dots of 12 and glyphs of 30, two glyphs stay (60), as a third
            // would pass 88; the line is then 72 wide. If not even one glyph fits, the dots stand
            // alone.
            while (
                end < line.End && !shaped[end].EndsLine && reached + shaped[end].Advance * scale <= room.X - dotsWidth
            )
                reached += shaped[end++].Advance * scale;
            line.End = end;
            line.Width = reached + dotsWidth;
        }
        // Place finds the top of the block from Size, which must therefore count only the lines
        // left.
        SumUpLines();
    }

    private float ShapeDots()
    {
        // The list of placed glyphs only serves as a buffer here; Place clears it before filling
        // it. The glyph kept in dots is not scaled yet, unlike the width returned.
        placed.Clear();
        settings.Style.Font.FaceFor('…').Shape("…", 0, 1, false, placed, ModelFor(settings.Style));
        dots = placed[0];
        return dots.Advance * scale;
    }

    /// <summary>
    /// The index must be above 0. BreakLines asks only about glyphs that are not the first of their
    /// line.
    /// </summary>
    private static bool MayBreakBefore(ReadOnlySpan<char> text, int index)
    {
        char before = text[index - 1],
            next = text[index];
        // Of several spaces in a row, only the end of the last is a place to break.
        if (IsSpace(next))
            return false;
        if (IsSpace(before))
            return true;
        // "well-known" may break after its hyphen, while "10-20" and "-5" stay whole.
        if (before is '-' or '–' or '—')
            return char.IsLetter(next);
        return (IsIdeographic(before) || IsIdeographic(next))
            && !neverFirst.Contains(next)
            && !neverLast.Contains(before)
            && !(IsKatakana(before) && IsKatakana(next));
    }

    // Japanese spells foreign words in these letters. Split between two lines, such a word is hard to make out.
    private static bool IsKatakana(char c) => c is >= '\u30A1' and <= '\u30FA' or 'ー';

    // Chinese and Japanese; Korean breaks at its spaces.
    private static bool IsIdeographic(char c) =>
        c
            is >= '\u3001'
                and < '\u3130'
                or >= '\u31F0'
                and < '\uA000'
                or >= '\uF900'
                and < '\uFB00'
                or >= '\uFF00'
                and < '\uFFF0';
}
