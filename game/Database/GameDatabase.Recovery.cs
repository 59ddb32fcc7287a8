using System;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Serialization;
using JUXFramework.ThreadSafe;

namespace FOZ;

// What players can do when their saves don't work. At the start of the game this runs before there are settings or
// sound.
public partial class GameDatabase
{
    private const int PauseMilliseconds = 100,
        ReportMilliseconds = 1000;
    private const int MegabytesOfPlayer = 20; // the saves, those set aside and all backups, after a long game

    /// <summary>Tells the player how much room the game needs.</summary>
    internal static LanguageKey NoRoom => new("database_no_room", MegabytesOfPlayer, Folders.Saves);

    private static RemoteStorage Backups => Context.Current.Get<RemoteStorage>();

    /// <summary>
    /// Loads the saves, trying until it works. After each failure the player may restore a backup, start a new game or
    /// leave; where only a part is missing, they may also go on without it.
    /// </summary>
    public static async Task<GameDatabase> Load(IStorage storage)
    {
        var loading = new GameDatabase();
        FailureMenuDisplay? display = null;
        bool acceptsLosses = false;
        var patience = new HeldFilePatience();
        while (await loading.TryLoad(storage, acceptsLosses) is { } failure)
        {
            if (patience.Covers(failure))
                await HeldFilePatience.Pause();
            else if (IsFullDisk(failure))
                await AskToRetry(NoRoom);
            else if (FindHolder(failure) is { } held)
            {
                await AskToRetry(HeldNotice(held, "database_load_held"));
                patience = new HeldFilePatience();
            }
            else
            {
                display ??= new FailureMenuDisplay();
                acceptsLosses = await HelpPlayer(display, failure, RemoteStorage.LoadFileMode.StorageOnly);
                patience = new HeldFilePatience();
            }
        }
        display?.Destroy();
        if (loading.hasMendedLosses)
            RemoteStorage.KeepLastAutomaticBackup(storage);
        return loading;
    }

    /// <summary>
    /// Offers the same choice for saves that can be read, but with which the garage doesn't open, until other saves
    /// have replaced them.
    /// </summary>
    internal static async Task ReplaceSaves(Exception failure)
    {
        // An automatic backup of these saves would take the place of today's, which may be the last sound one.
        Backups.EnableScheduledUploads(false);
        var display = new FailureMenuDisplay();
        for (bool areReplaced = false; !areReplaced; )
            await HelpPlayer(display, failure, RemoteStorage.LoadFileMode.RestoreDatabase, () => areReplaced = true);
        display.Destroy();
    }

    /// <returns>Whether the player goes on without what is missing, or starts anew.</returns>
    private static async Task<bool> HelpPlayer(
        FailureMenuDisplay display,
        Exception failure,
        RemoteStorage.LoadFileMode mode,
        Action? onRestored = null
    )
    {
        await display.Show(failure);
        var response = await display.WaitForUserInput();
        await display.Hide();
        display.Reset();
        await MainThread.Delay(PauseMilliseconds);
        switch (response)
        {
            case FailureMenuDisplay.Response.GoOn:
                return true;
            case FailureMenuDisplay.Response.LoadBackup:
                return await OfferBackups(mode, onRestored);
            case FailureMenuDisplay.Response.ReportAndClose:
                await ReportAndClose(failure);
                return false;
            default:
                throw new NotSupportedException($"Unsupported user response {response}.");
        }
    }

    // If this fails too, the player is asked again.
    private static async Task<bool> OfferBackups(RemoteStorage.LoadFileMode mode, Action? onRestored)
    {
        try
        {
            return await Backups.RestoreBackupAsync(mode, allowRetry: false, onRestored);
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            EngineLog.Exception(exception);
            await RemoteStorage.Tell(new LanguageKey("remote_save_failed_load", exception.Message), "menu_ok");
            return false;
        }
    }

    private static async Task ReportAndClose(Exception failure)
    {
        if (Application.isEditor)
        {
            EngineLog.Error(
                "The application cannot be quit from inside the editor. The database load is tried again instead."
            );
            return;
        }
        Bug.Report(failure, Bug.Severity.Info);
        await MainThread.Delay(ReportMilliseconds);
        EngineLog.Note("Quitting application.");
        EngineLoop.Quit();
    }

    /// <returns>What went wrong, if something did.</returns>
    private async Task<Exception?> TryLoad(IStorage storage, bool acceptsLosses)
    {
        if (!acceptsLosses && IsEmpty(storage))
        {
            var (areThere, unreadableFolder) = await Backups.FindBackups();
            if (areThere)
                return new NoSavesException(null);
            if (unreadableFolder is not null)
                return new NoSavesException(unreadableFolder);
        }
        try
        {
            if (await LoadDatabase(storage, acceptsLosses))
                RaiseGameSession();
            return null;
        }
        catch (IOException exception) when (exception is StorageInUseException or StorageChangedException)
        {
            throw; // others now play here, or have brought saves, so the player can only restart
        }
        catch (Exception exception) when (IsEmpty(storage) && CanNeverWrite(exception))
        {
            EngineLog.Warning($"The new game can't be saved: {exception.Message}");
            await BeginUnsaved(storage);
            Tell(ReasonOf(exception, "database_save_failed")); // also for players who have saves, but on a disk that isn't there
            return null;
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            Log(exception);
            database?.Close();
            database = null;
            return exception;
        }
    }

    // The disk is read-only, or another user's: waiting or making room doesn't help.
    private static bool CanNeverWrite(Exception failure) =>
        Disk.IsFailure(failure) && !IsFullDisk(failure) && !HeldFile.IsBehind(failure);

    // Should saving work later, the disk gets everything.
    private async Task BeginUnsaved(IStorage storage)
    {
        await LoadDatabase(new MemoryStorage());
        database = new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON));
        database.LoadWhatIsLeft(allTables);
        isBehind = true;
    }

    // Without rows and their list there is no game, whatever else a file manager or a synchroniser has left there. A
    // locked table may have some.
    private static bool IsEmpty(IStorage storage) =>
        !storage.GetKeys().Concat(storage.GetEmptyKeys()).Any(key => IsRow(key) || IsOldRow(key))
        && !storage.GetClosedFolders().Any(IsTable)
        && !new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON)).KnowsItsRows;

    /// <summary>Whether nothing is wrong with the saves, but there is no room for them.</summary>
    internal static bool IsFullDisk(Exception failure)
    {
        for (Exception? cause = failure; cause is not null; cause = cause.InnerException)
            if (cause is IOException full && Disk.IsFull(full))
                return true;
        return false;
    }

    // No backup would help: there is no room for one either, or the saves are sound and only held.
    private static async Task AskToRetry(LanguageKey reason)
    {
        if (await RemoteStorage.Ask(reason, "menu_exit", "menu_retry"))
            return;
        EngineLoop.Quit();
        await MainThread.NextFrame(); // there is none: another try would only keep the player waiting
    }

    /// <summary>
    /// Thrown when there are no saves, but perhaps backups: the player had better not start anew without knowing.
    /// </summary>
    private sealed class NoSavesException(string? unreadableFolder)
        : GameDatabaseAccessException("There may be backups, but no saves.")
    {
        /// <summary>A folder that can't be read and may have backups. Null when some have been found.</summary>
        public string? UnreadableFolder => unreadableFolder;
    }

    private sealed class FailureMenuDisplay : DatabaseLoadFailureMenu.IListener
    {
        private readonly DatabaseLoadFailureMenu menu;
        private Response response;

        public FailureMenuDisplay() => menu = new DatabaseLoadFailureMenu(this);

        public enum Response
        {
            None = 0,
            ReportAndClose = 1,
            LoadBackup = 2,
            GoOn = 3,
        }

        public WaitForCoroutine Show(Exception failure)
        {
            if (failure is NoSavesException none)
                menu.SetNoSaves(Folders.Saves, none.UnreadableFolder);
            else if (failure is LossException loss)
                menu.SetLoss(loss.Things, loss.Cause);
            else
                menu.SetCause(
                    failure.Message.Replace(", see inner exception for details,", ".", StringComparison.Ordinal)
                ); // the details are logged
            return menu.Show();
        }

        public WaitForCoroutine Hide() => menu.Hide();

        public async Task<Response> WaitForUserInput()
        {
            while (response == Response.None)
                await MainThread.NextFrame();
            return response;
        }

        public void Reset() => response = Response.None;

        public void Destroy() => menu.Destroy();

        public void ReportAndClose() => response = Response.ReportAndClose;

        public void LoadBackup() => response = Response.LoadBackup;

        public void GoOn() => response = Response.GoOn;
    }
}
