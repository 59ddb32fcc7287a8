using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using EngineLayer;
using JUXFramework;
using SkiaSharp;

namespace FOZ;

/// <summary>
/// A photo as a picture that every viewer opens, with the game's logo, in the player's own folder for pictures. For any
/// thread.
/// </summary>
internal static class SharedPicture
{
    private const float LogoShare = 0.17f; // of the picture's width

    /// <returns>The bytes of the file.</returns>
    /// <exception cref="InvalidDataException">The photo is missing or damaged.</exception>
    public static byte[] Make(ScreenshotFile photo)
    {
        Color32[] pixels = photo.ReadPixels()
            ?? throw new InvalidDataException($"The photo \"{photo.Name}\" can't be read.");
        AddLogo(pixels, photo.Width, photo.Height);
        return PictureFile.EncodePng(pixels, photo.Width, photo.Height);
    }

    /// <summary>Writes the files of some photos: all of them or, if that is cancelled, none.</summary>
    /// <returns>
    /// Their paths. For a photo that has been shared before, it is that of the file that is there.
    /// </returns>
    /// <exception cref="IOException">They can't be written there.</exception>
    /// <exception cref="UnauthorizedAccessException">The same, for lack of rights.</exception>
    /// <exception cref="OperationCanceledException">It was cancelled before all were written.</exception>
    public static string[] Write(ScreenshotFile[] photos, byte[][] pngs, CancellationToken cancelling)
    {
        // All files are complete before the first gets its name, and never replace another one.
        string[] unnamed = Array.ConvertAll(photos, static _ =>
            IOPath.Combine(Folders.Pictures, Guid.NewGuid().ToString("N"))
        );
        try
        {
            foreach (var (i, photo) in photos.Index())
            {
                if (!IsThere(photo, pngs[i], out _))
                    Folders.WriteWhole(unnamed[i], pngs[i]);
                cancelling.ThrowIfCancellationRequested();
            }
            return [.. photos.Select((photo, i) => GiveName(photo, pngs[i], unnamed[i]))];
        }
        finally
        {
            Array.ForEach(unnamed, HeldFile.Discard);
        }
    }

    private static string GiveName(ScreenshotFile photo, byte[] png, string unnamed)
    {
        while (true)
        {
            if (IsThere(photo, png, out string file))
                return file;
            try
            {
                HeldFile.Do(file, () => File.Move(unnamed, file));
                return file;
            }
            catch (IOException) when (File.Exists(file)) { } // a second copy of the game was quicker
        }
    }

    /// <param name="file">The path of the photo's picture, or the one that it can have.</param>
    private static bool IsThere(ScreenshotFile photo, byte[] png, out string file)
    {
        for (int number = 1; ; number++)
        {
            file = NameOf(photo, number);
            if (!File.Exists(file))
                return false;
            if (IsSame(file, png))
                return true;
        }
    }

    // All are numbered, so that every program sorts them by time.
    private static string NameOf(ScreenshotFile photo, int number) =>
        IOPath.Combine(
            Folders.Pictures,
            string.Create(
                CultureInfo.InvariantCulture,
                $"{photo.Taken.ToLocalTime():yyyy-MM-dd HH-mm-ss} {number:00}.png"
            )
        );

    // Upside down, like the pixels.
    private static unsafe void AddLogo(Color32[] pixels, int width, int height)
    {
        using var logo = SKImage.FromEncodedData(AssetStore.ReadBytes(AssetStore.Resources, SplashScreen.TitleLogo));
        float logoWidth = width * LogoShare,
            logoHeight = logoWidth * logo.Height / logo.Width;
        fixed (Color32* start = pixels)
        {
            using var surface = SKSurface.Create(
                new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque),
                (nint)start
            );
            surface.Canvas.Scale(1f, -1f, 0f, height / 2f);
            surface.Canvas.DrawImage(
                logo,
                SKRect.Create(width - logoWidth, height - logoHeight, logoWidth, logoHeight),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
        }
    }

    private static bool IsSame(string file, byte[] png) =>
        new FileInfo(file).Length == png.Length && File.ReadAllBytes(file).AsSpan().SequenceEqual(png);
}
