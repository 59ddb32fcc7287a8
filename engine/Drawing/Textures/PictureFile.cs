using System;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using SkiaSharp;
using IOPath = System.IO.Path;

namespace EngineLayer;

/// <summary>Pictures as PNG and JPEG. In files the top row comes first, in textures the bottom row.</summary>
public static class PictureFile
{
    // A few bytes from outside can claim any size. The first is an 8K screen, the second the best that either format can pack.
    private const long MaxPixels = 7680 * 4320, MaxPixelsPerByte = 8 * 1032;

    public static byte[] EncodePng(Color32[] pixels, int width, int height) => Encode(pixels, width, height, map => map.Encode(SKEncodedImageFormat.Png, 100));

    /// <param name="hasFullColour">Else four pixels share their colour, and differ only in brightness.</param>
    public static byte[] EncodeJpeg(Color32[] pixels, int width, int height, int quality = 90, bool hasFullColour = false) =>
        Encode(pixels, width, height, map => map.Encode(new SKJpegEncoderOptions(quality,
            hasFullColour ? SKJpegEncoderDownsample.Downsample444 : SKJpegEncoderDownsample.Downsample420, SKJpegEncoderAlphaOption.Ignore)));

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
        using var codec = Open(file);
        var picture = new Texture(codec.Info.Width, codec.Info.Height, mipmaps) { Wrap = TextureWrap.Clamp }; // or its top would shine through at the bottom
        Read(codec, picture.Pixels);
        return picture;
    }

    /// <summary>The pixels of a picture, halved so many times.</summary>
    internal static Color32[] DecodeHalved(ReadOnlySpan<byte> file, int times)
    {
        if (times == 0) return Decode(file).Pixels;
        using var codec = Open(file);
        return ReadHalved(codec, times);
    }

    /// <summary>
    /// Reads a picture into a texture that is only to be shown. Where plain settings leave out its finest levels, they are not kept: whoever
    /// asks for the pixels has them from <see cref="Texture.ReadAgain"/>, which the caller must set.
    /// </summary>
    internal static Texture DecodeToShow(ReadOnlySpan<byte> file)
    {
        using var codec = Open(file);
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        int levels = GraphicsDevice.IsOpen ? Texture.LevelsToLeaveOut(width, height) : 0;
        if (levels > 0) return new Texture(width, height, ReadHalved(codec, levels), levels);
        var picture = new Texture(width, height);
        Read(codec, picture.Pixels);
        return picture;
    }

    private static SKCodec Open(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        var codec = SKCodec.Create(data) ?? throw new ArgumentException("This is no picture that can be read.", nameof(file));
        if ((long)codec.Info.Width * codec.Info.Height <= Math.Min(MaxPixels, file.Length * MaxPixelsPerByte)) return codec;
        string size = $"{codec.Info.Width} x {codec.Info.Height}";
        codec.Dispose();
        throw new ArgumentException($"A picture of {size} in {file.Length} bytes is too big.", nameof(file));
    }

    // Asked for by default, colours would come in another order and vanish where they are clear.
    private static SKImageInfo FormOf(SKCodec codec) => new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);

    private static unsafe void Read(SKCodec codec, Span<Color32> pixels)
    {
        var form = FormOf(codec);
        fixed (Color32* start = pixels)
            if (codec.GetPixels(form, (nint)start) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) throw Damaged();
        Flip(pixels, form.Width, form.Height);
    }

    // The whole picture lies outside the managed heap, and is gone at once: many are read during a load.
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
        finally { NativeMemory.Free(start); }
    }

    private static ArgumentException Damaged() => new("The picture is damaged.");

    private static unsafe byte[] Encode(Color32[] pixels, int width, int height, Func<SKPixmap, SKData?> write)
    {
        if (pixels.Length != width * height)
            throw new ArgumentException($"{pixels.Length} pixels don't make a picture of {width} x {height}.", nameof(pixels));
        var flipped = (Color32[])pixels.Clone();
        Flip(flipped, width, height);
        fixed (Color32* start = flipped)
        {
            using var map = new SKPixmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)start);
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
            Span<Color32> lower = pixels.Slice(low * width, width), higher = pixels.Slice(high * width, width);
            lower.CopyTo(row);
            higher.CopyTo(lower);
            row.CopyTo(higher);
        }
    }
}
