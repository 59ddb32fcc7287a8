namespace EngineLayer;

/// <summary>The controls that a device can have, whoever made it. Sticks have four sides, each from 0 to 1.</summary>
public enum InputControl
{
    None,

    LeftStickLeft,
    LeftStickRight,
    LeftStickUp,
    LeftStickDown,
    LeftStickButton,
    RightStickLeft,
    RightStickRight,
    RightStickUp,
    RightStickDown,
    RightStickButton,
    DPadLeft,
    DPadRight,
    DPadUp,
    DPadDown,
    LeftTrigger,
    RightTrigger,
    LeftBumper,
    RightBumper,

    /// <summary>The lower face button.</summary>
    Action1,

    /// <summary>The right face button.</summary>
    Action2,

    /// <summary>The left face button.</summary>
    Action3,

    /// <summary>The upper face button.</summary>
    Action4,

    // Makers name the same button differently: pressing it presses all three.
    Start,
    Options,
    Menu,

    Back,
    Capture,

    Button0,
    Button1,
    Button2,
    Button3,
    Button4,
    Button5,
    Button6,
    Button7,
    Button8,
    Button9,
    Button10,
    Button11,
    Button12,
    Button13,
    Button14,
    Button15,
    Button16,
    Button17,
    Button18,
    Button19,

    Analog0,
    Analog1,
    Analog2,
    Analog3,
    Analog4,
    Analog5,
    Analog6,
    Analog7,
    Analog8,
    Analog9,

    Count,
}
