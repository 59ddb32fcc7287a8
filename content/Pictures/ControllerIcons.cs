/*
 * Draws one sheet of button icons for each entry in a table of makers, and offers each sheet as a
 * content task of its own. A task opens the typeface, goes through the list of icon names, draws
 * each into its cell of a grid and hands over the pixels with a named slice for each icon. The
 * name alone decides which drawing method runs; the maker supplies the face buttons as ready
 * drawing actions and the texts as patterns. Drawing methods work in the coordinates of a single
 * cell and may leave the canvas turned or shifted, since the loop restores it after each icon.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>
/// The icons of gamepad buttons, to stand beside the controls they trigger: one sheet for each maker's symbols.
/// </summary>
public sealed class ControllerIcons : IContentMaker
{
    /// <summary>
    /// The outlines and many numbers below are written for a cell of 128 with its middle at 64;
    /// they don't follow when this changes.
    /// </summary>
    private const int Size = 128; // pixels of an icon
    /// <summary>
    /// The grid has 20 cells, just enough for the 20 names; a longer list needs another row.
    /// </summary>
    private const int Columns = 5,
        Rows = 4;
    private const float Middle = Size / 2f;

    private static readonly SKColor body = new(0xFF23272E),
        rim = new(0xFFAEB6C2),
        mark = new(0xFFF4F6F8),
        dim = new(0xFF5A626E);
    /// <summary>
    /// These must stand above the table of makers: static fields are set in the order of the text,
    /// and the table takes the colours over as it is built.
    /// </summary>
    private static readonly SKColor green = new(0xFF6CC24A),
        red = new(0xFFE5484D),
        blue = new(0xFF4C9BE8),
        yellow = new(0xFFF2B632),
        pink = new(0xFFE38BC3),
        teal = new(0xFF45C4A0);

    /// <summary>
    /// Outlines in cell coordinates, set around 64; in the cross, the second pair of numbers after
    /// each M draws a line. The triangle's corners average about 64.7 in height, though its box
    /// lies higher.
    /// </summary>
    private const string Cross = "M42 42 86 86 M86 42 42 86",
        Circle = "M39 64a25 25 0 1 0 50 0a25 25 0 1 0 -50 0z",
        Square = "M42 42H86V86H42z",
        Triangle = "M64 34 91 80H37z";

    /// <summary>
    /// The position in this list gives the cell, and the name goes into the slice and picks the
    /// drawing, so a new name needs a case in DrawIcon too.
    /// </summary>
    private static readonly string[] names =
    [
        "left",
        "right",
        "up",
        "down",
        "action1",
        "action2",
        "action3",
        "action4",
        "options",
        "leftbumper",
        "rightbumper",
        "lefttrigger",
        "righttrigger",
        "dpadleft",
        "dpadright",
        "dpadup",
        "dpaddown",
        "leftstickbutton",
        "rightstickbutton",
        "rightstick",
    ];

    /// <param name="Buttons">The face buttons: bottom, right, left, top.</param>
    /// <param name="Options">The text on the button for pauses; three bars when empty.</param>
    private sealed record Maker(
        string Sheet,
        Action<SKCanvas, SKTypeface>[] Buttons,
        string Options,
        string Bumper,
        string Trigger,
        string Stick
    );

    /// <summary>
    /// In the patterns, {0} becomes L or R: "{0}B" gives LB on the left and RB on the right.
    /// </summary>
    private static readonly Maker[] makers =
    [
        new("default_icon_set", [Place(0), Place(1), Place(2), Place(3)], "", "{0}1", "{0}2", "{0}3"),
        new(
            "xbox360_icon_set",
            [Letter("A", green, true), Letter("B", red, true), Letter("X", blue, true), Letter("Y", yellow, true)],
            "START",
            "{0}B",
            "{0}T",
            "{0}S"
        ),
        new(
            "xboxOne_icon_set",
            [Letter("A", green, false), Letter("B", red, false), Letter("X", blue, false), Letter("Y", yellow, false)],
            "",
            "{0}B",
            "{0}T",
            "{0}S"
        ),
        new(
            "playstation3_icon_set",
            [Sign(Cross, blue), Sign(Circle, red), Sign(Square, pink), Sign(Triangle, teal)],
            "START",
            "{0}1",
            "{0}2",
            "{0}3"
        ),
        new(
            "playstation4_icon_set",
            [Sign(Cross, blue), Sign(Circle, red), Sign(Square, pink), Sign(Triangle, teal)],
            "OPTIONS",
            "{0}1",
            "{0}2",
            "{0}3"
        ),
    ];

    public IEnumerable<ContentTask> Tasks =>
        Array.ConvertAll(makers, static maker => new ContentTask("ControllerIcons/" + maker.Sheet, bench =>
        {
            // The typeface lives only as long as the task, so all drawing with it has to end in
            // here.
            using var face = bench.Typeface("barlow-condensed-semibold");
            var (pixels, slices) = Draw(maker, face);
            bench.AddSprites(maker.Sheet, pixels, Columns * Size, Rows * Size, slices);
        }));

    private static (Color32[] Pixels, SpriteSlice[] Slices) Draw(Maker maker, SKTypeface face)
    {
        var slices = new SpriteSlice[names.Length];
        var pixels = Drawing2D.Pixels(Columns * Size, Rows * Size, canvas =>
        {
            for (int i = 0; i < names.Length; i++)
            {
                // The whole division comes first: icon 7 lies in column 2 and row 1, so at x 256
                // and y 128.
                int x = i % Columns * Size,
                    y = i / Columns * Size;
                // Undoes the shift to the cell along with any turn that the icon leaves behind;
                // otherwise the next icon would land askew.
                canvas.Save();
                canvas.Translate(x, y);
                DrawIcon(canvas, names[i], maker, face);
                canvas.Restore();
                // The canvas counts y from the top, slices from the bottom, so the rows are turned
                // round: y 128 becomes 384 - 128 = 256.
                slices[i] = new SpriteSlice(names[i], new Rect(x, (Rows - 1) * Size - y, Size, Size));
            }
        });
        return (pixels, slices);
    }

    private static void DrawIcon(SKCanvas canvas, string name, Maker maker, SKTypeface face)
    {
        string side = name.StartsWith("left", StringComparison.Ordinal) ? "L" : "R";
        switch (name)
        {
            case "action1" or "action2" or "action3" or "action4":
                // The last digit picks the button: "action3" gives index 2, the left one.
                maker.Buttons[name[^1] - '1'](canvas, face);
                break;
            case "left" or "right" or "up" or "down":
                Stick(canvas, AngleOf(name));
                break;
            case "options":
                Options(canvas, maker.Options, face);
                break;
            case "leftbumper" or "rightbumper":
                Shoulder(canvas, string.Format(null, maker.Bumper, side), isTrigger: false, face);
                break;
            case "lefttrigger" or "righttrigger":
                Shoulder(canvas, string.Format(null, maker.Trigger, side), isTrigger: true, face);
                break;
            case "leftstickbutton" or "rightstickbutton":
                StickButton(canvas, string.Format(null, maker.Stick, side), face);
                break;
            case "rightstick":
                TiltedStick(canvas, side, face);
                break;
            default:
                // Only the dpad names get here; without their first four letters they are
                // directions, so "dpadup" becomes "up" and gives 0 degrees.
                Pad(canvas, AngleOf(name["dpad".Length..]));
                break;
        }
    }

    // The angle of a direction, clockwise from the top.
    private static float AngleOf(string direction) =>
        direction switch
        {
            "up" => 0f,
            "right" => 90f,
            "down" => 180f,
            _ => 270f,
        };

    private static SKPaint Fill(SKColor color) => new() { Color = color, IsAntialias = true };

    private static SKPaint Line(SKColor color, float width) =>
        new()
        {
            Color = color,
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };

    private static void Disc(SKCanvas canvas, float radius, SKColor fill, SKColor edge)
    {
        using SKPaint inside = Fill(fill),
            outside = Line(edge, 6f);
        // The edge is 6 wide and lies half outside the radius: a disc of 54 reaches 57, within the
        // 64 from the middle to the side of the cell.
        canvas.DrawCircle(Middle, Middle, radius, inside);
        canvas.DrawCircle(Middle, Middle, radius, outside);
    }

    private static void Write(
        SKCanvas canvas,
        string text,
        SKTypeface face,
        float capital,
        SKColor color,
        float y = Middle
    )
    {
        using var font = new SKFont(face, 100f)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
        // Measures capitals at size 100, then scales so that they come out as tall as asked: if
        // they were 70 tall, a capital of 35 would give size 50.
        font.Size *= capital / font.Metrics.CapHeight;
        using var paint = Fill(color);
        // Text stands on its baseline, so half the capital height is added to put the middle of
        // the letters at y: 58 tall around 64 stands on 93.
        canvas.DrawText(text, Middle, y + capital / 2f, SKTextAlign.Center, font, paint);
    }

    private static Action<SKCanvas, SKTypeface> Letter(string letter, SKColor color, bool isFilled) =>
        (canvas, face) =>
        {
            // Filled buttons are a coloured disc with a light letter and edge, the others a dark
            // disc with a coloured letter.
            Disc(canvas, 54f, isFilled ? color : body, isFilled ? mark : rim);
            Write(canvas, letter, face, 58f, isFilled ? mark : color);
        };

    private static Action<SKCanvas, SKTypeface> Sign(string outline, SKColor color) =>
        (canvas, _) =>
        {
            Disc(canvas, 54f, body, rim);
            using var path = SKPath.ParseSvgPathData(outline);
            using var line = Line(color, 9f);
            canvas.DrawPath(path, line);
        };

    // For pads of unknown makers: where the button lies among the four.
    private static Action<SKCanvas, SKTypeface> Place(int button) =>
        (canvas, _) =>
        {
            // In the order of the face buttons, bottom, right, left, top, as angles clockwise from
            // the top.
            ReadOnlySpan<float> angles = [180f, 90f, 270f, 0f];
            Disc(canvas, 54f, body, rim);
            for (int i = 0; i < angles.Length; i++)
            {
                // Sine goes to x and cosine to y, so that 0 points up and 90 right; y is
                // subtracted below because the canvas counts downwards.
                var (x, y) = MathF.SinCos(float.DegreesToRadians(angles[i]));
                using SKPaint paint = i == button ? Fill(yellow) : Line(dim, 5f);
                canvas.DrawCircle(Middle + x * 29f, Middle - y * 29f, i == button ? 15f : 11f, paint);
            }
        };

    private static void Arrow(SKCanvas canvas, float tip, SKColor color)
    {
        // The shift stays on the canvas, so a caller that draws more afterwards has to save and
        // restore around this.
        canvas.Translate(0f, tip);
        using var path = SKPath.ParseSvgPathData("M64 0 77 15H51z");
        using var paint = Fill(color);
        canvas.DrawPath(path, paint);
    }

    private static void Stick(SKCanvas canvas, float angle)
    {
        Disc(canvas, 54f, body, dim);
        // From here on all is drawn as if the stick pointed up, with the knob 4 off the middle
        // towards the arrow; the turn brings both to their direction.
        canvas.RotateDegrees(angle, Middle, Middle);
        using SKPaint knob = Fill(rim);
        canvas.DrawCircle(Middle, 60f, 23f, knob);
        Arrow(canvas, 19f, yellow);
    }

    // A stick with arrows to the left and to the right.
    private static void TiltedStick(SKCanvas canvas, string text, SKTypeface face)
    {
        Disc(canvas, 54f, body, dim);
        using SKPaint knob = Line(rim, 6f);
        canvas.DrawCircle(Middle, Middle, 25f, knob);
        // Written before any turn, so that the letter stays upright.
        Write(canvas, text, face, 26f, mark);
        foreach (float angle in (ReadOnlySpan<float>)[90f, 270f])
        {
            canvas.Save();
            canvas.RotateDegrees(angle, Middle, Middle);
            Arrow(canvas, 15f, yellow);
            canvas.Restore();
        }
    }

    private static void StickButton(SKCanvas canvas, string text, SKTypeface face)
    {
        Disc(canvas, 54f, body, dim);
        using SKPaint knob = Line(rim, 6f);
        canvas.DrawCircle(Middle, Middle, 40f, knob);
        Write(canvas, text, face, 36f, mark);
    }

    private static void Pad(SKCanvas canvas, float angle)
    {
        using var shape = SKPath.ParseSvgPathData("M46 8H82V46H120V82H82V120H46V82H8V46H46z");
        using SKPaint fill = Fill(body),
            edge = Line(rim, 6f),
            arm = Fill(yellow);
        canvas.DrawPath(shape, fill);
        // The highlighted arm is drawn at the top and turned into place. The outline turns with it
        // but looks the same after quarter turns, and comes last to cover the arm's edges.
        canvas.RotateDegrees(angle, Middle, Middle);
        canvas.DrawRect(new SKRect(46f, 8f, 82f, 46f), arm);
        canvas.DrawPath(shape, edge);
    }

    private static void Shoulder(SKCanvas canvas, string text, bool isTrigger, SKTypeface face)
    {
        // Triggers are tall and round above, bumpers flat.
        var rect = new SKRoundRect();
        SKPoint above = isTrigger ? new(38f, 38f) : new(22f, 22f),
            below = new(12f, 12f);
        // Radii go clockwise from the upper left corner, so the first two are the upper ones.
        rect.SetRectRadii(
            isTrigger ? new SKRect(16f, 8f, 112f, 120f) : new SKRect(6f, 30f, 122f, 98f),
            [above, above, below, below]
        );
        using SKPaint fill = Fill(body),
            edge = Line(rim, 6f);
        canvas.DrawRoundRect(rect, fill);
        canvas.DrawRoundRect(rect, edge);
        // The text of a trigger sits 4 below the middle, further from the round top.
        Write(canvas, text, face, 42f, mark, isTrigger ? 68f : Middle);
    }

    private static void Options(SKCanvas canvas, string text, SKTypeface face)
    {
        if (text.Length == 0)
        {
            Disc(canvas, 54f, body, rim);
            using var bar = Line(mark, 8f);
            // Three bars at heights 45, 64 and 83.
            for (int i = -1; i <= 1; i++)
                canvas.DrawLine(40f, Middle + i * 19f, 88f, Middle + i * 19f, bar);
            return;
        }
        using SKPaint fill = Fill(body),
            edge = Line(rim, 6f);
        var rect = new SKRect(5f, 38f, 123f, 90f);
        // The radius is half the height of 52, which makes the ends half circles.
        canvas.DrawRoundRect(rect, 26f, 26f, fill);
        canvas.DrawRoundRect(rect, 26f, 26f, edge);
        // Longer words get smaller letters to fit the width: OPTIONS is written at 21, START with
        // its five letters at 25.
        Write(canvas, text, face, text.Length > 5 ? 21f : 25f, mark);
    }
}
