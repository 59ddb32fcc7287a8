using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Lets the buttons of a pad press controls as a finger would. Each button presses the control that shows its prompt,
/// and the confirm button the selected group. Like a finger, it presses one thing at a time.
/// </summary>
/// <param name="counts">Whether a press can still be meant for an object.</param>
/// <param name="click">Does what a real pointer does when it is released.</param>
internal sealed class VirtualPointer(Predicate<SceneObject?> counts, Action<SceneObject, PointerEvent> click)
{
    private (ActionableType Type, SceneObject Target, VirtualPointerEventData Pointer)? held;

    public void Press(ActionableType type, UiEvents events)
    {
        if (TargetOf(type, events) == null)
            return;
        // Quick fingers press the next button before they have let go of the last, whose click may change what there is
        // to press.
        Release(clicks: true);
        if (!events.ActiveAndEnabled || TargetOf(type, events) is not { } target || !counts(target))
            return;
        var pointer = new VirtualPointerEventData(type) { Position = target.Rect!.GetScreenCentre(), Pressed = target };
        held = (type, target, pointer);
        UiEvents.Send(target, pointer, UiCalls.PointerEnter);
        UiEvents.Send(target, pointer, UiCalls.PointerDown);
    }

    public void LetGo(ActionableType type)
    {
        if (held?.Type == type)
            Release(clicks: true);
    }

    public void Release(bool clicks)
    {
        if (held is not var (_, target, pointer))
            return;
        held = null;
        UiEvents.Send(target, pointer, UiCalls.PointerUp);
        if (clicks && counts(target))
            click(target, pointer);
        UiEvents.Send(target, pointer, UiCalls.PointerExit);
    }

    private static SceneObject? TargetOf(ActionableType type, UiEvents events)
    {
        // Any other selected control gets a submit event for this button instead.
        if (type == ActionableType.Confirm && events.Selected.Exists())
            return events.Selected.GetComponent<IControllerNavigable>() is null ? null : events.Selected;
        // Keys stand for some buttons too, but show no prompts.
        return Devices.IsPadInUse ? Actionables.GetCurrentActionable(type)?.SceneObject : null;
    }
}
