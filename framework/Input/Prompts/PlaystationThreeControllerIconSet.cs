/*
 * Supplies the prompt pictures for pads of the PlayStation 3 style.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class PlaystationThreeControllerIconSet() : ControllerIconSet("playstation3_icon_set")
{
    public override InputDeviceStyle Style => InputDeviceStyle.PlayStation3;
}
