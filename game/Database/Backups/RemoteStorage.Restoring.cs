using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

// Bringing a backup back. It is loaded on trial first, and the game that it replaces becomes a backup, so that no
// restore can lose anything for good.
public partial class RemoteStorage
{
    private readonly GlobalHolder<GameGlobals> holder = new();

    public enum LoadFileMode
    {
        /// <summary>While the game runs: it loads the saves anew, and goes to the garage.</summary>
        RestoreDatabase = 0,

        /// <summary>Before the saves are loaded: only replaces them.</summary>
        StorageOnly = 1,
    }

    private static IDatabase Saves => Context.Current.Get<IDatabase>();
    private static LoadResult ReadFailed => new(ERemoteTaskStatus.OtherError, "remote_save_read_failed", true);

    /// <param name="OnLoadBackup">
    /// Is called when the restored saves are loaded, before the game leaves the present mode.
    /// </param>
    public async void ShowRestoreConfirmDialog(Action? OnLoadBackup = null)
    {
        using var hold = new Hold(this);
        if (await Ask("remote_save_restore_confirm", "menu_no", "menu_yes"))
            await RestoreBackupAsync(LoadFileMode.RestoreDatabase, allowRetry: true, OnLoadBackup);
    }

    public Task<GetFilesResult> FetchSaveFilesAsync() => FetchSaveFilesAsync(CurrentStore);

    public static async Task<GetFilesResult> FetchSaveFilesAsync(IRemoteStorage storage)
    {
        using var busy = new BusyScreens(spinner: true);
        try
        {
            return await storage.GetSaveFilesAsync();
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Exception(exception);
            return new GetFilesResult(ERemoteTaskStatus.OtherError, "remote_save_error_internal", true);
        }
    }

    /// <summary>Lets the player choose a backup or a new game, and carries that out.</summary>
    /// <returns>Whether the player has started anew.</returns>
    public async Task<bool> RestoreBackupAsync(LoadFileMode loadFileMode, bool allowRetry, Action? OnLoadBackup = null)
    {
        using var hold = new Hold(this);
        var listed = new List<GetFilesResult>();
        using (new BusyScreens("online_services_communicating"))
        {
            await Task.WhenAny(automaticBackup); // whether it worked or not
            foreach (var store in Stores)
                listed.Add(await FetchSaveFilesAsync(store));
        }
        var choice = new SaveSelect(listed.SelectMany(store => store.files));
        foreach (var store in listed)
            if (store.status != ERemoteTaskStatus.Success)
                await Tell(store.fullErrorMessageKey, "menu_ok");
        var chosen = await choice;
        if (choice.selectedAction == SaveSelect.SelectedAction.LoadSave)
            await LoadSelectedFile(chosen, loadFileMode, allowRetry, OnLoadBackup);
        return choice.selectedAction == SaveSelect.SelectedAction.CreateNew
            && await StartNewProfile(loadFileMode, OnLoadBackup);
    }

    public async Task LoadSelectedFile(
        ISaveFileHandle? selectedSave,
        LoadFileMode loadFileMode,
        bool allowRetry,
        Action? OnLoadBackup = null
    )
    {
        if (selectedSave is null)
            return;
        using var hold = new Hold(this);
        for (bool acceptsLosses = false; ; )
        {
            LoadResult result;
            try
            {
                using (new BusyScreens("online_services_restoring_data", spinner: true))
                    result = await Alone(() => LoadFileAsync(selectedSave, loadFileMode, OnLoadBackup, acceptsLosses));
            }
            catch (GameDatabase.LossException loss)
            {
                if (!await Ask(new LanguageKey("remote_save_loss", loss.Things), "menu_cancel", "menu_restore"))
                    return;
                acceptsLosses = true;
                continue;
            }
            if (result.status == ERemoteTaskStatus.Success)
                return;
            if (allowRetry && await AskToRetry(result))
                continue;
            if (!allowRetry)
                await Tell(result.fullErrorMessageKey, "menu_ok");
            return;
        }
    }

    /// <exception cref="GameDatabase.LossException">The backup lacks something. Nothing has changed yet.</exception>
    internal async Task<LoadResult> LoadFileAsync(
        ISaveFileHandle selectedSave,
        LoadFileMode loadFileMode,
        Action? OnLoadBackup,
        bool acceptsLosses = false
    )
    {
        var result = await selectedSave.Origin.LoadAsync(selectedSave);
        if (result.status != ERemoteTaskStatus.Success)
            return result;
        Dictionary<StorageKey, byte[]> records,
            snapshot;
        byte[] achievements;
        try
        {
            records = await GameDatabase.TryOut(ReadBody(await Decompress(result.data!)), acceptsLosses);
            achievements = await DecompressRecords(result.data!);
        }
        catch (Exception exception) when (exception is not GameDatabase.LossException && !exception.IsUnsafeException())
        {
            EngineLog.Exception(exception);
            return ReadFailed;
        }
        // From the replacement to the load nothing is awaited: the running game would save its own rows over the
        // restored ones.
        try
        {
            (snapshot, bool isBackedUp) = await KeepGame(records, loadFileMode);
            SetSavesAside(isBackedUp);
            for (var patience = new HeldFilePatience(); !TryReplaceSaves(records, patience); )
                await HeldFilePatience.Pause();
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            EngineLog.Exception(exception);
            // A full disk calls for other advice than a damaged backup.
            var reason = GameDatabase.ReasonOf(exception, new LanguageKey("new_save_failed", Folders.Saves));
            return new($"{reason.args[0]}", reason.key!);
        }
        AddRecords(achievements);
        if (loadFileMode == LoadFileMode.StorageOnly)
            return result;

        Saves.Close();
        bool isLoaded = await Saves.LoadSingleAttempt(LocalStorage);
        // The present mode must go even with the old saves back: its trucks and settings are those of the earlier load,
        // and no longer the player's.
        if (isLoaded || await PutBack(snapshot))
            GoOnWithNewSaves(OnLoadBackup);
        return isLoaded ? result : ReadFailed;
    }

    /// <param name="isBackedUp">
    /// Whether the saves that are replaced are in a backup, and so need no second copy.
    /// </param>
    private static void SetSavesAside(bool isBackedUp)
    {
        if (LocalStorage.GetKeys().Any() || LocalStorage.GetEmptyKeys().Length > 0)
            SaveShelf.SetAside(LocalStorage, "The saves are being replaced.", isNeeded: !isBackedUp);
    }

    /// <summary>
    /// Replaces all saves or none: a storage that fails half way undoes its change, at the latest when it is next used.
    /// </summary>
    /// <returns>False when another program holds a file. It may let go soon.</returns>
    private static bool TryReplaceSaves(Dictionary<StorageKey, byte[]> records, HeldFilePatience patience)
    {
        var storage = LocalStorage;
        try
        {
            storage.Restore(records);
            foreach (var key in storage.GetEmptyKeys())
                storage.Delete(key);
            return true;
        }
        catch (Exception exception) when (patience.Covers(exception))
        {
            return false;
        }
    }

    private static async Task<bool> PutBack(Dictionary<StorageKey, byte[]> snapshot)
    {
        try
        {
            for (var patience = new HeldFilePatience(); !TryReplaceSaves(snapshot, patience); )
                await HeldFilePatience.Pause();
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            EngineLog.Exception(exception);
        }
        if (await Saves.LoadSingleAttempt(LocalStorage))
            return true;
        FatalErrorManager.ReportError("The original saves could not be restored.");
        return false;
    }

    private async Task<bool> StartNewProfile(LoadFileMode loadFileMode, Action? OnLoadBackup)
    {
        // Before anything else: the options behind would take the second of two quick presses, and keep what it
        // changed.
        using var busy = new BusyScreens("online_services_communicating", spinner: true);
        Dictionary<StorageKey, byte[]> snapshot;
        try
        {
            (snapshot, bool isBackedUp) = await KeepGame([], loadFileMode);
            SetSavesAside(isBackedUp);
            for (var patience = new HeldFilePatience(); !TryReplaceSaves([], patience); )
                await HeldFilePatience.Pause();
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            EngineLog.Exception(exception);
            busy.Dispose();
            await Tell(GameDatabase.ReasonOf(exception, "new_save_failed"), "menu_ok");
            return false;
        }
        if (loadFileMode == LoadFileMode.StorageOnly)
            return true;
        await Saves.LoadSingleAttempt(LocalStorage);
        bool hasBegun = await Saves.WaitUntilSaved(); // a full disk may have no room for the new game
        if (!hasBegun && !await PutBack(snapshot))
            return false;
        GoOnWithNewSaves(OnLoadBackup);
        busy.Dispose();
        if (!hasBegun)
            await Tell("new_save_failed", "menu_ok");
        return hasBegun;
    }

    private void GoOnWithNewSaves(Action? OnLoadBackup)
    {
        OnLoadBackup?.Invoke();
        holder.Global.OnOptionsReloaded();
        if (!GameModeMachine.IsLoading)
            GameModeMachine.Load(new GameModeGaragePicker()); // an event that was told may be on its way to the garage already
    }

    /// <summary>
    /// Keeps automatic backups from starting while the player restores one. A new one would replace today's, and the
    /// player would get the very state that they want to undo.
    /// </summary>
    private sealed class Hold : IDisposable
    {
        private readonly RemoteStorage backups;

        public Hold(RemoteStorage backups)
        {
            this.backups = backups;
            backups.holds++;
        }

        public void Dispose() => backups.holds--;
    }
}
