using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Backups come and go: an automatic one takes the place of the last of its day, and the oldest are deleted. The last
// good state of a game, or of a branch of it, that is no longer played must not be among them.
public partial class RemoteStorage
{
    private const string KeptPrefix = "kept_";

    /// <summary>Whether there is any backup to go back to.</summary>
    /// <returns>
    /// Whether there are any, and a folder that can't be read, if there is one: it may hold some too.
    /// </returns>
    internal async Task<(bool AreThere, string? UnreadableFolder)> FindBackups()
    {
        var listed = await Task.WhenAll(Stores.Select(store => store.GetSaveFilesAsync()));
        return (
            listed.Any(store => store.files.Count > 0),
            listed.Select(store => store.folder).FirstOrDefault(folder => folder is not null)
        );
    }

    /// <summary>Whether there is a backup of this game.</summary>
    internal async Task<bool> HasBackupOf(long profileID)
    {
        foreach (var file in await ListAll())
            if (await GameIn(file) is { } game && game.ProfileID == profileID)
                return true;
        return false;
    }

    /// <summary>
    /// Keeps the next automatic backup from replacing the newest one, because part of the game has been lost since.
    /// </summary>
    internal static void KeepLastAutomaticBackup(IStorage storage)
    {
        try
        {
            BackupTrail.Read(storage).BranchOff().Write(storage);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Exception(exception);
        }
    }

    /// <summary>
    /// Makes a lasting backup of the game that is about to be replaced, unless there is one already. Saves without a
    /// profile can't be gone back to, and are only set aside.
    /// </summary>
    /// <returns>Its saves, and whether there is a backup of them now.</returns>
    /// <exception cref="IOException">There is no such backup, so the game must stay as it is.</exception>
    private async Task<(Dictionary<StorageKey, byte[]> Saves, bool IsBackedUp)> KeepGame(
        Dictionary<StorageKey, byte[]> successor,
        LoadFileMode mode
    )
    {
        if (mode == LoadFileMode.StorageOnly)
            SaveShelf.PutUnreadableAside(LocalStorage);
        else if (!await IsAllSaved())
        {
            Saves.SaveStatistics(); // throws the actual error, which the player then reads
            throw new IOException("The latest state of the game can't be saved.");
        }
        var saves = LocalStorage.Backup();
        if (SavedGame.In(saves) is null)
            return (saves, false);
        if (StateIn(saves).AsSpan().SequenceEqual(StateIn(successor)))
            return (saves, true);
        if (await FindBackupOf(saves, await ListAll()) is { } same)
        {
            await Keep(same); // if it can't be given a name of its own, it is a backup all the same
            return (saves, true);
        }
        using var save = new SaveFile(NewKeptName(), "replaced_game");
        if (GameModeMachine.IsOpen)
            save.CaptureScreenshot(); // before the game has opened there is nothing to be seen
        await save.SerializeData(LocalStorage);
        foreach (var store in Stores)
        {
            try
            {
                if ((await save.Save(store, save.Name)).IsMade)
                    return (saves, true);
            }
            catch (Exception exception) when (Disk.IsFailure(exception))
            {
                EngineLog.Exception(exception);
            }
        }
        throw new IOException("The saves that are being replaced could not be backed up.");
    }

    /// <summary>
    /// An automatic backup is only replaced by a later state of its own game. The one with today's name may belong to
    /// another game, or to another branch of this one: the player may have started anew, gone back to older saves, or
    /// share the folder with somebody. The new backup then goes beside it.
    /// </summary>
    private static async Task<BackupTrail> FindBranch(string today, IRemoteStorage store)
    {
        var trail = BackupTrail.Read(LocalStorage);
        if ((await List(store)).Find(file => file.Name == trail.NameFor(today)) is not { } former)
            return trail;
        var present = new SavedGame(Saves.Profile.ProfileID, Saves.Profile.Statistics, trail);
        return await GameIn(former) is { } game && game.IsContinuedBy(present) ? trail : trail.BranchOff();
    }

    /// <returns>The backups, the oldest first. Those of other games are left out when there are more than <paramref name="count"/>.</returns>
    private static async Task<List<ISaveFileHandle>> OfThisGame(IEnumerable<ISaveFileHandle> backups, int count)
    {
        List<ISaveFileHandle> files = [.. OldestFirst(backups)];
        if (files.Count <= count)
            return files;
        foreach (var file in files.ToArray())
            if (await GameIn(file) is { } game && game.ProfileID != Saves.Profile.ProfileID)
                files.Remove(file);
        return files;
    }

    /// <summary>
    /// Gives a backup that later ones would push out a name of its own. The player sees no difference.
    /// </summary>
    private static async Task<SaveResult> Keep(ISaveFileHandle file)
    {
        if (!IsAutomatic(file) && !IsManual(file))
            return new SaveResult();
        var loaded = await file.Origin.LoadAsync(file);
        if (loaded.data is not { } data)
            return new SaveResult(loaded.status, loaded.message, loaded.isMessageKey);
        await file.LoadScreenshotAsync();
        var picture = file.Screenshot;
        try
        {
            var kept = await file.Origin.SaveAsync(
                NewKeptName(),
                file.Description ?? "",
                data,
                file.CreationTime,
                picture
            );
            if (kept.IsMade)
                await DeleteFileInternal(file);
            return kept;
        }
        finally
        {
            EngineObject.Destroy(picture);
        }
    }

    private async Task<List<ISaveFileHandle>> ListAll()
    {
        var files = new List<ISaveFileHandle>();
        foreach (var store in Stores)
            files.AddRange(await List(store));
        return files;
    }

    private static async Task<List<ISaveFileHandle>> List(IRemoteStorage store)
    {
        try
        {
            return (await store.GetSaveFilesAsync()).files;
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Exception(exception);
            return [];
        }
    }

    /// <summary>The newest backup that holds just this state of the game.</summary>
    private static async Task<ISaveFileHandle?> FindBackupOf(
        Dictionary<StorageKey, byte[]> saves,
        IEnumerable<ISaveFileHandle> files
    )
    {
        byte[] state = StateIn(saves);
        foreach (var file in OldestFirst(files).Reverse())
            if ((await file.Origin.LoadAsync(file)).data is { } data && await Task.Run(() => Holds(data, state)))
                return file;
        return null;
    }

    private static async Task<bool> Holds(byte[] backup, byte[] state)
    {
        try
        {
            return StateIn(ReadBody(await Decompress(backup))).AsSpan().SequenceEqual(state);
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            // A damaged backup holds nothing.
            return false;
        }
    }

    private static byte[] StateIn(Dictionary<StorageKey, byte[]> saves) => WriteBody(BackupTrail.LeaveOut(saves));

    /// <summary>The game in a backup, as far as it can be read.</summary>
    private static async Task<SavedGame?> GameIn(ISaveFileHandle file)
    {
        try
        {
            return (await file.Origin.LoadAsync(file)).data is { } data
                ? SavedGame.In(await Task.Run(async () => ReadBody(await Decompress(data))))
                : null;
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            return null;
        }
    }

    private static bool IsAutomatic(ISaveFileHandle file) => IsAutomatic(file.Name);

    private static bool IsAutomatic(string name) => name.StartsWith(AUTOSAVE_PREFIX, StringComparison.Ordinal);

    private static bool IsManual(ISaveFileHandle file) =>
        file.Name.StartsWith(MANUAL_SAVE_PREFIX, StringComparison.Ordinal);

    private static string NewKeptName() => KeptPrefix + Now("yyyyMMdd-HHmmss-fffffff");
}
