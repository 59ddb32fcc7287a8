/*
 * Runs the choice of a backup from the first page to the result. The constructor opens the menu,
 * which reports back through the listener interfaces, as the dialogs do. Paging goes through
 * DisplaySave, which keeps currentIndex inside the list. Loading, a new game, cancelling and the
 * error popup end in CompleteSelection, which closes the screens and releases the awaiting code. A
 * successful deletion leaves the choice open.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// Lets the player leaf through the backups. Awaiting it returns the chosen one, or null, and
/// <see cref="selectedAction"/> then tells a new game from a cancelled choice. Its screens are gone by that time.
/// </summary>
public class SaveSelect
    : SaveSelectMenu.IListener,
        DeleteRemoteSaveDialog.IListener,
        CreateNewSaveDialog.IListener,
        SaveSelectErrorPopup.IListener
{
    private readonly RemoteStorage remoteStorage = Context.Current.Get<RemoteStorage>();
    private readonly TaskCompletionSource<ISaveFileHandle?> selectionCompletion = new();
    private readonly SaveSelectMenu saveSelectMenu;
    private readonly List<ISaveFileSlot> saveFileSlots; // the oldest first; never empty, since the last is the new game
    private int currentIndex;
    private DeleteRemoteSaveDialog? deleteConfirmDialog;
    private CreateNewSaveDialog? createSaveConfirmDialog;
    private SaveSelectErrorPopup? errorPopup;

    public SaveSelect(IEnumerable<ISaveFileHandle> saveFiles)
    {
        saveFileSlots =
        [
            .. RemoteStorage.OldestFirst(saveFiles).Select(file => new SaveFileSlot(file)),
            new NewSaveSlot(),
        ];
        saveSelectMenu = new SaveSelectMenu(saveFileSlots.Count, this);
        saveSelectMenu.SetActive(true);
        // Opens on the newest backup: three backups make four entries, and 4 - 2 = 2 is the third.
        // Without backups, 1 - 2 = -1 is clamped to 0, the new game.
        DisplaySave(saveFileSlots.Count - 2);
    }

    public enum SelectedAction
    {
        None = 0,
        LoadSave = 1,
        CreateNew = 2,
    }

    public SelectedAction selectedAction { get; private set; }

    /// <summary>
    /// Null on the page of the new game, which is how Select and Delete tell it from a backup.
    /// </summary>
    private ISaveFileHandle? CurrentFile => saveFileSlots[currentIndex].SaveFile;

    public TaskAwaiter<ISaveFileHandle?> GetAwaiter() => selectionCompletion.Task.GetAwaiter();

    public void Left() => DisplaySave(currentIndex - 1);

    public void Right() => DisplaySave(currentIndex + 1);

    public void SelectLevel(int index) => DisplaySave(index);

    public void Select()
    {
        if (CurrentFile is { } file)
        {
            // Set before completing, because the awaiting code may read it while CompleteSelection
            // is still running.
            selectedAction = SelectedAction.LoadSave;
            CompleteSelection(file);
            return;
        }
        createSaveConfirmDialog = new CreateNewSaveDialog(this);
        createSaveConfirmDialog.Show();
    }

    public void Delete()
    {
        if (CurrentFile is null)
            return;
        deleteConfirmDialog = new DeleteRemoteSaveDialog(this);
        deleteConfirmDialog.Show();
    }

    public Task Cancel()
    {
        CompleteSelection(null);
        return Task.CompletedTask;
    }

    void CreateNewSaveDialog.IListener.ConfirmNew()
    {
        selectedAction = SelectedAction.CreateNew;
        CompleteSelection(null);
    }

    void CreateNewSaveDialog.IListener.Cancel() => createSaveConfirmDialog.SafeDestroy();

    void DeleteRemoteSaveDialog.IListener.Cancel() => deleteConfirmDialog.SafeDestroy();

    void SaveSelectErrorPopup.IListener.OnContinue() => CompleteSelection(null);

    async void DeleteRemoteSaveDialog.IListener.ConfirmDelete()
    {
        deleteConfirmDialog.SafeDestroy();
        // Held in a local, so that the entry removed after the await is the one whose file was
        // deleted, whatever page is current by then.
        var slot = saveFileSlots[currentIndex];
        if (slot.SaveFile is not { } file)
            return;
        DeleteResult result;
        using (new BusyScreens("online_services_communicating", spinner: true))
            result = await remoteStorage.DeleteFileAsync(file);
        // The menu may have been destroyed during the await, and then there is no page left to
        // update.
        if (saveSelectMenu.IsDestroyed)
            return;
        if (result.status != ERemoteTaskStatus.Success)
        {
            // The popup's button ends the whole choice with null, and selectedAction stays None,
            // as after a cancel.
            errorPopup = new SaveSelectErrorPopup(result.fullErrorMessageKey, this);
            _ = errorPopup.Show();
            return;
        }
        saveFileSlots.Remove(slot);
        // Has to come before DisplaySave, which would otherwise fade out the picture of the
        // deleted backup.
        saveSelectMenu.DestroyCurrentImage();
        saveSelectMenu.SetFileCount(saveFileSlots.Count);
        // The same index now means the next newer entry: after index 1 of 4 is removed, the former
        // index 2 stands there. The new game is last and can't be deleted, so there is one to
        // show.
        DisplaySave(currentIndex);
    }

    private void DisplaySave(int index)
    {
        currentIndex = Math.Clamp(index, 0, saveFileSlots.Count - 1);
        saveSelectMenu.SetLeftInteractable(currentIndex > 0);
        saveSelectMenu.SetRightInteractable(currentIndex < saveFileSlots.Count - 1);
        saveSelectMenu.SetSelectedIndex(currentIndex);
        saveSelectMenu.DisplaySaveFile(saveFileSlots[currentIndex]);
    }

    private void CompleteSelection(ISaveFileHandle? handle)
    {
        deleteConfirmDialog.SafeDestroy();
        createSaveConfirmDialog.SafeDestroy();
        errorPopup.SafeDestroy();
        saveSelectMenu.SafeDestroy();
        // Comes last, since awaiting code may run inside this call and counts on the screens being
        // gone. Only the first result counts; later calls change nothing.
        selectionCompletion.TrySetResult(handle);
    }
}
