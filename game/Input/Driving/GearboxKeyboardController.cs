/*
 * Adds keys to the actions of the gearbox and holds an optional screen for derived classes to
 * report its state to.
 */
using EngineLayer;

namespace FOZ;

public class GearboxKeyboardController : GearboxTouchController
{
    /// <summary>
    /// Null until SetUITarget has been called, so a derived class must check it before each use.
    /// </summary>
    protected IGearboxUITarget? uiTarget { get; private set; }

    public GearboxKeyboardController(bool enabled, IGearboxTarget target)
        : base(enabled, target)
    {
        actionSet.GearUp.AddBinding(Key.Shift);
        actionSet.GearDown.AddBinding(Key.Control);
        actionSet.FrontLock.AddBinding(Key.Digit1);
        actionSet.FourWheelDriveToggle.AddBinding(Key.Digit2);
        actionSet.RearLock.AddBinding(Key.Digit3);
    }

    /// <summary>
    /// A second call replaces the first target.
    /// </summary>
    public void SetUITarget(IGearboxUITarget target) => uiTarget = target;

    /// <summary>A screen that shows the state of the gearbox.</summary>
    public interface IGearboxUITarget
    {
        void UpdateState(bool fourWheelDrive, bool frontLock, bool rearLock, TruckPhysicsController.GearMode gearMode);
    }
}
