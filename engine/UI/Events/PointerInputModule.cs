using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// The base of modules with pointers. It keeps a record for each finger and mouse button, and makes the steps from
/// a press to a click or a drag.
/// </summary>
public abstract class PointerInputModule : UiInputModule
{
    /// <summary>Presses on one object within this time count as double clicks.</summary>
    protected const float DoubleClickTime = 0.3f;

    private readonly Dictionary<int, PointerEvent> pointers = [];
    private readonly List<UiHit> hits = [];
    private readonly UiEvent baseEvent = new();
    private readonly MoveEvent moveEvent = new();
    private (int Frame, Vector2 Position) lastTest; // all buttons of the mouse have the same hits

    public override bool IsPointerOver(int pointerId) =>
        pointers.TryGetValue(pointerId, out var pointer) && pointer.Entered.Exists();

    /// <summary>A fresh record for events without a pointer.</summary>
    protected UiEvent BaseEvent()
    {
        baseEvent.Renew();
        return baseEvent;
    }

    protected MoveEvent MoveEventFor(Vector2 vector, float deadZone)
    {
        moveEvent.Renew();
        moveEvent.Set(vector, deadZone);
        return moveEvent;
    }

    /// <summary>The record of a finger, brought up to date.</summary>
    protected PointerEvent PointerOf(int finger, Vector2 position) => Renew(finger, position, PointerButton.Left);

    /// <summary>The record of the mouse with one of its buttons, brought up to date.</summary>
    protected PointerEvent PointerOf(PointerButton button, Vector2 position)
    {
        var pointer = Renew(-1 - (int)button, position, button);
        pointer.ScrollDelta = Devices.Scroll;
        return pointer;
    }

    /// <summary>Ends what all pointers were doing, without a click.</summary>
    protected void ReleaseAll()
    {
        foreach (var pointer in pointers.Values)
        {
            UiEvents.Send(pointer.Pressed, pointer, UiCalls.PointerUp);
            EndPress(pointer);
            EnterAndExit(pointer, null);
        }
        pointers.Clear();
    }

    /// <summary>Sends the object under the pointer, and those above it, enter and exit events.</summary>
    protected virtual void ProcessMove(PointerEvent pointer) => EnterAndExit(pointer, pointer.Hit.Object);

    protected void EnterAndExit(PointerEvent pointer, SceneObject? target)
    {
        if (!target.Exists())
            target = null;
        var former = pointer.Entered.Exists() ? pointer.Entered : null;
        if (ReferenceEquals(former, target))
            return;
        // What lies above both is neither left nor entered.
        for (
            Placement? place = former?.OwnPlacement;
            place is not null && !(target is not null && target.OwnPlacement.IsBelow(place));
            place = place.ParentPlacement
        )
            UiEvents.Send(place.Owner, pointer, UiCalls.PointerExit);
        pointer.Entered = target;
        for (
            Placement? place = target?.OwnPlacement;
            place is not null && !(former is not null && former.OwnPlacement.IsBelow(place));
            place = place.ParentPlacement
        )
            UiEvents.Send(place.Owner, pointer, UiCalls.PointerEnter);
    }

    /// <summary>Begins, goes on with or holds back the drag of a pressed pointer.</summary>
    protected void ProcessDrag(PointerEvent pointer)
    {
        if (!pointer.Dragged.Exists() || pointer.Delta == Vector2.Zero && !pointer.IsDragging)
            return;
        if (!pointer.IsDragging)
        {
            float distance = (pointer.Position - pointer.PressPosition).Length();
            if (
                pointer.UsesDragThreshold
                && distance < (pointer.PointerId < 0 ? Events.DragThreshold : Events.FingerDragThreshold)
            )
                return;
            UiEvents.Send(pointer.Dragged, pointer, UiCalls.BeginDrag);
            pointer.IsDragging = true;
        }
        if (pointer.Delta == Vector2.Zero)
            return;
        if (!ReferenceEquals(pointer.Pressed, pointer.Dragged))
        {
            // The button below the finger was not meant.
            UiEvents.Send(pointer.Pressed, pointer, UiCalls.PointerUp);
            pointer.IsEligibleForClick = false;
            pointer.Pressed = pointer.RawPressed = null;
        }
        UiEvents.Send(pointer.Dragged, pointer, UiCalls.Drag);
    }

    /// <summary>Presses what lies under the pointer.</summary>
    protected void Press(PointerEvent pointer)
    {
        var target = pointer.Hit.Object;
        pointer.IsEligibleForClick = true;
        pointer.Delta = default;
        pointer.IsDragging = false;
        pointer.UsesDragThreshold = true;
        pointer.PressPosition = pointer.Position;
        pointer.PressHit = pointer.Hit;
        DeselectIfChanged(target);

        var pressed = UiEvents.SendUp(target, pointer, UiCalls.PointerDown)
            ?? UiEvents.FindHandler<IPointerClickHandler>(target);
        float time = Clock.UnscaledTime;
        bool isDouble =
            pressed is not null
            && ReferenceEquals(pressed, pointer.LastPressed)
            && time - pointer.ClickTime < DoubleClickTime;
        pointer.ClickCount = isDouble ? pointer.ClickCount + 1 : 1;
        pointer.ClickTime = time;
        pointer.Pressed = pointer.LastPressed = pressed;
        pointer.RawPressed = target;
        pointer.Dragged = UiEvents.FindHandler<IDragHandler>(target);
        UiEvents.Send(pointer.Dragged, pointer, UiCalls.InitializePotentialDrag);
    }

    /// <summary>Lets go of the pointer, which clicks what it pressed.</summary>
    protected void Release(PointerEvent pointer)
    {
        var target = pointer.Hit.Object;
        UiEvents.Send(pointer.Pressed, pointer, UiCalls.PointerUp);
        var clicked = UiEvents.FindHandler<IPointerClickHandler>(target);
        if (pointer.IsEligibleForClick && clicked is not null && ReferenceEquals(clicked, pointer.Pressed))
        {
            if (clicked.GetComponent<Selectable>() is null)
                Events.Tell(PressEffect.Screen); // controls report their own effect
            Click(clicked, pointer);
        }
        EndPress(pointer);
    }

    protected virtual void Click(SceneObject target, PointerEvent pointer) =>
        UiEvents.Send(target, pointer, UiCalls.PointerClick);

    /// <summary>Clears the selection when the pointer presses something that can't be selected with it.</summary>
    protected void DeselectIfChanged(SceneObject? pressed)
    {
        if (UiEvents.FindHandler<ISelectHandler>(pressed) != Events.Selected)
            Events.Select(null);
    }

    private static void EndPress(PointerEvent pointer)
    {
        pointer.IsEligibleForClick = false;
        pointer.Pressed = pointer.RawPressed = null;
        if (pointer.IsDragging)
            UiEvents.Send(pointer.Dragged, pointer, UiCalls.EndDrag);
        pointer.IsDragging = false;
        pointer.Dragged = null;
    }

    private PointerEvent Renew(int id, Vector2 position, PointerButton button)
    {
        if (!pointers.TryGetValue(id, out var pointer))
            pointers[id] = pointer = new PointerEvent
            {
                PointerId = id,
                Position = position,
                Button = button,
            };
        pointer.Renew();
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        if (lastTest != (Clock.FrameCount, position))
            UiEvents.FindHits(pointer, hits);
        lastTest = (Clock.FrameCount, position);
        pointer.Hit = hits.Count > 0 ? hits[0] : default;
        return pointer;
    }
}
