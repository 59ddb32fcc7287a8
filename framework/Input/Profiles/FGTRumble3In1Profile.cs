/*
 * Maps the numbered buttons and axes of one steering wheel to the controls of a pad. The
 * constructor fills both tables through the helpers Button and Axis; only an axis also needs a
 * range. The inherited Meta marks the device as a steering wheel.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class FGTRumble3In1Profile : SteeringWheelControllerProfile
{
    public FGTRumble3In1Profile()
    {
        Name = "FGT Rumble 3-in-1";
        DeviceClass = InputDeviceClass.Controller;
        // This style makes Actionables choose the PlayStation 3 pictures for the prompts.
        DeviceStyle = InputDeviceStyle.PlayStation3;
        JoystickNames = ["FGT Rumble 3-in-1"];
        SupportedPlatforms = ["Windows", "OSX"];
        (LowerDeadZone, UpperDeadZone) = (0.05f, 0.95f);
        ButtonMappings =
        [
            Button("X", InputControl.Action3, 0),
            Button("A", InputControl.Action1, 1),
            Button("B", InputControl.Action2, 2),
            Button("Y", InputControl.Action4, 3),
            Button("Left Bumper", InputControl.LeftBumper, 4),
            Button("Right Bumper", InputControl.RightBumper, 5),
            Button("Back", InputControl.Back, 8),
            Button("Start", InputControl.Start, 9),
            Button("Left Stick Button", InputControl.LeftStickButton, 10),
            Button("Right Stick Button", InputControl.RightStickButton, 11),
        ];
        // Both steering entries read axis 0 and share it out by sign: -0.5 is halfway along the
        // range of Steering Left and outside that of Steering Right.
        AnalogMappings =
        [
            // The pedals rest at 1 and are fully pressed at -1.
            Axis("Accelerator", InputControl.RightTrigger, 2, (1f, -1f), ignoreInitialZero: true),
            Axis("Brake", InputControl.LeftTrigger, 1, (1f, -1f), ignoreInitialZero: true),
            Axis("Steering Left", InputControl.Analog0, 0, (0f, -1f)),
            Axis("Steering Right", InputControl.Analog1, 0, (0f, 1f)),
        ];
    }

    private static ControlMapping Button(string handle, InputControl target, int number) =>
        new()
        {
            Handle = handle,
            Target = target,
            Source = new JoystickButtonSource(number),
        };

    /// <summary>
    /// In a pedal's range from 1 to -1, a reading of 0 means half pressed. The pedals therefore set
    /// ignoreInitialZero, while the steering, which rests at 0, doesn't need it.
    /// </summary>
    private static ControlMapping Axis(
        string handle,
        InputControl target,
        int number,
        (float, float) range,
        bool ignoreInitialZero = false
    ) =>
        new()
        {
            Handle = handle,
            Target = target,
            Source = new JoystickAxisSource(number),
            SourceRange = range,
            IgnoreInitialZero = ignoreInitialZero,
        };
}
