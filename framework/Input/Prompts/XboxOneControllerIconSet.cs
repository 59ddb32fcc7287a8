/*
 * Ties the icon set named "xboxOne_icon_set" to the XboxOne device style.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class XboxOneControllerIconSet() : ControllerIconSet("xboxOne_icon_set")
{
    public override InputDeviceStyle Style => InputDeviceStyle.XboxOne;
}
