namespace JUXFramework;

/// <summary>
/// The buttons of a pad that can stand beside a control of a screen, and a stick that is tilted sideways.
/// </summary>
public enum ActionableType
{
    None = 0,
    Left = 1,
    Right = 2,
    Up = 3,
    Down = 4,
    Action1 = 5,
    Action2 = 6,
    Action3 = 7,
    Action4 = 8,
    Options = 9,
    LeftBumper = 10,
    RightBumper = 11,
    LeftTrigger = 12,
    RightTrigger = 13,
    DPadLeft = 14,
    DPadRight = 15,
    DPadUp = 16,
    DPadDown = 17,
    LeftStickButton = 18,
    RightStickButton = 19,
    RightStick = 20,

    Confirm = Action1,
    Cancel = Action2,
}
