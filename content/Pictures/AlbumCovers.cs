/*
 * Offers one content task that paints two square pictures of the same scene. The task draws two
 * masks, one of the sun and one of the tyre on its ground, and a local function mixes each picture
 * from them pixel by pixel: a gradient, the sun's light over it, the dark tyre last. Both pictures
 * share the masks and differ only by name and three colours.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>
/// The cover of the game's one album, a tyre before the setting sun, and the same without colours for songs that have
/// none.
/// </summary>
public sealed class AlbumCovers : IContentMaker
{
    public const string MudHymns = "Art_MudHymns";

    private const int Size = 384,
        Lugs = 18;

    public IEnumerable<ContentTask> Tasks =>
        [
            new(
                "Album covers",
                static bench =>
                {
                    var sun = Mask.Drawn(Size, Size, DrawSun);
                    var tyre = Mask.Drawn(Size, Size, DrawTyre);
                    Add(MudHymns, Color.Hex(0x5B2A24), Color.Hex(0xFF6A13), Color.Hex(0xFFD79A));
                    Add("Art_Missing", Color.Hex(0x1B1F26), Color.Hex(0x323944), Color.Hex(0x5A626D));

                    void Add(string name, Color high, Color low, Color light)
                    {
                        var pixels = new Color32[Size * Size];
                        for (int i = 0; i < pixels.Length; i++)
                        {
                            // The index runs on through the rows, so the gradient starts at low
                            // with pixel 0 and nears high at the last one.
                            var sky = Color.Lerp(Color.Lerp(low, high, (float)i / pixels.Length), light, sun.Values[i]);
                            pixels[i] = Color.Lerp(sky, Color.Hex(0x14100E), tyre.Values[i]);
                        }
                        bench.AddPicture(name, pixels, Size, Size);
                    }
                },
                GameAssetBundles.AlbumArt
            ),
        ];

    private static void DrawSun(SKCanvas canvas)
    {
        using var light = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawCircle(192f, 196f, 148f, light);
        light.Color = SKColors.Black;
        // Black bars cut the disc from its middle down, each 24 further on and 2.5 thicker: 3,
        // 5.5, 8, 10.5 and 13.
        for (int i = 0; i < 5; i++)
            canvas.DrawRect(0f, 196f + i * 24f, Size, 3f + i * 2.5f, light);
    }

    private static void DrawTyre(SKCanvas canvas)
    {
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var ground = SKPath.ParseSvgPathData("M0 330Q90 300 190 318T384 306V384H0z");
        canvas.DrawPath(ground, ink);
        canvas.Translate(192f, 222f);
        canvas.DrawCircle(0f, 0f, 92f, ink);
        for (int i = 0; i < Lugs; i++)
        {
            // The turns add up, 20 degrees for each lug. A lug reaches from 82 to 106 and so
            // overlaps the disc of radius 92.
            canvas.RotateDegrees(360f / Lugs);
            canvas.DrawRoundRect(-10f, -106f, 20f, 24f, 4f, 4f, ink);
        }
        ink.Color = SKColors.Black;
        for (int i = 0; i < 8; i++)
            canvas.DrawCircle(36f * MathF.Cos(i * MathF.PI / 4f), 36f * MathF.Sin(i * MathF.PI / 4f), 9f, ink);
    }
}
