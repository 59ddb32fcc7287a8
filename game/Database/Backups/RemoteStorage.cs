using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// Makes backups of all saves, on request and by itself, and brings them back. They go to the platform's cloud store,
/// which on a computer is one more folder, or to the local one. For the main thread.
/// </summary>
public partial class RemoteStorage
{
    public const string CloudStorageKey = "USE_CLOUD_SAVE";
    public const string MANUAL_SAVE_PREFIX = "save_",
        AUTOSAVE_PREFIX = "autosave_";
    public const int AUTOSAVE_SLOTS = 7,
        MANUAL_SLOTS = 10;
    public const float UPLOAD_CHECK_TIME = 5f;

    private const string UsualReason = "autosave";

    private readonly Coroutiner uploadRoutiner = new("Upload Routiner", destroyOnLoad: false);
    private readonly BandwidthMeter bandwidthMeter = new(Prefs.GetUploadTimeLimit());
    private float secondsToNextUpload = Prefs.GetSecondsBetweenAutosaves();
    private string autosaveReason = UsualReason;
    private Task automaticBackup = Task.CompletedTask;
    private bool isFailureTold; // since the last automatic backup that went where it should
    private int holds; // how many steps of a restore are under way

    public RemoteStorage()
    {
        uploadRoutiner.StartCoroutine(MakeAutomaticBackups());
        if (!Preferences.Has(CloudStorageKey))
            ToggleUsingCloudSaves(true);
    }

    /// <summary>Whether the game is at a point where a backup does not disturb.</summary>
    public bool MakeScheduledUploads { get; private set; }

    /// <summary>Whether the player wants automatic backups.</summary>
    public bool AllowAutomaticCloudSaves { get; set; }

    private static FirebaseServerPrefs Prefs => Context.Current.Get<FirebaseServerPrefs>();
    private static IStorage LocalStorage => Context.Current.Get<IStorage>();
    private static IRemoteStorage LocalStore => Context.Current.Get<RemoteStorageLocal>();

    private static IRemoteStorage CloudStore => Context.Current.Get<IRemoteStorage>();

    private IRemoteStorage CurrentStore => IsUsingCloudSaves() ? CloudStore : LocalStore;
    private IRemoteStorage OtherStore => IsUsingCloudSaves() ? LocalStore : CloudStore;
    private IRemoteStorage[] Stores => [CurrentStore, OtherStore];

    public bool IsUsingCloudSaves() => Preferences.GetInt(CloudStorageKey, 1) == 1;

    public void ToggleUsingCloudSaves(bool value) => Preferences.Set(CloudStorageKey, value ? 1 : 0);

    public void EnableScheduledUploads(bool value) => MakeScheduledUploads = value;

    /// <summary>Makes the next automatic backup come soon, because something worth keeping has happened.</summary>
    /// <param name="reason">The key of its description.</param>
    public void ScheduleAutosave(string reason)
    {
        autosaveReason = reason;
        secondsToNextUpload = Prefs.GetAutosaveDelay();
    }

    /// <summary>
    /// Makes one backup. If the usual folder takes none, an automatic one goes to the other folder, and the player is
    /// told once. Errors are reported in the result.
    /// </summary>
    internal async Task<SaveResult> SaveInternal(string filename, bool manualSave)
    {
        secondsToNextUpload = Prefs.GetSecondsBetweenAutosaves();
        EngineLog.Note("Trying to upload backup save");
        var result = new SaveResult(ERemoteTaskStatus.OtherError, "remote_save_error_internal", true);
        using var busy = new BusyScreens(spinner: true);
        using var save = new SaveFile(filename, manualSave ? "manual_save" : autosaveReason);
        try
        {
            bandwidthMeter.RecordUpload();
            save.CaptureScreenshot();
            result = await WriteSave(save, CurrentStore);
            if (result.IsMade)
                isFailureTold = false;
            else if (!manualSave)
                result = await SaveElsewhere(save, result);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
        }
        autosaveReason = UsualReason;
        return result;
    }

    /// <summary>Sorts backups by the order in which they were made.</summary>
    internal static IEnumerable<ISaveFileHandle> OldestFirst(IEnumerable<ISaveFileHandle> backups) =>
        backups.OrderBy(file => file.Order);

    /// <summary>
    /// Deletes the oldest backups beyond the usual number. Those with other names stay, as do those of other games than
    /// the one that is played, and the last automatic one of each of its branches.
    /// </summary>
    internal static async Task DeleteOldestSavesAsync(IRemoteStorage storage)
    {
        var listed = await storage.GetSaveFilesAsync();
        if (listed.status != ERemoteTaskStatus.Success)
            return;
        var automatic = await OfThisGame(listed.files.Where(IsAutomatic), AUTOSAVE_SLOTS);
        var own = await OfThisGame(listed.files.Where(IsManual), MANUAL_SLOTS);
        var lastOfBranches = automatic.GroupBy(file => BackupTrail.BranchIn(file.Name)).Select(branch => branch.Last());
        ISaveFileHandle[] surplus =
        [
            .. automatic.SkipLast(AUTOSAVE_SLOTS).Except(lastOfBranches),
            .. own.SkipLast(MANUAL_SLOTS),
        ];
        foreach (var file in surplus)
            await DeleteFileInternal(file);
    }

    private static async Task<DeleteResult> DeleteFileInternal(ISaveFileHandle file)
    {
        try
        {
            return await file.Origin.DeleteAsync(file);
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            EngineLog.Exception(exception);
            return new DeleteResult(ERemoteTaskStatus.OtherError, "remote_save_error_internal", true);
        }
    }

    private static string Now(string format) => DateTime.UtcNow.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Writes a backup. Older ones are only deleted when the new one is complete.</summary>
    private static async Task<SaveResult> WriteSave(SaveFile save, IRemoteStorage store)
    {
        // A backup holds what is on the disk. An older state, or none at all, would take the place of a good one.
        if (!await IsAllSaved())
        {
            var reason = Saves.WhyUnsaved ?? new LanguageKey("backup_needs_saves", Folders.Saves);
            return new SaveResult($"{reason.args[0]}", reason.key!);
        }
        string name = save.Name;
        if (IsAutomatic(name))
        {
            var trail = (await FindBranch(name, store)).WithMark();
            trail.Write(LocalStorage);
            name = trail.NameFor(name);
        }
        await save.SerializeData(LocalStorage);
        var result = await save.Save(store, name);
        if (result.IsMade)
            await DeleteOldestSavesAsync(store);
        return result;
    }

    // Files that can't be read any more are written anew, from what the game has in memory.
    private static async Task<bool> IsAllSaved()
    {
        try
        {
            SaveShelf.PutUnreadableAside(LocalStorage);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Exception(exception);
            return false;
        }
        return await Saves.WaitUntilSaved();
    }

    /// <param name="failure">Why the backup is not where it should be.</param>
    private async Task<SaveResult> SaveElsewhere(SaveFile save, SaveResult failure)
    {
        var result = await WriteSave(save, OtherStore);
        if (isFailureTold)
            return result;
        isFailureTold = true;
        var message = result.IsMade
            ? new LanguageKey("autosave_elsewhere", failure.fullErrorMessageKey)
            : failure.fullErrorMessageKey;
        AsyncErrorHandling.WrapErrors(Tell(message, "menu_ok"));
        return result;
    }

    private IEnumerator MakeAutomaticBackups()
    {
        var pause = Wait.Seconds(UPLOAD_CHECK_TIME);
        while (true)
        {
            yield return pause;
            if (!MakeScheduledUploads || !AllowAutomaticCloudSaves || holds > 0 || !automaticBackup.IsCompleted)
                continue;
            if (secondsToNextUpload > 0f)
                secondsToNextUpload -= UPLOAD_CHECK_TIME;
            else if (bandwidthMeter.IsUploadAllowed)
            {
                automaticBackup = SaveInternal(AUTOSAVE_PREFIX + Now("yyyyMMdd"), manualSave: false);
                AsyncErrorHandling.WrapErrors(automaticBackup);
            }
        }
    }

    /// <summary>Keeps automatic backups apart, by a clock that nobody can set back.</summary>
    /// <param name="uploadRateLimit">The least time between them, in seconds.</param>
    private sealed class BandwidthMeter(float uploadRateLimit)
    {
        private float? lastUpload;

        public float SecondsSinceLastUpload => Clock.RealTime - lastUpload ?? float.PositiveInfinity;
        public bool IsUploadAllowed => SecondsSinceLastUpload > uploadRateLimit;

        public void RecordUpload() => lastUpload = Clock.RealTime;
    }
}
