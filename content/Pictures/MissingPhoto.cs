/*
 * Draws white lines on black as a mask, then turns each pixel's share of white into a colour
 * between a dark and a lighter grey, and hands the result to the workbench.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>
/// The picture that the gallery shows for a photo whose file has gone: a landscape in a frame, struck through.
/// </summary>
public sealed class MissingPhoto : IContentMaker
{
    private const int Width = 480,
        Height = 270;

    public IEnumerable<ContentTask> Tasks => [new(ScreenshotFile.MissingPicture, static bench =>
            {
                var drawing = Mask.Drawn(Width, Height, static canvas =>
                {
                    using var pen = new SKPaint
                    {
                        Color = SKColors.White,
                        IsAntialias = true,
                        IsStroke = true,
                        StrokeWidth = 7f,
                        StrokeJoin = SKStrokeJoin.Round,
                    };
                    // Frame, hills and stroke are one path. The frame runs from 165 to 315 and
                    // from 80 to 190, so its centre is 240, 135, the middle of the picture.
                    using var lines = SKPath.ParseSvgPathData(
                        "M165 80H315V190H165z M165 105 210 150 245 115 270 135 315 95 M150 65 330 205"
                    );
                    canvas.DrawPath(lines, pen);
                });
                // No flip is needed here, since the mask already counts its rows from the bottom.
                Color32[] pixels = Array.ConvertAll(drawing.Values, static share =>
                    (Color32)Color.Lerp(Color.Hex(0x14171C), Color.Hex(0x5A626E), share)
                );
                bench.AddPicture(ScreenshotFile.MissingPicture, pixels, Width, Height);
            })];
}
