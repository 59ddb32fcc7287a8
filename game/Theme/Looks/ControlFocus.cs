using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Stands at the root of a screen, and knows which of its controls gets the focus when nothing else can have it.
/// </summary>
public sealed class ControlFocus : Component
{
    private const float UsualReluctance = 0.2f;
    private const float LongestFrame = 0.1f; // seconds that count: the one in which a screen is made may take longer

    private Selectable? remembered;
    private float shownFor;
    private int focusedInFrame = -1;

    // Counts only from the second frame in a row: for one frame a screen may have the focus because a popup is not yet
    // laid out.
    private int heldInFrame = -1;

    /// <summary>The control where the player begins. If null, it is the first one of the layout.</summary>
    public Selectable? First { get; set; }

    /// <summary>
    /// Seconds after its appearance in which the screen ignores presses, which were meant for what was there before.
    /// </summary>
    public float Reluctance { get; set; } = UsualReluctance;

    /// <summary>
    /// False while a control or the list that it is in is <see cref="HeldBack"/>, or its screen has only just come.
    /// </summary>
    /// <param name="byMouse">
    /// Whether the press came from the mouse. Nobody drives with that, so it was not meant for a truck.
    /// </param>
    public static bool TakesPresses(SceneObject? control, bool byMouse = false) =>
        !control.Exists()
        || control.GetComponentInParents<HeldBack>() is not { IsReady: false }
            && (
                control.GetComponentInParents<ControlFocus>(includeInactive: true) is not { } screen
                || screen.shownFor >= (byMouse ? UsualReluctance : screen.Reluctance)
            );

    /// <summary>
    /// Must be called once a frame. Takes the focus from what is hidden or covered, and gives it to the screen that had
    /// it last, at the place where it was. A screen that names its first control takes it when it appears.
    /// </summary>
    internal static void Keep(UiEvents events)
    {
        var current = events.Selected.Exists() ? events.Selected.GetComponent<Selectable>() : null;
        var holder = current.Exists() ? current.GetComponentInParents<ControlFocus>(includeInactive: true) : null;
        if (current.Exists() && holder == null && current.IsReachable)
            return; // not one of ours
        bool isKept =
            holder != null
            && (current!.IsReachable || current.Navigation.Mode == NavigationMode.None)
            && holder.TakesInput;
        if (isKept)
            holder!.Hold(current!);

        ControlFocus? best = null;
        Selectable? choice = null;
        var canvases = Canvas.InOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].GetComponent<ControlFocus>() is not { TakesInput: true } screen)
                continue;
            bool isNew = screen.focusedInFrame < 0 && screen.First != null;
            if (isKept && !isNew || best != null && !isNew && !screen.GoesBefore(best))
                continue;
            if (screen.Choose() is not { } control)
                continue;
            best = screen;
            choice = control;
            if (isNew)
                break;
        }

        if (best != null)
        {
            best.focusedInFrame = Clock.FrameCount;
            choice!.Select();
        }
        else if (!isKept && holder != null)
            events.Select(null);
    }

    /// <summary>
    /// For a control whose neighbour is on another screen. The focus goes to where it last was there, if that can have
    /// it.
    /// </summary>
    /// <param name="neighbour">The control that gets the focus otherwise.</param>
    internal static Selectable? FindWayBack(Selectable control, Selectable? neighbour) =>
        neighbour.Exists()
        && neighbour.GetComponentInParents<ControlFocus>() is { } screen
        && !control.Rect.IsBelow(screen.Placement)
        && CanHave(screen.remembered)
            ? screen.remembered
            : neighbour;

    protected override void OnLateFrame() =>
        shownFor = TakesInput ? shownFor + MathF.Min(Clock.UnscaledDelta, LongestFrame) : 0f;

    protected override void OnDisabled() => shownFor = 0f;

    private bool TakesInput =>
        GetComponent<Canvas>() is { ActiveAndEnabled: true } && GetComponent<CanvasHitTester>() is { Enabled: true };

    // The screen that held the focus last goes first. If neither has held it, that is the one that names its first
    // control.
    private bool GoesBefore(ControlFocus other) =>
        heldInFrame != other.heldInFrame ? heldInFrame > other.heldInFrame : First != null && other.First == null;

    private void Hold(Selectable control)
    {
        remembered = control;
        if (focusedInFrame >= Clock.FrameCount - 1)
            heldInFrame = Clock.FrameCount;
        focusedInFrame = Clock.FrameCount;
    }

    private Selectable? Choose() =>
        CanHave(remembered) ? remembered : Neighbour() ?? (CanHave(First) ? First : FirstBelow(Placement));

    // A control that has just been used up, such as a chosen tab, hands the focus to the next one.
    private Selectable? Neighbour()
    {
        if (!remembered.Exists() || !remembered.ActiveAndEnabled || remembered.Interactable)
            return null;
        foreach (
            var direction in (ReadOnlySpan<MoveDirection>)
                [MoveDirection.Right, MoveDirection.Down, MoveDirection.Left, MoveDirection.Up]
        )
            if (remembered.FindTowards(direction) is { } next && CanHave(next) && next.Rect.IsBelow(Placement))
                return next;
        return null;
    }

    private static bool CanHave(Selectable? control) => control.Exists() && control.IsReachable;

    private static Selectable? FirstBelow(Placement place)
    {
        if (!place.SceneObject.Active)
            return null;
        if (place.GetComponent<Selectable>() is { } control && CanHave(control))
            return control;
        for (int i = 0; i < place.Children.Count; i++)
            if (FirstBelow(place.Children[i]) is { } found)
                return found;
        return null;
    }
}
