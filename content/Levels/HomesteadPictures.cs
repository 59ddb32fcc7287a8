/*
 * Paints eight signs into one picture, stacked as strips, and returns its pixels. Signs first
 * draws boards and lettering in units where a strip is 4 wide and 1 high, then samples that
 * drawing once per pixel and blends in brown wear. The content task passes Width and Height on
 * with the pixels, so they must agree.
 */
using EngineLayer;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Levels;

/// <summary>What is painted on boards around the farm: one sign above another.</summary>
public static class HomesteadPictures
{
    /// <summary>
    /// A unit is 1024 / 4 = 256 pixels across and 2048 / 8 = 256 down; change one number alone and
    /// the letters stretch.
    /// </summary>
    public const int Width = 1024, Height = 2048, Strips = 8;

    /// <summary>The farm's own sign; those below it belong to the neighbours.</summary>
    public const int Name = Strips - 1;

    /// <summary>
    /// Rows run from y = 0 upwards in strips, so strip 7 fills rows 1792 to 2047.
    /// </summary>
    public static Color32[] Signs(SKTypeface letters)
    {
        SKColor cream = new(0xEE, 0xE3, 0xCB), red = new(0xA3, 0x2E, 0x1D), navy = new(0x24, 0x33, 0x44), amber = new(0xE6, 0xA2, 0x3C);
        SKColor teal = new(0x1C, 0x7F, 0x82), green = new(0x3C, 0x66, 0x34);
        var art = new Artwork(new Rect(0f, 0f, 4f, Strips), Width / 4f, canvas =>
        {
            Board(Name, red, cream);
            Artwork.Write(canvas, "HOMESTEAD", letters, 2f, Name + 0.27f, 0.5f, cream, 0f, 0.03f, navy);
            Board(6f, teal, cream);
            Artwork.Write(canvas, "MULEKICK", letters, 2f, 6.27f, 0.48f, cream);
            Board(5f, cream, red);
            Artwork.Write(canvas, "MUDLARK TYRES", letters, 2f, 5.3f, 0.42f, navy);
            Board(4f, red, amber);
            Artwork.Write(canvas, "HOLLER OIL", letters, 2f, 4.28f, 0.46f, cream);
            Board(3f, green, cream);
            Artwork.Write(canvas, "FEED & SEED", letters, 2f, 3.29f, 0.44f, cream);
            Board(2f, cream, navy);
            Artwork.Write(canvas, "HAY · EGGS · HORSEPOWER", letters, 2f, 2.36f, 0.27f, red);
            Board(1f, amber, navy);
            Artwork.Write(canvas, "MUD IS FREE", letters, 2f, 1.31f, 0.4f, navy);
            Board(0f, navy, cream);
            Artwork.Write(canvas, "BOG & SONS", letters, 2f, 0.31f, 0.4f, cream);

            // Fills the whole strip, so it has to come before the strip's lettering.
            void Board(float y, SKColor ground, SKColor line)
            {
                using var fill = new SKPaint { Color = ground };
                using var stroke = new SKPaint { Color = line, IsStroke = true, StrokeWidth = 0.03f, IsAntialias = true };
                canvas.DrawRect(0f, y, 4f, 1f, fill);
                canvas.DrawRect(0.08f, y + 0.08f, 3.84f, 0.84f, stroke);
            }
        });
        var worn = Mask.Noise(Width, Height, 60, 24, 4, 71).Edge(0.69f, 0.75f);
        var pixels = new Color32[Width * Height];
        // Half a pixel is added to sample at pixel centres. Full wear mixes in 70% brown, which
        // leaves the paint faintly visible.
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                pixels[y * Width + x] = Color.Lerp(art.At(new((x + 0.5f) * 4f / Width, (y + 0.5f) * Strips / Height)), Color.Hex(0x8A7A66), worn[x, y] * 0.7f);
        return pixels;
    }
}
