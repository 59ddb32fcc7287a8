using System;

namespace EngineLayer;

/// <summary>A button, the wheel or one side of the mouse's movement.</summary>
public class MouseBindingSource(MouseControl control) : BindingSource
{
    // Brings a quick sweep of the mouse to about what a stick gives.
    private const float ValuePerPixel = 0.05f;

    public MouseControl Control => control;
    public override string Name { get; } = control.ToString();
    public override string DeviceName => "Mouse";
    public override InputDeviceClass DeviceClass => InputDeviceClass.Mouse;
    public override BindingSourceType BindingSourceType => BindingSourceType.Mouse;

    /// <summary>1 for a pressed button, notches of the wheel, or a movement that is not limited to 1.</summary>
    public override float GetValue(InputDevice device) =>
        control switch
        {
            MouseControl.NegativeX => MathF.Max(0f, -Devices.MouseMovement.X) * ValuePerPixel,
            MouseControl.PositiveX => MathF.Max(0f, Devices.MouseMovement.X) * ValuePerPixel,
            MouseControl.NegativeY => MathF.Max(0f, -Devices.MouseMovement.Y) * ValuePerPixel,
            MouseControl.PositiveY => MathF.Max(0f, Devices.MouseMovement.Y) * ValuePerPixel,
            MouseControl.WheelUp => MathF.Max(0f, Devices.Scroll.Y),
            MouseControl.WheelDown => MathF.Max(0f, -Devices.Scroll.Y),
            _ => Devices.IsDown(control) ? 1f : 0f,
        };
}
