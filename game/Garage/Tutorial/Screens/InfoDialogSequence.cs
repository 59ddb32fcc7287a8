/*
 * Keeps a list of notes and shows at most one of them as the caller steps through with NextDialog.
 * Add hides each note, so nothing is visible until the first step. Having both Add and an
 * enumerator lets callers fill it with a collection initializer.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using JUXFramework;

namespace FOZ;

/// <summary>Notes that are shown one after another.</summary>
public class InfoDialogSequence : IEnumerable<TutorialInfoDialog>
{
    private readonly List<TutorialInfoDialog> infoDialogs = [];
    /// <summary>
    /// Runs parallel to infoDialogs: the action at an index belongs to the note at that index, and
    /// null means none.
    /// </summary>
    private readonly List<Action?> actions = [];
    private int dialogIndex = -1;

    private bool IsOnADialog => dialogIndex >= 0 && dialogIndex < infoDialogs.Count;

    /// <param name="onDisplay">Runs when the turn of the dialog comes.</param>
    public void Add(TutorialInfoDialog dialog, Action? onDisplay = null)
    {
        infoDialogs.Add(dialog);
        actions.Add(onDisplay);
        dialog.SetActive(false);
    }

    /// <summary>
    /// With two notes the index goes from -1 to 0, 1 and then 2, where the last note is hidden and
    /// nothing follows.
    /// </summary>
    public void NextDialog()
    {
        Show(false);
        dialogIndex++;
        Show(true);
        if (IsOnADialog)
            actions[dialogIndex]?.Invoke();
    }

    public void Show(bool visible)
    {
        if (IsOnADialog && !infoDialogs[dialogIndex].IsDestroyed)
            infoDialogs[dialogIndex].SetActive(visible);
    }

    public void Destroy() => infoDialogs.ForEach(dialog => dialog.SafeDestroy());

    public IEnumerator<TutorialInfoDialog> GetEnumerator() => infoDialogs.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
