using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;
using IO = JUXFramework.IO;

namespace FOZ;

/// <summary>
/// The player's photos, the oldest first. Each is two files of bare RGB pixels, the picture and its icon, whose size stands in their
/// name. For the main thread.
/// </summary>
public class Screenshots : IEnumerable<ScreenshotFile>, IDisposable
{
    public const int BUFFER_CAPCITY = 20, ICON_HORIZONTAL_RESOLUTION = 350, FRAME_COUNT = 3;
    public const string REGULAR_TEMPLATE = "{0}.bytes", ICON_TEMPLATE = "{0}_Icon.bytes";
    public const string SCREENSHOT_DIRECTORY = "screenshots", FAVOURITES_KEY = "Favourite_Screenshots";

    private const string IconEnd = "_Icon";

    private readonly List<ScreenshotFile> screenshots;

    public Screenshots()
    {
        IO.Directory.CreateDirectory(FolderPath);
        HashSet<string> names =
            [.. IO.Directory.GetFiles(FolderPath, "*.bytes", System.IO.SearchOption.AllDirectories).Select(IO.Path.GetFileNameWithoutExtension)];
        screenshots = [.. names.Where(name => names.Contains(name + IconEnd)).Select(Parse).OfType<ScreenshotFile>().OrderBy(photo => photo.Id)];
        LoadFavourites();
    }

    public static string FolderPath => IO.Path.Combine(IO.Path.PersistentDataPath, SCREENSHOT_DIRECTORY);

    public int Count => screenshots.Count;

    /// <summary>The names of the photos in the garage's frames; null for an empty frame.</summary>
    public string?[] Favourites { get; set; } = [];

    public static int CalculateIconVerticalResolution(int imageWidth, int imageHeight) =>
        Math.Max(1, (int)((float)imageHeight / imageWidth * ICON_HORIZONTAL_RESOLUTION));

    public static byte[] CreateIconBytes(RenderTexture input) => RgbPixels.MakeIcon(input.Pixels, input.Width, input.Height);

    /// <summary>Takes a few frames, during which the picture must stay as it is. The files are written in the background.</summary>
    public async Task<ScreenshotFile> AddScreenshotAsync(RenderTexture screenshot)
    {
        await MainThread.NextFrame();
        var photo = Name(screenshot);
        using var read = Drawing.ReadLater(screenshot);
        await read;
        Color32[] pixels = read.Pixels;
        photo.Writing = Task.Run(() =>
        {
            try { photo.Write(pixels); }
            catch (Exception exception) when (!exception.IsUnsafeException())
            {
                Breadcrumb("Saving screenshot failed", exception,
                    ("shotData Path", photo.Name), ("shotData ID", photo.Id.ToString(CultureInfo.InvariantCulture)));
            }
        });
        Add(photo);
        await MainThread.NextFrame();
        return photo;
    }

    public ScreenshotFile AddScreenshot(RenderTexture screenshot)
    {
        var photo = Name(screenshot);
        photo.Write(screenshot.Pixels);
        Add(photo);
        return photo;
    }

    public bool IsFavourite(ScreenshotFile rs) => Favourites.Contains(rs.Name);
    public ScreenshotFile? GetFavourite(int index) => screenshots.Find(photo => photo.Name == Favourites[index]);

    public void SetAsFavourite(ScreenshotFile screenshot, int index)
    {
        Favourites[index] = screenshot.Name;
        SaveFavourites();
    }

    public void LoadFavourites()
    {
        string json = Preferences.GetText(FAVOURITES_KEY);
        string?[] stored = json.Length > 0 && Json.TryDeserialize(json, out string?[]? names) ? names ?? [] : [];
        Array.Resize(ref stored, FRAME_COUNT);
        Favourites = Array.ConvertAll(stored, name => screenshots.Exists(photo => photo.Name == name) ? name : null);
    }

    public void SaveFavourites() => Preferences.Set(FAVOURITES_KEY, Json.Serialize(Favourites));

    /// <summary>When there are too many, deletes the oldest photo that hangs in no frame.</summary>
    public void CheckCapacity()
    {
        if (Count <= BUFFER_CAPCITY || screenshots.Find(photo => !IsFavourite(photo)) is not { } oldest) return;
        oldest.Delete();
        screenshots.Remove(oldest);
    }

    /// <summary>Lets the last photos reach the disk before the game ends.</summary>
    public void Dispose()
    {
        foreach (var photo in screenshots) photo.WaitForFiles();
        GC.SuppressFinalize(this);
    }

    public IEnumerator<ScreenshotFile> GetEnumerator() => screenshots.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static ScreenshotFile Name(RenderTexture picture)
    {
        long id = new UniqueLong();
        string name = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow.ToFileNameString()}_{id}_{picture.Width}x{picture.Height}");
        return new ScreenshotFile(name, id, picture.Width, picture.Height);
    }

    private static ScreenshotFile? Parse(string name)
    {
        try
        {
            string[] parts = name.Split('_'), size = parts[2].Split('x');
            return new ScreenshotFile(name, long.Parse(parts[1], CultureInfo.InvariantCulture),
                int.Parse(size[0], CultureInfo.InvariantCulture), int.Parse(size[1], CultureInfo.InvariantCulture));
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or IndexOutOfRangeException or ArgumentOutOfRangeException)
        {
            Breadcrumb("Parsing screenshot information from filename failed", exception, ("File", name), ("Full Path", name));
            return null;
        }
    }

    private static void Breadcrumb(string message, Exception exception, params (string Key, string Value)[] facts)
    {
        var metadata = facts.ToDictionary(fact => fact.Key, fact => (object?)fact.Value);
        metadata["Exception Type"] = exception.GetType().FullName;
        metadata["Exception Message"] = exception.Message;
        Bug.Breadcrumb(message, metadata, Bug.BreadcrumbType.Error);
    }

    private void Add(ScreenshotFile photo)
    {
        screenshots.Add(photo);
        CheckCapacity();
    }
}
