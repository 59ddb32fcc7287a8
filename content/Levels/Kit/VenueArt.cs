/*
 * Draws the pictures of a venue with SkiaSharp and hands them to the workbench as pixels.
 * AddForScreens makes logo, icon, map and photograph, and AddNameBoard the board. Both give
 * callbacks to Lettering.Draw, which work in units of 256 pixels on a canvas whose y runs upwards.
 * Logo, icon, board and the drawn substitute for a photo all go through Emblem, so a badge keeps
 * its shape.
 */
using System.Linq;
using EngineLayer;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Levels;

/// <summary>The pictures by which a venue is known: logo, icon, name board, map and photograph.</summary>
public static class VenueArt
{
    /// <summary>
    /// A size in units times this must equal the pixel size given to AddPicture: the logo's 4 by 2
    /// units are 1024 by 512 pixels.
    /// </summary>
    private const int Unit = 256; // pixels
    /// <summary>
    /// Sideways lean for each unit of height, shared by the logo's plates and letters so that they
    /// stay parallel.
    /// </summary>
    private const float Slant = 0.14f;

    private static readonly SKColor night = new(0x14, 0x17, 0x1C),
        white = new(0xF5, 0xF5, 0xF0),
        orange = new(0xFF, 0x6A, 0x13);

    /// <summary>
    /// The path of the venue's photo below the content folder. The look tool takes the photo in the venue itself.
    /// </summary>
    public static string PhotoFile(Venue venue) => $"Levels/Photos/{venue.Name}.jpg";

    public static void AddForScreens(Workbench bench, Venue venue)
    {
        // The typeface is freed when the method ends, so the callbacks that hold it must have run
        // by then.
        using var letters = Lettering.Font(bench);
        bench.AddPicture(
            venue.Logo,
            Lettering.Draw(4f, 2f, Unit, canvas => Logo(canvas, venue, letters)),
            Unit * 4,
            Unit * 2
        );
        bench.AddPicture(
            venue.Icon,
            Lettering.Draw(1f, 1f, Unit, canvas => Medal(canvas, venue.Badge, 0.5f, 0.5f, 0.48f)),
            Unit,
            Unit
        );
        bench.AddPicture(
            venue.Image + "_circuit",
            Lettering.Draw(2f, 2f, Unit, canvas => Map(canvas, venue)),
            Unit * 2,
            Unit * 2
        );
        // Both branches fill venue.Image. A photo keeps its own size, while the drawn medal is
        // 1024 by 576 pixels; there the multiplication comes first, as 9 / 4 alone would be 2 in
        // whole numbers.
        if (bench.TryReadSource(PhotoFile(venue)) is { } file)
        {
            var photo = PictureFile.Decode(file, mipmaps: false);
            bench.AddPicture(venue.Image, photo.Pixels, photo.Width, photo.Height);
        }
        else
        {
            // A new venue must exist before anybody can take its photo.
            bench.AddPicture(
                venue.Image,
                Lettering.Draw(4f, 2.25f, Unit, canvas => Medal(canvas, venue.Badge, 2f, 1.125f, 0.9f)),
                Unit * 4,
                Unit * 9 / 4
            );
        }
    }

    public static void AddNameBoard(Workbench bench, Venue venue)
    {
        using var letters = Lettering.Font(bench);
        Badge badge = venue.Badge;
        string name = venue.Name.ToUpperInvariant();
        bench.AddPicture(LevelMaterials.NameBoard, Lettering.Draw(4f, 1f, Unit, canvas =>
            {
                canvas.Clear(badge.Ground.Ink());
                using var line = new SKPaint
                {
                    Color = badge.Accent.Ink(),
                    IsStroke = true,
                    StrokeWidth = 0.04f,
                    IsAntialias = true,
                };
                canvas.DrawRect(0.06f, 0.06f, 3.88f, 0.88f, line);
                Emblem(canvas, badge, 0.55f, 0.5f, 0.33f, badge.Accent);
                float height = Lettering.Fit(name, letters, 2.75f, 0.6f);
                // Half the fitted height lies below the middle at 0.5, so the name stays centred
                // whatever height Fit returns.
                Artwork.Write(canvas, name, letters, 2.4f, 0.5f - height / 2f, height, badge.Ink.Ink());
            }), Unit * 4, Unit);
    }

    private static void Logo(SKCanvas canvas, Venue venue, SKTypeface letters)
    {
        Badge badge = venue.Badge;
        string name = venue.Name.ToUpperInvariant();
        // Drawn first, because the name plate must cover its lower part: the medal reaches down to
        // 0.91, the plate up to 1.1.
        Medal(canvas, badge, 2f, 1.44f, 0.53f);
        Plate(0.16f, 0.3f, 3.62f, 0.8f, badge.Ground.Ink());
        Plate(0.8f, 0.06f, 2.36f, 0.25f, badge.Accent.Ink());
        float height = Lettering.Fit(name, letters, 3.3f, 0.58f);
        Artwork.Write(canvas, name, letters, 1.99f, 0.71f - height / 2f, height, badge.Ink.Ink(), Slant, 0.022f, night);
        Artwork.Write(
            canvas,
            badge.Motto,
            letters,
            1.99f,
            0.11f,
            Lettering.Fit(badge.Motto, letters, 2.1f, 0.15f),
            night,
            Slant
        );

        void Plate(float x, float y, float width, float height, SKColor color)
        {
            canvas.Save();
            canvas.Translate(x, y);
            // Skewing after the move leans the plate from its own lower left corner, so x and y
            // still say where it begins.
            canvas.Skew(Slant, 0f);
            using var paint = new SKPaint { Color = night, IsAntialias = true };
            canvas.DrawRoundRect(-0.04f, -0.04f, width + 0.08f, height + 0.08f, 0.06f, 0.06f, paint);
            paint.Color = color;
            canvas.DrawRoundRect(0f, 0f, width, height, 0.03f, 0.03f, paint);
            paint.Color = SKColors.White.WithAlpha(26);
            canvas.DrawRect(0f, height * 0.55f, width, height * 0.42f, paint);
            canvas.Restore();
        }
    }

    private static void Medal(SKCanvas canvas, Badge badge, float x, float y, float radius)
    {
        using var paint = new SKPaint { IsAntialias = true };
        // From large to small, since each disc covers the middle of the one before and leaves a
        // ring. With radius 0.48 the edges lie at 0.48, 0.446 and 0.394.
        foreach (
            var (share, color) in ((float, SKColor)[])
                [(1f, night), (0.93f, badge.Accent.Ink()), (0.82f, badge.Ground.Ink())]
        )
        {
            paint.Color = color;
            canvas.DrawCircle(x, y, radius * share, paint);
        }
        Emblem(canvas, badge, x, y + radius * 0.06f, radius * 0.56f, badge.Ink);
    }

    private static void Emblem(SKCanvas canvas, Badge badge, float x, float y, float half, Color color)
    {
        using var outline = SKPath.ParseSvgPathData(badge.Emblem);
        // Where outlines overlap, even-odd filling leaves holes, whichever way round they run.
        outline.FillType = SKPathFillType.EvenOdd;
        using var paint = new SKPaint { Color = color.Ink(), IsAntialias = true };
        canvas.Save();
        // The path data has y downwards and its middle at (50, 50). The shift and the negative
        // scale set it upright: (0, 0) lands at the upper left corner and (50, 50) on x and y.
        canvas.Translate(x - half, y + half);
        canvas.Scale(half / 50f, -half / 50f);
        canvas.DrawPath(outline, paint);
        canvas.Restore();
    }

    // The drag course within the arena's wall, its obstacles in the loud colour.
    private static void Map(SKCanvas canvas, Venue venue)
    {
        const float Half = Grounds.ArenaHalf;
        // From here on lengths are the arena's own, measured from its middle. Its wall ends 0.97
        // from the middle of the canvas, which leaves about 8 pixels of margin.
        canvas.Translate(1f, 1f);
        canvas.Scale(0.97f / Half);
        using var paint = new SKPaint
        {
            Color = night.WithAlpha(150),
            IsAntialias = true,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawRoundRect(-Half, -Half, Half * 2f, Half * 2f, venue.CornerRadius, venue.CornerRadius, paint);
        foreach (var lane in venue.CourseOf(CourseKind.Drag).Lanes)
        {
            Stroke(0f, lane.Way.FinishAt, 8f, night);
            Stroke(0f, lane.Way.FinishAt, 5f, white);
            // Round caps add 2.5 at each end, so the line is cut by 2: a leg from 20 to 40 shows
            // from 19.5 to 40.5.
            foreach (var leg in lane.Way.Legs.Where(leg => leg.Obstacle is not null))
                Stroke(leg.From + 2f, leg.To - 2f, 5f, orange);
            // A line of 0.1 is nearly all cap and shows as a dot 9 across, green at the start and
            // red at the finish.
            Stroke(0f, 0.1f, 9f, new SKColor(0x7B, 0xD2, 0x3C));
            Stroke(lane.Way.FinishAt - 0.1f, lane.Way.FinishAt, 9f, new SKColor(0xF0, 0x44, 0x3E));

            void Stroke(float from, float to, float width, SKColor color)
            {
                paint.Color = color;
                paint.StrokeWidth = width;
                canvas.DrawPoints(
                    SKPointMode.Polygon,
                    [.. Way.Marks(from, to, 1.5f).Select(lane.At).Select(at => new SKPoint(at.Place.X, at.Place.Y))],
                    paint
                );
            }
        }
    }
}
