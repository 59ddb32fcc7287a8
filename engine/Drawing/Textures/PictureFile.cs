using System;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using SkiaSharp;

namespace EngineLayer;

/// <summary>
/// Reads and writes pictures as PNG and JPEG. In files the top row comes first, in textures the bottom row.
/// </summary>
public static class PictureFile
{
    // A few bytes from outside can claim any size. The first limit is an 8K screen, the second the best compression of
    // either format.
    private const long MaxPixels = 7680 * 4320,
        MaxPixelsPerByte = 8 * 1032;

    public static byte[] EncodePng(Color32[] pixels, int width, int height) =>
        Encode(pixels, width, height, map => map.Encode(SKEncodedImageFormat.Png, 100));

    /// <param name="hasFullColour">
    /// Whether each pixel has its own colour. Otherwise four pixels share one, and differ only in brightness.
    /// </param>
    public static byte[] EncodeJpeg(
        Color32[] pixels,
        int width,
        int height,
        int quality = 90,
        bool hasFullColour = false
    ) =>
        Encode(pixels, width, height, map =>
            map.Encode(
                new SKJpegEncoderOptions(
                    quality,
                    hasFullColour ? SKJpegEncoderDownsample.Downsample444 : SKJpegEncoderDownsample.Downsample420,
                    SKJpegEncoderAlphaOption.Ignore
                )
            )
        );

    /// <summary>
    /// Encodes a picture on another thread, since it takes longer than a frame. Leave the pixels alone meanwhile.
    /// </summary>
    public static Task<byte[]> EncodeJpegAsync(Color32[] pixels, int width, int height, int quality = 90) =>
        Task.Run(() => EncodeJpeg(pixels, width, height, quality));

    /// <summary>Saves a picture as JPEG if its file name says so, otherwise as PNG.</summary>
    public static void Save(string path, Color32[] pixels, int width, int height)
    {
        bool isJpeg = IOPath.GetExtension(path).ToLowerInvariant() is ".jpg" or ".jpeg";
        System.IO.File.WriteAllBytes(
            path,
            isJpeg ? EncodeJpeg(pixels, width, height) : EncodePng(pixels, width, height)
        );
    }

    /// <summary>Reads a picture into a texture. An unreadable one is an error.</summary>
    public static Texture Decode(ReadOnlySpan<byte> file, bool mipmaps = true)
    {
        using var codec = Open(file);
        var picture = new Texture(codec.Info.Width, codec.Info.Height, mipmaps) { Wrap = TextureWrap.Clamp }; // or its top would shine through at the bottom
        Read(codec, picture.Pixels);
        return picture;
    }

    /// <summary>Reads the pixels of a picture, halved in size this many times.</summary>
    internal static Color32[] DecodeHalved(ReadOnlySpan<byte> file, int times)
    {
        if (times == 0)
            return Decode(file).Pixels;
        using var codec = Open(file);
        return ReadHalved(codec, times);
    }

    /// <summary>
    /// Reads a picture into a texture that is only to be shown. If the settings leave out its finest levels, those are
    /// not kept: the whole picture then comes from <see cref="Texture.ReadAgain"/>, which the caller must set.
    /// </summary>
    internal static Texture DecodeToShow(ReadOnlySpan<byte> file)
    {
        using var codec = Open(file);
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        bool isPhoto = width * 9 == height * 16; // it has the shape of a screen, which is likely to show it large
        int levels = GraphicsDevice.IsOpen && !isPhoto ? Texture.LevelsToLeaveOut(width, height) : 0;
        if (levels > 0)
            return new Texture(width, height, ReadHalved(codec, levels), levels);
        var picture = new Texture(width, height);
        Read(codec, picture.Pixels);
        return picture;
    }

    private static SKCodec Open(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        var codec = SKCodec.Create(data)
            ?? throw new ArgumentException("The file is not a picture in a supported format.", nameof(file));
        if ((long)codec.Info.Width * codec.Info.Height <= Math.Min(MaxPixels, file.Length * MaxPixelsPerByte))
            return codec;
        string size = $"{codec.Info.Width} x {codec.Info.Height}";
        codec.Dispose();
        throw new ArgumentException(
            $"A picture of {size} pixels in a file of {file.Length} bytes is too big.",
            nameof(file)
        );
    }

    // By default, colours would come in another order and be lost where they are transparent.
    private static SKImageInfo FormOf(SKCodec codec) =>
        new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);

    private static unsafe void Read(SKCodec codec, Span<Color32> pixels)
    {
        var form = FormOf(codec);
        fixed (Color32* start = pixels)
            if (codec.GetPixels(form, (nint)start) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                throw Damaged();
        Flip(pixels, form.Width, form.Height);
    }

    // The whole picture lies outside the managed heap and is freed at once, as many are read during a load.
    private static unsafe Color32[] ReadHalved(SKCodec codec, int times)
    {
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        var start = (Color32*)NativeMemory.Alloc((nuint)(width * height), (nuint)sizeof(Color32));
        try
        {
            var whole = new Span<Color32>(start, width * height);
            Read(codec, whole);
            for (int i = 0; i < times; i++)
            {
                (width, height) = (width / 2, height / 2);
                Texture.Halve(whole, whole, width, height);
            }
            return whole[..(width * height)].ToArray();
        }
        finally
        {
            NativeMemory.Free(start);
        }
    }

    private static ArgumentException Damaged() => new("The picture is damaged.");

    private static unsafe byte[] Encode(Color32[] pixels, int width, int height, Func<SKPixmap, SKData?> write)
    {
        if (pixels.Length != width * height)
            throw new ArgumentException(
                $"{pixels.Length} is the wrong number of pixels for a picture of {width} x {height}.",
                nameof(pixels)
            );
        var flipped = (Color32[])pixels.Clone();
        Flip(flipped, width, height);
        fixed (Color32* start = flipped)
        {
            using var map = new SKPixmap(
                new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul),
                (nint)start
            );
            using var data = write(map)
                ?? throw new ArgumentException($"A picture of {width} x {height} can't be written.", nameof(pixels));
            return data.ToArray();
        }
    }

    private static void Flip(Span<Color32> pixels, int width, int height)
    {
        var row = new Color32[width];
        for (int low = 0, high = height - 1; low < high; low++, high--)
        {
            Span<Color32> lower = pixels.Slice(low * width, width),
                higher = pixels.Slice(high * width, width);
            lower.CopyTo(row);
            higher.CopyTo(lower);
            row.CopyTo(higher);
        }
    }
}
