using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Backups that the player asks for, and what they are told about them.
public partial class RemoteStorage
{
    private const float NoticeSeconds = 5f;

    // One manual backup, restore or deletion at a time, in the order in which they were asked for.
    private readonly QueuedResetEvent resetEvent = new();

    public void Save() => Save(MANUAL_SAVE_PREFIX + Now("yyyyMMdd-HHmmss"));

    /// <summary>
    /// Makes a backup, in place of a manual one that holds the same. The player is told of it, and may try again if it
    /// fails.
    /// </summary>
    public async void Save(string filename)
    {
        SaveResult result;
        using (new BusyScreens("online_services_sync"))
        {
            result = await Alone(async () =>
                await SaveInternal((await FindOwnBackup())?.Name ?? await FindFreeName(filename), manualSave: true)
            );
        }
        if (CheckTaskSuccess(result, () => Save(filename)))
            await NotificationDropdown.CreatePopup(
                "manual_save_made",
                progress: false,
                animate: true,
                NoticeSeconds,
                useScaledTime: false
            );
    }

    public Task<DeleteResult> DeleteFileAsync(ISaveFileHandle file) => Alone(() => DeleteFileInternal(file));

    public static bool CheckTaskSuccess(RemoteTaskResult result, Action retryAction)
    {
        if (result.status != ERemoteTaskStatus.Success)
            ShowErrorMessageAsync(result, retryAction);
        return result.status == ERemoteTaskStatus.Success;
    }

    public static async void ShowErrorMessageAsync(RemoteTaskResult result, Action retryAction)
    {
        if (await AskToRetry(result))
            retryAction();
    }

    public static async void ShowSuccessMessageAsync(string messageKey, string continueButtonKey) =>
        await Tell(messageKey, continueButtonKey);

    public static Task<bool> ConfirmSaveSelectionAsync(ISaveFileHandle selectedSave) =>
        Ask(
            new LanguageKey("save_file_restore_confirm", SaveFileSlot.Format(selectedSave.LastModified)),
            "menu_cancel",
            "menu_restore"
        );

    private static Task<bool> AskToRetry(RemoteTaskResult result) =>
        Ask(result.fullErrorMessageKey, "menu_cancel", "menu_retry");

    /// <returns>The answer, once the question has left the screen.</returns>
    internal static async Task<bool> Ask(LanguageKey message, string no, string yes)
    {
        var answer = new TaskCompletionSource<bool>();
        var dialog = new YesNoConfirmDialog(
            message,
            no,
            yes,
            () => answer.TrySetResult(false),
            () => answer.TrySetResult(true)
        );
        dialog.DontDestroyOnLoad();
        _ = dialog.Show();
        await answer.Task;
        var leaving = Leave();
        UiEvents.Current.DisableUntilTaskCompletes(leaving); // the second of two quick presses was not meant for what lies behind
        await leaving;
        return await answer.Task;

        async Task Leave()
        {
            await dialog.Hide();
            dialog.Destroy();
        }
    }

    internal static async Task Tell(LanguageKey message, string button)
    {
        var popup = new AwaitablePopup(message, button);
        popup.DontDestroyOnLoad();
        _ = popup.Show();
        await popup;
        popup.Destroy();
    }

    /// <summary>The player's own backup of the present state, if there is one already.</summary>
    private async Task<ISaveFileHandle?> FindOwnBackup()
    {
        if (!await IsAllSaved())
            return null;
        try
        {
            return await FindBackupOf(LocalStorage.Backup(), (await List(CurrentStore)).Where(IsManual));
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            // If backups can't be read or written, making one will tell the player.
            return null;
        }
    }

    // Names only tell the second, and another backup may have been made in it, also by another game that shares the
    // folder.
    private async Task<string> FindFreeName(string name)
    {
        HashSet<string> taken = [.. (await List(CurrentStore)).Select(file => file.Name)];
        string free = name;
        for (int i = 2; taken.Contains(free); i++)
            free = $"{name}-{i}";
        return free;
    }

    private async Task<T> Alone<T>(Func<Task<T>> operation)
    {
        await resetEvent.WaitAsync();
        try
        {
            return await operation();
        }
        finally
        {
            resetEvent.Release();
        }
    }
}
