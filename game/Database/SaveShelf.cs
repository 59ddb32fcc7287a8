using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.ExceptionServices;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Microsoft.Win32.SafeHandles;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ;

/// <summary>
/// Keeps a copy of saves that the game is about to mend or replace without being able to read them. Copied back by hand
/// into an empty save folder, they are what they were.
/// </summary>
internal static class SaveShelf
{
    private const int MostNames = 3; // in a message

    public static string Folder => IOPath.Combine(Folders.Data, "set-aside");

    /// <param name="reason">Why the saves are about to change, for the log.</param>
    /// <param name="isNeeded">Whether the saves must stay as they are when there is no copy.</param>
    /// <returns>Whether there is a copy.</returns>
    /// <exception cref="IOException">No copy could be made, but one is needed.</exception>
    public static bool SetAside(IStorage storage, string reason, bool isNeeded = true)
    {
        try
        {
            EngineLog.Log($"{reason} A copy of the saves as they were is kept in \"{Copy(storage)}\".");
            return true;
        }
        catch (Exception exception) when (!isNeeded && Disk.IsFailure(exception))
        {
            EngineLog.Warning($"{reason} No copy could be kept: {exception.Message}");
            return false;
        }
    }

    /// <summary>
    /// Moves unreadable files out of the saves, and tells the player. This must come before the saves are replaced:
    /// such files can't be copied, but may be sound once their disk or the rights on them are mended.
    /// </summary>
    /// <exception cref="IOException">They can't be moved, so the saves must stay as they are.</exception>
    public static void PutUnreadableAside(IStorage storage) =>
        PutAside(
            storage,
            [.. storage.GetUnreadableKeys(_ => true), .. storage.GetClosedFolders().Where(GameDatabase.IsTable)]
        ); // others' folders stay

    /// <summary>
    /// Does the same for unreadable files that are no rows, such as the list of rows. The game can do without them.
    /// </summary>
    public static void PutUnreadableNotesAside(IStorage storage) =>
        PutAside(storage, storage.GetUnreadableKeys(key => !RowKey.IsRow(key)));

    private static void PutAside(IStorage storage, StorageKey[] unreadable)
    {
        if (unreadable.Length == 0)
            return;
        string folder = NewFolder(),
            place = "";
        bool isUsed = false;
        foreach (var key in unreadable)
        {
            place = storage.PutAside(key, folder);
            isUsed |= place.StartsWith(folder, StringComparison.Ordinal);
            EngineLog.Warning($"The saved record '{key}' can't be read. It was moved unchanged to \"{place}\".");
        }
        if (!isUsed && Directory.Exists(folder))
            Directory.Delete(folder, recursive: true); // all had to stay beside their places
        string names =
            string.Join(Language.GetRawTranslation("list_separator"), unreadable.Take(MostNames))
            + (unreadable.Length > MostNames ? " ..." : "");
        AsyncErrorHandling.WrapErrors(
            RemoteStorage.Tell(new LanguageKey("saves_unreadable", names, IOPath.GetDirectoryName(place)!), "menu_ok")
        );
    }

    private static string NewFolder()
    {
        string name = DateTime.UtcNow.ToFileNameString(),
            folder = IOPath.Combine(Folder, name);
        for (int i = 2; Directory.Exists(folder); i++)
            folder = IOPath.Combine(Folder, $"{name}-{i}");
        return folder;
    }

    /// <returns>The new folder that holds the copy.</returns>
    private static string Copy(IStorage storage)
    {
        string folder = NewFolder();
        var files = new List<SafeFileHandle>(); // open until they are on the disk, because another program might lock them
        try
        {
            foreach (var key in storage.GetKeys().Concat(storage.GetEmptyKeys()))
            {
                string file = Folders.Below(folder, key.ToString());
                Directory.CreateDirectory(IOPath.GetDirectoryName(file)!);
                files.Add(
                    File.OpenHandle(file, FileMode.CreateNew, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)
                );
                RandomAccess.Write(files[^1], storage.Read(key) ?? [], 0);
            }
            // The copy must be on the disk before the saves change. Waiting for many files at once takes hardly longer
            // than for one.
            Parallel.ForEach(files, Disk.Flush);
            string[] folders =
            [
                .. Directory.GetDirectories(folder, "*", SearchOption.AllDirectories),
                folder,
                Folder,
                Folders.Data,
            ];
            foreach (string changed in folders)
                Disk.FlushFolder(changed);
            return folder;
        }
        catch (Exception exception)
        {
            files.ForEach(file => file.Dispose()); // Windows deletes no folder with open files
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true); // half a copy would only fill the disk
            if (exception is AggregateException several)
                ExceptionDispatchInfo.Throw(several.InnerExceptions[0]);
            throw;
        }
        finally
        {
            files.ForEach(file => file.Dispose());
        }
    }
}
