/*
 * Draws the characters of a clock into a sheet of four by four cells, then stores that picture
 * together with a font asset that names it and gives the width of each glyph. Cells and widths
 * both follow the order of Glyphs, so a change to that string moves both.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>The digits of race clocks. All are equally wide, so that a running time stands still.</summary>
public sealed class TimerFont : IContentMaker
{
    private const int Cell = 192;
    private const string Glyphs = "0123456789:.+-",
        Sheet = "UI/TimerGlyphs";
    private const float DigitWidth = 0.46f,
        MarkWidth = 0.22f; // of a cell

    public IEnumerable<ContentTask> Tasks => [new("TimerFont", static bench =>
            {
                using var face = bench.Typeface("saira-extra-condensed-extrabold");
                var pixels = Drawing2D.Pixels(4 * Cell, 4 * Cell, canvas =>
                {
                    // Cells fill row by row: ':' is number 10, so it goes to column 2 of row 2.
                    for (int i = 0; i < Glyphs.Length; i++)
                        canvas.Write(
                            Glyphs[i..(i + 1)],
                            face,
                            Cell * 1.14f,
                            new SKPoint((i % 4 + 0.5f) * Cell, (i / 4 + 0.89f) * Cell),
                            SKColors.White
                        );
                });
                // Every pixel becomes white and keeps just its alpha, so blending at the edges of
                // a glyph brings in no other colour.
                bench.AddPicture(
                    Sheet,
                    Array.ConvertAll(pixels, static pixel => new Color32(255, 255, 255, pixel.a)),
                    4 * Cell,
                    4 * Cell
                );
                bench.AddData(
                    UVTimer.DEFAULT_FONT_ASSET_LOCATION,
                    new UVTimerFontAsset
                    {
                        fontAtlas = Sheet,
                        glyphWidths = [.. Glyphs.Select(static glyph => glyph is ':' or '.' ? MarkWidth : DigitWidth)],
                        defaultSpacing = 0.01f,
                    }
                );
            })];
}
