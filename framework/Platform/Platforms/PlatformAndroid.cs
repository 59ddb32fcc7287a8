namespace JUXFramework;

public abstract class PlatformAndroid : PlatformMobile
{
    protected PlatformAndroid() { }

    public override bool CanVibrate => true;
    public override bool DeviceOrientationAvailable => true;
    public override bool TouchEnabled => true;
    public override bool ControllerSupported => true;
}
