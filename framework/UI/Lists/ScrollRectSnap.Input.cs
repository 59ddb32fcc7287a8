using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

// Turns drags, the wheel, clicks, keys and pads into a selection.
public partial class ScrollRectSnap
{
    /// <summary>Units a second; a click into a faster list only stops it.</summary>
    private const float CLICK_TO_SELECT_MAX_VELOCITY = 5f;

    private const float SlowestFlick = 900f; // units a second
    private const float SoftestSpring = 0.35f; // seconds

    private bool dragging;
    private bool movementFromScroll = true;
    private float wheelNotches; // touch pads send small shares of one

    private bool TakesPointer => ScrollEnabled && IsInteractable && Count > 0;

    /// <summary>Called by a scrollbar: the list waits while the bar is held, and snaps when it is released.</summary>
    public void SetAsDragged(bool dragged)
    {
        dragging = dragged;
        movementFromScroll = true;
        IsFocused = false;
        if (!dragged && Count > 0)
            Aim(FindSelected());
    }

    public override void OnSelect(UiEvent e)
    {
        if (SelectedIndex >= Count && Count > 0)
            Aim(Count - 1);
        if (Count > 0)
            OnItemHighlighted?.Invoke(GetCurrentItem()!, SelectedIndex, oldSelection);
        base.OnSelect(e);
        OnScrollRectSelected?.Invoke();
    }

    public override void OnDeselect(UiEvent e)
    {
        base.OnDeselect(e);
        OnScrollRectDeselected?.Invoke();
    }

    public override void OnMove(MoveEvent move)
    {
        if (move.Direction == MoveDirection.None || dragging)
            return;
        if (!ScrollEnabled && !scrollLocked && move.Direction.IsHorizontal() == horizontal)
            return; // held still, not merely too short to scroll
        movementFromScroll = false;
        if (move.Direction.IsHorizontal() != horizontal)
        {
            if (GetCurrentItem()?.GetComponentInChildren<INavigable>() is { } row)
                MoveNavigable(row, move.Direction);
            else
                base.OnMove(move);
            return;
        }

        int next = CalculateNextIndex(forward: move.Direction is MoveDirection.Right or MoveDirection.Down);
        if (next == SelectedIndex)
        {
            base.OnMove(move); // out of the list, if there is something beyond its end
            return;
        }

        if (!flexibleAnchor || OutOfBounds(next))
        {
            if (flexibleAnchor)
                anchor = AnchorOf(move.Direction);
            MoveTo(next, immediate: false);
        }
        else
            SelectInPlace(next);
    }

    /// <summary>
    /// Null, although something may lie before the first item: a player who holds the key down to get there should not
    /// end up elsewhere.
    /// </summary>
    public override Selectable? FindOnLeft() => horizontal ? null : base.FindOnLeft();

    public override Selectable? FindAbove() => vertical ? null : base.FindAbove();

    public override void OnSubmit(UiEvent e)
    {
        if (this.IsBlocked(includeNonNavigable: false) || !IsInteractable)
            return;
        if (GetInternalSelection()?.GetComponentInChildren<ISubmitHandler>() is { } handler)
            handler.OnSubmit(e);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (TakesPointer)
            base.OnPointerDown(pointer);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (pointer is VirtualPointerEventData)
        {
            UiEvents.Send(GetInternalSelection(), pointer, UiCalls.PointerClick);
            return;
        }

        bool isAtRest =
            IsFocused && !dragging && !pointer.IsDragging && velocity.Length() < CLICK_TO_SELECT_MAX_VELOCITY;
        if (!clickToSelect || !TakesPointer || !isAtRest || pointer.Button != PointerButton.Left)
            return;
        int index = GetChildIndexAtPosition(pointer.Position);
        if (index < 0)
            return;
        movementFromScroll = false;
        MoveTo(index, immediate: false);
    }

    public override void OnScroll(PointerEvent pointer)
    {
        if (!TakesPointer || dragging)
            return;
        Vector2 turn = pointer.ScrollDelta;
        float notches = MathF.Abs(turn.X) > MathF.Abs(turn.Y) ? turn.X : -turn.Y;
        wheelNotches = notches * wheelNotches < 0f ? notches : wheelNotches + notches;
        for (; MathF.Abs(wheelNotches) >= 1f; wheelNotches -= MathF.Sign(wheelNotches))
            Wheel(forward: wheelNotches > 0f);
    }

    protected override void InitializePotentialDrag(PointerEvent pointer)
    {
        if (!TakesPointer)
            return;
        velocity = Vector2.Zero;
        if (Navigation.Mode != NavigationMode.None)
            UiEvents.Current?.Select(SceneObject); // the press may have gone to an item
        if (followsPointer)
            SelectInPlace(GetChildIndexAtPosition(pointer.Position));
    }

    protected override void BeginDrag(PointerEvent pointer)
    {
        if (!TakesPointer || ForceLockOnSmallContent && content.Rect.Size[Axis] < ViewSize)
            return;
        base.BeginDrag(pointer);
        SetAsDragged(true);
    }

    protected override void Drag(PointerEvent pointer)
    {
        if (!dragging)
            BeginDrag(pointer); // the drag was refused when it began
        if (dragging && TakesPointer)
            base.Drag(pointer);
    }

    protected override void EndDrag(PointerEvent pointer)
    {
        if (!dragging)
            return;
        base.EndDrag(pointer);
        SetAsDragged(false);
        float speed = velocity[Axis];
        if (!AutoSnapEnabled || Count == 0)
            return;
        if (MathF.Abs(speed) < SlowestFlick)
        {
            velocity = Vector2.Zero;
            return;
        }

        // The list goes on as far as its speed would carry it, and never back against the finger.
        int target = FindSelected(WithinRange(View.PredictStoppingPosition()[Axis] - content.AnchoredPosition[Axis]));
        if (WayToSnapPoint(target) * speed < 0f)
            target = NextIndex(target, forward: speed > 0f != horizontal);
        Aim(target);
        springSeconds = MathF.Min(MathF.Abs(2f * WayToRest() / speed), SoftestSpring);
    }

    private static Anchor AnchorOf(MoveDirection direction) =>
        direction switch
        {
            MoveDirection.Left => Anchor.Left,
            MoveDirection.Right => Anchor.Right,
            MoveDirection.Up => Anchor.Top,
            _ => Anchor.Bottom,
        };

    private static void MoveNavigable(INavigable navigable, MoveDirection dir)
    {
        if (navigable is Selectable { IsInteractable: false })
            return;
        switch (dir)
        {
            case MoveDirection.Left:
                navigable.MoveLeft();
                break;
            case MoveDirection.Right:
                navigable.MoveRight();
                break;
            case MoveDirection.Up:
                navigable.MoveUp();
                break;
            default:
                navigable.MoveDown();
                break;
        }
    }

    // In a horizontal list, a notch leads to the next item. Rows scroll by one, wherever the selection was, and stop
    // when the last ones fill the view.
    private void Wheel(bool forward)
    {
        movementFromScroll = true;
        int index = CalculateNextIndex(forward);
        if (!horizontal)
        {
            float now = WayToRest();
            for (index = restIndex; MathF.Abs(WithinRange(WayToSnapPoint(index)) - now) < 1f; )
            {
                int next = NextIndex(index, forward);
                if (next == index)
                    return;
                index = next;
            }
        }

        if (index != SelectedIndex || index != restIndex)
            Aim(index);
    }

    private void FollowPointer()
    {
        if (!followsPointer || !Hover || !IsInteractable)
            return;
        if (Navigation.Mode == NavigationMode.None)
            return; // keys and pad skip the list, and could not leave it again
        bool isPress = Devices.WentDown(MouseControl.LeftButton);
        if (!isPress && (Devices.MouseMovement == Vector2.Zero || Devices.IsDown(MouseControl.LeftButton)))
            return; // the mouse only lies there, or drags a slider
        if (horizontal && AutoSnapEnabled && !IsFocused)
            return; // a notch of the wheel leads on from the selection, not from what passes under the pointer
        int index = GetChildIndexAtPosition(Devices.MousePosition);
        if (index < 0)
            return;
        float spring = springSeconds;
        SelectInPlace(index);
        springSeconds = spring; // a flick goes on as softly as it began
        UiEvents.Current?.Select(SceneObject);
    }

    private void SelectInPlace(int index)
    {
        if (index < 0 || index == SelectedIndex)
            return;
        int rest = restIndex;
        MoveTo(index, immediate: false);
        restIndex = rest;
    }
}
