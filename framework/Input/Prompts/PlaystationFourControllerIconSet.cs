/*
 * Supplies the prompt pictures for pads of the PlayStation 4 style.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class PlaystationFourControllerIconSet() : ControllerIconSet("playstation4_icon_set")
{
    public override InputDeviceStyle Style => InputDeviceStyle.PlayStation4;
}
