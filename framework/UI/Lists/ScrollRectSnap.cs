using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A list that scrolls along one axis and always comes to rest on one item, the selection. The items are the children
/// of its content. The list has the focus as a whole, and highlights its selected item.
/// </summary>
public partial class ScrollRectSnap : ScrollRectSelectable, INestedSelectable
{
    private const float SettlingDistance = 1.5f; // units
    private const float SpringShare = 0.28f; // of timeBetweenIntervals: the spring takes about three times this long to arrive

    public Anchor anchor = Anchor.Center;
    public bool clickToSelect = true;

    /// <summary>Whether moves change the selection but leave the content where it is.</summary>
    public bool scrollLocked;

    /// <summary>Whether the snap point moves to the edge at which the selection leaves the view.</summary>
    public bool flexibleAnchor;

    /// <summary>
    /// Whether the first and the last item also come to the snap point, although that leaves empty room beside them.
    /// </summary>
    public bool reachesEnds;

    /// <summary>
    /// Whether the item under a moving mouse or a finger is selected where it stands. For rows, which act at the first
    /// click.
    /// </summary>
    public bool followsPointer;

    /// <summary>The approximate time from one item to the next, in seconds.</summary>
    public float timeBetweenIntervals = 0.25f;

    private int oldSelection,
        hoverSelection,
        oldFocusSelection;
    private int restIndex; // the item that comes to the snap point: the selection, unless that is to stand elsewhere
    private float springSeconds;
    private SceneObject? lit;
    private (int Count, Placement? First, Placement? Last) adopted;

    public delegate void ItemFocusHandler(RectPlacement item, int index, int previousIndex);

    /// <summary>Raised when the list has come to rest on an item.</summary>
    public event ItemFocusHandler? OnItemFocus;

    /// <summary>Raised when another item passes the snap point.</summary>
    public event ItemFocusHandler? OnItemHover;

    /// <summary>Raised when an item is chosen by a move, or by the list getting the focus.</summary>
    public event ItemFocusHandler? OnItemHighlighted;

    public event Action? OnScrollRectSelected,
        OnScrollRectDeselected;

    public enum Anchor
    {
        Left = 0,
        Right = 1,
        Top = 2,
        Bottom = 3,
        Center = 4,
    }

    /// <summary>The index among all children of the content, including inactive ones.</summary>
    public int SelectedIndex { get; private set; }

    /// <summary>Whether the list rests on its selection.</summary>
    public bool IsFocused { get; private set; }

    [field: Stored]
    public bool AutoSnapEnabled { get; set; } = true;

    /// <summary>Whether it takes drags, clicks and the wheel.</summary>
    [field: Stored]
    public bool ScrollEnabled { get; set; } = true;

    /// <summary>Whether the player's selection is kept between the two limits.</summary>
    [field: Stored]
    public bool Constrained { get; set; }

    [field: Stored]
    public int LowerConstraintLimit { get; set; }

    [field: Stored]
    public int UpperConstraintLimit { get; set; }

    /// <summary>Whether drags are refused while the content is smaller than the viewport.</summary>
    [field: Stored]
    public bool ForceLockOnSmallContent { get; set; }

    public bool CanMoveLeft => horizontal && CalculateNextIndex(forward: false) != SelectedIndex;

    public bool CanMoveRight => horizontal && CalculateNextIndex(forward: true) != SelectedIndex;

    public bool CanMoveUp => vertical && CalculateNextIndex(forward: false) != SelectedIndex;

    public bool CanMoveDown => vertical && CalculateNextIndex(forward: true) != SelectedIndex;

    protected bool Selected => IsSelected;

    protected bool Hover => IsPointerInside;

    protected override bool Glides => !AutoSnapEnabled || scrollLocked || Count == 0;

    public RectPlacement? GetCurrentItem() => GetItem(SelectedIndex);

    public virtual SceneObject? GetInternalSelection() =>
        SelectedIndex < Count ? content.Children[SelectedIndex].SceneObject : null;

    /// <summary>Call this when items have been replaced without a change in their number.</summary>
    public virtual void ForceUpdate() => adopted = default;

    public void SetConstraintLimits(int lower, int upper)
    {
        if (upper < lower)
            throw new ArgumentException($"The upper limit {upper} lies below the lower limit {lower}.", nameof(upper));
        ArgumentOutOfRangeException.ThrowIfNegative(lower);
        (LowerConstraintLimit, UpperConstraintLimit) = (lower, upper);
    }

    /// <param name="immediate">Whether to jump there, and to report the focus even if the item already had it.</param>
    public void MoveTo(int itemIndex, bool immediate)
    {
        if (Count == 0)
            return;
        if (immediate)
            UiLayout.LayoutNow(content);
        int index = Math.Clamp(itemIndex, 0, Count - 1);
        Aim(index);
        OnItemHighlighted?.Invoke(GetItem(index)!, index, oldSelection);
        if (!immediate || SelectedIndex != index)
            return; // a handler has moved on
        oldSelection = hoverSelection = index;
        Settle(alwaysTells: true);
    }

    public void MoveLeft(bool immediate = false) => Step(CanMoveLeft, forward: false, immediate);

    public void MoveRight(bool immediate = false) => Step(CanMoveRight, forward: true, immediate);

    public void MoveUp(bool immediate = false) => Step(CanMoveUp, forward: false, immediate);

    public void MoveDown(bool immediate = false) => Step(CanMoveDown, forward: true, immediate);

    /// <summary>Centres a list whose items all fit, and stops it from scrolling.</summary>
    public void CenterAndLock()
    {
        (AutoSnapEnabled, ScrollEnabled) = (false, false);
        (scrollLocked, IsFocused) = (true, true);
        if (Count == 0)
            return;
        UiLayout.LayoutNow(content);
        RefreshSlack();
        SetNormalizedPosition(0.5f, Axis);
    }

    public void ClearAllFocusEvents() => OnItemFocus = null;

    public void ClearAllSelectedEvents() => OnScrollRectSelected = null;

    public void ClearAllDeselectedEvents() => OnScrollRectDeselected = null;

    protected override void OnLateFrame()
    {
        if (canvas is not { ActiveAndEnabled: true })
            return;
        if (Count > 0 && KeepSelectionOnAnItem())
        {
            Adopt();
            RefreshSlack();
            FollowPointer();
            if (AutoSnapEnabled)
                Snap();
        }

        base.OnLateFrame();
        Light();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        dragging = false;
    }

    private void Step(bool canMove, bool forward, bool immediate)
    {
        if (canMove)
            MoveTo(CalculateNextIndex(forward), immediate || !ScrollEnabled);
    }

    /// <summary>Selects an item and sets off towards it.</summary>
    private void Aim(int index)
    {
        (oldSelection, SelectedIndex) = (SelectedIndex, index);
        restIndex = RestIndexFor(index);
        IsFocused = false;
        springSeconds = 0f;
    }

    private bool KeepSelectionOnAnItem()
    {
        if (SelectedIndex >= Count)
            Aim(Count - 1);
        if (IsItem(SelectedIndex))
            return true;
        int next = CalculateNextIndex(forward: true);
        if (next == SelectedIndex)
            next = CalculateNextIndex(forward: false);
        if (next != SelectedIndex)
            Aim(next);
        return IsItem(next);
    }

    // Keys and pads reach the controls of the items through the list, or they would walk to those that are out of
    // sight.
    private void Adopt()
    {
        var now = (Count, content.Children[0], content.Children[Count - 1]);
        bool areNew = adopted != now;
        if (areNew)
        {
            adopted = now;
            foreach (var control in content.GetComponentsInChildren<Selectable>(includeInactive: true))
                control.SetNavigationMode(NavigationMode.None);
            canvas.Root.LayoutNow(); // or the first picture would show the items where they don't stay
        }

        var focus = UiEvents.Current?.Selected;
        if (!focus.Exists() || !focus.Placement.IsBelow(content) || focus.GetComponent<UiInputField>() != null)
            return;
        // A new item that has the focus was not chosen by anybody: it was the first that could be reached when another
        // screen closed.
        for (int i = 0; i < Count && !areNew; i++)
            if (focus.Placement.IsBelow(content.Children[i]))
                SelectInPlace(i);
        UiEvents.Current!.Select(SceneObject);
    }

    private void Snap()
    {
        if (dragging)
        {
            ShowHover(FindSelected());
            return;
        }

        // Also at rest, since the items may have changed their size or number.
        float way = scrollLocked ? 0f : WayToRest();
        if (MathF.Abs(way) <= SettlingDistance || IsFocused)
        {
            if (IsFocused)
                Shift(way);
            else
                Settle(alwaysTells: false);
            return;
        }

        // A flick begins with a soft spring, which stiffens so that it doesn't creep at the end.
        float seconds = Clock.UnscaledDelta,
            speed = velocity[Axis];
        springSeconds = MathF.Max(springSeconds - seconds * 0.4f, timeBetweenIntervals * SpringShare);
        if (seconds <= 0f || IsPointerDown)
            return;
        Shift(Numbers.SmoothDamp(0f, way, ref speed, springSeconds, seconds));
        velocity = Along(speed);
        if (restIndex == SelectedIndex)
            ShowHover(FindSelected());
    }

    private void Settle(bool alwaysTells)
    {
        RefreshSlack();
        if (!scrollLocked)
            Shift(WayToRest());
        velocity = Vector2.Zero;
        IsFocused = true;
        int previous = oldFocusSelection;
        if (OnItemFocus is not null && (alwaysTells || SelectedIndex != previous))
        {
            oldFocusSelection = SelectedIndex;
            OnItemFocus(GetCurrentItem()!, SelectedIndex, previous);
        }

        if (this.Exists() && SelectedIndex < Count)
            ShowHover(SelectedIndex);
    }

    private void ShowHover(int index)
    {
        if (index == hoverSelection)
            return;
        int previous = hoverSelection;
        hoverSelection = index;
        OnItemHover?.Invoke(GetItem(index)!, index, previous);
    }

    private void Light()
    {
        var wanted = IsSelected && Count > 0 ? GetItem(dragging ? hoverSelection : SelectedIndex)!.SceneObject : null;
        if (ReferenceEquals(wanted, lit))
            return;
        GameObjectSelectionUtility.Highlight(lit, false);
        lit = wanted;
        GameObjectSelectionUtility.Highlight(wanted, true);
    }
}
