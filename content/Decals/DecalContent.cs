/*
 * Turns the folders of decal drawings into pictures, two for each decal: one 512 high and a square
 * icon of 192. Each folder becomes one task, which gets its lettering once and passes the drawings
 * to Add with the name that PictureOf gives for their place. A last task makes the pictures that
 * belong to no folder. Both sizes go through Draw, which centres the drawing on its sheet.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Decals;

/// <summary>Makes the package of decals: each one's picture, sharp at the size of a door, and its icon.</summary>
public sealed class DecalContent : IContentMaker
{
    public const string Text = "text",
        IconEnding = "_icon";

    private const int Height = 512,
        IconSize = 192;
    private const float Margin = 0.9f; // outlines and glows need room round the drawing

    /// <summary>
    /// The number goes into the ids as Number * 1000 + place + 1, so the first flame is 1001 and
    /// the third badge 3003; changing a number changes them.
    /// </summary>
    public static IEnumerable<DecalFolder> Folders =>
        [
            new(1, "flames", 400, StreakDecals.Flames),
            new(2, "stripes", 300, StreakDecals.Stripes),
            new(3, "badges", 150, ShapeDecals.Shapes),
            new(4, "numbers", 100, LetterDecals.Numbers),
            new(6, "faces", 600, BeastDecals.Faces),
            new(7, "beasts", 900, BeastDecals.Beasts),
            new(8, "splashes", 250, StreakDecals.Splashes),
            new(9, "patterns", 500, ShapeDecals.Patterns),
            new(10, "sponsors", 150, LetterDecals.Sponsors),
            new(11, "flags", 200, ShapeDecals.Flags),
            new(12, "words", 300, LetterDecals.Words),
        ];

    public IEnumerable<ContentTask> Tasks =>
        [
            .. Folders.Select(folder => new ContentTask(
                "Decals: " + folder.Name,
                bench =>
                {
                    SKTypeface letters = Sketch.Lettering(bench);
                    foreach (var (place, art) in folder.Decals.Index())
                        Add(bench, letters, folder.PictureOf(place), art);
                },
                GameAssetBundles.Decals
            )),
            new(
                "Decals: stand-ins",
                bench =>
                {
                    SKTypeface letters = Sketch.Lettering(bench);
                    Add(
                        bench,
                        letters,
                        Text,
                        new DecalArt("Text", sheet => sheet.Write("ABC", 50f, 50f, 48f, DecalArt.White, 94f, 0.15f))
                    );
                    bench.AddPicture(
                        "Decal_Missing_Icon",
                        Icon(
                            letters,
                            new DecalArt("Missing", sheet => sheet.Write("?", 50f, 50f, 70f, DecalArt.Steel))
                        ),
                        IconSize,
                        IconSize
                    );
                },
                GameAssetBundles.Decals
            ),
        ];

    /// <summary>
    /// A wide decal doubles both pixels and units across, 1024 by 512 for 200 by 100, so a unit
    /// stays 5.12 pixels.
    /// </summary>
    private static void Add(Workbench bench, SKTypeface letters, string picture, DecalArt art)
    {
        int across = art.IsWide ? 2 : 1;
        bench.AddPicture(
            picture,
            Sketch.Render(Height * across, Height, 100f * across, letters, sheet =>
                Draw(sheet, art, 50f * across, Margin)
            ),
            Height * across,
            Height
        );
        bench.AddPicture(picture + IconEnding, Icon(letters, art), IconSize, IconSize);
    }

    /// <summary>
    /// The icon stays square, so a wide drawing shrinks to 0.48: its 200 units take up 96 of the
    /// 100 across.
    /// </summary>
    private static Color32[] Icon(SKTypeface letters, DecalArt art) =>
        Sketch.Render(IconSize, IconSize, 100f, letters, sheet => Draw(sheet, art, 50f, art.IsWide ? 0.48f : Margin));

    /// <summary>
    /// Places the corner so that the scaled drawing sits in the middle: at 0.9 a plain one starts
    /// at 50 - 45 = 5, a wide one at 100 - 90 = 10 across.
    /// </summary>
    private static void Draw(Sketch sheet, DecalArt art, float middle, float scale) =>
        sheet.At(middle - (art.IsWide ? 100f : 50f) * scale, 50f - 50f * scale, scale, 0f, art.Draw);
}
