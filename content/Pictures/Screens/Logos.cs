/*
 * Makes three large pictures, each a task of its own with a clear background. Logo wraps a drawing
 * into such a task and passes it the bench, from which the drawings load their typefaces. Title
 * builds the game's logo from two steel letters, a tyre and a striped bar with text; Maker sets
 * two lines of text under an icon and serves both other logos. Later shapes cover earlier ones, so
 * the order of drawing matters throughout.
 */
using System;
using System.Collections.Generic;
using SkiaSharp;
using static FOZ.Content.Pictures.Drawing2D;

namespace FOZ.Content.Pictures;

/// <summary>The logos of the game and of its makers.</summary>
public sealed class Logos : IContentMaker
{
    private const int Width = 1600,
        Height = 900;
    private const string Heavy = "saira-extra-condensed-extrabold",
        Plain = "barlow-condensed-semibold";

    // Letters as if cut from plate. The O between them is a tyre.
    private const string LetterF = "M150 170H530V290H295V360H480V470H295V630H150z";
    private const string LetterZ = "M1075 170H1455V280L1255 510H1455V630H1065V520L1265 290H1075z";

    public IEnumerable<ContentTask> Tasks =>
        [
            Logo(SplashScreen.TitleLogo, Title),
            Logo(SplashScreen.MakerLogo, static (canvas, bench) => Maker(canvas, bench, "ZORV", "GAMES", Icon.Bolt)),
            Logo(SplashScreen.PartnerLogo, static (canvas, bench) =>
                Maker(canvas, bench, "JUX", "FRAMEWORK", Icon.Gear)
            ),
        ];

    /// <summary>
    /// The path is both the name of the task and the place where the picture is stored.
    /// </summary>
    private static ContentTask Logo(string path, Action<SKCanvas, Workbench> draw) =>
        new(path, bench => bench.AddPicture(path, Pixels(Width, Height, canvas => draw(canvas, bench)), Width, Height));

    private static void Title(SKCanvas canvas, Workbench bench)
    {
        using var face = bench.Typeface(Heavy);
        using (new SKAutoCanvasRestore(canvas))
        {
            // Leans the letters and the bar about the middle of the height: a point at y 450 stays
            // put, those above move right and those below move left.
            canvas.Concat(
                SKMatrix.CreateSkew(-Lean, 0f).PostConcat(SKMatrix.CreateTranslation(Lean * Height / 2f, 0f))
            );
            Plate(canvas, LetterF);
            Plate(canvas, LetterZ);
            canvas.Fill("M150 706H1455V826H150z", Orange);
            // Three arrows at each end of the bar, 36 apart: from 178, 214 and 250 on the left.
            // Each is 68 high from 732, which centres it on the bar at 766.
            for (int i = 0; i < 3; i++)
                foreach (int left in (ReadOnlySpan<int>)[178, 1319])
                    canvas.Fill(FormattableString.Invariant($"M{left + i * 36} 732h20l18 34-18 34h-20l18-34z"), Dark);
        }

        // Drawn after the skew is undone, because the tyre has to stay round and Write slants its
        // letters by itself.
        Tyre(canvas, new SKPoint(806f, 388f), 296f);
        canvas.Write("MONSTER TRUCKS", face, 124f, new SKPoint(760f, 809f), Dark, spacing: 20f);
    }

    // Bright steel above, dusty below, on a dark side that gives it thickness.
    private static void Plate(SKCanvas canvas, string outline)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        using var side = new SKPaint { Color = new SKColor(0xFF8A3408), IsAntialias = true };
        // Copies one unit apart, from 22 down to 1, merge into a solid side. Each shift is undone
        // before the next, so they don't add up.
        for (int depth = 22; depth > 0; depth--)
        {
            using var _ = new SKAutoCanvasRestore(canvas);
            canvas.Translate(depth, depth);
            canvas.DrawPath(path, side);
        }

        // The second and third colours lie close together, at 0.52 and 0.54 of the height from 170
        // to 630, or about y 409 and 418. That gives a hard line across the steel instead of a
        // soft fade.
        SKColor[] steel = [SKColors.White, White, new(0xFFC3C6CB), new(0xFFE9D9C0)];
        using var sheen = SKShader.CreateLinearGradient(
            new SKPoint(0f, 170f),
            new SKPoint(0f, 630f),
            steel,
            [0f, 0.52f, 0.54f, 1f],
            SKShaderTileMode.Clamp
        );
        using var face = new SKPaint { Shader = sheen, IsAntialias = true };
        canvas.DrawPath(path, face);
    }

    private static void Tyre(SKCanvas canvas, SKPoint middle, float radius)
    {
        const int grooves = 22,
            bolts = 8;
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.Translate(middle);
        // From here on the tyre's radius is 100 units, whatever size was asked for.
        canvas.Scale(radius / 100f);
        using var paint = new SKPaint { IsAntialias = true };
        Disc(100f, Orange);
        Disc(95f, new SKColor(0xFF3A3F48));
        using var groove = SKPath.ParseSvgPathData("M-2 -68 -3 -80 6 -95.2H15L5 -80 2 -68z");
        paint.Color = Dark;
        for (int i = 0; i < grooves; i++)
        {
            // Turns the path itself, so the angle grows with each round; after 22 turns the
            // grooves have gone once around.
            groove.Transform(SKMatrix.CreateRotationDegrees(360f / grooves));
            canvas.DrawPath(groove, paint);
        }

        // From here inwards each disc is smaller than the one before and leaves only a ring of it:
        // white shows between 41 and 35.
        Disc(66f, new SKColor(0xFF24282F));
        Disc(50f, Orange);
        Disc(41f, White);
        Disc(35f, Dark);
        Disc(12f, White);
        // The bolts take their white from the last disc, as both use the same paint. The canvas
        // turns 45 degrees before each one, and the restore at the end of the method undoes it
        // all.
        for (int i = 0; i < bolts; i++)
        {
            canvas.RotateDegrees(360f / bolts);
            canvas.DrawCircle(0f, 23f, 3.6f, paint);
        }

        void Disc(float size, SKColor color)
        {
            paint.Color = color;
            canvas.DrawCircle(0f, 0f, size, paint);
        }
    }

    private static void Maker(SKCanvas canvas, Workbench bench, string name, string trade, Icon sign)
    {
        using SKTypeface heavy = bench.Typeface(Heavy),
            plain = bench.Typeface(Plain);
        canvas.Write(name, heavy, 420f, new SKPoint(Width / 2f, 660f), White, spacing: 16f);
        canvas.Write(trade, plain, 84f, new SKPoint(Width / 2f - 20f, 780f), White.WithAlpha(170), spacing: 36f);
        // Moving and scaling come last, since they would shift and enlarge the text as well. The
        // icon is painted at ten times its own units.
        canvas.Translate(Width / 2f - 90f, 90f);
        canvas.Scale(10f);
        ThemeIcons.Paint(canvas, sign, Orange);
    }
}
