/*
 * Sends pointer enter and exit events to objects and keeps a list of those highlighted. Highlight
 * updates the list first and then sends the event, which an inactive object doesn't get.
 */
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>Highlights controls as a pointer over them would, without changing the selection.</summary>
public static class GameObjectSelectionUtility
{
    private static readonly List<SceneObject> selectedItems = []; // each as many times as it was highlighted

    static GameObjectSelectionUtility() => ShutDown.Add(selectedItems.Clear);

    public static bool IsHighlighted(SceneObject target) => selectedItems.Contains(target);

    public static void Highlight(SceneObject? target, bool highlighted)
    {
        selectedItems.RemoveAll(static item => !item.Exists());
        if (!target.Exists())
            return;
        // Only one entry goes at a time, so an object highlighted twice and put out once still
        // counts as highlighted.
        if (highlighted)
            selectedItems.Add(target);
        else
            selectedItems.Remove(target);

        if (!target.ActiveInTree)
            return;
        var pointer = new PointerEvent { Position = target.Rect!.GetScreenCentre() };
        if (highlighted)
            UiEvents.Send(target, pointer, UiCalls.PointerEnter);
        else if (target.GetComponent<IToggleable>() is null)
            UiEvents.Send(target, pointer, UiCalls.PointerExit);
    }

    public static void ClearHighlightedObjects()
    {
        // Each call takes at least one entry off, even for a destroyed object, so the list shrinks
        // towards empty.
        while (selectedItems.Count > 0)
            Highlight(selectedItems[^1], false);
    }
}
