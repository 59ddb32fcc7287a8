using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class DecalTouchController : DecalGamePadController
{
    private bool IsUsedByTouch => actionSet.LastInputType == BindingSourceType.Other && IsTouched;

    public DecalTouchController(bool enabled, IDecalTarget target) : base(enabled, target)
    {
        actionSet.PanLeft.AddDefaultBinding(new TouchDragBinding(MouseControl.NegativeX));
        actionSet.PanRight.AddDefaultBinding(new TouchDragBinding(MouseControl.PositiveX));
        actionSet.PanDown.AddDefaultBinding(new TouchDragBinding(MouseControl.NegativeY));
        actionSet.PanUp.AddDefaultBinding(new TouchDragBinding(MouseControl.PositiveY));
        actionSet.ScaleRotateUp.AddDefaultBinding(new TouchPinchBinding(movingIn: true));
        actionSet.ScaleRotateDown.AddDefaultBinding(new TouchPinchBinding(movingIn: false));
    }

    protected override void RotateDecal()
    {
        if (IsUsedByTouch) target.RotateDecal(actionSet.Pan.Value, Devices.Touches[0].Position);
        else base.RotateDecal();
    }

    protected override void ScaleDecal()
    {
        if (IsUsedByTouch) target.ScaleDecal(Devices.Touches[0].Movement, Devices.Touches[0].Position, inProgress: true);
        else base.ScaleDecal();
    }
}
