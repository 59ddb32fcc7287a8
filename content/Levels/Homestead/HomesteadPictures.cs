/*
 * Paints all boards into one picture, a stack of strips from which scenery picks by number. The
 * neighbours fill strips 0 to 6 and the farm's own name the last one; the finished artwork is then
 * sampled pixel by pixel and blended with a weathered colour.
 */
using EngineLayer;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Levels;

/// <summary>What is painted on boards around the farm: one sign above another.</summary>
public static class HomesteadPictures
{
    /// <summary>
    /// A strip is 4 units wide and 1 high, 256 pixels to the unit both ways. Another strip needs
    /// 256 more in Height, or the letters are squashed.
    /// </summary>
    public const int Width = 1024, Height = 2048, Strips = 8;

    /// <summary>The farm's own sign; those below it belong to the neighbours.</summary>
    public const int Name = Strips - 1;

    public static Color32[] Signs(SKTypeface letters)
    {
        SKColor cream = new(0xEE, 0xE3, 0xCB), red = new(0xA3, 0x2E, 0x1D), navy = new(0x24, 0x33, 0x44), amber = new(0xE6, 0xA2, 0x3C);
        SKColor teal = new(0x1C, 0x7F, 0x82), green = new(0x3C, 0x66, 0x34);
        (string Text, float Height, SKColor Ground, SKColor Line, SKColor Paint)[] neighbours =
        [
            ("BOG & SONS", 0.4f, navy, cream, cream), ("MUD IS FREE", 0.4f, amber, navy, navy), ("HAY · EGGS · HORSEPOWER", 0.27f, cream, navy, red),
            ("FEED & SEED", 0.44f, green, cream, cream), ("HOLLER OIL", 0.46f, red, amber, cream), ("MUDLARK TYRES", 0.42f, cream, red, navy),
            ("MULEKICK", 0.48f, teal, cream, cream),
        ];
        // Everything inside is drawn in units of strips, so y = 3.5 is the middle of strip 3.
        var art = new Artwork(new Rect(0f, 0f, 4f, Strips), Width / 4f, canvas =>
        {
            Board(Name, red, cream);
            Artwork.Write(canvas, "HOMESTEAD", letters, 2f, Name + 0.27f, 0.5f, cream, 0f, 0.03f, navy);
            for (int i = 0; i < neighbours.Length; i++)
            {
                var (text, height, ground, line, paint) = neighbours[i];
                Board(i, ground, line);
                // Half the height is taken off to centre the line: letters 0.4 high start 0.31
                // below the strip's top.
                Artwork.Write(canvas, text, letters, 2f, i + 0.51f - height / 2f, height, paint);
            }

            void Board(float y, SKColor ground, SKColor line)
            {
                using var fill = new SKPaint { Color = ground };
                using var stroke = new SKPaint { Color = line, IsStroke = true, StrokeWidth = 0.03f, IsAntialias = true };
                canvas.DrawRect(0f, y, 4f, 1f, fill);
                canvas.DrawRect(0.08f, y + 0.08f, 3.84f, 0.84f, stroke);
            }
        });
        // Where this mask is 1, the loop below replaces 70% of the paint with the worn colour.
        var worn = Mask.Noise(Width, Height, 60, 24, 4, 71).Edge(0.69f, 0.75f);
        var pixels = new Color32[Width * Height];
        // Sampling at + 0.5 hits the middle of each pixel; rows are stored one after another.
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                pixels[y * Width + x] = Color.Lerp(art.At(new((x + 0.5f) * 4f / Width, (y + 0.5f) * Strips / Height)),
                    Color.Hex(0x8A7A66), worn[x, y] * 0.7f);
        return pixels;
    }
}
