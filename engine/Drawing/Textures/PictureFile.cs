using System;
using System.Threading.Tasks;
using SkiaSharp;
using IOPath = System.IO.Path;

namespace EngineLayer;

/// <summary>Pictures as PNG and JPEG. In files the top row comes first, in textures the bottom row.</summary>
public static class PictureFile
{
    // A few bytes from outside can claim any size. The first is an 8K screen, the second the best that either format can pack.
    private const long MaxPixels = 7680 * 4320, MaxPixelsPerByte = 8 * 1032;

    public static byte[] EncodePng(Color32[] pixels, int width, int height) => Encode(pixels, width, height, SKEncodedImageFormat.Png, 100);
    public static byte[] EncodeJpeg(Color32[] pixels, int width, int height, int quality = 90) =>
        Encode(pixels, width, height, SKEncodedImageFormat.Jpeg, quality);

    /// <summary>Encoding takes longer than a frame: this does it on a worker. Leave the pixels alone meanwhile.</summary>
    public static Task<byte[]> EncodeJpegAsync(Color32[] pixels, int width, int height, int quality = 90) =>
        Task.Run(() => EncodeJpeg(pixels, width, height, quality));

    /// <summary>As JPEG when the name ends so, else as PNG.</summary>
    public static void Save(string path, Color32[] pixels, int width, int height)
    {
        bool isJpeg = IOPath.GetExtension(path).ToLowerInvariant() is ".jpg" or ".jpeg";
        System.IO.File.WriteAllBytes(path, isJpeg ? EncodeJpeg(pixels, width, height) : EncodePng(pixels, width, height));
    }

    /// <summary>Reads a picture into a texture. An unreadable one is an error.</summary>
    public static Texture Decode(ReadOnlySpan<byte> file, bool mipmaps = true)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new ArgumentException("This is no picture that can be read.", nameof(file));
        if ((long)codec.Info.Width * codec.Info.Height > Math.Min(MaxPixels, file.Length * MaxPixelsPerByte))
            throw new ArgumentException($"A picture of {codec.Info.Width} x {codec.Info.Height} in {file.Length} bytes is too big.", nameof(file));

        // Asked for by default, colours would come in another order and vanish where they are clear.
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var picture = new Texture(info.Width, info.Height, mipmaps);
        Color32[] pixels = picture.Pixels;
        unsafe
        {
            fixed (Color32* start = pixels)
                if (codec.GetPixels(info, (nint)start) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                    throw new ArgumentException("The picture is damaged.", nameof(file));
        }
        Flip(pixels, info.Width, info.Height);
        return picture;
    }

    private static unsafe byte[] Encode(Color32[] pixels, int width, int height, SKEncodedImageFormat format, int quality)
    {
        if (pixels.Length != width * height)
            throw new ArgumentException($"{pixels.Length} pixels don't make a picture of {width} x {height}.", nameof(pixels));
        var flipped = (Color32[])pixels.Clone();
        Flip(flipped, width, height);
        fixed (Color32* start = flipped)
        {
            using var map = new SKPixmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)start);
            using var data = map.Encode(format, quality)
                ?? throw new ArgumentException($"A picture of {width} x {height} can't be written as {format}.", nameof(pixels));
            return data.ToArray();
        }
    }

    private static void Flip(Color32[] pixels, int width, int height)
    {
        var row = new Color32[width];
        for (int low = 0, high = height - 1; low < high; low++, high--)
        {
            Array.Copy(pixels, low * width, row, 0, width);
            Array.Copy(pixels, high * width, pixels, low * width, width);
            Array.Copy(row, 0, pixels, high * width, width);
        }
    }
}
