using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>Lights controls up as a pointer over them would, and leaves the selection where it is.</summary>
public static class GameObjectSelectionUtility
{
    private static readonly List<SceneObject> selectedItems = []; // as often as each was highlighted

    static GameObjectSelectionUtility() => ShutDown.Add(selectedItems.Clear);

    public static bool IsHighlighted(SceneObject target) => selectedItems.Contains(target);

    public static void Highlight(SceneObject? target, bool highlighted)
    {
        selectedItems.RemoveAll(static item => !item.Exists());
        if (!target.Exists()) return;
        if (highlighted) selectedItems.Add(target);
        else selectedItems.Remove(target);

        if (!target.ActiveInTree) return;
        var pointer = new PointerEvent { Position = target.Rect!.GetScreenCentre() };
        if (highlighted) UiEvents.Send(target, pointer, UiCalls.PointerEnter);
        else if (target.GetComponent<IToggleable>() is null) UiEvents.Send(target, pointer, UiCalls.PointerExit);
    }

    public static void ClearHighlightedObjects()
    {
        while (selectedItems.Count > 0) Highlight(selectedItems[^1], false);
    }
}
