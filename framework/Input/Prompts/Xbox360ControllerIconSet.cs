/*
 * Ties the icon set named "xbox360_icon_set" to the Xbox360 device style.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class Xbox360ControllerIconSet() : ControllerIconSet("xbox360_icon_set")
{
    public override InputDeviceStyle Style => InputDeviceStyle.Xbox360;
}
