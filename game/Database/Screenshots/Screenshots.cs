using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;
using IO = JUXFramework.IO;

namespace FOZ;

/// <summary>
/// The player's photos, the oldest first. Each is two files of bare RGB pixels, the picture and its icon, whose size
/// stands in their name, and behind it whether the player wanted the photo. For the main thread.
/// </summary>
public class Screenshots : IEnumerable<ScreenshotFile>, IDisposable
{
    public const int BUFFER_CAPCITY = 20,
        ICON_HORIZONTAL_RESOLUTION = 350,
        FRAME_COUNT = 3;
    public const string REGULAR_TEMPLATE = "{0}.bytes",
        ICON_TEMPLATE = "{0}_Icon.bytes";
    public const string SCREENSHOT_DIRECTORY = "screenshots",
        FAVOURITES_KEY = "Favourite_Screenshots";

    private const string IconEnd = "_Icon",
        WantedEnd = "_wanted";
    private const float NoticeSeconds = 6f;
    private const int LongestWait = 3000; // milliseconds

    private readonly List<ScreenshotFile> screenshots = [];
    private readonly List<ScreenshotFile> coming = []; // taken, but not written yet
    private bool isRead;
    private long lastId;

    public Screenshots() => TryOpenFolder();

    public static string FolderPath => IO.Path.Combine(IO.Path.PersistentDataPath, SCREENSHOT_DIRECTORY);

    public int Count => screenshots.Count;

    /// <summary>The names of the photos in the garage's frames; null for an empty frame.</summary>
    public string?[] Favourites { get; set; } = [];

    public static int CalculateIconVerticalResolution(int imageWidth, int imageHeight) =>
        Math.Max(1, (int)((float)imageHeight / imageWidth * ICON_HORIZONTAL_RESOLUTION));

    public static byte[] CreateIconBytes(RenderTexture input) =>
        RgbPixels.MakeIcon(input.Pixels, input.Width, input.Height);

    /// <summary>Reads the photos, if that has not been possible before.</summary>
    /// <returns>False when their folder can't be used. There are no photos then, until it is back.</returns>
    public bool TryOpenFolder()
    {
        if (!Folders.TryMake(FolderPath))
            return false;
        if (isRead)
            return true;
        HashSet<string> names;
        try
        {
            names =
            [
                .. IO
                    .Directory.GetFiles(FolderPath, "*.bytes", SearchOption.AllDirectories)
                    .Select(IO.Path.GetFileNameWithoutExtension),
            ];
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning("The photos can't be read: " + exception.Message);
            return false;
        }
        screenshots.AddRange(
            names
                .Where(name => names.Contains(name + IconEnd))
                .Select(Parse)
                .OfType<ScreenshotFile>()
                .OrderBy(photo => photo.Id)
        );
        lastId = screenshots.LastOrDefault()?.Id ?? 0;
        LoadFavourites();
        // If there are more, those of another computer have been copied in. They may exist nowhere else, so they only
        // leave the gallery.
        while (Count > BUFFER_CAPCITY)
            screenshots.Remove(FindSpare()!);
        return isRead = true;
    }

    /// <summary>
    /// Adds a photo once its files are written; only then may it replace an older one. This takes a few frames, during
    /// which the picture must stay as it is.
    /// </summary>
    /// <param name="isWanted">
    /// Whether the player took the photo or chose to keep it. Others are the first to make room.
    /// </param>
    /// <exception cref="IOException">It could not be written, and is gone.</exception>
    public async Task<ScreenshotFile> AddScreenshotAsync(RenderTexture screenshot, bool isWanted = true)
    {
        TryOpenFolder(); // if the folder has come back, its photos come first
        var photo = Name(screenshot, isWanted);
        coming.Add(photo);
        try
        {
            await MainThread.NextFrame();
            using var read = Drawing.ReadLater(screenshot);
            await read;
            var pixels = read.Pixels;
            await (photo.Writing = Task.Run(() => photo.Write(pixels)));
        }
        catch (Exception exception)
        {
            Breadcrumb(
                "Saving screenshot failed",
                exception,
                ("shotData Path", photo.Name),
                ("shotData ID", photo.Id.ToString(CultureInfo.InvariantCulture))
            );
            throw;
        }
        finally
        {
            coming.Remove(photo);
        }
        int place = screenshots.FindLastIndex(other => other.Id < photo.Id) + 1; // a later one may have been written first
        screenshots.Insert(place, photo);
        CheckCapacity();
        return photo;
    }

    /// <summary>Adds a photo for callers who can do nothing if it can't be kept. The player is then told.</summary>
    public async Task<ScreenshotFile?> TryAddScreenshotAsync(RenderTexture screenshot, bool isWanted = true)
    {
        try
        {
            return await AddScreenshotAsync(screenshot, isWanted);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning("A photo could not be stored: " + exception.Message);
            var reason = TryOpenFolder()
                ? new LanguageKey("event_photo_not_saved")
                : new LanguageKey("folder_unusable", FolderPath);
            AsyncErrorHandling.WrapErrors(
                NotificationDropdown.CreatePopup(
                    reason,
                    progress: false,
                    animate: true,
                    NoticeSeconds,
                    useScaledTime: false
                )
            );
            return null;
        }
    }

    public ScreenshotFile AddScreenshot(RenderTexture screenshot, bool isWanted = true)
    {
        TryOpenFolder();
        var photo = Name(screenshot, isWanted);
        photo.Write(screenshot.Pixels);
        screenshots.Add(photo);
        CheckCapacity();
        return photo;
    }

    /// <summary>Waits for photos that have just been taken, but not for a disk that hangs.</summary>
    internal async Task WaitForNew()
    {
        long end = System.Environment.TickCount64 + LongestWait;
        while (coming.Count > 0 && System.Environment.TickCount64 < end)
            await MainThread.NextFrame();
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

    /// <summary>
    /// When there are too many, deletes the oldest photo that nobody wanted, or else the oldest one that hangs in no
    /// frame.
    /// </summary>
    public void CheckCapacity()
    {
        if (Count <= BUFFER_CAPCITY)
            return;
        if (FindSpare() is { } spare && spare.TryDelete())
            screenshots.Remove(spare);
    }

    /// <summary>Lets the last photos reach the disk, and replace older ones, before the game ends.</summary>
    public void Dispose()
    {
        foreach (var photo in coming)
        {
            Task.WaitAny(photo.Writing ?? Task.CompletedTask);
            if (photo.Writing is not { IsCompletedSuccessfully: true })
                continue;
            screenshots.Add(photo);
            CheckCapacity();
        }
        GC.SuppressFinalize(this);
    }

    public IEnumerator<ScreenshotFile> GetEnumerator() => screenshots.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private ScreenshotFile? FindSpare() =>
        screenshots.Find(photo => !IsWanted(photo) && !IsFavourite(photo))
        ?? screenshots.Find(photo => !IsFavourite(photo));

    private static bool IsWanted(ScreenshotFile photo) => photo.Name.EndsWith(WantedEnd, StringComparison.Ordinal);

    private ScreenshotFile Name(RenderTexture picture, bool isWanted)
    {
        long id = lastId = Math.Max(new UniqueLong(), lastId + 1); // the clock may be behind, or have been ahead
        string name = string.Create(
            CultureInfo.InvariantCulture,
            $"{DateTime.UtcNow.ToFileNameString()}_{id}_{picture.Width}x{picture.Height}{(isWanted ? WantedEnd : "")}"
        );
        return new ScreenshotFile(name, id, picture.Width, picture.Height);
    }

    private static ScreenshotFile? Parse(string name)
    {
        try
        {
            string[] parts = name.Split('_'),
                size = parts[2].Split('x');
            return new ScreenshotFile(
                name,
                long.Parse(parts[1], CultureInfo.InvariantCulture),
                int.Parse(size[0], CultureInfo.InvariantCulture),
                int.Parse(size[1], CultureInfo.InvariantCulture)
            );
        }
        catch (Exception exception)
            when (exception
                    is FormatException
                        or OverflowException
                        or IndexOutOfRangeException
                        or ArgumentOutOfRangeException
            )
        {
            Breadcrumb(
                "Parsing screenshot information from filename failed",
                exception,
                ("File", name),
                ("Full Path", name)
            );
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
}
