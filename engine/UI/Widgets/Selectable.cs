/*
 * Turns pointer, selection and group changes into one of four states and shows it on a graphic, an
 * animator or through a callback. The event handlers set flags and call Refresh, which works out
 * State and passes it to ShowState if it is new. For keys and pads, OnMove asks FindTowards for a
 * neighbour, either a named one or the best-scored among the active controls. Activation puts a
 * control into two static lists: one is searched and refreshed, the other waits for ShowNew, which
 * must be called for new controls to show their first state.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>Something the player can point at, reach by keys and pad, and press. Base of all controls.</summary>
public class Selectable
    : Component,
        IPointerEnterHandler,
        IPointerExitHandler,
        IPointerDownHandler,
        IPointerUpHandler,
        ISelectHandler,
        IDeselectHandler,
        IMoveHandler
{
    private static readonly List<Selectable> active = [],
        fresh = [];
    /// <summary>
    /// Used again by each IsCovered call, which overwrites both, so their content means nothing
    /// between calls.
    /// </summary>
    private static readonly PointerEvent probe = new();
    private static readonly List<UiHit> hits = [];

    [Stored]
    private bool interactable = true;

    [Stored]
    private Graphic? targetGraphic;

    /// <summary>
    /// The state last passed to ShowState, not necessarily the current one: an inactive control
    /// doesn't update it.
    /// </summary>
    private SelectableState shownState;

    /// <summary>All controls that are on screen now.</summary>
    public static IReadOnlyList<Selectable> Active => active;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            // The selection goes first, so that the refresh below already sees the control as
            // unselected. IsSelected is only true if there is a current UiEvents, hence the "!".
            if (!value && IsSelected)
                UiEvents.Current!.Select(null);
            Refresh();
        }
    }

    /// <summary>
    /// The graphic that tints and sprites are applied to; the one on the same object unless another is set.
    /// </summary>
    public Graphic? TargetGraphic
    {
        // Remembers what it finds. If there is none, the next call searches again, so a graphic
        // added later is still picked up.
        get => targetGraphic ??= GetComponent<Graphic>();
        set
        {
            targetGraphic = value;
            // The state is the same as before, but the new graphic hasn't shown it yet, so it is
            // forced.
            Refresh(atOnce: true);
        }
    }

    [field: Stored]
    public StateTransition Transition { get; set; } = StateTransition.Tint;

    [Stored]
    public StateLooks<Color> Tints = new(
        Color.White,
        Color.White,
        new Color(0.78f, 0.78f, 0.78f),
        new Color(0.78f, 0.78f, 0.78f, 0.5f)
    );

    [Stored]
    public StateLooks<Sprite?> Sprites;

    [Stored]
    public StateLooks<string> Triggers = new("Normal", "Highlighted", "Pressed", "Disabled");

    [Stored]
    public float FadeSeconds = 0.1f;

    [Stored]
    public Navigation Navigation = new(NavigationMode.Automatic);

    /// <summary>
    /// Called after a change of state, with the new one and whether it should show at once, without motion.
    /// </summary>
    public Action<SelectableState, bool>? StateShown { get; set; }

    /// <summary>
    /// The object must have a RectPlacement; the cast throws on another kind.
    /// </summary>
    public RectPlacement Rect => (RectPlacement)SceneObject.OwnPlacement;

    /// <summary>Whether it can be used: by its own flag and by all groups above.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!interactable)
                return false;
            // Starts at the control's own object, so a group beside it counts as well as those
            // above. One locked group is enough, but a disabled one has no say.
            for (Placement? place = SceneObject.OwnPlacement; place is not null; place = place.ParentPlacement)
            {
                var components = place.Owner.Components;
                for (int i = 0; i < components.Count; i++)
                    if (components[i] is UiGroup { Interactable: false, ActiveAndEnabled: true })
                        return false;
            }
            return true;
        }
    }

    public bool IsSelected => UiEvents.Current is { } events && ReferenceEquals(events.Selected, SceneObject);

    protected bool IsPointerInside { get; private set; }
    protected bool IsPointerDown { get; private set; }

    /// <summary>
    /// The order is the priority. A held control whose pointer slides off is no longer Pressed, but
    /// stays Highlighted if the press selected it; when the pointer comes back it is Pressed again.
    /// </summary>
    public virtual SelectableState State =>
        !IsInteractable ? SelectableState.Disabled
        : IsPointerDown && IsPointerInside ? SelectableState.Pressed
        : IsPointerInside || IsSelected ? SelectableState.Highlighted
        : SelectableState.Normal;

    public void Select() => UiEvents.Current?.Select(SceneObject);

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        IsPointerInside = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        IsPointerInside = false;
        Refresh();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left)
            return;
        // With navigation set to None a control can still be pressed, but the press doesn't select
        // it.
        if (IsInteractable && Navigation.Mode != NavigationMode.None)
            Select();
        // Set for a locked control too. State hides it until the control is unlocked, and then
        // shows Pressed if the pointer is still down inside.
        IsPointerDown = true;
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left)
            return;
        IsPointerDown = false;
        Refresh();
    }

    public virtual void OnSelect(UiEvent e) => Refresh();

    public virtual void OnDeselect(UiEvent e) => Refresh();

    public virtual void OnMove(MoveEvent move)
    {
        var next = FindTowards(move.Direction);
        // A neighbour named in explicit navigation may be inactive, so that is checked here; the
        // automatic search only meets active controls.
        if (next.Exists() && next.ActiveAndEnabled)
            next.Select();
    }

    public Selectable? FindTowards(MoveDirection direction) =>
        direction switch
        {
            MoveDirection.Left => FindOnLeft(),
            MoveDirection.Right => FindOnRight(),
            MoveDirection.Up => FindAbove(),
            MoveDirection.Down => FindBelow(),
            _ => null,
        };

    public virtual Selectable? FindOnLeft() => Find(NavigationMode.Horizontal, Navigation.Left, -Vector3.UnitX);

    public virtual Selectable? FindOnRight() => Find(NavigationMode.Horizontal, Navigation.Right, Vector3.UnitX);

    public virtual Selectable? FindAbove() => Find(NavigationMode.Vertical, Navigation.Up, Vector3.UnitY);

    public virtual Selectable? FindBelow() => Find(NavigationMode.Vertical, Navigation.Down, -Vector3.UnitY);

    /// <summary>The best control in a direction of the world: near, and not far to the side.</summary>
    public virtual Selectable? Find(Vector3 direction)
    {
        // Measured from the edge that faces the direction, not from the middle, so that the
        // control's own size doesn't count as distance.
        Vector3 start = EdgeTowards(direction);
        Selectable? best = null;
        float bestScore = 0f;
        foreach (var other in active)
        {
            if (ReferenceEquals(other, this) || other.Navigation.Mode == NavigationMode.None || !other.IsInteractable)
                continue;
            Vector3 way = other.Rect.Point(new Vector3(other.Rect.Rect.Center, 0f)) - start;
            float along = Vector3.Dot(way, direction);
            // Leaves out what lies behind or exactly to the side. A distance of zero ends here
            // too, so the division below never meets it.
            if (along <= 0f)
                continue;
            // The share of the way that leads in the direction, divided by the distance. With a
            // direction of length 1, a control at (100, 0) scores 100 / 10000 = 0.01 and one at
            // (60, 60) only 60 / 7200 = 0.0083, though it is nearer.
            float score = along / way.LengthSquared();
            // The test for cover comes last because it searches for hits, and is only needed for a
            // control that would win. Of equal scores the earlier one stays.
            if (score > bestScore && !other.IsCovered)
                (best, bestScore) = (other, score);
        }
        return best;
    }

    /// <summary>The uppermost control, and among equals the one farthest to the left.</summary>
    internal static Selectable? FirstOnScreen()
    {
        Selectable? first = null;
        foreach (var candidate in active)
        {
            if (candidate.Navigation.Mode == NavigationMode.None || !candidate.IsInteractable)
                continue;
            if ((first is null || Rank(candidate) > Rank(first)) && !candidate.IsCovered)
                first = candidate;
        }
        return first;

        // A hundred units to the right weigh as much as one unit down: (300, 500) ranks 497 and
        // loses to (0, 498) with 498.
        static float Rank(Selectable selectable) => selectable.Rect.Position.Y - selectable.Rect.Position.X * 0.01f;
    }

    /// <summary>Whether keys and pad may come here: it can be used, and no other screen lies over it.</summary>
    public bool IsReachable =>
        ActiveAndEnabled && Navigation.Mode != NavigationMode.None && IsInteractable && !IsCovered;

    /// <summary>Whether its screen is hidden, or another one lies over it.</summary>
    public bool IsCovered
    {
        get
        {
            var canvas = Canvas.RootAbove(SceneObject.OwnPlacement);
            if (canvas is null)
                return false;
            if (!canvas.ActiveAndEnabled)
                return true; // a hidden screen's controls stay active
            // One point stands for the whole control, so a screen that covers only other parts of
            // it doesn't count.
            probe.Position = canvas.VisibleMiddleOf(this);
            UiEvents.FindHits(probe, hits);
            // Only the first hit is looked at, and it must belong to another root canvas that is
            // drawn later. Something on the control's own canvas that lies over it doesn't make it
            // covered.
            return hits.Count > 0
                && hits[0].Object!.OwnPlacement is { } hit
                && Canvas.RootAbove(hit) is { } front
                && front.DrawnIndex > canvas.DrawnIndex;
        }
    }

    /// <summary>Makes everything below an object show whether it can be used.</summary>
    internal static void RefreshBelow(Placement place)
    {
        // Inactive controls are passed over; they show their state through ShowNew after
        // activation. No StateShown callback may activate or deactivate a control during this
        // loop, as a change to the list makes the enumeration throw.
        foreach (var selectable in active)
            if (selectable.SceneObject.OwnPlacement.IsBelow(place))
                selectable.Refresh();
    }

    /// <summary>Shows a state; called only when it differs from the one shown before.</summary>
    protected virtual void ShowState(SelectableState state, bool atOnce)
    {
        var target = TargetGraphic;
        // Each kind of transition needs its own target, and without it nothing is changed on
        // screen. The callback below is told in all cases.
        if (Transition == StateTransition.Tint && target.Exists())
            target.FadeTint(Tints.Of(state), atOnce ? 0f : FadeSeconds);
        else if (Transition == StateTransition.Sprite && target is UiImage image && image.Exists())
            image.OverrideSprite = Sprites.Of(state);
        else if (Transition == StateTransition.Trigger && GetComponent<StateAnimator>() is { Plan: not null } animator)
            animator.SetTrigger(Triggers.Of(state));
        StateShown?.Invoke(state, atOnce);
    }

    protected void Refresh(bool atOnce = false)
    {
        if (!ActiveAndEnabled)
            return;
        var state = State;
        // With atOnce an unchanged state is shown again, which new controls and new graphics need.
        if (state == shownState && !atOnce)
            return;
        // Stored before it is shown, so that a callback which leads back here with the same state
        // ends at the test above instead of looping.
        shownState = state;
        ShowState(state, atOnce);
    }

    private Selectable? Find(NavigationMode axis, Selectable? named, Vector3 direction)
    {
        // Explicit navigation never falls back on the search. Otherwise the axis must be among the
        // mode's bits: Automatic is 3 and holds both, while Horizontal gives null for up and down.
        if (Navigation.Mode == NavigationMode.Explicit)
            return named.Exists() ? named : null;
        return (Navigation.Mode & axis) != 0 ? Find(direction) : null;
    }

    private Vector3 EdgeTowards(Vector3 direction)
    {
        Rect rect = Rect.Rect;
        Vector3 local = Rect.InverseVector(direction);
        float greater = MathF.Max(MathF.Abs(local.X), MathF.Abs(local.Y));
        // Scales the larger part to 1, so the point lands on the edge whatever the canvas's scale.
        // On a 200 by 50 rectangle, right gives (100, 0) from the centre and an even diagonal the
        // corner (100, 25). A direction straight through the plane gives the centre.
        Vector2 step = greater > 0f ? new Vector2(local.X, local.Y) / greater : default;
        return Rect.Point(new Vector3(rect.Center + rect.Size * step * 0.5f, 0f));
    }

    private protected override void WhenActivated()
    {
        // The pointer flags start afresh below, since an exit or release may have gone unnoticed
        // while the control was inactive.
        active.Add(this);
        fresh.Add(this);
        (IsPointerInside, IsPointerDown) = (false, false);
    }

    private protected override void WhenDeactivated()
    {
        active.Remove(this);
        // Gives up the selection, so that it doesn't stay on a control that is no longer active.
        if (IsSelected)
            UiEvents.Current!.Select(null);
    }

    /// <summary>Shows the state of new controls, whose fields were set only after they had been added.</summary>
    internal static void ShowNew()
    {
        // Count is read on each round, so controls that a callback activates meanwhile are shown
        // in the same pass. Those deactivated since are skipped by Refresh.
        for (int i = 0; i < fresh.Count; i++)
            fresh[i].Refresh(atOnce: true);
        fresh.Clear();
    }

    /// <summary>
    /// Drops only the controls that wait for their first showing; the active ones leave their list
    /// through WhenDeactivated.
    /// </summary>
    internal static void Reset() => fresh.Clear();
}
