/*
 * Describes iOS devices: beyond the mobile defaults, they support vibration, tilt, touch,
 * gamepads, purchases and the restoring of purchases.
 */
namespace JUXFramework;

public sealed class PlatformAppleAppStore : PlatformMobile
{
    public override string Name => "iOS";
    public override bool CanVibrate => true;
    public override bool DeviceOrientationAvailable => true;
    public override bool TouchEnabled => true;
    public override bool ControllerSupported => true;
    public override bool CanRestorePurchases => true;
    public override bool InAppPurchasesAllowed => true;
}
