using EngineLayer;

namespace FOZ;

public class GearboxKeyboardController : GearboxTouchController
{
    protected IGearboxUITarget? uiTarget { get; private set; }

    public GearboxKeyboardController(bool enabled, IGearboxTarget target) : base(enabled, target)
    {
        actionSet.GearUp.AddDefaultBinding(Key.Shift);
        actionSet.GearDown.AddDefaultBinding(Key.Control);
        actionSet.FrontLock.AddDefaultBinding(Key.Digit1);
        actionSet.FourWheelDriveToggle.AddDefaultBinding(Key.Digit2);
        actionSet.RearLock.AddDefaultBinding(Key.Digit3);
    }

    public void SetUITarget(IGearboxUITarget target) => uiTarget = target;

    /// <summary>A screen that shows the state of the gearbox.</summary>
    public interface IGearboxUITarget
    {
        void UpdateState(bool fourWheelDrive, bool frontLock, bool rearLock, TruckPhysicsController.GearMode gearMode);
    }
}
