using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A button like the key of a piano: a finger that slides onto it presses it, and lets go of the one before.
/// </summary>
public class ButtonSwipe : ButtonSelectGrow
{
    private bool initiatedClick; // the press began here

    private static bool IsHeld => Devices.IsDown(MouseControl.LeftButton) || Devices.Touches.Count > 0;

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (pointer is VirtualPointerEventData)
            return;
        initiatedClick = true;
        base.OnPointerDown(pointer);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        if (pointer is VirtualPointerEventData)
            return;
        base.OnPointerEnter(pointer);
        if (pointer.Pressed == SceneObject && IsPointerDown)
            return; // a finger enters what it has just come down on
        initiatedClick = false;
        if (!IsInteractable || !IsHeld)
            return;
        if (pointer.Pressed.HasComponentSafe(out Selectable? former))
            former.OnPointerUp(pointer);
        pointer.Pressed = SceneObject;
        if (Devices.Touches.Any(static touch => touch.Phase == TouchPhase.Ended))
            return;
        base.OnPointerDown(pointer);
        pointer.IsEligibleForClick = false; // sliding onto the button was the click, so letting go must not be another
        Clicked?.Invoke();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        initiatedClick = false;
        base.OnPointerUp(pointer);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        Value = 0f;
        if (pointer is VirtualPointerEventData)
            return;
        if (initiatedClick && IsInteractable && IsHeld)
            OnPointerUp(pointer);
        base.OnPointerExit(pointer);
    }
}
