using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using SDL;

namespace EngineLayer;

/// <summary>
/// Everything the player can press, push and turn. Game code mostly reads it through an <see cref="ActionSet"/>. During
/// a physics step, values are those of the step clock, elsewhere those of the frame clock. Each clock sees every press
/// once.
/// </summary>
public static unsafe partial class Devices
{
    private static readonly List<InputDevice> attached = [];
    private static readonly List<(InputDevice Device, bool IsNew)> changes = []; // not announced yet
    private static readonly List<DeviceProfile> profiles = [];
    private static readonly List<ActionSet> sets = [];
    private static InputDevice? lastUsed;
    private static UiActions ui = null!;
    private static bool isTicking;

    /// <summary>
    /// All attached devices as one. Each control has the value of the device on which it is moved furthest.
    /// </summary>
    public static InputDevice Any { get; } = new(new DeviceProfile { Name = "Any" });

    /// <summary>Stands in where there is no active device.</summary>
    public static InputDevice None { get; } = new(new DeviceProfile { Name = "None" });

    public static IReadOnlyList<InputDevice> Attached => attached;

    /// <summary>The device that was used last; <see cref="None"/> at first and after it was unplugged.</summary>
    public static InputDevice Active { get; private set; } = None;

    /// <summary>
    /// Where keys, sticks and crosses move the selection on screens: x to the right and y up, each from -1 to 1. Any
    /// press, however short, lasts for at least one frame.
    /// </summary>
    public static Vector2 MenuDirection => ui.Direction.Value;

    public static bool IsPadInUse => Active.DeviceClass == InputDeviceClass.Controller;

    /// <summary>Whether the player uses the touch screen, which is a device without a class.</summary>
    public static bool IsFingerInUse => Active != None && Active.DeviceClass == InputDeviceClass.None;

    /// <summary>
    /// Increases with each update of a clock. Everything announced in the same update has the same number.
    /// </summary>
    public static ulong UpdateTick { get; private set; }

    // Raised at the beginning of a frame.
    public static event Action<InputDevice>? DeviceAttached,
        DeviceDetached,
        ActiveDeviceChanged;

    internal static InputClock CurrentClock => isTicking || Clock.IsInStep ? InputClock.Step : InputClock.Frame;

    /// <summary>
    /// Registers a profile. One with joystick names takes over the joysticks of those names, whatever maker's name
    /// comes before them. One without reads the keyboard, mouse or screen, in place of the former profile of its class.
    /// </summary>
    public static void Register(DeviceProfile profile)
    {
        if (profile.JoystickNames.Count == 0)
        {
            if (attached.Find(d => d.ReadsMachine && d.DeviceClass == profile.DeviceClass) is { } former)
                Detach(former);
            Attach(new InputDevice(profile));
            return;
        }
        profiles.Add(profile);
        foreach (var device in attached.ToArray())
        {
            if (device.ReadsMachine || FindProfile(JoystickName(device.JoystickId)) != profile)
                continue;
            Detach(device);
            Open(device.JoystickId);
        }
    }

    internal static void Start()
    {
        ui = new UiActions();
        Register(StandardProfiles.Keyboard);
        Register(StandardProfiles.Mouse);
        if (!EngineLoop.HasWindow)
            return;
        StartPlatform();
        DoubledClicks.Drop();
    }

    /// <summary>Starts reading joysticks and events, which also works without a window.</summary>
    internal static void StartPlatform()
    {
        if (!PlatformEvents.TryStart(SDL_InitFlags.SDL_INIT_EVENTS | SDL_InitFlags.SDL_INIT_GAMEPAD))
            EngineLog.Warning($"Gamepads can't be used: {SDL3.SDL_GetError()}");
    }

    /// <summary>Reads the devices, and updates the action sets of the frame clock.</summary>
    internal static void BeginFrame()
    {
        UpdateTick++;
        (typed, typedToCome) = (typedToCome, typed);
        typedToCome.Clear();
        TurnToNewPresses();
        Advance(InputClock.Frame);
        RefreshMachineDevices(); // for sources of the game's own
        Announce();
        UpdateSets(InputClock.Frame);
    }

    /// <summary>Updates the action sets of the step clock, right before their controllers read them.</summary>
    internal static void BeginTick()
    {
        UpdateTick++;
        isTicking = true;
        Advance(InputClock.Step);
        UpdateSets(InputClock.Step);
    }

    internal static void EndTick() => isTicking = false;

    internal static void Stop()
    {
        DeviceScript.Stop();
        foreach (var device in attached)
            device.Close();
        attached.Clear();
        changes.Clear();
        profiles.Clear();
        sets.Clear();
        Active = None;
        lastUsed = null;
        UpdateTick = 0;
        isTicking = false;
        ClearRaw();
    }

    internal static void Join(ActionSet set) => sets.Add(set);

    internal static void Leave(ActionSet set) => sets.Remove(set);

    internal static void NoteUse(InputDevice device)
    {
        lastUsed = device;
        // The pointer would be in the middle of the picture. A player who holds a mouse button still needs it.
        if (device.DeviceClass != InputDeviceClass.Mouse && heldButtons.Count == 0)
            ShowPointer(false);
    }

    internal static float LargestValue(InputControl control)
    {
        float largest = 0f;
        foreach (var device in attached)
        {
            float value = device.GetValue(control);
            if (MathF.Abs(value) > MathF.Abs(largest) && !device.MayDrift(value))
                largest = value;
        }
        return largest;
    }

    private static void Advance(InputClock clock)
    {
        views[(int)clock].Advance();
        foreach (var device in attached)
            device.Advance(clock);
    }

    private static void UpdateSets(InputClock clock)
    {
        foreach (var set in sets)
        {
            if (set.Clock != clock)
                continue;
            // Bindings of the game's own may throw.
            try
            {
                set.Update();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }

    private static void Announce()
    {
        // Handlers may register profiles, which changes the list.
        for (int i = 0; i < changes.Count; i++)
        {
            var (device, isNew) = changes[i];
            if (device == Active)
                Active = None;
            Tell(isNew ? DeviceAttached : DeviceDetached, device);
        }
        changes.Clear();

        if (lastUsed is null || lastUsed == Active || !attached.Contains(lastUsed))
            return;
        Active = lastUsed;
        Tell(ActiveDeviceChanged, Active);
    }

    private static void Tell(Action<InputDevice>? handlers, InputDevice device)
    {
        try
        {
            handlers?.Invoke(device);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
        }
    }

    private static void Open(SDL_JoystickID id)
    {
        string name = JoystickName(id);
        var profile = FindProfile(name);
        bool isWheel = SDL3.SDL_GetJoystickTypeForID(id) == SDL_JoystickType.SDL_JOYSTICK_TYPE_WHEEL;
        if (profile is null && !isWheel && SDL3.SDL_IsGamepad(id))
        {
            var gamepad = SDL3.SDL_OpenGamepad(id);
            if (gamepad is null)
            {
                EngineLog.Warning($"The gamepad \"{name}\" can't be opened: {SDL3.SDL_GetError()}");
                return;
            }
            profile = StandardProfiles.Gamepad(
                SDL3.SDL_GetGamepadName(gamepad) ?? name,
                SDL3.SDL_GetGamepadType(gamepad)
            );
            Attach(
                new InputDevice(
                    profile,
                    gamepad,
                    null,
                    id,
                    (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
                    (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT
                )
            );
            return;
        }

        var joystick = SDL3.SDL_OpenJoystick(id);
        if (joystick is null)
        {
            EngineLog.Warning($"The joystick \"{name}\" can't be opened: {SDL3.SDL_GetError()}");
            return;
        }
        int axes = SDL3.SDL_GetNumJoystickAxes(joystick),
            buttons = SDL3.SDL_GetNumJoystickButtons(joystick);
        profile ??= StandardProfiles.Joystick(name, axes, buttons, isWheel);
        Attach(new InputDevice(profile, null, joystick, id, axes, buttons + InputDevice.CrossSides));
    }

    private static string JoystickName(SDL_JoystickID id) => SDL3.SDL_GetJoystickNameForID(id) ?? "";

    private static DeviceProfile? FindProfile(string joystick) =>
        profiles.Find(p =>
            p.JoystickNames.Any(name => joystick == name || joystick.EndsWith(" " + name, StringComparison.Ordinal))
        );

    private static void Attach(InputDevice device)
    {
        attached.Add(device);
        changes.Add((device, true));
        if (!device.ReadsMachine)
            device.ReadState();
    }

    private static void Detach(InputDevice device)
    {
        attached.Remove(device);
        device.LetGo();
        changes.Add((device, false));
        device.Close();
    }

    private static InputDevice? FindJoystick(SDL_JoystickID id)
    {
        foreach (var device in attached)
            if (device.JoystickId == id && !device.ReadsMachine)
                return device;
        return null;
    }
}
