using System;
using System.Globalization;
using System.IO;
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

    /// <returns>
    /// The path of the file. For a photo that has been shared before, it is that of the file that is there.
    /// </returns>
    /// <exception cref="IOException">The picture can't be written there. Nothing remains of it.</exception>
    /// <exception cref="UnauthorizedAccessException">The same, for lack of rights.</exception>
    /// <exception cref="OperationCanceledException">It was cancelled while the disk was busy.</exception>
    public static string Write(ScreenshotFile photo, byte[] png, CancellationToken cancelling)
    {
        // The file is complete before it gets its name, and never replaces another one.
        string unnamed = IOPath.Combine(Folders.Pictures, Guid.NewGuid().ToString("N"));
        try
        {
            for (int number = 1; ; number++)
            {
                string file = NameOf(photo, number);
                if (File.Exists(file))
                {
                    if (IsSame(file, png))
                        return file;
                    continue;
                }
                if (!File.Exists(unnamed))
                    Folders.WriteWhole(unnamed, png);
                cancelling.ThrowIfCancellationRequested();
                try
                {
                    HeldFile.Do(file, () => File.Move(unnamed, file));
                    return file;
                }
                catch (IOException) when (File.Exists(file)) { } // a second copy of the game was quicker
            }
        }
        finally
        {
            HeldFile.Discard(unnamed);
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
