using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;

namespace EngineLayer;

/// <summary>
/// Simulates devices from a text. The events take the same way as those of real devices, and need no window. Each line holds the seconds since the
/// script began and an event; empty lines and lines that begin with # are skipped.
/// <code>
/// 0.5 key down W                  also up, and press for both at once; names as in Key
/// 0.5 key print W Z               what is printed on it, as on a French keyboard
/// 1   text Field Hand
/// 1   mouse move 640 360          pixels from the lower left corner
/// 1   mouse down left             also up and click; left, right or middle
/// 1   mouse scroll -1             notches
/// 2   touch down 1 200 300        also move and up; finger, x, y
/// 3   pad plug Some Name          the name may be left out, Xbox and PlayStation bring their symbols; unplug
/// 3   pad press south             also down and up; south, east, west, north, back, start, left_shoulder, dpad_up ...
/// 3   pad axis leftx -0.5         also lefty, rightx, righty, down is positive; left_trigger and right_trigger from 0 to 1
/// 3   pad stick 0.7 -0.7          both axes of the left one in one report, as real pads send them
/// 3   pad tilt 0.3 -0.95 0         the pull on it in g; x is to the right
/// 4   wheel plug Some Name        unplug; buttons and axes by number
/// 4   wheel axis 0 0.25
/// 4   wheel cross 1                1 up, 2 right, 4 down, 8 left, 0 none
/// 5   window leave                the player turns to another one; also return, minimise and restore
/// 9   quit
/// </code>
/// </summary>
public sealed class DeviceScript
{
    private static readonly List<nint> sentTexts = []; // must stay until the events have been read
    private static VirtualJoystick? pad,
        wheel;
    private static DeviceScript? playing;
    private static Vector2 mousePlace; // as the platform counts: from the upper left corner

    private readonly List<(double Time, Action Send)> lines = [];
    private double time;
    private int next;

    public bool IsOver => next >= lines.Count;

    private DeviceScript() { }

    public static DeviceScript Parse(string text)
    {
        var script = new DeviceScript();
        int number = 0;
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries))
        {
            number++;
            if (line.Length == 0 || line[0] == '#')
                continue;
            string[] parts = line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (parts.Length < 2 || !double.TryParse(parts[0], CultureInfo.InvariantCulture, out double time))
                throw new FormatException($"Line {number} of the device script needs a time and an event: \"{line}\"");
            script.lines.Add((time, ParseEvent(parts[1])));
        }
        script.lines.Sort((a, b) => a.Time.CompareTo(b.Time));
        return script;
    }

    /// <summary>Starts the script, in place of any that is still playing.</summary>
    public void Play()
    {
        Devices.StartPlatform();
        time = 0.0;
        next = 0;
        playing = this;
    }

    /// <summary>Sends one event, written as in a script but without its time.</summary>
    public static void Send(string text) => ParseEvent(text)();

    /// <summary>Parses one event, and returns the action that sends it.</summary>
    /// <exception cref="FormatException">The text is not an event.</exception>
    public static Action ParseEvent(string text)
    {
        Action send;
        try
        {
            send = ParseEvent(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), text);
        }
        catch (Exception e)
            when (e is IndexOutOfRangeException or FormatException or ArgumentException or OverflowException)
        {
            throw new FormatException($"Not a valid event of a device script: \"{text}\"", e);
        }
        return () =>
        {
            Devices.StartPlatform();
            send();
        };
    }

    /// <summary>Sends what is due, right before the events of the frame are read.</summary>
    internal static void SendDue()
    {
        if (playing is null)
            return;
        // A long first frame must not play half the script at once.
        playing.time += Math.Min(Clock.UnscaledDelta, 0.1f);
        while (!playing.IsOver && playing.lines[playing.next].Time <= playing.time + 1e-6)
            playing.lines[playing.next++].Send();
    }

    /// <summary>Frees the texts that were sent, once their events have been read.</summary>
    internal static void FreeTexts()
    {
        foreach (nint text in sentTexts)
            Marshal.FreeCoTaskMem(text);
        sentTexts.Clear();
    }

    internal static void Stop()
    {
        pad?.Dispose();
        wheel?.Dispose();
        pad = null;
        wheel = null;
        playing = null;
        mousePlace = default;
    }

    private static Action ParseEvent(string[] words, string text) =>
        words[0] switch
        {
            "key" => ParseKey(words),
            "text" => () => SendText(text[(text.IndexOf("text", StringComparison.Ordinal) + 4)..].Trim()),
            "mouse" => ParseMouse(words),
            "touch" => ParseTouch(
                words[1],
                ulong.Parse(words[2], CultureInfo.InvariantCulture),
                new Vector2(Number(words[3]), Number(words[4]))
            ),
            "pad" => ParseJoystick(isWheel: false, words),
            "wheel" => ParseJoystick(isWheel: true, words),
            "window" => ParseWindow(words[1]),
            "quit" => () => Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT }),
            _ => throw new FormatException(),
        };

    private static Action ParseKey(string[] words)
    {
        var key = Enum.Parse<Key>(words[2], ignoreCase: true) switch
        {
            Key.Shift => Key.LeftShift,
            Key.Control => Key.LeftControl,
            Key.Alt => Key.LeftAlt,
            var other => other,
        };
        if (words[1] == "print")
        {
            string print = words[3];
            return () => Devices.Print(key, print);
        }
        return Press(words[1], down => SendKey(key, down));
    }

    private static void SendKey(Key key, bool down) =>
        Push(
            new SDL_Event
            {
                key = new SDL_KeyboardEvent
                {
                    type = down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP,
                    scancode = (SDL_Scancode)key,
                    down = down,
                },
            }
        );

    private static unsafe void SendText(string text)
    {
        nint bytes = Marshal.StringToCoTaskMemUTF8(text);
        sentTexts.Add(bytes);
        Push(
            new SDL_Event
            {
                text = new SDL_TextInputEvent { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = (byte*)bytes },
            }
        );
    }

    private static Action ParseMouse(string[] words)
    {
        switch (words[1])
        {
            case "move":
                var place = new Vector2(Number(words[2]), Number(words[3]));
                return () =>
                {
                    mousePlace = FromScreen(place);
                    Push(
                        new SDL_Event
                        {
                            motion = new()
                            {
                                type = SDL_EventType.SDL_EVENT_MOUSE_MOTION,
                                x = mousePlace.X,
                                y = mousePlace.Y,
                            },
                        }
                    );
                };
            case "scroll":
                float notches = Number(words[2]);
                return () =>
                    Push(
                        new SDL_Event
                        {
                            wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = notches },
                        }
                    );
            default:
                var button = Enum.Parse<SDLButton>("SDL_BUTTON_" + words[2], ignoreCase: true);
                return Press(words[1] == "click" ? "press" : words[1], down => Push(
                        new SDL_Event
                        {
                            button = new SDL_MouseButtonEvent
                            {
                                type = down
                                    ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
                                    : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
                                button = (byte)button,
                                down = down,
                                x = mousePlace.X,
                                y = mousePlace.Y,
                            },
                        }
                    ));
        }
    }

    private static Action ParseWindow(string what)
    {
        var type = what switch
        {
            "leave" => SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST,
            "return" => SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED,
            "minimise" => SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED,
            "restore" => SDL_EventType.SDL_EVENT_WINDOW_RESTORED,
            _ => throw new FormatException(),
        };
        return () => Push(new SDL_Event { window = new() { type = type } });
    }

    private static Action ParseTouch(string what, ulong finger, Vector2 position)
    {
        var type = what switch
        {
            "down" => SDL_EventType.SDL_EVENT_FINGER_DOWN,
            "move" => SDL_EventType.SDL_EVENT_FINGER_MOTION,
            "up" => SDL_EventType.SDL_EVENT_FINGER_UP,
            _ => throw new FormatException(),
        };
        return () =>
        {
            var share = FromScreen(position) / Devices.ScreenSize;
            Push(
                new SDL_Event
                {
                    tfinger = new()
                    {
                        type = type,
                        // 0 is no finger.
                        fingerID = (SDL_FingerID)(finger + 1),
                        x = share.X,
                        y = share.Y,
                    },
                }
            );
        };
    }

    private static Action ParseJoystick(bool isWheel, string[] words)
    {
        switch (words[1])
        {
            case "plug":
                return () => Plug(isWheel, words.Length > 2 ? string.Join(' ', words[2..]) : "Virtual");
            case "unplug":
                return () => Plug(isWheel, null);
            case "tilt":
                var pull = new Vector3(Number(words[2]), Number(words[3]), Number(words[4]));
                return () => Target().SetAcceleration(pull);
            case "cross":
                byte cross = byte.Parse(words[2], CultureInfo.InvariantCulture);
                return () => Target().SetCross(cross);
            case "stick":
                var push = new Vector2(Number(words[2]), Number(words[3]));
                return () => Target().SetStick(push);
            case "axis":
                int axis = isWheel
                    ? int.Parse(words[2], CultureInfo.InvariantCulture)
                    : (int)Enum.Parse<SDL_GamepadAxis>("SDL_GAMEPAD_AXIS_" + words[2], ignoreCase: true);
                float value = Number(words[3]);
                if (!isWheel && IsTrigger((SDL_GamepadAxis)axis))
                    value = value * 2f - 1f;
                return () => Target().SetAxis(axis, value);
            default:
                int button = isWheel
                    ? int.Parse(words[2], CultureInfo.InvariantCulture)
                    : (int)Enum.Parse<SDL_GamepadButton>("SDL_GAMEPAD_BUTTON_" + words[2], ignoreCase: true);
                return Press(words[1], down => Target().SetButton(button, down));
        }

        VirtualJoystick Target() =>
            (isWheel ? wheel : pad)
            ?? throw new FormatException($"Plug in a device before \"{string.Join(' ', words)}\".");
    }

    /// <param name="name">The name of the new device; null only unplugs the old one.</param>
    private static void Plug(bool isWheel, string? name)
    {
        ref var joystick = ref isWheel ? ref wheel : ref pad;
        joystick?.Dispose();
        joystick = name is null ? null : new VirtualJoystick(name, isWheel);
        if (isWheel || joystick is null)
            return;
        foreach (var axis in Enum.GetValues<SDL_GamepadAxis>().Where(IsTrigger))
            joystick.SetAxis((int)axis, -1f);
    }

    // To the platform a trigger at rest is at the lower end of its axis: in the middle it would be half pressed.
    private static bool IsTrigger(SDL_GamepadAxis axis) =>
        axis is SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER;

    private static Action Press(string how, Action<bool> send)
    {
        if (how is not ("down" or "up" or "press"))
            throw new FormatException();
        return () =>
        {
            if (how != "up")
                send(true);
            if (how != "down")
                send(false);
        };
    }

    private static Vector2 FromScreen(Vector2 position) => new(position.X, Devices.ScreenSize.Y - position.Y);

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    private static unsafe void Push(SDL_Event e) => SDL3.SDL_PushEvent(&e);
}
