/*
 * Builds the tables that tell an InputDevice which physical source drives which InputControl:
 * fixed ones for keyboard and mouse, and factory methods for pads and for other joysticks. The
 * device copies both mapping lists when it is constructed and evaluates them on every refresh. A
 * held button writes 1 to its target, then an analog mapping replaces that only with a value of
 * larger size, so several mappings may share a target and one source may feed several.
 */
using System;
using System.Collections.Generic;
using SDL;

namespace EngineLayer;

/// <summary>The profiles of devices for which there is no more exact one.</summary>
internal static class StandardProfiles
{
    /// <summary>
    /// The arrows are button mappings, so a held key pushes its stick side fully to 1, with nothing
    /// in between.
    /// </summary>
    public static readonly DeviceProfile Keyboard = new()
    {
        Name = "Keyboard",
        DeviceClass = InputDeviceClass.Keyboard,
        ButtonMappings =
        [
            FromKey(Key.Return, InputControl.Action1),
            FromKey(Key.Escape, InputControl.Action2),
            FromKey(Key.LeftArrow, InputControl.LeftStickLeft),
            FromKey(Key.RightArrow, InputControl.LeftStickRight),
            FromKey(Key.UpArrow, InputControl.LeftStickUp),
            FromKey(Key.DownArrow, InputControl.LeftStickDown),
        ],
    };

    /// <summary>
    /// Only two buttons become controls here; movement and the wheel are read through
    /// MouseBindingSource instead.
    /// </summary>
    public static readonly DeviceProfile Mouse = new()
    {
        Name = "Mouse",
        DeviceClass = InputDeviceClass.Mouse,
        ButtonMappings =
        [
            new() { Source = new MouseButtonSource(MouseControl.LeftButton), Target = InputControl.Button0 },
            new() { Source = new MouseButtonSource(MouseControl.RightButton), Target = InputControl.Button1 },
        ],
    };

    // The platform library brings every known pad into this one layout.
    private static readonly ControlMapping[] padButtons =
    [
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, InputControl.Action1),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST, InputControl.Action2),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST, InputControl.Action3),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH, InputControl.Action4),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK, InputControl.Back),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START, InputControl.Start),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START, InputControl.Options),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START, InputControl.Menu),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_MISC1, InputControl.Capture),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_STICK, InputControl.LeftStickButton),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_STICK, InputControl.RightStickButton),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER, InputControl.LeftBumper),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER, InputControl.RightBumper),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT, InputControl.DPadLeft),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT, InputControl.DPadRight),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP, InputControl.DPadUp),
        FromButton(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN, InputControl.DPadDown),
    ];

    /// <summary>
    /// A stick axis needs two mappings, one for each half of its range, while a trigger needs one.
    /// The numbers are those of SDL_GamepadAxis, by which InputDevice.ReadState fills its axes, and
    /// the triggers must stay at 4 and 5, because InputDevice cleans axes below 4 as stick pairs.
    /// </summary>
    private static readonly ControlMapping[] padAxes =
    [
        FromAxis(0, InputControl.LeftStickLeft, -1f),
        FromAxis(0, InputControl.LeftStickRight, 1f),
        FromAxis(1, InputControl.LeftStickUp, -1f),
        FromAxis(1, InputControl.LeftStickDown, 1f),
        FromAxis(2, InputControl.RightStickLeft, -1f),
        FromAxis(2, InputControl.RightStickRight, 1f),
        FromAxis(3, InputControl.RightStickUp, -1f),
        FromAxis(3, InputControl.RightStickDown, 1f),
        FromAxis(4, InputControl.LeftTrigger, 1f),
        FromAxis(5, InputControl.RightTrigger, 1f),
    ];

    /// <summary>
    /// The type decides only the button symbols, with None for types not listed; the mappings are
    /// the same shared arrays for every pad.
    /// </summary>
    public static DeviceProfile Gamepad(string name, SDL_GamepadType type) =>
        new()
        {
            Name = name,
            DeviceClass = InputDeviceClass.Controller,
            DeviceStyle = type switch
            {
                SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOX360 => InputDeviceStyle.Xbox360,
                SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOXONE => InputDeviceStyle.XboxOne,
                SDL_GamepadType.SDL_GAMEPAD_TYPE_PS3 => InputDeviceStyle.PlayStation3,
                // The PlayStation 5 has the same symbols.
                SDL_GamepadType.SDL_GAMEPAD_TYPE_PS4 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS5 =>
                    InputDeviceStyle.PlayStation4,
                SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_PRO
                or SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_PAIR
                or SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_LEFT
                or SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_RIGHT => InputDeviceStyle.Nintendo,
                _ => InputDeviceStyle.None,
            },
            ButtonMappings = padButtons,
            AnalogMappings = padAxes,
        };

    /// <summary>
    /// Makes a profile for wheels and sticks that have none: all buttons by number, the first axis as two sides to
    /// steer with.
    /// </summary>
    public static DeviceProfile Joystick(string name, int axes, int buttons, bool isWheel)
    {
        // The count in buttons leaves out the direction cross, whose four sides are numbered after
        // the real buttons.
        var buttonMappings = new List<ControlMapping>();
        // Stops at 20 because the target is found by counting up from Button0: an index of 20
        // would land on Analog0.
        for (int i = 0; i < Math.Min(buttons, 20); i++)
            buttonMappings.Add(new() { Source = new JoystickButtonSource(i), Target = InputControl.Button0 + i });
        // The first four buttons also act as face buttons, so pressing button 0 sets both Button0
        // and Action1.
        for (int i = 0; i < Math.Min(buttons, 4); i++)
            buttonMappings.Add(new() { Source = new JoystickButtonSource(i), Target = InputControl.Action1 + i });
        // Must keep the order in which InputDevice.SetCross unpacks its bits, from bit 0 for up to
        // bit 3 for left.
        InputControl[] cross =
        [
            InputControl.DPadUp,
            InputControl.DPadRight,
            InputControl.DPadDown,
            InputControl.DPadLeft,
        ];
        // With 12 buttons the sides are 12 to 15. SetCross writes to the last four entries of the
        // device's buttons, so the device must be created with four more than the count given
        // here.
        for (int i = 0; i < cross.Length; i++)
            buttonMappings.Add(new() { Source = new JoystickButtonSource(buttons + i), Target = cross[i] });

        var analogMappings = new List<ControlMapping>();
        if (axes > 0)
        {
            // Steering half way to the left, -0.5, is half of the range from 0 to -1 and so drives
            // Analog0, not Analog1.
            analogMappings.Add(FromAxis(0, InputControl.Analog0, -1f));
            analogMappings.Add(FromAxis(0, InputControl.Analog1, 1f));
        }
        // Axis 3 exists only when there are at least four axes.
        if (isWheel && axes > 3)
        {
            // Most wheels with three pedals have the clutch on the second axis, then the accelerator and the brake.
            analogMappings.Add(Pedal(2, InputControl.RightTrigger));
            analogMappings.Add(Pedal(3, InputControl.LeftTrigger));
        }
        // Axes of a device that isn't a gamepad skip the stick and trigger cleaning in
        // InputDevice, so this small dead zone is what quiets them near rest.
        return new DeviceProfile
        {
            Name = name,
            DeviceClass = InputDeviceClass.Controller,
            LowerDeadZone = 0.02f,
            ButtonMappings = buttonMappings,
            AnalogMappings = analogMappings,
        };
    }

    private static ControlMapping FromKey(Key key, InputControl target) =>
        new() { Source = new KeySource(key), Target = target };

    /// <summary>
    /// The cast works because InputDevice.ReadState stores each pad button under its
    /// SDL_GamepadButton number.
    /// </summary>
    private static ControlMapping FromButton(SDL_GamepadButton button, InputControl target) =>
        new() { Source = new JoystickButtonSource((int)button), Target = target };

    /// <summary>
    /// The sign of end picks the half of the axis: 1 for the positive side, -1 for the negative
    /// one.
    /// </summary>
    private static ControlMapping FromAxis(int axis, InputControl target, float end) =>
        new()
        {
            Source = new JoystickAxisSource(axis),
            Target = target,
            SourceRange = (0f, end),
        };

    /// <summary>
    /// The range runs backwards: 1 is a released pedal, -1 a fully pressed one, and 0 lies half
    /// way. An axis that has not reported yet also stands at 0, which would read as a half-pressed
    /// pedal, so the mapping gives 0 until the axis has once reported something else.
    /// </summary>
    private static ControlMapping Pedal(int axis, InputControl target) =>
        new()
        {
            Source = new JoystickAxisSource(axis),
            Target = target,
            SourceRange = (1f, -1f),
            IgnoreInitialZero = true,
        };
}
