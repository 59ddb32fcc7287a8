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
    internal async Task<bool> HasBackups() => (await ListAll()).Count > 0;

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
    /// <returns>Its saves.</returns>
    /// <exception cref="IOException">There is no such backup, so the game must stay as it is.</exception>
    private async Task<Dictionary<StorageKey, byte[]>> KeepGame(Dictionary<StorageKey, byte[]> successor, LoadFileMode mode)
    {
        if (mode == LoadFileMode.RestoreDatabase) Saves.TryCatchUp();
        var saves = LocalStorage.Backup();
        byte[] body = WriteBody(saves);
        if (SavedGame.In(saves) is null || body.AsSpan().SequenceEqual(WriteBody(successor))) return saves;
        if (await FindBackupOf(body, await ListAll()) is { } same)
        {
            await Keep(same);
            return saves;
        }
        using var save = new SaveFile(NewKeptName(), "replaced_game");
        if (GameModeMachine.IsOpen) save.CaptureScreenshot(); // before the game has opened there is nothing to be seen
        save.SerializeData(LocalStorage);
        foreach (var store in StoresInUse)
        {
            try
            {
                if ((await save.Save(store)).status is ERemoteTaskStatus.Success or ERemoteTaskStatus.ScreenshotError) return saves;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { EngineLog.Exception(exception); }
        }
        throw new IOException("The game that is being replaced could not be made a backup.");
    }

    /// <summary>
    /// Saves a backup from a new one of its name, if that is no later state of the same game: the player may have begun anew, or somebody has
    /// put older saves into the folder.
    /// </summary>
    private async Task KeepOtherGame(string name)
    {
        var former = (await List(CurrentStore)).Find(file => file.Name == name);
        if (former is null || await GameIn(former) is not { } game) return;
        if (!game.IsContinuedBy(new SavedGame(Saves.Profile.ProfileID, Saves.Profile.Statistics))) await Keep(former);
    }

    /// <summary>Gives a backup that later ones would push out a name of its own. The player sees no difference.</summary>
    private static async Task Keep(ISaveFileHandle file)
    {
        if (!IsAutomatic(file) && !IsManual(file)) return;
        if ((await file.Origin.LoadAsync(file)).data is not { } data) throw new IOException($"The backup \"{file.Name}\" can't be read.");
        await file.LoadScreenshotAsync();
        var picture = file.Screenshot;
        try
        {
            var kept = await file.Origin.SaveAsync(NewKeptName(), file.Description ?? "", data, file.CreationTime, picture);
            if (kept.status is not (ERemoteTaskStatus.Success or ERemoteTaskStatus.ScreenshotError)) throw new IOException(kept.message);
        }
        finally { EngineObject.Destroy(picture); }
        await DeleteFileInternal(file);
    }

    private async Task<List<ISaveFileHandle>> ListAll()
    {
        var files = new List<ISaveFileHandle>();
        foreach (var store in StoresInUse) files.AddRange(await List(store));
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
