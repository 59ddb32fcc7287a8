/*
 * Gives each glyph its place in the rectangle and answers where a caret stands and which character
 * is near a point. Place copies the glyphs of each line from the shaped to the placed list, scales
 * them, and lets SetInOrder lay them side by side in their directions. It also turns First and End
 * of each line into indexes of placed glyphs. CaretAt and CharacterAt depend on that, so they need
 * a finished Arrange, and lines must be broken afresh before Place runs again. A glyph's Y is
 * negative below the top edge, whereas carets and points count downwards.
 */
using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

// Where each glyph stands, also in lines that run both ways, and which character stands at a point.
internal sealed partial class TextLayout
{
    /// <summary>
    /// Place leaves both for the caret: a line without glyphs has nothing else to tell its x.
    /// </summary>
    private float firstLineTop,
        emptyLineX;

    /// <summary>The place before a character: its x, the top of its line, and the line's height, downwards.</summary>
    public (float X, float Top, float Height) CaretAt(int character)
    {
        float top = firstLineTop;
        for (int l = 0; l < lines.Count; l++)
        {
            Line line = lines[l];
            // A character without a glyph of its own gets the place of the next one: if glyphs
            // stand for characters 0, 1 and 3, the caret for 2 stands before 3.
            for (int i = line.First; i < line.End; i++)
                if (placed[i].Character >= character)
                    return (StartOf(placed[i]), top, line.Height);
            bool isLast = l == lines.Count - 1;
            if (isLast)
                return (line.First == line.End ? emptyLineX : EndOf(line), top, line.Height);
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
            // A point above the text belongs to the first line, one below it to the last.
            if (point.Y > bottom && l < lines.Count - 1)
                continue;
            if (line.First == line.End)
                return CharacterCount;
            // The gap at the end of a line is the one before its newline, as the gap after that is
            // on the next line. A wrapped line has no newline, so its end counts as the start of
            // the next line.
            var last = placed[line.End - 1];
            int nearest =
                last.EndsLine ? last.Character
                : line.End < placed.Count ? placed[line.End].Character
                : CharacterCount;
            float distance = MathF.Abs(point.X - EndOf(line));
            for (int i = line.End - 1; i >= line.First; i--)
            {
                float other = MathF.Abs(point.X - StartOf(placed[i]));
                // Between starts at 0 and 20, a point at 8 gives the first and one at 12 the
                // second. At equal distance the earlier glyph wins, because the loop runs
                // backwards.
                if (other <= distance)
                    (nearest, distance) = (placed[i].Character, other);
            }
            return nearest;
        }
        return 0;
    }

    private void Place(Vector2 room)
    {
        placed.Clear();
        if (placed.Capacity < shaped.Count)
            placed.Capacity = shaped.Capacity;
        // A room of 100 with lines of 40 in all and a row of 0.5 begins at 30. If the lines are
        // taller than the room, this is negative and they stick out at the top too.
        firstLineTop = (room.Y - Size.Y) * settings.Row;
        emptyLineX = room.X * settings.Column;
        float top = firstLineTop;
        foreach (ref Line line in CollectionsMarshal.AsSpan(lines))
        {
            // In a room of 200, a centred line of 80 has its left edge at 60; one that begins at
            // the right starts from 140.
            float left = (room.X - line.Width) * settings.Column;
            // Lines that begin at the right all begin at one edge, even if the block stands at the left.
            float x =
                !BeginsRight ? left
                : settings.Column == 0f ? Size.X
                : left + line.Width;
            // All glyphs of a line share this base line, taken from the text's main style,
            // whatever their own size or font.
            float y = -(
                top
                + line.Height * 0.5f
                + (settings.Style.Font.BaseLineBelowMiddle - rise) * settings.Style.Size * scale
            );
            int first = placed.Count;
            for (int i = line.First; i < line.End; i++)
                AddPlaced(shaped[i], y);
            // The dots stand for the first character cut off. This is read while End still counts
            // shaped glyphs, so it must come before First and End are replaced.
            int cutAt = line.End < shaped.Count ? shaped[line.End].Character : CharacterCount;
            if (line.EndsInDots)
                AddPlaced(dots with { Character = cutAt, Direction = directions.Basis }, y);
            (line.First, line.End) = (first, placed.Count);
            SetInOrder(CollectionsMarshal.AsSpan(placed)[first..], x);
            top += line.Height;
        }
    }

    private void AddPlaced(Glyph glyph, float y)
    {
        // The shaped advances have no scale in them; BreakLines and CutToFit multiply by it on
        // their own, so it must not change between them and this step.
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
        // Spaces at the end of a line hang over its edge, whatever they stand beside.
        for (
            int i = line.Length - 1;
            i >= 0 && (line[i].EndsLine || line[i].Sprite is null && IsSpace(CharacterOf(line[i])));
            i--
        )
            line[i].Direction = basis;
        if (BeginsRight)
            SetLeftwards(line, x);
        else
            for (int i = 0; i < line.Length; )
            {
                // A piece holds glyphs that all run with the lines or all don't, so a number
                // between Hebrew words stays in their piece.
                int end = i + 1;
                while (end < line.Length && line[end].Direction == basis == (line[i].Direction == basis))
                    end++;
                var piece = line[i..end];
                float after = x + WidthOf(piece);
                if (line[i].Direction == basis)
                    SetRightwards(piece, x);
                else
                    SetLeftwards(piece, after);
                x = after;
                i = end;
            }
    }

    /// <summary>
    /// Starts from the right edge x and moves left, but keeps neighbours that run rightwards
    /// together as a group. With glyphs 10 wide and x at 140, two Hebrew letters stand at 130 and
    /// 120, and the "12" after them starts at 100, with its 2 at 110.
    /// </summary>
    private static void SetLeftwards(Span<Glyph> glyphs, float x)
    {
        for (int i = 0; i < glyphs.Length; )
        {
            int end = i + 1;
            while (!glyphs[i].RunsLeftwards && end < glyphs.Length && !glyphs[end].RunsLeftwards)
                end++;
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
        foreach (ref readonly Glyph glyph in glyphs)
            width += glyph.Advance;
        return width;
    }

    /// <summary>
    /// X is the left edge of a glyph in both directions, so one that runs leftwards starts at X
    /// plus its advance.
    /// </summary>
    private static float StartOf(in Glyph glyph) => glyph.RunsLeftwards ? glyph.X + glyph.Advance : glyph.X;

    // The end of a line, even where that is a number, which runs the other way.
    private float EndOf(in Line line)
    {
        // A line without glyphs would return this infinity, so callers check for one first.
        float end = BeginsRight ? float.PositiveInfinity : float.NegativeInfinity;
        for (int i = line.First; i < line.End; i++)
            end = BeginsRight ? Math.Min(end, placed[i].X) : Math.Max(end, placed[i].X + placed[i].Advance);
        return end;
    }

    /// <summary>
    /// The dots can carry an index just past the last character, which must not be looked up.
    /// </summary>
    private char CharacterOf(in Glyph glyph) =>
        glyph.Character < source.Characters.Count ? source.Characters[glyph.Character] : '\0';
}
