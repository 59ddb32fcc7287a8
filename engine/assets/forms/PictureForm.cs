/*
 * Turns pixel arrays into PNG bytes and encoded pictures back into pixel arrays, through a bitmap
 * of one fixed pixel form. Both ways copy whole rows of raw bytes and reverse their order, so a
 * picture that is written and read again keeps its orientation.
 */
using System;
using System.IO;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace EngineLayer;

/// <summary>PNG pictures in and out. In memory, row 0 is the lowest; it is the last one of a file.</summary>
public static class PictureForm
{
    public static byte[] Write(ReadOnlySpan<Color32> pixels, int width, int height)
    {
        if (pixels.Length != width * height)
            throw new ArgumentException($"{width} x {height} pixels are {width * height}, not {pixels.Length}.", nameof(pixels));
        using var bitmap = new SKBitmap(Form(width, height));
        Span<byte> target = bitmap.GetPixelSpan();
        var source = MemoryMarshal.AsBytes(pixels);
        int rowBytes = width * 4;
        // Of three rows, row 0 goes to row 2 of the bitmap. The target offset uses the bitmap's
        // own row length, while the source rows lie close together.
        for (int row = 0; row < height; row++)
            source.Slice(row * rowBytes, rowBytes).CopyTo(target[((height - 1 - row) * bitmap.RowBytes)..]);
        using var pixmap = bitmap.PeekPixels()!;
        using var data = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 6)) ?? throw new InvalidOperationException($"A picture of {width} x {height} pixels could not be encoded.");
        return data.ToArray();
    }

    public static (Color32[] Pixels, int Width, int Height) Read(string name, byte[] bytes)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(bytes)) ?? throw new InvalidDataException($"\"{name}\" is no picture.");
        // Asked for by name: the default order of bytes is another one, and would lose the colour of clear pixels.
        var form = Form(codec.Info.Width, codec.Info.Height);
        using var bitmap = new SKBitmap(form);
        var result = codec.GetPixels(form, bitmap.GetPixels());
        // Anything but full success throws, so a picture that breaks off early yields no partial
        // pixels.
        if (result != SKCodecResult.Success) throw new InvalidDataException($"Picture \"{name}\" is damaged ({result}).");
        var pixels = new Color32[form.Width * form.Height];
        // The cast and the slices below need a Color32 of four bytes and bitmap rows without
        // padding.
        var source = MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan());
        for (int row = 0; row < form.Height; row++)
            source.Slice(row * form.Width, form.Width).CopyTo(pixels.AsSpan((form.Height - 1 - row) * form.Width));
        return (pixels, form.Width, form.Height);
    }

    /// <summary>
    /// Must match the layout of Color32 in memory, as pixels are copied as bytes without
    /// conversion.
    /// </summary>
    private static SKImageInfo Form(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
}
