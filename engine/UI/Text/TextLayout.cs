using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>
/// Sets a text: characters to glyphs, glyphs to lines, lines into a rectangle. The first step depends on the text alone, the
/// others are quick, so that a new width does not shape anything again.
/// </summary>
internal sealed class TextLayout
{
    private const char ZeroWidthSpace = '\u200B';

    // In Chinese and Japanese, which otherwise wrap between any two characters.
    private const string neverFirst = "、。，．・：；？！）」』】〕》〉”’ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.!?:;)%…";
    private const string neverLast = "（「『【〔《〈“‘(￥$";

    private readonly RichText source = new();
    private readonly TextDirections directions = new();
    private readonly List<Glyph> shaped = [], placed = [];
    private readonly List<Line> lines = [];
    private TextSettings settings;
    private float scale = 1f; // of everything, to make the text fit
    private float firstLineTop, emptyLineX;
    private Glyph dots;
    private bool hasTornWord;

    /// <param name="First">Of the shaped glyphs; of the placed ones after <see cref="Arrange"/>.</param>
    private record struct Line(int First, int End, float Width, float Height)
    {
        public bool EndsInDots;
    }

    /// <summary>In reading order. Places are seen from the upper left corner of the rectangle.</summary>
    public ReadOnlySpan<Glyph> Glyphs => CollectionsMarshal.AsSpan(placed);

    public int CharacterCount => source.Characters.Count;

    /// <summary>Whether lines begin at the right, as those of Hebrew and Arabic do.</summary>
    public bool BeginsRight => directions.Basis == TextDirections.Leftwards;

    public int LineCount => lines.Count;

    /// <summary>Of the lines as they stand.</summary>
    public Vector2 Size { get; private set; }

    private ReadOnlySpan<char> Characters => CollectionsMarshal.AsSpan(source.Characters);

    public void Shape(ReadOnlySpan<char> text, in TextSettings how)
    {
        settings = how;
        source.Read(text, how.Style, how.IsPlain, how.Capitals);
        var characters = CollectionsMarshal.AsSpan(source.Characters);
        if (how.IsRightToLeft) directions.FindAndTurn(characters, source.Runs);
        else directions.Find(characters);
        shaped.Clear();
        for (int i = 0; i < source.Runs.Count; i++)
        {
            int end = i + 1 < source.Runs.Count ? source.Runs[i + 1].Start : source.Characters.Count;
            var (start, style, sprite) = source.Runs[i];
            if (start == end) continue;
            if (sprite is null) ShapeRun(start, end, style);
            else shaped.Add(ModelFor(style) with
            {
                Sprite = sprite, Character = start, Advance = style.Size * sprite.Aspect, Direction = directions.Of(start),
            });
        }
    }

    /// <summary>The size the shaped text takes where it may be so wide. What was arranged before is gone.</summary>
    public Vector2 Measure(float width)
    {
        scale = 1f;
        BreakLines(width);
        return Size;
    }

    /// <summary>Breaks the shaped text into lines and places them in a rectangle.</summary>
    public void Arrange(Vector2 room, in TextSettings how)
    {
        settings = how;
        float width = how.Wraps ? room.X : float.PositiveInfinity;
        Measure(width);
        if (how.SmallestShare < 1f && (hasTornWord || !Fits(room))) Shrink(room, width);
        if (how.Overflow != TextOverflow.Show && !Fits(room)) CutToFit(room);
        Place(room);
    }

    /// <summary>The place before a character: its x, the top of its line, and the line's height, downwards.</summary>
    public (float X, float Top, float Height) CaretAt(int character)
    {
        float top = firstLineTop;
        for (int l = 0; l < lines.Count; l++)
        {
            Line line = lines[l];
            for (int i = line.First; i < line.End; i++)
                if (placed[i].Character >= character) return (StartOf(placed[i]), top, line.Height);
            bool isLast = l == lines.Count - 1;
            if (isLast) return (line.First == line.End ? emptyLineX : EndOf(line), top, line.Height);
            top += line.Height;
        }
        return default;
    }

    /// <summary>The gap between characters nearest to a point of the rectangle, y downwards.</summary>
    public int CharacterAt(Vector2 point)
    {
        float bottom = firstLineTop;
        for (int l = 0; l < lines.Count; l++)
        {
            Line line = lines[l];
            bottom += line.Height;
            if (point.Y > bottom && l < lines.Count - 1) continue;
            if (line.First == line.End) return CharacterCount;
            var last = placed[line.End - 1];
            int nearest = last.EndsLine ? last.Character : line.End < placed.Count ? placed[line.End].Character : CharacterCount;
            float distance = MathF.Abs(point.X - EndOf(line));
            for (int i = line.End - 1; i >= line.First; i--)
            {
                float other = MathF.Abs(point.X - StartOf(placed[i]));
                if (other <= distance) (nearest, distance) = (placed[i].Character, other);
            }
            return nearest;
        }
        return 0;
    }

    private static float StartOf(in Glyph glyph) => glyph.RunsLeftwards ? glyph.X + glyph.Advance : glyph.X;

    // Also where a number ends it, which runs the other way.
    private float EndOf(in Line line)
    {
        float end = BeginsRight ? float.PositiveInfinity : float.NegativeInfinity;
        for (int i = line.First; i < line.End; i++)
            end = BeginsRight ? Math.Min(end, placed[i].X) : Math.Max(end, placed[i].X + placed[i].Advance);
        return end;
    }

    private static Glyph ModelFor(in TextStyle style) => new()
    {
        Size = style.Size, Color = style.Color, HasColor = style.HasColor, IsBold = style.IsBold, IsItalic = style.IsItalic,
    };

    private void ShapeRun(int start, int end, in TextStyle style)
    {
        var text = Characters;
        Glyph model = ModelFor(style);
        int first = shaped.Count;
        for (int i = start; i < end;)
        {
            model.Direction = directions.Of(i);
            if (text[i] == '\n')
            {
                shaped.Add(model with { Character = i++, EndsLine = true });
                continue;
            }
            // As many characters as one face can show in one direction. Marks and spaces stay with what stands before them.
            var face = style.Font.FaceFor(CodeAt(text, i, out int length));
            int next = i + length;
            while (next < end && text[next] != '\n' && directions.Of(next) == model.Direction)
            {
                int code = CodeAt(text, next, out length);
                bool staysTogether = IsSpace((char)code) || IsMark(code) && face.Has(code) || style.Font.FaceFor(code) == face;
                if (!staysTogether) break;
                next += length;
            }
            face.Shape(text, i, next - i, model.RunsLeftwards, shaped, model);
            i = next;
        }
        SpaceOut(first, style);
    }

    private void SpaceOut(int first, in TextStyle style)
    {
        float extra = settings.LetterSpacing * style.Size;
        if (extra == 0f && style.FixedAdvance == 0f) return;
        foreach (ref Glyph glyph in CollectionsMarshal.AsSpan(shaped)[first..])
        {
            if (glyph.Advance == 0f) continue; // a mark on another glyph
            if (style.FixedAdvance > 0f)
            {
                glyph.OffsetX += (style.FixedAdvance - glyph.Advance) * 0.5f;
                glyph.Advance = style.FixedAdvance;
            }
            if (!glyph.RunsLeftwards) glyph.Advance += extra; // gaps would part joined letters
        }
    }

    private void BreakLines(float width)
    {
        lines.Clear();
        hasTornWord = false;
        var text = Characters;
        var all = CollectionsMarshal.AsSpan(shaped);
        int first = 0, breakable = -1;                      // start of the line; last place where it may end
        float reached = 0f, inked = 0f, breakableInked = 0f; // spaces at the end of a line hang over its edge
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].EndsLine)
            {
                AddLine(first, i + 1, inked);
                first = i + 1;
                breakable = -1;
                reached = 0f;
                inked = 0f;
                continue;
            }
            int character = all[i].Character;
            bool isSeparate = i > first && all[i - 1].Character != character;
            if (isSeparate && MayBreakBefore(text, character)) (breakable, breakableInked) = (i, inked);
            float after = reached + all[i].Advance * scale;
            bool isSpace = IsSpace(text[character]);
            if (after > width + 0.01f && isSeparate && !isSpace)
            {
                hasTornWord |= breakable < 0;
                if (breakable < 0) (breakable, breakableInked) = (i, inked); // a word longer than the line is torn
                AddLine(first, breakable, breakableInked);
                i = breakable - 1;
                first = breakable;
                breakable = -1;
                reached = 0f;
                inked = 0f;
                continue;
            }
            reached = after;
            if (!isSpace) inked = after;
        }
        if (first < all.Length || all.Length == 0 || all[^1].EndsLine) AddLine(first, all.Length, inked);
        SumUpLines();
    }

    private void AddLine(int first, int end, float width)
    {
        float size = 0f;
        for (int i = first; i < end; i++) size = Math.Max(size, shaped[i].Size);
        if (size == 0f) size = settings.Style.Size;
        lines.Add(new Line(first, end, width, size * scale * settings.Style.Font.LineHeight * settings.LineSpacing));
    }

    private void SumUpLines()
    {
        Vector2 size = default;
        foreach (Line line in lines) size = new Vector2(Math.Max(size.X, line.Width), size.Y + line.Height);
        Size = size;
    }

    private bool Fits(Vector2 room) => Size.X <= room.X + 0.01f && Size.Y <= room.Y + 0.01f;

    private void Shrink(Vector2 room, float width)
    {
        float fits = settings.SmallestShare, tooLarge = 1f;
        for (int i = 0; i < 7; i++)
        {
            scale = (fits + tooLarge) * 0.5f;
            BreakLines(width);
            if (Fits(room) && !hasTornWord) fits = scale;
            else tooLarge = scale;
        }
        scale = fits;
        BreakLines(width);
    }

    private void CutToFit(Vector2 room)
    {
        int shown = 1;
        float bottom = lines[0].Height;
        while (shown < lines.Count && (bottom += lines[shown].Height) <= room.Y + 0.01f) shown++;
        bool lostLines = shown < lines.Count;
        lines.RemoveRange(shown, lines.Count - shown);

        float dotsWidth = settings.Overflow == TextOverflow.Ellipsis ? ShapeDots() : 0f;
        foreach (ref Line line in CollectionsMarshal.AsSpan(lines))
        {
            bool isLastOfMore = lostLines && line.End == lines[^1].End;
            if (line.Width <= room.X + 0.01f && !isLastOfMore) continue;
            line.EndsInDots = dotsWidth > 0f;
            (int end, float reached) = (line.First, 0f);
            while (end < line.End && !shaped[end].EndsLine
                && reached + shaped[end].Advance * scale <= room.X - dotsWidth) reached += shaped[end++].Advance * scale;
            (line.End, line.Width) = (end, reached + dotsWidth);
        }
        SumUpLines();
    }

    private float ShapeDots()
    {
        placed.Clear();
        settings.Style.Font.FaceFor('…').Shape("…", 0, 1, false, placed, ModelFor(settings.Style));
        dots = placed[0];
        return dots.Advance * scale;
    }

    private void Place(Vector2 room)
    {
        placed.Clear();
        firstLineTop = (room.Y - Size.Y) * settings.Row;
        emptyLineX = room.X * settings.Column;
        float top = firstLineTop;
        foreach (ref Line line in CollectionsMarshal.AsSpan(lines))
        {
            float left = (room.X - line.Width) * settings.Column;
            // A block that stands at the left still begins all its lines at one edge, its right one.
            float x = !BeginsRight ? left : settings.Column == 0f ? Size.X : left + line.Width;
            float y = -(top + line.Height * 0.5f + settings.Style.Font.BaseLineBelowMiddle * settings.Style.Size * scale);
            int first = placed.Count;
            for (int i = line.First; i < line.End; i++) AddPlaced(shaped[i], y);
            int cutAt = line.End < shaped.Count ? shaped[line.End].Character : CharacterCount;
            if (line.EndsInDots) AddPlaced(dots with { Character = cutAt, Direction = directions.Basis }, y);
            (line.First, line.End) = (first, placed.Count);
            SetInOrder(CollectionsMarshal.AsSpan(placed)[first..], x);
            top += line.Height;
        }
    }

    private void AddPlaced(Glyph glyph, float y)
    {
        glyph.Size *= scale;
        glyph.Advance *= scale;
        glyph.OffsetX *= scale;
        glyph.OffsetY *= scale;
        glyph.Y = y;
        placed.Add(glyph);
    }

    /// <param name="x">The edge at which the line begins.</param>
    private void SetInOrder(Span<Glyph> line, float x)
    {
        byte basis = directions.Basis;
        // Spaces at the end hang over its edge, whatever they stand beside.
        for (int i = line.Length - 1; i >= 0 && (line[i].EndsLine || line[i].Sprite is null && IsSpace(CharacterOf(line[i]))); i--)
            line[i].Direction = basis;
        if (BeginsRight) SetLeftwards(line, x);
        else
            for (int i = 0; i < line.Length;)
            {
                int end = i + 1;
                while (end < line.Length && line[end].Direction == basis == (line[i].Direction == basis)) end++;
                var piece = line[i..end];
                float after = x + WidthOf(piece);
                if (line[i].Direction == basis) SetRightwards(piece, x);
                else SetLeftwards(piece, after);
                (x, i) = (after, end);
            }
    }

    private static void SetLeftwards(Span<Glyph> glyphs, float x)
    {
        for (int i = 0; i < glyphs.Length;)
        {
            int end = i + 1;
            while (!glyphs[i].RunsLeftwards && end < glyphs.Length && !glyphs[end].RunsLeftwards) end++;
            x -= WidthOf(glyphs[i..end]);
            SetRightwards(glyphs[i..end], x);
            i = end;
        }
    }

    private static void SetRightwards(Span<Glyph> glyphs, float x)
    {
        foreach (ref Glyph glyph in glyphs)
        {
            glyph.X = x;
            x += glyph.Advance;
        }
    }

    private static float WidthOf(ReadOnlySpan<Glyph> glyphs)
    {
        float width = 0f;
        foreach (ref readonly Glyph glyph in glyphs) width += glyph.Advance;
        return width;
    }

    private char CharacterOf(in Glyph glyph) => glyph.Character < source.Characters.Count ? source.Characters[glyph.Character] : '\0';

    private static int CodeAt(ReadOnlySpan<char> text, int index, out int length)
    {
        length = 1;
        if (!char.IsHighSurrogate(text[index]) || index + 1 == text.Length || !char.IsLowSurrogate(text[index + 1])) return text[index];
        length = 2;
        return char.ConvertToUtf32(text[index], text[index + 1]);
    }

    private static bool IsMark(int code) =>
        code is 0x200C or 0x200D or 0xFE0F || code is >= 0x300 and < 0x10000 && char.GetUnicodeCategory((char)code) == UnicodeCategory.NonSpacingMark;

    private static bool IsSpace(char c) => c is ' ' or '\t' or ZeroWidthSpace or '\u3000';

    private static bool MayBreakBefore(ReadOnlySpan<char> text, int index)
    {
        char before = text[index - 1], next = text[index];
        if (IsSpace(next)) return false;
        if (IsSpace(before)) return true;
        if (before is '-' or '–' or '—') return char.IsLetter(next);
        return (IsIdeographic(before) || IsIdeographic(next)) && !neverFirst.Contains(next) && !neverLast.Contains(before);
    }

    // Chinese and Japanese; Korean breaks at its spaces.
    private static bool IsIdeographic(char c) =>
        c is >= '\u3001' and < '\u3130' or >= '\u31F0' and < '\uA000' or >= '\uF900' and < '\uFB00' or >= '\uFF00' and < '\uFFF0';
}
