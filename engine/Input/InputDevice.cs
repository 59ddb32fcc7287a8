using System;
using System.Numerics;
using SDL;

namespace EngineLayer;

/// <summary>
/// A pad, a wheel, the keyboard, the mouse or the screen's touches, with the controls that its profile gives it.
/// </summary>
public sealed unsafe class InputDevice
{
    // Worn sticks rest up to this far from their centre, and don't quite reach their edge.
    private const float StickDeadZone = 0.15f,
        StickEnd = 0.95f,
        TriggerDeadZone = 0.05f;

    // Some sticks rest even farther out, and never quite still. A player who uses mouse and keys must not notice.
    internal const float LeastUse = 0.2f;
    private const int LeftTriggerAxis = 4;
    internal const int CrossSides = 4;

    private readonly DeviceProfile profile;
    private readonly ControlMapping[] buttonMappings,
        analogMappings;
    private readonly SDL_Gamepad* gamepad;
    private readonly SDL_Joystick* joystick;
    private readonly float[] axes; // as the device reports them
    private readonly float[] cleanAxes; // without what sticks do at rest
    private readonly bool[] axisMoved;
    private readonly bool[] buttons;
    private readonly Latch[][] controls = [new Latch[(int)InputControl.Count], new Latch[(int)InputControl.Count]];
    private readonly float[] live = new float[(int)InputControl.Count];
    private bool isHeld; // whether any control is pressed or pushed for certain

    public string Name => profile.Name;
    public InputDeviceClass DeviceClass => profile.DeviceClass;
    public InputDeviceStyle DeviceStyle => profile.DeviceStyle;

    /// <summary>An id that is new each time the device is plugged in.</summary>
    public Guid Id { get; } = Guid.NewGuid();

    internal SDL_JoystickID JoystickId { get; }
    internal bool IsGamepad => gamepad is not null;
    internal bool ReadsMachine => joystick is null && gamepad is null;

    /// <summary>A device that reads the machine's own keyboard, mouse or screen, or nothing at all.</summary>
    public InputDevice(DeviceProfile profile)
        : this(profile, null, null, default, 0, 0) { }

    internal InputDevice(
        DeviceProfile profile,
        SDL_Gamepad* gamepad,
        SDL_Joystick* joystick,
        SDL_JoystickID id,
        int axisCount,
        int buttonCount
    )
    {
        this.profile = profile;
        this.gamepad = gamepad;
        this.joystick = joystick;
        JoystickId = id;
        axes = new float[axisCount];
        cleanAxes = new float[axisCount];
        axisMoved = new bool[axisCount];
        buttons = new bool[buttonCount];
        buttonMappings = [.. profile.ButtonMappings];
        analogMappings = [.. profile.AnalogMappings];
    }

    /// <summary>The value of a control, from 0 to 1.</summary>
    public float GetValue(InputControl control) =>
        this == Devices.Any ? Devices.LargestValue(control) : controls[(int)Devices.CurrentClock][(int)control].Value;

    public bool IsPressed(InputControl control) => GetValue(control) != 0f;

    /// <summary>An axis by its number, from -1 to 1; 0 for one it doesn't have.</summary>
    public float JoystickAxis(int number) => (uint)number < (uint)cleanAxes.Length ? cleanAxes[number] : 0f;

    public bool IsJoystickButtonHeld(int number) => (uint)number < (uint)buttons.Length && buttons[number];

    /// <summary>Shakes the device.</summary>
    /// <param name="low">Strength of the slow motor, 0 to 1.</param>
    /// <param name="high">Strength of the fast motor, 0 to 1.</param>
    /// <returns>False when it can't shake.</returns>
    public bool Vibrate(float low, float high, float seconds)
    {
        ushort slow = (ushort)(Numbers.Clamp01(low) * ushort.MaxValue),
            fast = (ushort)(Numbers.Clamp01(high) * ushort.MaxValue);
        uint milliseconds = (uint)(MathF.Max(0f, seconds) * 1000f);
        if (gamepad is not null)
            return SDL3.SDL_RumbleGamepad(gamepad, slow, fast, milliseconds);
        return joystick is not null && SDL3.SDL_RumbleJoystick(joystick, slow, fast, milliseconds);
    }

    public override string ToString() => Name;

    /// <summary>
    /// Reads what was already held when the device was plugged in, since events only tell what changes.
    /// </summary>
    internal void ReadState()
    {
        for (int i = 0; i < axes.Length; i++)
            SetAxis(
                i,
                IsGamepad ? SDL3.SDL_GetGamepadAxis(gamepad, (SDL_GamepadAxis)i) : SDL3.SDL_GetJoystickAxis(joystick, i)
            );
        for (int i = 0; i < buttons.Length; i++) // a joystick answers "no" for the sides of its cross
            SetButton(
                i,
                IsGamepad
                    ? SDL3.SDL_GetGamepadButton(gamepad, (SDL_GamepadButton)i)
                    : SDL3.SDL_GetJoystickButton(joystick, i)
            );
    }

    internal void SetButton(int number, bool down)
    {
        if ((uint)number >= (uint)buttons.Length)
            return;
        buttons[number] = down;
        Refresh();
    }

    /// <summary>
    /// Sets the direction cross of a joystick, whose four sides are its last buttons: up, right, down, left.
    /// </summary>
    internal void SetCross(byte directions)
    {
        for (int i = 0; i < CrossSides; i++)
            buttons[buttons.Length - CrossSides + i] = (directions & 1 << i) != 0;
        Refresh();
    }

    internal void SetAxis(int number, short value)
    {
        if ((uint)number >= (uint)axes.Length)
            return;
        axes[number] = Math.Max(value / 32767f, -1f);
        axisMoved[number] |= value != 0;
        if (gamepad is null)
            cleanAxes[number] = axes[number];
        else if (number >= LeftTriggerAxis)
            cleanAxes[number] = Numbers.InverseLerp(TriggerDeadZone, 1f, axes[number]);
        else
            CleanStick(number & ~1);
        Refresh();
    }

    /// <summary>Updates the controls from the current state of their sources.</summary>
    internal void Refresh()
    {
        Span<float> values = stackalloc float[(int)InputControl.Count];
        values.Clear();
        foreach (var mapping in buttonMappings)
            if (mapping.Source.GetState(this))
                values[(int)mapping.Target] = 1f;
        foreach (var mapping in analogMappings)
        {
            float value = Read(mapping);
            if (MathF.Abs(value) > MathF.Abs(values[(int)mapping.Target]))
                values[(int)mapping.Target] = value;
        }
        bool isUsed = false;
        isHeld = false;
        for (int i = 0; i < values.Length; i++)
        {
            isHeld |= MathF.Abs(values[i]) >= LeastUse;
            if (values[i] == live[i])
                continue;
            bool wasPressed = live[i] != 0f,
                isPressed = values[i] != 0f;
            live[i] = values[i];
            isUsed |= MathF.Abs(values[i]) >= LeastUse;
            foreach (var clock in controls)
                clock[i].Set(values[i]);
            if (isPressed != wasPressed)
                Devices.NotePress((InputControl)i, isPressed);
        }
        if (isUsed)
            Devices.NoteUse(this);
    }

    internal float ValueNow(InputControl control) => live[(int)control];

    /// <summary>Whether a value may be no more than the drift of a pad that nobody holds.</summary>
    internal bool MayDrift(float value) =>
        IsGamepad && !isHeld && MathF.Abs(value) < LeastUse && Devices.Active != this;

    /// <summary>Releases everything when the device is unplugged.</summary>
    internal void LetGo()
    {
        for (int i = 0; i < live.Length; i++)
            if (live[i] != 0f)
                Devices.NotePress((InputControl)i, isDown: false);
    }

    internal void Advance(InputClock clock)
    {
        var latches = controls[(int)clock];
        for (int i = 0; i < latches.Length; i++)
            latches[i].Advance();
    }

    /// <summary>Reads the pull on the device in g. At rest it points down.</summary>
    internal bool TryReadAcceleration(out Vector3 acceleration)
    {
        acceleration = default;
        const SDL_SensorType kind = SDL_SensorType.SDL_SENSOR_ACCEL;
        if (gamepad is null || !SDL3.SDL_GamepadHasSensor(gamepad, kind))
            return false;
        if (!SDL3.SDL_GamepadSensorEnabled(gamepad, kind))
            SDL3.SDL_SetGamepadSensorEnabled(gamepad, kind, true);
        float* data = stackalloc float[3];
        if (!SDL3.SDL_GetGamepadSensorData(gamepad, kind, data, 3))
            return false;
        acceleration = new Vector3(data[0], data[1], data[2]) / -SDL3.SDL_STANDARD_GRAVITY;
        return true;
    }

    internal void Close()
    {
        if (gamepad is not null)
            SDL3.SDL_CloseGamepad(gamepad);
        else if (joystick is not null)
            SDL3.SDL_CloseJoystick(joystick);
    }

    // The dead zone is round, so that a stick can be pushed at any angle without catching on the axes.
    private void CleanStick(int first)
    {
        var stick = new Vector2(axes[first], axes[first + 1]);
        float length = stick.Length();
        if (length > 0f)
            stick *= Numbers.InverseLerp(StickDeadZone, StickEnd, length) / length;
        (cleanAxes[first], cleanAxes[first + 1]) = (stick.X, stick.Y);
    }

    private float Read(ControlMapping mapping)
    {
        if (mapping is { IgnoreInitialZero: true, Source: JoystickAxisSource axis } && !HasMoved(axis.Number))
            return 0f;
        var (from, to) = mapping.SourceRange;
        float share = Numbers.InverseLerp(from, to, mapping.Source.GetValue(this));
        float value = Numbers.Lerp(mapping.TargetRange.From, mapping.TargetRange.To, share);
        return Numbers.InverseLerp(profile.LowerDeadZone, profile.UpperDeadZone, MathF.Abs(value))
            * Numbers.Sign(value);
    }

    private bool HasMoved(int axis) => (uint)axis < (uint)axisMoved.Length && axisMoved[axis];
}
