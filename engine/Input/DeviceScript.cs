using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;

namespace EngineLayer;

/// <summary>
/// Plays devices from a text, along the whole way that real ones take. Works without a window. Each line holds the seconds
/// since the script began and an event; empty lines and lines that begin with # are passed over.
/// <code>
/// 0.5 key down W                  also up, and press for both at once; names as in Key
/// 1   text Mud Runner
/// 1   mouse move 640 360          pixels from the lower left corner
/// 1   mouse down left             also up and click; left, right or middle
/// 1   mouse scroll -1             notches
/// 2   touch down 1 200 300        also move and up; finger, x, y
/// 3   pad plug Some Name          the name may be left out, Xbox and PlayStation bring their symbols; unplug
/// 3   pad press south             also down and up; south, east, west, north, back, start, left_shoulder, dpad_up ...
/// 3   pad axis leftx -0.5         also lefty, rightx, righty, left_trigger, right_trigger; down is positive
/// 3   pad tilt 0.3 -0.95 0         the pull on it in g; x is to the right
/// 4   wheel plug Some Name        unplug; buttons and axes by number
/// 4   wheel axis 0 0.25
/// 4   wheel cross 1                1 up, 2 right, 4 down, 8 left, 0 none
/// 9   quit
/// </code>
/// </summary>
public sealed class DeviceScript
{
    private static readonly List<nint> sentTexts = []; // must stay until the events have been read
    private static VirtualJoystick? pad, wheel;
    private static DeviceScript? playing;
    private static Vector2 mousePlace; // as the platform counts: from the upper left corner

    private readonly List<(double Time, string Event)> lines = [];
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
            if (line.Length == 0 || line[0] == '#') continue;
            string[] parts = line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (parts.Length < 2 || !double.TryParse(parts[0], CultureInfo.InvariantCulture, out double time))
                throw new FormatException($"Line {number} of the device script needs a time and an event: \"{line}\"");
            script.lines.Add((time, parts[1]));
        }
        script.lines.Sort((a, b) => a.Time.CompareTo(b.Time));
        return script;
    }

    /// <summary>Begins now, in place of a script that may still be playing.</summary>
    public void Play()
    {
        Devices.StartPlatform();
        (time, next, playing) = (0.0, 0, this);
    }

    /// <summary>Sends one event, written as in a script but without its time.</summary>
    public static void Send(string text)
    {
        Devices.StartPlatform();
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        try
        {
            Send(words, text);
        }
        catch (Exception e) when (e is IndexOutOfRangeException or FormatException or ArgumentException)
        {
            throw new FormatException($"Not an event of a device script: \"{text}\"", e);
        }
    }

    /// <summary>Sends what is due, right before the events of the frame are read.</summary>
    internal static void SendDue()
    {
        if (playing is null) return;
        // A long first frame must not let a whole story happen at once.
        playing.time += Math.Min(Clock.UnscaledDelta, 0.1f);
        while (!playing.IsOver && playing.lines[playing.next].Time <= playing.time + 1e-6)
            Send(playing.lines[playing.next++].Event);
    }

    /// <summary>The events have been read.</summary>
    internal static void FreeTexts()
    {
        foreach (nint text in sentTexts) Marshal.FreeCoTaskMem(text);
        sentTexts.Clear();
    }

    internal static void Stop()
    {
        pad?.Dispose();
        wheel?.Dispose();
        (pad, wheel, playing, mousePlace) = (null, null, null, default);
    }

    private static void Send(string[] words, string text)
    {
        switch (words[0])
        {
            case "key":
                var key = Enum.Parse<Key>(words[2], ignoreCase: true) switch
                {
                    Key.Shift => Key.LeftShift,
                    Key.Control => Key.LeftControl,
                    Key.Alt => Key.LeftAlt,
                    var other => other,
                };
                Press(words[1], down => SendKey(key, down));
                break;
            case "text":
                SendText(text[(text.IndexOf("text", StringComparison.Ordinal) + 4)..].Trim());
                break;
            case "mouse":
                SendMouse(words);
                break;
            case "touch":
                SendTouch(words[1], ulong.Parse(words[2], CultureInfo.InvariantCulture), new Vector2(Number(words[3]), Number(words[4])));
                break;
            case "pad":
                SendJoystick(ref pad, isWheel: false, words);
                break;
            case "wheel":
                SendJoystick(ref wheel, isWheel: true, words);
                break;
            case "quit":
                Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
                break;
            default:
                throw new FormatException();
        }
    }

    private static void SendKey(Key key, bool down) => Push(new SDL_Event
    {
        key = new SDL_KeyboardEvent
        {
            type = down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP,
            scancode = (SDL_Scancode)key,
            down = down,
        },
    });

    private static unsafe void SendText(string text)
    {
        nint bytes = Marshal.StringToCoTaskMemUTF8(text);
        sentTexts.Add(bytes);
        Push(new SDL_Event { text = new SDL_TextInputEvent { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = (byte*)bytes } });
    }

    private static void SendMouse(string[] words)
    {
        switch (words[1])
        {
            case "move":
                mousePlace = FromScreen(new Vector2(Number(words[2]), Number(words[3])));
                Push(new SDL_Event
                {
                    motion = new SDL_MouseMotionEvent { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = mousePlace.X, y = mousePlace.Y },
                });
                break;
            case "scroll":
                Push(new SDL_Event
                {
                    wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = Number(words[2]) },
                });
                break;
            default:
                var button = Enum.Parse<SDLButton>("SDL_BUTTON_" + words[2], ignoreCase: true);
                Press(words[1] == "click" ? "press" : words[1], down => Push(new SDL_Event
                {
                    button = new SDL_MouseButtonEvent
                    {
                        type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
                        button = (byte)button,
                        down = down,
                        x = mousePlace.X,
                        y = mousePlace.Y,
                    },
                }));
                break;
        }
    }

    private static void SendTouch(string what, ulong finger, Vector2 position)
    {
        var share = FromScreen(position) / Devices.ScreenSize;
        Push(new SDL_Event
        {
            tfinger = new SDL_TouchFingerEvent
            {
                type = what switch
                {
                    "down" => SDL_EventType.SDL_EVENT_FINGER_DOWN,
                    "move" => SDL_EventType.SDL_EVENT_FINGER_MOTION,
                    "up" => SDL_EventType.SDL_EVENT_FINGER_UP,
                    _ => throw new FormatException(),
                },
                fingerID = (SDL_FingerID)(finger + 1), // 0 is no finger
                x = share.X,
                y = share.Y,
            },
        });
    }

    private static void SendJoystick(ref VirtualJoystick? joystick, bool isWheel, string[] words)
    {
        if (words[1] is "plug" or "unplug")
        {
            joystick?.Dispose();
            joystick = null;
            if (words[1] == "plug") joystick = new VirtualJoystick(words.Length > 2 ? string.Join(' ', words[2..]) : "Virtual", isWheel);
            return;
        }
        var target = joystick ?? throw new FormatException("It is not plugged in.");
        if (words[1] == "tilt")
        {
            target.SetAcceleration(new Vector3(Number(words[2]), Number(words[3]), Number(words[4])));
            return;
        }
        if (words[1] == "cross")
        {
            target.SetCross(byte.Parse(words[2], CultureInfo.InvariantCulture));
            return;
        }
        if (words[1] == "axis")
        {
            target.SetAxis(isWheel ? int.Parse(words[2], CultureInfo.InvariantCulture)
                : (int)Enum.Parse<SDL_GamepadAxis>("SDL_GAMEPAD_AXIS_" + words[2], ignoreCase: true), Number(words[3]));
            return;
        }
        int button = isWheel ? int.Parse(words[2], CultureInfo.InvariantCulture)
            : (int)Enum.Parse<SDL_GamepadButton>("SDL_GAMEPAD_BUTTON_" + words[2], ignoreCase: true);
        Press(words[1], down => target.SetButton(button, down));
    }

    private static void Press(string how, Action<bool> send)
    {
        if (how is not ("down" or "up" or "press")) throw new FormatException();
        if (how != "up") send(true);
        if (how != "down") send(false);
    }

    private static Vector2 FromScreen(Vector2 position) => new(position.X, Devices.ScreenSize.Y - position.Y);

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    private static unsafe void Push(SDL_Event e) => SDL3.SDL_PushEvent(&e);
}
