/*
 * Moves the photo files listed in the saved screenshot collection, stores the favourites as a
 * preference, and then drops the record. TryUpgradeData picks out the record and hands it to
 * UpgradeScreenshots, which builds each new name and has Move carry over the photo and its icon.
 * The files and the preference come before Result.Remove is returned, because both are worked out
 * from that record.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using EngineLayer;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.DatabaseUpgraders;

/// <summary>
/// Moves photos out of the saves into a folder of their own. When it runs a second time after a failure, it passes over
/// those that have been moved.
/// </summary>
public class RecordedScreenshotToScreenshotFileUpgrader : PreStructuredUpgrader
{
    public override int Version => 13;

    public static void UpgradeScreenshots(ScreenshotCollectionData collectionData)
    {
        var names = new Dictionary<int, string>();
        foreach (RecordedScreenshot photo in collectionData.Screenshots?.OfType<RecordedScreenshot>() ?? [])
        {
            string path = photo.Path ?? "";
            // The name depends on the record alone, so a second run builds the same one: a photo
            // at "a/b/cat" of 640 by 480 becomes "cat_640x480".
            string name = string.Create(
                CultureInfo.InvariantCulture,
                $"{IOPath.GetFileName(path)}_{photo.Width}x{photo.Height}"
            );
            // The first photo with an id keeps it. TryAdd passes over a later one, where Add would
            // throw and stop the upgrade.
            names.TryAdd(photo.Id, name);
            Move(Screenshots.REGULAR_TEMPLATE, path, name, "Screenshot file could not be moved");
            Move(Screenshots.ICON_TEMPLATE, path, name, "Screenshot icon file could not be moved");
        }

        // There is one entry for each frame, empty where no favourite is known. With the ids [5,
        // -1], frame 0 gets the name of photo 5, and the others get an empty string.
        string[] favourites = [.. Enumerable.Range(0, Screenshots.FRAME_COUNT).Select(NameInFrame)];
        Preferences.Set(Screenshots.FAVOURITES_KEY, Json.Serialize(favourites));
        DeferredFile.TryWriteAll(); // before the record that knew them is gone

        string NameInFrame(int frame) =>
            collectionData.Favourites is { } ids && frame < ids.Length && ids[frame] != -1
                ? names.GetValueOrDefault(ids[frame], "")
                : "";
    }

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (!storageKey.IsIn("Indexes.Screenshots"))
            return Result.Keep;
        if (LegacyTypeResolver.MakeRowSerializer().Read(input) is ScreenshotCollectionData collection)
            UpgradeScreenshots(collection);
        return Result.Remove;
    }

    private static void Move(string template, string oldPath, string newName, string failure)
    {
        string from = string.Format(CultureInfo.InvariantCulture, template, oldPath);
        string to = IOPath.Combine(
            Screenshots.FolderPath,
            string.Format(CultureInfo.InvariantCulture, template, newName)
        );
        try
        {
            from = Folders.Below(JUXFramework.IO.Path.PersistentDataPath, from); // the save may come from anywhere
            if (!File.Exists(from))
                return;
            Directory.CreateDirectory(Screenshots.FolderPath);
            File.Move(from, to);
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            // A failed move is only noted, so the other photos still get their turn and the record
            // is removed all the same.
            Bug.Breadcrumb(
                failure,
                new Dictionary<string, object?>
                {
                    ["Exception Type"] = exception.GetType().ToString(),
                    ["Exception Message"] = exception.Message,
                    ["Old filepath"] = from,
                    ["New filepath"] = to,
                },
                Bug.BreadcrumbType.Error
            );
        }
    }
}
