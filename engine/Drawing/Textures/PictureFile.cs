using System;
using System.Collections.Concurrent;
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
        using var codec = Open(file);
        var picture = new Texture(codec.Info.Width, codec.Info.Height, mipmaps);
        Read(codec, picture.Pixels);
        return picture;
    }

    /// <summary>
    /// The same for a texture that is only to be shown. Where plain settings leave out its finest levels, they are not kept: whoever asks for
    /// the pixels has them from <see cref="Texture.ReadAgain"/>, which the caller must set.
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

    private static unsafe void Read(SKCodec codec, Color32[] pixels)
    {
        var form = FormOf(codec);
        fixed (Color32* start = pixels)
            if (codec.GetPixels(form, (nint)start) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) throw Damaged();
        Flip(pixels, form.Width, form.Height);
    }

    private static Color32[] ReadHalved(SKCodec codec, int times)
    {
        Color32[] whole = Sketchpads.Take(codec.Info.Width * codec.Info.Height);
        Read(codec, whole);
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        for (int i = 0; i < times; i++)
        {
            (width, height) = (width / 2, height / 2);
            Texture.Halve(whole, whole, width, height);
        }
        Color32[] halved = whole.AsSpan(0, width * height).ToArray();
        Sketchpads.Return(whole);
        return halved;
    }

    private static ArgumentException Damaged() => new("The picture is damaged.");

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

    /// <summary>Room for pictures that are only halved. Many are read at once, and new room for each would be more garbage than all the rest of a load.</summary>
    private static class Sketchpads
    {
        private static readonly ConcurrentBag<WeakReference<Color32[]>> free = []; // until the next collection

        public static Color32[] Take(int length)
        {
            while (free.TryTake(out var known))
                if (known.TryGetTarget(out var room) && room.Length >= length) return room;
            return GC.AllocateUninitializedArray<Color32>(length);
        }

        public static void Return(Color32[] room) => free.Add(new WeakReference<Color32[]>(room));
    }
}
