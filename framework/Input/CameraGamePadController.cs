/*
 * Moves the camera with a stick and the triggers while a device gave the latest input, and
 * otherwise leaves the frame to the mouse handling of the base class. Each change of a setting
 * rebuilds the action set with all its bindings, the mouse's included.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public class CameraGamePadController : CameraKeyboardController
{
    // For each sixtieth of a second.
    private const float MOVEMENT_MULTIPLIER = -0.45f,
        ZOOM_MULTIPLIER = 0.05f;
    /// <summary>
    /// Caps the step after a stall: a frame of one second counts as 0.1 s, which is 6 sixtieths.
    /// </summary>
    private const float LongestFrame = 0.1f;

    private bool useLeftStick,
        invertYAxis;

    public CameraGamePadController(bool enabled, bool useLeftStick, bool invertYAxis, ICameraTarget target)
        : base(enabled, target)
    {
        (this.useLeftStick, this.invertYAxis) = (useLeftStick, invertYAxis);
        // The base constructor has already bound the mouse, but to a set that this call throws
        // away and fills anew. In a derived class it reaches the override before that class's
        // constructor body has run.
        SetBindings(useLeftStick, invertYAxis);
    }

    public void ChangeInputSticks(bool useLeftStick)
    {
        this.useLeftStick = useLeftStick;
        SetBindings(useLeftStick, invertYAxis);
    }

    public void ChangeYAxisInvert(bool inverted)
    {
        invertYAxis = inverted;
        SetBindings(useLeftStick, inverted);
    }

    public override void Update()
    {
        if (!IsEnabled)
            return;
        if (actionSet.LastInputType != BindingSourceType.Device)
        {
            base.Update();
            return;
        }
        // A stick gives a speed, unlike a drag, so the camera must turn equally fast at every frame rate.
        float sixtieths = MathF.Min(Clock.UnscaledDelta, LongestFrame) * 60f;
        // A stick held fully over gives 0.45 × 2 = 0.9 a frame at 30 frames a second and 0.45 at
        // 60: 27 a second either way.
        Vector2 stick = actionSet.PanStick.Value;
        float triggers = actionSet.ZoomTriggers.Value;
        if (stick != Vector2.Zero)
            target.MoveCamera(stick * (MOVEMENT_MULTIPLIER * sixtieths));
        if (triggers != 0f)
            target.ZoomCamera(triggers * (ZOOM_MULTIPLIER * sixtieths));
    }

    protected virtual void SetBindings(bool useLeftStick, bool invertYAxis)
    {
        // Must come first, as bindings added earlier would go with the old set.
        RenewActions();
        SetBindings();
        var (left, right, up, down) = useLeftStick
            ? (
                InputControl.LeftStickLeft,
                InputControl.LeftStickRight,
                InputControl.LeftStickUp,
                InputControl.LeftStickDown
            )
            : (
                InputControl.RightStickLeft,
                InputControl.RightStickRight,
                InputControl.RightStickUp,
                InputControl.RightStickDown
            );
        actionSet.PanStickLeft.AddBinding(left);
        actionSet.PanStickRight.AddBinding(right);
        // Inverting swaps the two controls of the stick; drags keep their direction.
        actionSet.PanStickDown.AddBinding(invertYAxis ? up : down);
        actionSet.PanStickUp.AddBinding(invertYAxis ? down : up);
        actionSet.ZoomInTrigger.AddBinding(InputControl.RightTrigger);
        actionSet.ZoomOutTrigger.AddBinding(InputControl.LeftTrigger);
    }
}
