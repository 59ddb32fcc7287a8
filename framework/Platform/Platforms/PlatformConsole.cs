/*
 * Adapts the desktop settings for consoles: a gamepad is the default control and analytics are
 * off.
 */
namespace JUXFramework;

public abstract class PlatformConsole : PlatformDesktop
{
    private protected PlatformConsole() { }

    public override bool IsConsole => true;
    public override bool AnalyticsEnabled => false;
    public override ControlType DefaultControlType => ControlType.Controller;
}
