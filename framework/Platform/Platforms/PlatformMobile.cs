/*
 * Sets touch as the default control and turns analytics on, leaving sensors, vibration and
 * purchases to subclasses.
 */
namespace JUXFramework;

/// <summary>Phones and tablets.</summary>
public abstract class PlatformMobile : PlatformBase
{
    protected PlatformMobile() { }

    public override bool IsMobile => true;
    public override bool IsConsole => false;
    public override bool AnalyticsEnabled => true;
    public override ControlType DefaultControlType => ControlType.Touch;
}
