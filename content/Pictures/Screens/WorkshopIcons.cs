/*
 * Fills two atlases, one with the square tiles of the workshop menu and one with the garages, each
 * from its own table. Tile paints an icon with a drop shadow and, where the table gives one, a
 * small badge in the corner. Garage builds a house from the outlines in its table row, with as
 * many doors as the row says and a truck in each. Both scale the canvas first and then work in
 * small units of their own.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>The pictures on the tiles of the workshop, and of the garages that are for sale.</summary>
public sealed class WorkshopIcons : IContentMaker
{
    private const int Size = 256,
        GarageWidth = 640,
        GarageHeight = 480;

    private static readonly (string Name, Icon Main, Icon? Badge)[] tiles =
    [
        ("menu_buytruck", Icon.Truck, Icon.Plus),
        ("menu_parts", Icon.Engine, null),
        ("menu_panels", Icon.Truck, null),
        ("menu_decals", Icon.Decal, Icon.Star),
        ("menu_paint", Icon.Paint, null),
        ("menu_repairs", Icon.Wrench, null),
        ("menu_tools", Icon.Gear, Icon.Wrench),
        ("menu_setup", Icon.Sliders, null),
        ("menu_selltruck", Icon.Truck, Icon.Cash),
    ];

    // Outlines on a ground of 160 by 120, with the floor at 96. The doors stand in a row.
    private static readonly (
        string Name,
        string Walls,
        string Roof,
        uint Paint,
        int Doors,
        float DoorWidth
    )[] garages =
    [
        (
            "garage_basic",
            "M42 96V58L54 38 80 27 106 38 118 58V96z",
            "M37 61 51 34 80 21 109 34 123 61 118 63 105 39 80 28 55 39 42 63z",
            0xFFB23A2A,
            1,
            40f
        ),
        (
            "garage_standard",
            "M24 96V50L80 32 136 50V96z",
            "M18 50 80 27 142 50 140 55 80 35 20 55z",
            0xFF3F7F8C,
            2,
            38f
        ),
        (
            "garage_advanced",
            "M8 96V42H104V26H152V96z",
            "M4 37H104V43H4zM100 21H156V27H100zM111 32H145V41H111z",
            0xFF59636F,
            4,
            28f
        ),
    ];

    public IEnumerable<ContentTask> Tasks => [new("WorkshopIcons", static bench =>
            {
                bench.AddRow(
                    UpgradeCategoryListItemSettings.Atlas,
                    Size,
                    Size,
                    [
                        .. tiles.Select(static tile =>
                            (tile.Name, (Action<SKCanvas>)(canvas => Tile(canvas, tile.Main, tile.Badge)))
                        ),
                    ]
                );
                bench.AddRow(
                    GarageListItemSettings.Atlas,
                    GarageWidth,
                    GarageHeight,
                    [
                        .. garages.Select(
                            static (garage, i) => (garage.Name, (Action<SKCanvas>)(canvas => Garage(canvas, i)))
                        ),
                    ]
                );
            })];

    private static void Tile(SKCanvas canvas, Icon main, Icon? badge)
    {
        // The ground is 27 units wide: an icon of 24 with some room round it for shadow and badge.
        canvas.Scale(Size / 27f);
        canvas.Translate(2f, 2f);
        ThemeIcons.Paint(canvas, main, new SKColor(0xFF8A3408));
        // Moves back up and left, so that the dark copy painted before shows as a shadow at the
        // lower right.
        canvas.Translate(-0.7f, -0.7f);
        ThemeIcons.Paint(canvas, main, Drawing2D.White);
        if (badge is not { } sign)
            return;
        // The shifts add up to (15.3, 0.3), and 24 units at 0.47 are about 11.3, so the badge ends
        // near 26.6, still inside the 27.
        canvas.Translate(14f, -1f);
        canvas.Scale(0.47f);
        ThemeIcons.Paint(canvas, Icon.Dot, Drawing2D.Orange);
        // Shrinks about (12, 12), the middle of the icon, so that the sign stays centred on its
        // dot.
        canvas.Scale(0.56f, 0.56f, 12f, 12f);
        ThemeIcons.Paint(canvas, sign, Drawing2D.Dark);
    }

    private static void Garage(SKCanvas canvas, int index)
    {
        var (_, walls, roof, paint, doors, doorWidth) = garages[index];
        canvas.Scale(GarageWidth / 160f);
        canvas.Fill(walls, new SKColor(paint));
        // The clip keeps the boards inside the walls and must be gone before the roof is drawn,
        // because the roof juts out beyond them.
        using (new SKAutoCanvasRestore(canvas))
        {
            using var outline = SKPath.ParseSvgPathData(walls);
            canvas.ClipPath(outline, antialias: true);
            for (int x = 0; x < 160; x += 6)
                canvas.Fill(Box(x, 0f, 1f, 96f), SKColors.Black.WithAlpha(40)); // boards and ribs
        }

        canvas.Fill(roof, Drawing2D.White);
        const float gap = 6f,
            top = 60f;
        for (int door = 0; door < doors; door++)
        {
            // Centres the row on x = 80. Two doors of 38 with a gap of 6 take 82 units, so they
            // start at 80 - 41 = 39 and at 83.
            float left = 80f - (doors * (doorWidth + gap) - gap) / 2f + door * (doorWidth + gap);
            canvas.Fill(Box(left - 1.5f, top - 1.5f, doorWidth + 3f, 37.5f), Drawing2D.White);
            canvas.Fill(Box(left, top, doorWidth, 36f), Drawing2D.Yellow);
            // Undone at the end of each turn, so the next door is placed from the unmoved ground.
            using var _ = new SKAutoCanvasRestore(canvas);
            // Leaves 3 units free on either side of the truck. A door of 38 gives 32 / 24, about
            // 1.33, and the shift below then brings the icon's height of 22.5 down to the floor at
            // 96.
            float scale = (doorWidth - 6f) / 24f;
            canvas.Translate(left + 3f, 96f - 22.5f * scale);
            canvas.Scale(scale);
            ThemeIcons.Paint(canvas, Icon.Truck, Drawing2D.Dark);
        }

        canvas.Fill(Box(2f, 96f, 156f, 3f), Drawing2D.Orange);
    }

    /// <summary>
    /// The invariant culture is needed because a decimal comma, as in "37,5", would be read as two
    /// numbers in path data.
    /// </summary>
    private static string Box(float x, float y, float width, float height) =>
        FormattableString.Invariant($"M{x} {y}h{width}v{height}h{-width}z");
}
