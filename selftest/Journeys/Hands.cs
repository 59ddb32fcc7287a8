/*
 * Turns requests such as "go to this control" into text events for DeviceScript, using the device
 * in InUse. Approach takes one step at a time and returns false until the goal is reached, so its
 * caller must repeat it, as Traveller.Reach does, and the screen is examined afresh on the next
 * attempt. Mouse and touch go through Point, which scrolls, checks what lies under the point and
 * presses. Keys and pad go through Navigate, which moves the focus by one press or uses a
 * shortcut. Events pass through Send, which waits for the game to react before the next step.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>
/// Operates the controls of screens with one device. It only sends input events, so it can't do anything that a player
/// couldn't.
/// </summary>
internal sealed class Hands
{
    private const float SettlingSeconds = 0.06f; // input is read in physics steps, which not every frame has
    /// <summary>
    /// When this runs out, LookAt returns without an error and the press is sent all the same.
    /// </summary>
    private const float LongestLook = 2f; // seconds

    /// <summary>
    /// The order breaks ties in FindWay: of two equally short ways, the one found through the
    /// earlier direction wins.
    /// </summary>
    private static readonly MoveDirection[] directions =
    [
        MoveDirection.Down,
        MoveDirection.Right,
        MoveDirection.Up,
        MoveDirection.Left,
    ];

    /// <summary>
    /// Stays true when another device is chosen, so returning to the pad does not plug it in again.
    /// </summary>
    private bool isPadPlugged;

    public enum Device
    {
        /// <summary>
        /// As the first member this is the default of InUse, so a journey without a "use" step
        /// plays with the mouse.
        /// </summary>
        Mouse,
        Touch,
        Keys,
        Pad,
    }

    public Device InUse { get; private set; }

    public async Task Use(Device device)
    {
        InUse = device;
        if (device != Device.Pad || isPadPlugged)
            return;
        // Set before the wait, so that a second call meanwhile does not plug the pad in twice.
        isPadPlugged = true;
        await Send("pad plug");
    }

    public Task Move(MoveDirection direction) => Press($"{direction}Arrow", $"dpad_{direction}");

    public async Task Submit()
    {
        // The target is looked up anew in each frame of the wait, so a selection that changes
        // meanwhile is followed.
        await LookAt(static () => SubmitRelay.TargetOf(UiEvents.Current?.Selected));
        await Press("Return", "south");
    }

    public Task Back() => Press("Escape", "east");

    /// <summary>Goes one step towards a control.</summary>
    /// <returns>Whether that was the last step.</returns>
    public Task<bool> Approach(Selectable control, bool presses) =>
        UiEvents.Current == null ? Task.FromResult(false)
        : InUse is Device.Mouse or Device.Touch ? Point(control, presses)
        : Navigate(control, presses);

    private static async Task Send(string text)
    {
        DeviceScript.Send(text);
        await MainThread.NextFrame();
        await Wait.RealSeconds(SettlingSeconds);
    }

    // Waits until the screen takes presses: a new one ignores them for a moment, while a player would still be looking
    // at it.
    private static async Task LookAt(Func<SceneObject?> control)
    {
        for (
            float end = Clock.UnscaledTime + LongestLook;
            Clock.UnscaledTime < end && !ControlFocus.TakesPresses(control());

        )
            await MainThread.NextFrame();
    }

    /// <summary>
    /// The invariant culture keeps the decimal point, whatever the machine's language.
    /// </summary>
    private static string Write(Vector2 point) => string.Create(CultureInfo.InvariantCulture, $"{point.X} {point.Y}");

    /// <summary>
    /// Only the foremost hit counts, so anything lying over the control makes this false.
    /// </summary>
    private static bool IsUnder(Vector2 point, Selectable control)
    {
        var hits = new List<UiHit>();
        UiEvents.FindHits(new PointerEvent { Position = point }, hits);
        return hits.Count > 0
            && hits[0].Object!.GetComponentInParents<Selectable>() is { } hit
            && hit.Placement.IsBelow(control.Placement);
    }

    /// <summary>
    /// Null also for a control that belongs to a list's object but lies outside its content; such a
    /// control is treated as an ordinary one.
    /// </summary>
    private static ScrollRectSnap? ListOf(Selectable control) =>
        control.GetComponentInParents<ScrollRectSnap>() is { } list && control.Placement.IsBelow(list.content)
            ? list
            : null;

    private static bool IsCurrentItem(ScrollRectSnap list, Selectable control) =>
        list.GetCurrentItem() is { } item && control.Placement.IsBelow(item);

    /// <summary>
    /// Returns the first step of the shortest way, which leads through the neighbours that the controls themselves
    /// name.
    /// </summary>
    private static MoveDirection? FindWay(Selectable from, Selectable to)
    {
        // A breadth-first search whose entries carry the direction of their first step. If Down
        // leads from A to B and Right from B to C, C is queued with Down, and Down is returned.
        // The result is null if there is no way, or if both controls are the same.
        var seen = new HashSet<Selectable> { from };
        var open = new Queue<(Selectable Control, MoveDirection? First)>([(from, null)]);
        while (open.TryDequeue(out var place))
        {
            if (place.Control == to)
                return place.First;
            foreach (var direction in directions)
                if (place.Control.FindTowards(direction) is { } next && seen.Add(next))
                    open.Enqueue((next, place.First ?? direction));
        }
        return null;
    }

    private static string PadButtonOf(ActionableType button) =>
        button switch
        {
            ActionableType.Action1 => "south",
            ActionableType.Action2 => "east",
            ActionableType.Action3 => "west",
            ActionableType.Action4 => "north",
            ActionableType.Options => "start",
            ActionableType.LeftBumper => "left_shoulder",
            ActionableType.RightBumper => "right_shoulder",
            ActionableType.LeftStickButton => "left_stick",
            ActionableType.RightStickButton => "right_stick",
            ActionableType.Left or ActionableType.DPadLeft => "dpad_left",
            ActionableType.Right or ActionableType.DPadRight => "dpad_right",
            ActionableType.Up or ActionableType.DPadUp => "dpad_up",
            ActionableType.Down or ActionableType.DPadDown => "dpad_down",
            _ => throw new JourneyException($"{button} is an axis, not a button: move it with \"pad axis\"."),
        };

    /// <summary>
    /// Mouse and touch fall to the keyboard here, so Move, Submit and Back work with them too.
    /// </summary>
    private Task Press(string key, string padButton) =>
        Send(InUse == Device.Pad ? $"pad press {padButton}" : $"key press {key}");

    private async Task<bool> Point(Selectable control, bool presses)
    {
        Vector2 point = control.Rect.GetScreenCentre();
        var list = ListOf(control);
        if (
            (list != null ? list.viewport : control.GetComponentInParents<UiScrollView>()?.Viewport) is { } window
            && !window.ContainsScreenPoint(point)
        )
        {
            Vector2 middle = window.GetScreenCentre(),
                way = point - middle;
            await Send($"mouse move {Write(middle)}");
            // One sign serves both kinds of list: a control 300 above the middle gives 300 - 0 and
            // scrolls by 1, one 400 to the right gives 0 - 400 and scrolls by -1.
            await Send($"mouse scroll {(way.Y - way.X > 0f ? 1 : -1)}");
            return false;
        }
        if (InUse == Device.Mouse)
            await Send($"mouse move {Write(point)}");
        else
            await Wait.RealSeconds(SettlingSeconds);

        // Screens slide in, and only a control that has come to rest is sure to be hit.
        if (!control.Exists() || !ControlFocus.TakesPresses(control.SceneObject))
            return false;
        // The point was measured before the wait. If the control has since moved by more than 4,
        // the attempt ends and the next one measures again.
        if (Vector2.Distance(point, control.Rect.GetScreenCentre()) > 4f || !IsUnder(point, control))
            return false;
        // In such a list the first press only makes the entry current. It is therefore sent even
        // when only focus is wanted, and the result is false, so that the next attempt finishes
        // the job.
        bool onlyComesForward =
            control is ListEntry && list != null && list.clickToSelect && !IsCurrentItem(list, control);
        if (!presses && !onlyComesForward)
            return true;
        await Send(InUse == Device.Mouse ? "mouse down left" : $"touch down 1 {Write(point)}");
        await Send(InUse == Device.Mouse ? "mouse up left" : $"touch up 1 {Write(point)}");
        return !onlyComesForward;
    }

    private async Task<bool> PressShortcut(Selectable control)
    {
        await LookAt(() => control.Exists() ? control.SceneObject : null);
        // The pad button is worked out only for the pad, as PadButtonOf throws for an axis.
        if (control.GetComponent<Shortcut>() is { } shortcut)
            await Press(shortcut.key.ToString(), InUse == Device.Pad ? PadButtonOf(shortcut.padButton) : "");
        else if (control is BackButton { IgnoresBackKey: false })
            await Back();
        else
            return false;
        return true;
    }

    private async Task<bool> Navigate(Selectable control, bool presses)
    {
        // Without navigation the focus can't be led there by neighbours, so a shortcut is tried
        // first. PressShortcut must stay last in this condition, because it really presses.
        if (presses && control.Navigation.Mode == NavigationMode.None && await PressShortcut(control))
            return true;
        var list = ListOf(control);
        if (list != null && list.IsSelected && !IsCurrentItem(list, control))
        {
            // Compares places among the content's children: an entry in child 4 with child 1
            // current is ahead, so the step is Right in a horizontal list and Down in others.
            bool isAhead =
                list.content.Children.ToList().FindIndex(control.Rect.IsBelow)
                > list.content.Children.ToList().IndexOf(list.GetCurrentItem()!);
            await Move(
                list.horizontal
                    ? isAhead
                        ? MoveDirection.Right
                        : MoveDirection.Left
                    : isAhead
                        ? MoveDirection.Down
                        : MoveDirection.Up
            );
            return false;
        }
        if (list != null)
            control = list; // the list takes the focus for its entries
        // If this is a list, the wanted entry is already the current one, or the block above would
        // have returned.
        if (control.IsSelected)
        {
            if (presses)
                await Submit();
            return true;
        }
        var selected = UiEvents.Current!.Selected;
        var from = selected.Exists() ? selected.GetComponent<Selectable>() : null;
        // With nothing selected, Down is pressed to get a focus to start from. If no way is found
        // nothing is pressed, and the caller repeats until its patience ends.
        if ((from == null ? MoveDirection.Down : FindWay(from, control)) is { } direction)
            await Move(direction);
        return false;
    }
}
