/*
 * Holds the widgets that InGameControlsTemplate assigns and InGameControls drives.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class InGameControlsUI : UI
{
    public ButtonExtended accel = null!,
        brake = null!,
        pause = null!,
        respawn = null!,
        cameraSwitch = null!,
        takeScreenshot = null!;
    public ButtonDPad leftRight = null!;
    /// <summary>
    /// The first three switch independently, while low, drive and high share a toggle group.
    /// </summary>
    public ButtonToggle frontLock = null!,
        fourWheelDrive = null!,
        rearLock = null!,
        low = null!,
        drive = null!,
        high = null!;
    public UiGroup lockGroup = null!,
        drivingHints = null!,
        respawnHint = null!,
        endHint = null!;
    /// <summary>
    /// The label inside the respawn hint, whose wording depends on what the key would do.
    /// </summary>
    public UiText respawnText = null!;
    public Graphic flash = null!;
}
