using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>
/// Sets a text: characters to glyphs, glyphs to lines, lines into a rectangle. The first step depends on the text
/// alone, the others are quick, so that a new width does not shape anything again.
/// </summary>
internal sealed partial class TextLayout
{
    private const char ZeroWidthSpace = '\u200B';

    private readonly RichText source = new();
    private readonly TextDirections directions = new();
    private readonly List<Glyph> shaped = [],
        placed = [];
    private readonly List<Line> lines = [];
    private TextSettings settings;
    private float scale = 1f; // of everything, to make the text fit
    private float rise; // in ems; numbers alone have none

    /// <param name="First">
    /// The index of the first glyph: among the shaped ones, and after <see cref="Arrange"/> among the placed ones.
    /// </param>
    private record struct Line(int First, int End, float Width, float Height)
    {
        public bool EndsInDots;
    }

    /// <summary>The glyphs in reading order. Places are seen from the upper left corner of the rectangle.</summary>
    public ReadOnlySpan<Glyph> Glyphs => CollectionsMarshal.AsSpan(placed);

    public int CharacterCount => source.Characters.Count;

    /// <summary>Whether lines begin at the right, as those of Hebrew and Arabic do.</summary>
    public bool BeginsRight => directions.Basis == TextDirections.Leftwards;

    public int LineCount => lines.Count;

    /// <summary>The size of all lines together.</summary>
    public Vector2 Size { get; private set; }

    private ReadOnlySpan<char> Characters => CollectionsMarshal.AsSpan(source.Characters);

    public void Shape(ReadOnlySpan<char> text, in TextSettings how)
    {
        settings = how;
        source.Read(text, how.Style, how.IsPlain, how.Capitals);
        var characters = CollectionsMarshal.AsSpan(source.Characters);
        if (how.IsRightToLeft)
            directions.FindAndTurn(characters, source.Runs);
        else
            directions.Find(characters);
        shaped.Clear();
        for (int i = 0; i < source.Runs.Count; i++)
        {
            int end = i + 1 < source.Runs.Count ? source.Runs[i + 1].Start : source.Characters.Count;
            var (start, style, sprite) = source.Runs[i];
            if (start == end)
                continue;
            if (sprite is null)
                ShapeRun(start, end, style);
            else
                shaped.Add(
                    ModelFor(style) with
                    {
                        Sprite = sprite,
                        Character = start,
                        Advance = style.Size * sprite.Aspect,
                        Direction = directions.Of(start),
                    }
                );
        }

        rise = 0f;
        foreach (ref readonly Glyph glyph in CollectionsMarshal.AsSpan(shaped))
            if (glyph.Face is { } face && face.Rise > rise && char.IsLetter(characters[glyph.Character]))
                rise = face.Rise;
    }

    /// <summary>Measures the shaped text for the given width. This discards what was arranged before.</summary>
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
        if (how.SmallestShare < 1f && (hasTornWord || !Fits(room)))
            Shrink(room, width);
        bool isCentred = how.Column == 0.5f;
        if (isCentred && how.Wraps && lines.Count > 1 && Fits(room))
            Balance(width);
        if (how.Overflow != TextOverflow.Show && !Fits(room))
            CutToFit(room);
        Place(room);
    }

    private static Glyph ModelFor(in TextStyle style) =>
        new()
        {
            Size = style.Size,
            Color = style.Color,
            HasColor = style.HasColor,
            IsBold = style.IsBold,
            IsItalic = style.IsItalic,
        };

    private void ShapeRun(int start, int end, in TextStyle style)
    {
        var text = Characters;
        Glyph model = ModelFor(style);
        int first = shaped.Count;
        for (int i = start; i < end; )
        {
            model.Direction = directions.Of(i);
            if (text[i] == '\n')
            {
                shaped.Add(model with { Character = i++, EndsLine = true });
                continue;
            }
            // As many characters as one face can show in one direction. Marks and spaces stay with what stands before
            // them.
            var face = style.Font.FaceFor(CodeAt(text, i, out int length));
            int next = i + length;
            while (next < end && text[next] != '\n' && directions.Of(next) == model.Direction)
            {
                int code = CodeAt(text, next, out length);
                bool staysTogether =
                    IsSpace((char)code) || IsMark(code) && face.Has(code) || style.Font.FaceFor(code) == face;
                if (!staysTogether)
                    break;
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
        if (extra == 0f && style.FixedAdvance == 0f)
            return;
        foreach (ref Glyph glyph in CollectionsMarshal.AsSpan(shaped)[first..])
        {
            if (glyph.Advance == 0f)
                continue; // a mark on another glyph
            if (style.FixedAdvance > 0f)
            {
                glyph.OffsetX += (style.FixedAdvance - glyph.Advance) * 0.5f;
                glyph.Advance = style.FixedAdvance;
            }
            if (!glyph.RunsLeftwards)
                glyph.Advance += extra; // gaps would part joined letters
        }
    }

    private static int CodeAt(ReadOnlySpan<char> text, int index, out int length)
    {
        length = 1;
        if (!char.IsHighSurrogate(text[index]) || index + 1 == text.Length || !char.IsLowSurrogate(text[index + 1]))
            return text[index];
        length = 2;
        return char.ConvertToUtf32(text[index], text[index + 1]);
    }

    private static bool IsMark(int code) =>
        code is 0x200C or 0x200D or 0xFE0F
        || code is >= 0x300 and < 0x10000 && char.GetUnicodeCategory((char)code) == UnicodeCategory.NonSpacingMark;

    private static bool IsSpace(char c) => c is ' ' or '\t' or ZeroWidthSpace or '\u3000';
}
