using System;
using System.Globalization;
using System.IO;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using IO = JUXFramework.IO;

namespace FOZ;

/// <summary>
/// One photo. Each load makes a new texture, which is the caller's to destroy; only the one that stands in for a
/// missing or damaged file is shared.
/// </summary>
public class ScreenshotFile : IEquatable<ScreenshotFile>
{
    public const string MissingPicture = "UITextures/filenotfound";

    public ScreenshotFile(string path, long id, int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        Name = path;
        Id = id;
        (Width, Height) = (width, height);
    }

    public string Name { get; }

    /// <summary>The number of the photo. Later photos have larger ones.</summary>
    public long Id { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>When the photo was taken, in UTC. Its name begins with that, unless somebody has renamed it.</summary>
    public DateTime Taken
    {
        get
        {
            try
            {
                return Name.Split('_')[0].FromFileNameString();
            }
            catch (FormatException)
            {
                return File.GetLastWriteTimeUtc(PicturePath);
            }
        }
    }

    /// <summary>Whether the last load found the file missing or damaged.</summary>
    public bool IsMissingTexture { get; private set; }
    public bool IsMissingIcon { get; private set; }

    /// <summary>
    /// The writing of a photo that has just been taken, once it has begun. It needs nothing of the main thread.
    /// </summary>
    internal Task? Writing { get; set; }

    private string PicturePath => PathOf(Screenshots.REGULAR_TEMPLATE);
    private string IconPath => PathOf(Screenshots.ICON_TEMPLATE);

    /// <param name="markNonReadable">Not used, because the texture keeps its pixels anyway.</param>
    public Texture LoadTexture(bool markNonReadable)
    {
        var texture = Load(PicturePath, Width, Height, mayBeLonger: false);
        IsMissingTexture = texture is null;
        return texture ?? Assets.Load<Texture>(MissingPicture)!;
    }

    public Texture LoadIconTexture()
    {
        var texture = Load(
            IconPath,
            Screenshots.ICON_HORIZONTAL_RESOLUTION,
            Screenshots.CalculateIconVerticalResolution(Width, Height),
            mayBeLonger: true
        );
        IsMissingIcon = texture is null;
        return texture ?? Assets.Load<Texture>(MissingPicture)!;
    }

    public bool OwnsFile(string path) => IO.Path.AreEqual(path, PicturePath) || IO.Path.AreEqual(path, IconPath);

    public bool Equals(ScreenshotFile? other) => other?.Name == Name;

    public override bool Equals(object? obj) => Equals(obj as ScreenshotFile);

    public override int GetHashCode() => Name.GetHashCode(StringComparison.Ordinal);

    /// <summary>Writes both files of the photo, or neither. May be called on any thread.</summary>
    internal void Write(Color32[] pixels)
    {
        Folders.WriteWhole(IconPath, RgbPixels.MakeIcon(pixels, Width, Height));
        try
        {
            Folders.WriteWhole(PicturePath, RgbPixels.ToBytes(pixels));
        }
        catch
        {
            HeldFile.Delete(IconPath); // alone it would only take room
            throw;
        }
    }

    /// <summary>
    /// The picture, the lowest row first; null when its file is missing or damaged. May be called on any thread.
    /// </summary>
    internal Color32[]? ReadPixels() => Read(PicturePath, Width, Height, mayBeLonger: false);

    /// <returns>False when the disk refuses. It can be tried again.</returns>
    internal bool TryDelete()
    {
        try
        {
            HeldFile.Delete(PicturePath);
            HeldFile.Delete(IconPath);
            return true;
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning("A photo could not be deleted: " + exception.Message);
            return false;
        }
    }

    private string PathOf(string template) =>
        IO.Path.Combine(Screenshots.FolderPath, string.Format(CultureInfo.InvariantCulture, template, Name));

    private Texture? Load(string path, int width, int height, bool mayBeLonger) =>
        Read(path, width, height, mayBeLonger) is { } pixels
            ? new Texture(width, height, mipmaps: false)
            {
                Name = Name,
                Wrap = TextureWrap.Clamp,
                Pixels = pixels,
            }
            : null;

    private Color32[]? Read(string path, int width, int height, bool mayBeLonger)
    {
        try
        {
            byte[] bytes = IO.File.ReadAllBytes(path);
            long length = (long)width * height * RgbPixels.Channels;
            return (mayBeLonger ? bytes.Length < length : bytes.Length != length)
                ? null
                : RgbPixels.FromBytes(bytes, width * height);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            return null;
        }
    }
}
