/*
 * Keeps the prompts of all open screens in one list and finds the control that a pad's button
 * triggers. Prompts are added and removed here, and their pictures are refreshed when a batch is
 * added, the active device changes or a device is detached. Separately, it remembers the last
 * selected object: UpdateCurrentSelection records it, SetUIState saves its path under the screen's
 * name, and StateOf returns that path. All this state is static and is cleared on shutdown.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>The prompts of all open screens. They show while a pad is in use, with the pictures for its make.</summary>
public static class Actionables
{
    /// <summary>
    /// Each concrete implementation needs a public constructor without parameters, or
    /// CreateInstance throws and this class can't be initialised.
    /// </summary>
    private static readonly IDeviceStyleIconSet[] controllerIconSets =
    [
        .. Types
            .GetSubclassesOf(typeof(IDeviceStyleIconSet))
            .Where(static type => !type.IsAbstract)
            .Select(static type => (IDeviceStyleIconSet)Activator.CreateInstance(type)!),
    ];

    private static readonly Dictionary<string, string> uiStates = []; // what was selected on a screen, by the screen's name
    /// <summary>
    /// GetCurrentActionable replaces this list with a sorted copy, so its order isn't that of
    /// adding.
    /// </summary>
    private static List<Actionable> mappings = [];
    private static SceneObject? currentSelection;

    static Actionables()
    {
        Devices.ActiveDeviceChanged += static _ => UpdateIcons();
        Devices.DeviceDetached += static _ => UpdateIcons();
        ShutDown.Add(() =>
        {
            uiStates.Clear();
            mappings.Clear();
            currentSelection = null;
        });
    }

    public static void AddAction(Actionable actionable)
    {
        // This compares references: the same prompt is added once, but two prompts for one control
        // both stay.
        if (!mappings.Contains(actionable))
            mappings.Add(actionable);
    }

    /// <summary>
    /// The pictures are refreshed once, after the whole batch. AddAction alone leaves a new picture
    /// hidden until the next update.
    /// </summary>
    public static void AddActions(IEnumerable<Actionable> actionables)
    {
        foreach (var actionable in actionables)
            AddAction(actionable);
        UpdateIcons();
    }

    public static void RemoveActions(IActionable ui) => Remove(actionable => actionable.UI == ui);

    public static void RemoveAction(Selectable selectable) =>
        Remove(actionable => ReferenceEquals(actionable.Selection, selectable));

    public static void UpdateIcons()
    {
        if (Devices.IsPadInUse)
            UpdateIcons(Devices.Active);
        else
            HideIcons();
    }

    public static void UpdateIcons(InputDevice device)
    {
        if (device.DeviceClass == InputDeviceClass.Keyboard)
        {
            HideIcons();
            return;
        }
        var icons = GetDeviceIconSet(device);
        foreach (var actionable in mappings)
        {
            // Skipped prompts keep the hidden picture that their constructor left.
            if (actionable.Action == ActionableType.None || actionable.IsDefaultActionable)
                continue;
            actionable.SetIconSprite(icons!.GetIcon(actionable.Action));
            actionable.ShowIcon(actionable.Selection.Exists() && actionable.Selection.Enabled);
        }
    }

    public static void HideIcons()
    {
        foreach (var actionable in mappings)
            actionable.ShowIcon(false);
    }

    /// <summary>The control that a button of the pad triggers now; null when there is none.</summary>
    public static Selectable? GetCurrentActionable(ActionableType desiredAction)
    {
        // The best ones come last.
        mappings =
        [
            .. mappings
                .OrderBy(static actionable => actionable.Selection.IsEnabledActiveAndInteractable())
                .ThenBy(actionable => actionable.Action == desiredAction)
                .ThenBy(static actionable => actionable.Priority)
                .ThenBy(static actionable =>
                    actionable.Selection.Exists() && actionable.Selection.TargetGraphic is { } graphic
                        ? graphic.Depth
                        : 0
                ),
        ];
        // Of two usable controls for one button with priorities 0 and 5, the search meets the 5
        // first and goes on to the 0 only if the 5 is blocked. Equal priorities are decided by the
        // greater depth, and after that by the later place in the old list, since OrderBy is
        // stable.
        for (int i = mappings.Count - 1; i >= 0; i--)
        {
            var actionable = mappings[i];
            // A control that isn't IBlockable is never returned, even if its prompt ignores
            // blocks.
            if (
                actionable.Action == desiredAction
                && actionable.Selection is IBlockable blockable
                && actionable.Selection.IsEnabledActiveAndInteractable()
                && (actionable.IgnoreBlocks || !blockable.IsBlocked(includeNonNavigable: false))
            )
                return actionable.Selection;
        }
        return null;
    }

    /// <summary>
    /// Remembers the selection, except for a cancel button: a player who comes back doesn't want to begin there.
    /// </summary>
    public static void UpdateCurrentSelection(SceneObject? selectedObject)
    {
        var actionable = selectedObject.Exists()
            ? mappings.Find(candidate =>
                candidate.Selection.Exists() && candidate.Selection.SceneObject == selectedObject
            )
            : null;
        // An object without a prompt gives null here, which differs from Cancel, so it is
        // remembered too. A null selection likewise clears the remembered one.
        if (actionable?.Action != ActionableType.Cancel)
            currentSelection = selectedObject;
    }

    public static void SetUIState(IActionable ui)
    {
        // A selection that is gone or belongs to another screen leaves the saved path as it was.
        if (!currentSelection.Exists() || !ui.OwnsObject(currentSelection))
            return;
        // The names are joined from the topmost parent down, as in "Root/Menu/Play".
        string path = currentSelection.Name;
        for (var place = currentSelection.Placement.Parent; place is not null; place = place.Parent)
            path = place.SceneObject.Name + "/" + path;
        uiStates[ui.Name] = path;
    }

    public static void ClearSelectionStates() => uiStates.Clear();

    public static void ClearSelectionState(IActionable ui) => uiStates.Remove(ui.Name);

    /// <summary>
    /// A style without a set of its own gets the default pictures. The result is null only if the
    /// default set wasn't found either.
    /// </summary>
    public static IDeviceStyleIconSet? GetDeviceIconSet(InputDevice device) =>
        Array.Find(controllerIconSets, set => set.Style == device.DeviceStyle)
        ?? Array.Find(controllerIconSets, static set => set.GetType() == typeof(DefaultControllerIconSet));

    internal static string? StateOf(IActionable ui) => uiStates.GetValueOrDefault(ui.Name);

    /// <summary>
    /// The picture is destroyed along with its entry, as nothing here could reach it afterwards.
    /// </summary>
    private static void Remove(Predicate<Actionable> isMeant) =>
        mappings.RemoveAll(actionable =>
        {
            bool isRemoved = isMeant(actionable);
            if (isRemoved)
                actionable.DestroyIcon();
            return isRemoved;
        });
}
