using System;
using SkiaSharp;

namespace EngineLayer;

/// <summary>
/// One picture with all glyphs drawn so far. Each pixel holds the distance to the outline, so a glyph is sharp at any
/// size. Meshes name places in pixels, so that the picture can grow without touching them.
/// </summary>
internal static class GlyphAtlas
{
    public const int Width = 2048;
    private const int FirstHeight = 512,
        GreatestHeight = 8192;

    private static int shelfX,
        shelfY,
        shelfHeight;
    private static bool isFull;

    public static int Height { get; private set; } = FirstHeight;
    public static byte[] Pixels { get; private set; } = new byte[Width * FirstHeight]; // row 0 at the bottom

    /// <summary>Where the latest glyphs stand; nothing below changes any more.</summary>
    public static int LastShelf => shelfY;
    public static int UsedHeight => Math.Min(Height, shelfY + shelfHeight + 1);

    /// <summary>Increases with each new glyph, so that the graphics card's copy can follow.</summary>
    public static int Version { get; private set; }

    public static GlyphPlace Add(SKPath? outline)
    {
        var place = new GlyphPlace { IsKnown = true };
        if (outline is null || outline.IsEmpty)
            return place;
        using var simple = outline.Simplify() ?? new SKPath(outline); // overlapping strokes would leave seams inside
        SKRect bounds = simple.TightBounds;
        const float margin = DistanceField.Reach;
        place.Left = MathF.Floor(bounds.Left - margin);
        place.Bottom = MathF.Floor(-bounds.Bottom - margin); // Skia's y runs downwards
        int width = (int)(MathF.Ceiling(bounds.Right + margin) - place.Left);
        int height = (int)(MathF.Ceiling(-bounds.Top + margin) - place.Bottom);
        if (!TryReserve(width, height, out int x, out int y))
            return place;
        place.X = (ushort)x;
        place.Y = (ushort)y;
        place.Width = (ushort)width;
        place.Height = (ushort)height;
        DistanceField.Draw(simple, place.Left, place.Bottom, Pixels.AsSpan(y * Width + x), Width, width, height);
        Version++;
        return place;
    }

    // Glyphs stand on shelves, from left to right, one pixel apart.
    private static bool TryReserve(int width, int height, out int x, out int y)
    {
        if (shelfX + width > Width)
        {
            shelfY += shelfHeight + 1;
            shelfX = shelfHeight = 0;
        }
        (x, y) = (shelfX, shelfY);
        if (y + height > GreatestHeight)
        {
            if (!isFull)
                EngineLog.Warning("The glyph atlas is full: further characters stay blank.");
            isFull = true;
            return false;
        }
        while (y + height > Height)
            Grow();
        shelfX += width + 1;
        shelfHeight = Math.Max(shelfHeight, height);
        return true;
    }

    private static void Grow()
    {
        Height *= 2;
        var larger = new byte[Width * Height];
        Pixels.CopyTo(larger, 0);
        Pixels = larger;
    }
}
