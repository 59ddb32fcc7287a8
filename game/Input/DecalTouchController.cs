/*
 * Adds finger drags and pinches to the pad and mouse bindings that the base classes set up. Moving
 * needs no override, since finger drags arrive through Pan like those of the mouse. Turning and
 * scaling are overridden to hand over the finger's position instead of the mouse's.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class DecalTouchController : DecalGamePadController
{
    /// <summary>
    /// The last input type can outlive the touch, so the count is tested too: the overrides read
    /// Touches[0], which needs a finger on the screen.
    /// </summary>
    private bool IsUsedByTouch => actionSet.LastInputType == BindingSourceType.Other && IsTouched;

    public DecalTouchController(bool enabled, IDecalTarget target)
        : base(enabled, target)
    {
        actionSet.PanLeft.AddBinding(new TouchDragBinding(MouseControl.NegativeX));
        actionSet.PanRight.AddBinding(new TouchDragBinding(MouseControl.PositiveX));
        actionSet.PanDown.AddBinding(new TouchDragBinding(MouseControl.NegativeY));
        actionSet.PanUp.AddBinding(new TouchDragBinding(MouseControl.PositiveY));
        actionSet.ScaleRotateUp.AddBinding(new TouchPinchBinding(movingIn: true));
        actionSet.ScaleRotateDown.AddBinding(new TouchPinchBinding(movingIn: false));
    }

    protected override void RotateDecal()
    {
        if (IsUsedByTouch)
            target.RotateDecal(actionSet.Pan.Value, Devices.Touches[0].Position);
        else
            base.RotateDecal();
    }

    protected override void ScaleDecal()
    {
        // Takes the finger's own movement rather than Pan. IsUsedByTouch has just shown that a
        // finger is down, hence inProgress is true.
        if (IsUsedByTouch)
            target.ScaleDecal(Devices.Touches[0].Movement, Devices.Touches[0].Position, inProgress: true);
        else
            base.ScaleDecal();
    }
}
