using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Lets the buttons of a pad press controls as a finger would: each the control that shows its prompt, and the confirming one the
/// selected group. Like a finger, it presses one thing at a time.
/// </summary>
internal sealed class VirtualPointer
{
    private readonly PromptActionSet actionSet = new();
    private (InputAction Button, SceneObject Target, VirtualPointerEventData Pointer)? held;

    /// <summary>Each frame.</summary>
    public void Process(UiEvents events)
    {
        if (held is { Button.IsPressed: false }) Release(clicks: true);
        for (int i = 0; i < actionSet.Buttons.Count; i++)
        {
            var (type, button) = actionSet.Buttons[i];
            if (!button.WasPressed || TargetOf(type, events) == null) continue;
            // Quick fingers press the next before they have let go of the last, whose click may change what there is to press.
            Release(clicks: true);
            if (events.ActiveAndEnabled && TargetOf(type, events) is { } target) Press(type, button, target);
        }
    }

    public void Release(bool clicks)
    {
        if (held is not var (_, target, pointer)) return;
        held = null;
        UiEvents.Send(target, pointer, UiCalls.PointerUp);
        if (clicks) CustomExecuteEvents.Click(target, pointer);
        UiEvents.Send(target, pointer, UiCalls.PointerExit);
    }

    public void Destroy() => actionSet.Destroy();

    private static SceneObject? TargetOf(ActionableType type, UiEvents events)
    {
        // Every other selected control gets a submit for it.
        if (type == ActionableType.Confirm && events.Selected.Exists())
            return events.Selected.GetComponent<IControllerNavigable>() is null ? null : events.Selected;
        // Keys stand for some buttons too, but show no prompts.
        return Devices.IsPadInUse ? Actionables.GetCurrentActionable(type)?.SceneObject : null;
    }

    private void Press(ActionableType type, InputAction button, SceneObject target)
    {
        var pointer = new VirtualPointerEventData(type) { Position = target.Rect!.GetScreenCentre(), Pressed = target };
        held = (button, target, pointer);
        UiEvents.Send(target, pointer, UiCalls.PointerEnter);
        UiEvents.Send(target, pointer, UiCalls.PointerDown);
    }
}
