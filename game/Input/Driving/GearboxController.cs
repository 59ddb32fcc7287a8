/*
 * Turns presses into gearbox commands for a target. At each fixed step, FixedUpdate asks the
 * Calculate methods which commands are due and then sends them in a set order. By default these
 * methods read actionSet, whose actions are created without bindings, so a subclass has to bind
 * them or override the methods to bring in another source.
 */
using JUXFramework;

namespace FOZ;

/// <summary>
/// Sends each press of a gearbox control once. It does so even while it is switched off; only a pause stops it.
/// </summary>
public abstract class GearboxController : Controller
{
    protected readonly GearboxControllerActionSet actionSet = new();
    private readonly IGearboxTarget target;

    protected override bool RunsWhilePaused => false;

    protected GearboxController(bool enabled, IGearboxTarget target)
        : base(enabled) => this.target = target;

    public override void FixedUpdate()
    {
        // All are read before the first command, which may change anything.
        bool frontLock = CalculateFrontLock(),
            rearLock = CalculateRearLock(),
            fourWheelDriveToggle = Calculate4WDToggle(),
            low = CalculateGearModeLow(),
            drive = CalculateGearModeDrive(),
            high = CalculateGearModeHigh(),
            gearModeDown = CalculateGearModeDown(),
            gearModeUp = CalculateGearModeUp();
        // Shifts by one go before the direct choices, so a direct choice has the last word. With
        // GearUp and GearModeLow pressed in the same step, the target gets GearModeUp and then
        // Low. Of several direct choices, High comes last.
        if (gearModeUp)
            target.GearModeUp();
        if (gearModeDown)
            target.GearModeDown();
        if (low)
            target.SetGearMode(TruckPhysicsController.GearMode.Low);
        if (drive)
            target.SetGearMode(TruckPhysicsController.GearMode.Drive);
        if (high)
            target.SetGearMode(TruckPhysicsController.GearMode.High);
        // The locks and the four-wheel drive follow the gear mode, so the target judges them with
        // the new mode already requested.
        if (frontLock)
            target.ToggleFrontLock();
        if (rearLock)
            target.ToggleRearLock();
        if (fourWheelDriveToggle)
            target.Toggle4WD();
    }

    public override void Destroy()
    {
        base.Destroy();
        // The set is created by this class, so it is also destroyed here. An override has to call
        // this method, or the set stays behind.
        actionSet.Destroy();
    }

    /// <summary>
    /// True only in the step of the press. An override must keep to that as well: if it stayed true
    /// while a control is held, the lock would be toggled at each step. The same goes for the other
    /// Calculate methods.
    /// </summary>
    protected virtual bool CalculateFrontLock() => actionSet.FrontLock.WasPressed;

    protected virtual bool CalculateRearLock() => actionSet.RearLock.WasPressed;

    protected virtual bool Calculate4WDToggle() => actionSet.FourWheelDriveToggle.WasPressed;

    protected virtual bool CalculateGearModeLow() => actionSet.GearModeLow.WasPressed;

    protected virtual bool CalculateGearModeHigh() => actionSet.GearModeHigh.WasPressed;

    protected virtual bool CalculateGearModeDrive() => actionSet.GearModeDrive.WasPressed;

    protected virtual bool CalculateGearModeDown() => actionSet.GearDown.WasPressed;

    protected virtual bool CalculateGearModeUp() => actionSet.GearUp.WasPressed;

    public interface IGearboxTarget : IGameTarget
    {
        void Toggle4WD();
        void ToggleFrontLock();
        void ToggleRearLock();
        void SetGearMode(TruckPhysicsController.GearMode mode);
        void GearModeUp();
        void GearModeDown();
        TruckPhysicsController.GearMode GearMode { get; }
        bool FourWheelDriveEnabled { get; }
    }
}
