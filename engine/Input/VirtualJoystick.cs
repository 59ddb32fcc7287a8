using System;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;

namespace EngineLayer;

/// <summary>
/// A pad or wheel that exists only in the platform library; to everything above, it is as real as any other.
/// </summary>
internal sealed unsafe class VirtualJoystick : IDisposable
{
    private readonly SDL_JoystickID id;
    private SDL_Joystick* joystick;

    public VirtualJoystick(string name, bool isWheel)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"); // a hidden window never has the focus
        nint nameBytes = Marshal.StringToCoTaskMemUTF8(name);
        try
        {
            var sensor = new SDL_VirtualJoystickSensorDesc { type = SDL_SensorType.SDL_SENSOR_ACCEL, rate = 100f };
            // A pad's USB numbers decide whose symbols it has.
            var (vendor, product) = name switch
            {
                "Xbox" => (0x045E, 0x02EA),
                "PlayStation" => (0x054C, 0x09CC),
                _ => (0, 0),
            };
            var description = new SDL_VirtualJoystickDesc
            {
                vendor_id = (ushort)vendor,
                product_id = (ushort)product,
                nsensors = 1,
                sensors = &sensor,
                version = (uint)sizeof(SDL_VirtualJoystickDesc),
                type = (ushort)(
                    isWheel ? SDL_JoystickType.SDL_JOYSTICK_TYPE_WHEEL : SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD
                ),
                naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
                nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
                nhats = 1,
                name = (byte*)nameBytes,
            };
            id = SDL3.SDL_AttachVirtualJoystick(&description);
        }
        finally
        {
            Marshal.FreeCoTaskMem(nameBytes);
        }
        joystick = SDL3.SDL_OpenJoystick(id);
        if (joystick is null)
            throw new InvalidOperationException($"The virtual joystick could not be opened: {SDL3.SDL_GetError()}");
    }

    // The library compares states, so each change is reported at once. Otherwise a press and its end would cancel out.

    public void SetButton(int number, bool down)
    {
        SDL3.SDL_SetJoystickVirtualButton(joystick, number, down);
        SDL3.SDL_UpdateJoysticks();
    }

    public void SetCross(byte directions)
    {
        SDL3.SDL_SetJoystickVirtualHat(joystick, 0, directions);
        SDL3.SDL_UpdateJoysticks();
    }

    public void SetAxis(int number, float value)
    {
        Move(number, value);
        SDL3.SDL_UpdateJoysticks();
    }

    public void SetStick(Vector2 push)
    {
        Move(0, push.X);
        Move(1, push.Y);
        SDL3.SDL_UpdateJoysticks();
    }

    /// <param name="pull">The pull on the device in g, as in <see cref="Devices.Acceleration"/>.</param>
    public void SetAcceleration(Vector3 pull)
    {
        pull *= -SDL3.SDL_STANDARD_GRAVITY;
        SDL3.SDL_SendJoystickVirtualSensorData(
            joystick,
            SDL_SensorType.SDL_SENSOR_ACCEL,
            SDL3.SDL_GetTicksNS(),
            &pull.X,
            3
        );
        SDL3.SDL_UpdateJoysticks();
    }

    public void Dispose()
    {
        if (joystick is null)
            return;
        SDL3.SDL_CloseJoystick(joystick);
        SDL3.SDL_DetachVirtualJoystick(id);
        joystick = null;
    }

    private void Move(int axis, float value) =>
        SDL3.SDL_SetJoystickVirtualAxis(joystick, axis, (short)(Numbers.Clamp(value, -1f, 1f) * 32767f));
}
