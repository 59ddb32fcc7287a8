namespace JUXFramework;

/// <summary>The devices that a player can drive with. The numbers are in the saved controls settings.</summary>
public enum ControlType
{
    Controller = 0,
    Touch = 1,
    Tilt = 2,
    Keyboard = 3,
    Wheel = 4,
}
