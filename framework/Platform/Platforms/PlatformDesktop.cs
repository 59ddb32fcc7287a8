namespace JUXFramework;

/// <summary>
/// Played with keyboard or gamepad at a desk or a television: no touch, no tilt, nothing in the player's hand that
/// vibrates.
/// </summary>
public abstract class PlatformDesktop : PlatformBase
{
    private protected PlatformDesktop() { }

    public override bool IsMobile => false;
    public override bool IsConsole => false;
    public override bool CanVibrate => false;
    public override bool DeviceOrientationAvailable => false;
    public override bool TouchEnabled => false;
    public override bool ControllerSupported => true;
    public override bool CanRestorePurchases => false;
    public override bool InAppPurchasesAllowed => false;
    public override bool AnalyticsEnabled => true;
    public override ControlType DefaultControlType => ControlType.Keyboard;
    public override Resolution[] AvailableResolutions => DistinctResolutions(DisplayModes, preferHighRates: false);
}
