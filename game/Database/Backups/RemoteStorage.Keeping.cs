using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Backups come and go: an automatic one takes the place of the last of its day, and the oldest are deleted. The last good state of a game that
// is no longer played must not be among them, so it gets a name of its own.
public partial class RemoteStorage
{
    private const string KeptPrefix = "kept_";

    /// <summary>Whether there is any backup to go back to.</summary>
    /// <returns>Also a folder that can't be read, if there is one. It may have some.</returns>
    internal async Task<(bool AreThere, string? UnreadableFolder)> FindBackups()
    {
        var listed = await Task.WhenAll(Stores.Select(store => store.GetSaveFilesAsync()));
        return (listed.Any(store => store.files.Count > 0), listed.Select(store => store.folder).FirstOrDefault(folder => folder is not null));
    }

    /// <summary>Saves the newest automatic backup from the next one: part of the game has been lost since.</summary>
    internal async Task KeepLastAutomaticBackup()
    {
        try
        {
            if (OldestFirst((await ListAll()).Where(IsAutomatic)).LastOrDefault() is { } last) await Keep(last);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { EngineLog.Exception(exception); }
    }

    /// <summary>
    /// Makes the game that is about to be replaced a backup that stays, unless it is one already. What can't be gone back to, since it has no
    /// profile, is only set aside.
    /// </summary>
    /// <returns>Its saves, and whether there is a backup of them now.</returns>
    /// <exception cref="IOException">There is no such backup, so the game must stay as it is.</exception>
    private async Task<(Dictionary<StorageKey, byte[]> Saves, bool IsBackedUp)> KeepGame(Dictionary<StorageKey, byte[]> successor, LoadFileMode mode)
    {
        if (mode == LoadFileMode.RestoreDatabase && !await Saves.WaitUntilSaved()) throw new IOException("The latest state of the game can't be saved.");
        var saves = LocalStorage.Backup();
        byte[] body = WriteBody(saves);
        if (SavedGame.In(saves) is null) return (saves, false);
        if (body.AsSpan().SequenceEqual(WriteBody(successor))) return (saves, true);
        if (await FindBackupOf(body, await ListAll()) is { } same)
        {
            await Keep(same); // if it can't be given a name of its own, it is a backup all the same
            return (saves, true);
        }
        using var save = new SaveFile(NewKeptName(), "replaced_game");
        if (GameModeMachine.IsOpen) save.CaptureScreenshot(); // before the game has opened there is nothing to be seen
        save.SerializeData(LocalStorage);
        foreach (var store in Stores)
        {
            try
            {
                if ((await save.Save(store)).IsMade) return (saves, true);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { EngineLog.Exception(exception); }
        }
        throw new IOException("The game that is being replaced could not be made a backup.");
    }

    /// <summary>
    /// Saves a backup from a new one of its name, if that is no later state of the same game: the player may have begun anew, or somebody has
    /// put older saves into the folder.
    /// </summary>
    private static async Task<SaveResult> KeepOtherGame(string name, IRemoteStorage store)
    {
        var former = (await List(store)).Find(file => file.Name == name);
        bool isOther = former is not null && await GameIn(former) is { } game
            && !game.IsContinuedBy(new SavedGame(Saves.Profile.ProfileID, Saves.Profile.Statistics));
        return isOther ? await Keep(former!) : new SaveResult();
    }

    /// <summary>Gives a backup that later ones would push out a name of its own. The player sees no difference.</summary>
    private static async Task<SaveResult> Keep(ISaveFileHandle file)
    {
        if (!IsAutomatic(file) && !IsManual(file)) return new SaveResult();
        var loaded = await file.Origin.LoadAsync(file);
        if (loaded.data is not { } data) return new SaveResult(loaded.status, loaded.message, loaded.isMessageKey);
        await file.LoadScreenshotAsync();
        var picture = file.Screenshot;
        try
        {
            var kept = await file.Origin.SaveAsync(NewKeptName(), file.Description ?? "", data, file.CreationTime, picture);
            if (kept.IsMade) await DeleteFileInternal(file);
            return kept;
        }
        finally { EngineObject.Destroy(picture); }
    }

    private async Task<List<ISaveFileHandle>> ListAll()
    {
        var files = new List<ISaveFileHandle>();
        foreach (var store in Stores) files.AddRange(await List(store));
        return files;
    }

    private static async Task<List<ISaveFileHandle>> List(IRemoteStorage store)
    {
        try { return (await store.GetSaveFilesAsync()).files; }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(exception);
            return [];
        }
    }

    /// <summary>The newest backup that holds just these saves.</summary>
    private static async Task<ISaveFileHandle?> FindBackupOf(byte[] body, IEnumerable<ISaveFileHandle> files)
    {
        foreach (var file in OldestFirst(files).Reverse())
            if ((await file.Origin.LoadAsync(file)).data is { } data && await Task.Run(() => Holds(data, body))) return file;
        return null;
    }

    private static bool Holds(byte[] backup, byte[] body)
    {
        if (!SharpZip.IsZipped(backup)) return backup.AsSpan().SequenceEqual(body);
        try
        {
            using var archive = new ZipArchive(new MemoryStream(backup));
            if (archive.Entries.FirstOrDefault() is not { } first || first.Length != body.Length) return false;
            using var held = first.Open();
            byte[] bytes = new byte[body.Length];
            held.ReadExactly(bytes);
            return bytes.AsSpan().SequenceEqual(body);
        }
        catch (Exception exception) when (exception is InvalidDataException or EndOfStreamException) { return false; } // a damaged one holds nothing
    }

    /// <summary>The game in a backup, as far as it can be read.</summary>
    private static async Task<SavedGame?> GameIn(ISaveFileHandle file)
    {
        try { return (await file.Origin.LoadAsync(file)).data is { } data ? SavedGame.In(ReadBody(await Decompress(data))) : null; }
        catch (Exception exception) when (!exception.IsUnsafeException()) { return null; }
    }

    private static bool IsAutomatic(ISaveFileHandle file) => file.Name.StartsWith(AUTOSAVE_PREFIX, StringComparison.Ordinal);
    private static bool IsManual(ISaveFileHandle file) => file.Name.StartsWith(MANUAL_SAVE_PREFIX, StringComparison.Ordinal);
    private static string NewKeptName() => KeptPrefix + Now("yyyyMMdd-HHmmss-fffffff");
}
