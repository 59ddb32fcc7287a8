using System;
using System.Numerics;

namespace EngineLayer;

// Small controls that stand where the caller puts them, inside a panel, for tools with a layout of their own.
public static partial class DevOverlay
{
    private const float SmallTextSize = 12f;

    private static readonly TextLayout paragraph = new();
    private static readonly Color controlColor = new(0.3f, 0.33f, 0.38f),
        activeColor = new(1f, 0.42f, 0.07f);

    /// <summary>Takes room in the present panel, as a control would.</summary>
    public static Rect Reserve(Vector2 size)
    {
        var place = new Rect(block.At, size);
        if (block.IsRow)
            block.At.X += size.X + Gap;
        else
            block.At.Y += size.Y + Gap;
        return place;
    }

    /// <summary>Text of several lines. Tags in it count.</summary>
    public static void Paragraph(Rect place, string text, Color color, TextAlign align = TextAlign.TopLeft)
    {
        Arrange(place, text, align, isPlain: false);
        WriteParagraph(place, color);
    }

    /// <summary>A button. Returns true in the frame in which it is clicked.</summary>
    public static bool Button(Rect place, string text)
    {
        Fill(place, TryPress(place, out bool isClicked) ? activeColor : controlColor);
        Paragraph(place, text, Color.White, TextAlign.Center);
        return isClicked;
    }

    /// <summary>A scroll bar along the longer side of a place, over whatever is there. Returns the new value.</summary>
    /// <param name="size">
    /// The length of the thumb, in the unit of the value, which therefore ends at max - size.
    /// </param>
    public static float ScrollBar(Rect place, float value, float size, float min, float max)
    {
        int axis = place.Height > place.Width ? 1 : 0;
        float pixelsPerUnit = place.Size[axis] / (max - min);
        TryPress(place, out _);
        if (held == controls)
            value = min + (Mouse - place.Min)[axis] / pixelsPerUnit - size / 2f;
        value = Numbers.Clamp(value, min, max - size);

        Vector2 corner = place.Min,
            thumb = place.Size;
        corner[axis] += (value - min) * pixelsPerUnit;
        thumb[axis] = size * pixelsPerUnit;
        Fill(new Rect(corner, thumb), held == controls ? activeColor : controlColor);
        return value;
    }

    /// <summary>Text to edit. A click gives it the keyboard, and one outside its panel takes that away.</summary>
    public static void TextArea(Rect place, DevTextEditor editor, Color color)
    {
        bool isOver = TryPress(place, out _),
            isClick = Devices.WentDown(MouseControl.LeftButton);
        if (isClick && isOver)
        {
            editor.HasKeyboard = true;
            Devices.StartTextInput(Upwards(place));
        }
        else if (isClick && editor.HasKeyboard && !block.Area.Contains(Mouse))
        {
            editor.HasKeyboard = false;
            Devices.StopTextInput();
        }
        if (editor.HasKeyboard)
            foreach (TypedKey typed in Devices.Typed)
                editor.Type(typed);

        Arrange(place, editor.Text, TextAlign.TopLeft, isPlain: true);
        if (held == controls)
            editor.Cursor = paragraph.CharacterAt(Mouse - place.Min);
        if (isClick && isOver)
            editor.Anchor = editor.Cursor;
        if (editor.HasKeyboard)
        {
            for (int i = editor.Start; i < editor.End; i++)
            {
                Rect left = Caret(i),
                    right = Caret(i + 1);
                Fill(left with { Width = right.Y == left.Y ? right.X - left.X : Gap }, activeColor with { a = 0.5f });
            }
            Fill(Caret(editor.Cursor), color);
        }
        WriteParagraph(place, color);

        Rect Caret(int character)
        {
            var (x, top, height) = paragraph.CaretAt(Math.Min(character, paragraph.CharacterCount));
            return new Rect(place.X + x, place.Y + top, 2f, height);
        }
    }

    private static void Arrange(Rect place, string text, TextAlign align, bool isPlain)
    {
        var settings = new TextSettings(new TextStyle(FontTable.Default!, SmallTextSize))
        {
            Align = align,
            IsPlain = isPlain,
            Wraps = true,
        };
        paragraph.Shape(text, settings);
        paragraph.Arrange(place.Size, settings);
    }

    private static void WriteParagraph(Rect place, Color color)
    {
        if (!IsDrawn)
            return;
        UseClip(block.Clip.Intersection(place));
        foreach (ref readonly Glyph glyph in paragraph.Glyphs)
            if (glyph.Face is not null)
                UiText.AddGlyph(
                    mesh,
                    glyph,
                    new Vector2(place.X, Window.Height - place.Y),
                    glyph.HasColor ? glyph.Color : color
                );
    }
}
