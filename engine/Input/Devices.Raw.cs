/*
 * Turns SDL events into the state that the game polls for keys, mouse, touches, typed text and
 * acceleration. Handle takes one event at a time, and what it changes about keys, buttons,
 * fingers, movement and scrolling goes into both views, one for the frame clock and one for the
 * step clock. The public members read whichever view belongs to the clock that is current at the
 * time of the call. Typed text is collected apart and only becomes readable when BeginFrame swaps
 * the two lists. Pad and joystick events are passed on to the attached device with the same
 * joystick id.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using SDL;

namespace EngineLayer;

// The raw state of the keyboard, mouse, touches, text and motion sensor.
public static unsafe partial class Devices
{
    /// <summary>
    /// Indexed by the number of an InputClock. Each event must be written to both, because each
    /// view advances with its own clock: with a single one, a press that a step has already moved
    /// past would be lost to the frame.
    /// </summary>
    private static readonly InputView[] views = [new(), new()];
    /// <summary>
    /// The state as of the last event, whatever clock is current. It also tells real changes from
    /// repeated reports, see SetKey.
    /// </summary>
    private static readonly HashSet<Key> heldKeys = [];
    private static readonly HashSet<MouseControl> heldButtons = [];
    private static readonly SDL_FingerID[] fingers = new SDL_FingerID[10]; // by number; 0 where none is down
    /// <summary>
    /// Events fill typedToCome while the game reads typed. BeginFrame swaps them and clears the new
    /// typedToCome, so a list taken from Typed holds good for one frame only and is refilled
    /// afterwards.
    /// </summary>
    private static List<TypedKey> typed = new(16),
        typedToCome = new(16);
    private static SDL_Sensor* accelerometer;
    private static bool lookedForAccelerometer;

    /// <summary>The pointer's place, in pixels from the lower left corner of the window.</summary>
    public static Vector2 MousePosition { get; private set; }

    /// <summary>
    /// Whether the pointer is hidden, as another device is in use. It points at nothing until the first movement brings
    /// it back.
    /// </summary>
    public static bool IsPointerHidden { get; private set; }

    /// <summary>The mouse's movement in pixels; up is positive.</summary>
    public static Vector2 MouseMovement => View.MouseMovement;

    /// <summary>The movement of the mouse wheel in notches; y is positive away from the player.</summary>
    public static Vector2 Scroll => View.Scroll;

    public static IReadOnlyList<Touch> Touches => View.Touches;

    /// <summary>Text and keys in the order they were typed in this frame, with repeats. Text comes only between
    /// <see cref="StartTextInput"/> and <see cref="StopTextInput"/>.</summary>
    public static IReadOnlyList<TypedKey> Typed => typed;

    /// <summary>The text that an input method is still composing.</summary>
    public static string Composition { get; private set; } = "";

    /// <summary>The pull on the device in g, with x to the holder's right; zero without a motion sensor.</summary>
    public static Vector3 Acceleration
    {
        // Attached devices come first, and the first one with a reading wins. The machine's own
        // sensor is looked for only when none has one, and not before the first read.
        get
        {
            foreach (var device in attached)
                if (device.TryReadAcceleration(out var felt))
                    return felt;
            if (!lookedForAccelerometer)
                OpenAccelerometer();
            float* data = stackalloc float[3];
            if (accelerometer is null || !SDL3.SDL_GetSensorData(accelerometer, data, 3))
                return Vector3.Zero;
            // SDL gives m/s² and reports a device at rest as accelerated away from the ground.
            // Dividing by negative gravity turns that into the pull: (0, 9.80665, 0) becomes (0,
            // -1, 0).
            return new Vector3(data[0], data[1], data[2]) / -SDL3.SDL_STANDARD_GRAVITY;
        }
    }

    public static bool IsDown(Key key) => View[key].IsDown;

    public static bool WentDown(Key key) => View[key] is { IsDown: true, WasDown: false };

    public static bool WentUp(Key key) => View[key] is { IsDown: false, WasDown: true };

    public static bool IsDown(MouseControl button) => View[button].IsDown;

    public static bool WentDown(MouseControl button) => View[button] is { IsDown: true, WasDown: false };

    public static bool WentUp(MouseControl button) => View[button] is { IsDown: false, WasDown: true };

    /// <param name="area">
    /// The area of the text field on the screen, so that the windows of input methods don't cover it.
    /// </param>
    public static void StartTextInput(Rect area)
    {
        var window = Window.Native;
        if (window is null)
            return;
        // SDL wants the area in window coordinates, not pixels. It returns 0 when it can't tell
        // the density, which would make the divisions below meaningless, hence the fallback to 1.
        float scale = SDL3.SDL_GetWindowPixelDensity(window);
        if (scale <= 0f)
            scale = 1f;
        // SDL counts y downwards from the top, so the top edge of the area is measured from the
        // top of the window. With a height of 1200, a density of 2, Y = 100 and Height = 60, y is
        // (1200 - 100 - 60) / 2 = 520.
        var place = new SDL_Rect
        {
            x = (int)(area.X / scale),
            y = (int)((ScreenSize.Y - area.Y - area.Height) / scale),
            w = (int)(area.Width / scale),
            h = (int)(area.Height / scale),
        };
        SDL3.SDL_SetTextInputArea(window, &place, 0);
        SDL3.SDL_StartTextInput(window);
    }

    public static void StopTextInput()
    {
        // Cleared even without a window, so that half composed text doesn't outlive the field it
        // was meant for.
        Composition = "";
        if (Window.Native is not null)
            SDL3.SDL_StopTextInput(Window.Native);
    }

    internal static bool IsHeldNow(Key key) => heldKeys.Contains(key);

    internal static bool IsHeldNow(MouseControl button) => heldButtons.Contains(button);

    internal static void Handle(in SDL_Event e)
    {
        NotePushBefore(e);
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                HandleKey(e.key);
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                KeyboardLayout++;
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                // The finished text replaces what was being composed; otherwise both would show at
                // once.
                Composition = "";
                // Key.None marks an entry as text, while entries from HandleKey have a key and an
                // empty text.
                typedToCome.Add(new TypedKey(Key.None, e.text.GetText() ?? "", KeyModifiers.None));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Composition = e.edit.GetText() ?? "";
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                MoveMouse(ToScreen(e.motion.x, e.motion.y, e.motion.windowID));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                // The event has its own place. Moving there first lets PressMouse note the press
                // where it happened, even if no motion event came before it.
                MoveMouse(ToScreen(e.button.x, e.button.y, e.button.windowID));
                PressMouse(e.button.Button, e.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                var notches = new Vector2(e.wheel.x, e.wheel.y);
                ShowPointer(true);
                // With flipped scrolling SDL reports the opposite signs, so they are turned back:
                // y = -1 becomes 1, away from the player.
                if (e.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED)
                    notches = -notches;
                foreach (var view in views)
                    view.AddScroll(notches);
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN
            or SDL_EventType.SDL_EVENT_FINGER_MOTION
            or SDL_EventType.SDL_EVENT_FINGER_UP
            or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                HandleFinger(e.Type, e.tfinger);
                break;

            case SDL_EventType.SDL_EVENT_JOYSTICK_ADDED:
                // A joystick that is attached already must not be opened again, or it would be in
                // the list twice.
                if (FindJoystick(e.jdevice.which) is null)
                    Open(e.jdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_REMOVED:
                if (FindJoystick(e.jdevice.which) is { } removed)
                    Detach(removed);
                break;

            // A pad reports everything twice, as a pad and as a joystick; see InputDevice.IsGamepad.
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                if (FindJoystick(e.gaxis.which) is { IsGamepad: true } pad)
                    pad.SetAxis(e.gaxis.axis, e.gaxis.value);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                if (FindJoystick(e.gbutton.which) is { IsGamepad: true } pressed)
                    pressed.SetButton(e.gbutton.button, e.gbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION:
                if (FindJoystick(e.jaxis.which) is { IsGamepad: false } stick)
                    stick.SetAxis(e.jaxis.axis, e.jaxis.value);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_DOWN or SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_UP:
                if (FindJoystick(e.jbutton.which) is { IsGamepad: false } wheel)
                    wheel.SetButton(e.jbutton.button, e.jbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_HAT_MOTION:
                // Only the first hat is read; movements of others are ignored.
                if (e.jhat.hat == 0 && FindJoystick(e.jhat.which) is { IsGamepad: false } cross)
                    cross.SetCross(e.jhat.value);
                break;
        }
    }

    /// <summary>The size of the window in pixels.</summary>
    internal static Vector2 ScreenSize => new(Window.Width, Window.Height);

    /// <summary>
    /// Chosen anew at each call, so the same property gives the step's state during a step and the
    /// frame's state elsewhere.
    /// </summary>
    private static InputView View => views[(int)CurrentClock];

    private static void HandleKey(in SDL_KeyboardEvent e)
    {
        // The numbers of Key have to match SDL's scancodes. Key.Shift and what follows it are
        // reserved for keys that stand for either side, which is why they are turned away below.
        var key = (Key)e.scancode;
        if (e.down && key is (Key.Return or Key.KeypadEnter) && IsHeldNow(Key.Alt))
            return; // Alt+Enter means full screen, and mustn't buy the truck
        // Comes before the check for repeats, as a text field needs them: a held Backspace is
        // typed again and again, but goes down once.
        if (e.down)
            typedToCome.Add(new TypedKey(key, "", ToModifiers(e.mod)));
        if (e.repeat || key >= Key.Shift)
            return;
        SetKey(key, e.down);
        // Worked out from both sides after the key itself was set. If both Shift keys are held and
        // the left one is released, the right one keeps Key.Shift down, and SetKey sees no change.
        SetKey(Key.Shift, IsHeldNow(Key.LeftShift) || IsHeldNow(Key.RightShift));
        SetKey(Key.Control, IsHeldNow(Key.LeftControl) || IsHeldNow(Key.RightControl));
        SetKey(Key.Alt, IsHeldNow(Key.LeftAlt) || IsHeldNow(Key.RightAlt));
        // Needed at each change and not just once a frame: a key tapped between two frames is gone
        // from heldKeys by the time BeginFrame refreshes the devices.
        RefreshMachineDevices();
        if (key == Key.KeypadEnter)
            NotePress(InputControl.Action1, e.down); // not a control of the keyboard, but it submits too
        if (!e.down)
            return;
        Note(DevicePressKind.Key, (int)key, isDown: true);
        foreach (var device in attached) // even if the key is none of its controls
            if (device.DeviceClass == InputDeviceClass.Keyboard)
                NoteUse(device);
    }

    private static void SetKey(Key key, bool down)
    {
        // Add and Remove return false when nothing changes, so a second press without a release,
        // or a release without a press, doesn't reach the views.
        if (down ? !heldKeys.Add(key) : !heldKeys.Remove(key))
            return;
        foreach (var view in views)
            view.Set(key, down);
    }

    private static void ShowPointer(bool isShown)
    {
        // Unequal values mean that the pointer already is as wanted: shown is IsPointerHidden =
        // false with isShown = true. The cursor is thus switched only on a change.
        if (IsPointerHidden != isShown)
            return;
        IsPointerHidden = !isShown;
        if (Window.Native is null)
            return;
        if (isShown)
            SDL3.SDL_ShowCursor();
        else
            SDL3.SDL_HideCursor();
    }

    private static void MoveMouse(Vector2 position)
    {
        if (position != MousePosition)
            ShowPointer(true);
        // The movement is the difference from the former place, so MousePosition may only be set
        // after this loop.
        foreach (var view in views)
            view.Move(position - MousePosition);
        MousePosition = position;
    }

    private static void PressMouse(SDLButton number, bool down)
    {
        var button = number switch
        {
            SDLButton.SDL_BUTTON_LEFT => MouseControl.LeftButton,
            SDLButton.SDL_BUTTON_RIGHT => MouseControl.RightButton,
            SDLButton.SDL_BUTTON_MIDDLE => MouseControl.MiddleButton,
            SDLButton.SDL_BUTTON_X1 => MouseControl.BackButton,
            SDLButton.SDL_BUTTON_X2 => MouseControl.ForwardButton,
            _ => MouseControl.None,
        };
        // Unknown buttons are dropped, and so are reports that change nothing, as in SetKey.
        if (button == MouseControl.None || (down ? !heldButtons.Add(button) : !heldButtons.Remove(button)))
            return;
        ShowPointer(true);
        foreach (var view in views)
            view.Set(button, down);
        Note(DevicePressKind.MouseButton, (int)button, down, MousePosition);
        RefreshMachineDevices();
    }

    /// <summary>
    /// Releases mouse buttons and fingers when another window gets the focus, as the game may never hear of their
    /// release.
    /// </summary>
    internal static void LetGoOfPointers()
    {
        Note(DevicePressKind.PointersLost, 0, isDown: false);
        foreach (var button in heldButtons)
        foreach (var view in views)
            view.Set(button, false);
        // Once forgotten here, a button or finger whose release does arrive later is no longer
        // found, and the release is ignored.
        heldButtons.Clear();
        for (int number = 0; number < fingers.Length; number++)
            if (fingers[number] != default)
                foreach (var view in views)
                    view.TouchUp(number);
        Array.Clear(fingers);
        RefreshMachineDevices();
    }

    private static void HandleFinger(SDL_EventType type, in SDL_TouchFingerEvent e)
    {
        // SDL gives places from 0 to 1 with y downwards. In a window of 800 by 600, (0.25, 0.25)
        // becomes (200, 450).
        var position = new Vector2(e.x, 1f - e.y) * ScreenSize;
        int number = Array.IndexOf(fingers, e.fingerID);
        if (type == SDL_EventType.SDL_EVENT_FINGER_DOWN && number < 0)
        {
            // A new finger gets the lowest free number and keeps it until it is lifted. When all
            // ten are taken, it is ignored, and so are its later events, as its id is never
            // stored.
            number = Array.IndexOf(fingers, default);
            if (number < 0)
                return;
            fingers[number] = e.fingerID;
            fingerPlaces[number] = position;
            Note(DevicePressKind.Finger, number, isDown: true, position);
            foreach (var view in views)
                view.TouchDown(number, position);
        }
        else if (number >= 0)
        {
            // A cancelled finger is lifted like one that goes up, or its number would stay taken.
            bool isUp = type != SDL_EventType.SDL_EVENT_FINGER_MOTION;
            fingerPlaces[number] = position;
            if (isUp)
            {
                fingers[number] = default;
                Note(DevicePressKind.Finger, number, isDown: false, position);
            }
            foreach (var view in views)
            {
                // The move comes before the release, so that the touch ends at its last reported
                // place.
                view.TouchMove(number, position);
                if (isUp)
                    view.TouchUp(number);
            }
        }
    }

    private static void RefreshMachineDevices()
    {
        foreach (var device in attached)
        {
            // Pads and joysticks are left out, as Handle sets their values from events.
            if (!device.ReadsMachine)
                continue;
            // A device that throws is logged and the others still get refreshed. Refresh must not
            // attach or detach devices, since that would break the loop over the list.
            try
            {
                device.Refresh();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }

    private static Vector2 ToScreen(float x, float y, SDL_WindowID id)
    {
        // Turns window coordinates with y downwards into pixels with y upwards. With a density of
        // 2 and a height of 1200, (100, 50) becomes (200, 1100). An unknown window counts as
        // having a density of 1.
        var window = SDL3.SDL_GetWindowFromID(id);
        float scale = window is null ? 1f : SDL3.SDL_GetWindowPixelDensity(window);
        return new Vector2(x * scale, ScreenSize.Y - y * scale);
    }

    private static KeyModifiers ToModifiers(SDL_Keymod mod)
    {
        // Each SDL mask covers the left and the right key, so any bit in common is enough.
        var modifiers = KeyModifiers.None;
        if ((mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0)
            modifiers |= KeyModifiers.Shift;
        if ((mod & SDL_Keymod.SDL_KMOD_CTRL) != 0)
            modifiers |= KeyModifiers.Control;
        if ((mod & SDL_Keymod.SDL_KMOD_ALT) != 0)
            modifiers |= KeyModifiers.Alt;
        if ((mod & SDL_Keymod.SDL_KMOD_GUI) != 0)
            modifiers |= KeyModifiers.Command;
        return modifiers;
    }

    private static void OpenAccelerometer()
    {
        // Set before anything can fail, so that a machine without a sensor is searched once and
        // not at each read of Acceleration.
        lookedForAccelerometer = true;
        if (!EngineLoop.HasWindow || !PlatformEvents.TryStart(SDL_InitFlags.SDL_INIT_SENSOR))
            return;
        using var sensors = SDL3.SDL_GetSensors();
        if (sensors is null)
            return;
        // Ends at the first accelerometer that opens. One that can't be opened leaves the field
        // null, and the search goes on.
        for (int i = 0; i < sensors.Count && accelerometer is null; i++)
            if (SDL3.SDL_GetSensorTypeForID(sensors[i]) == SDL_SensorType.SDL_SENSOR_ACCEL)
                accelerometer = SDL3.SDL_OpenSensor(sensors[i]);
    }

    private static void ClearRaw()
    {
        if (accelerometer is not null)
            SDL3.SDL_CloseSensor(accelerometer);
        accelerometer = null;
        // Lets the sensor be looked for again if the devices are started once more.
        lookedForAccelerometer = false;
        foreach (var view in views)
            view.Clear();
        heldKeys.Clear();
        heldButtons.Clear();
        scriptedPrints.Clear();
        Array.Clear(fingers);
        typed.Clear();
        typedToCome.Clear();
        ClearPresses();
        MousePosition = default;
        Composition = "";
        IsPointerHidden = false;
    }
}
