using System;
using System.Collections.Generic;
using System.Numerics;
using SDL;

namespace EngineLayer;

// The presses that screens respond to. A long frame brings many at once, and each was meant for what the player saw at
// that moment, so their order and their places count. Presses that no screen has responded to by the end of the frame
// are forgotten.
public static unsafe partial class Devices
{
    private static readonly Vector2[] fingerPlaces = new Vector2[10];
    private static List<DevicePress> presses = new(32),
        pressesToCome = new(32);
    private static int pressesTaken;
    private static ulong stickTime;

    /// <summary>The direction in which keys, sticks and crosses currently push the selection.</summary>
    internal static Vector2 Push { get; private set; }

    /// <summary>Whether the player chose something since the last frame, with whatever device.</summary>
    public static bool IsChoosing
    {
        get
        {
            foreach (var press in presses)
                if (press.IsChoice)
                    return true;
            return false;
        }
    }

    internal static bool TryTakePress(out DevicePress press)
    {
        bool isThere = pressesTaken < presses.Count;
        press = isThere ? presses[pressesTaken++] : default;
        return isThere;
    }

    /// <summary>Whether the next press that was not yet taken is this control going down.</summary>
    internal static bool IsNextPress(InputControl control) =>
        pressesTaken < presses.Count && presses[pressesTaken] is { IsDown: true } next && next.Is(control);

    /// <summary>Whether this control went down in this frame, and the press was not yet taken.</summary>
    internal static bool IsPressToCome(InputControl control)
    {
        for (int i = pressesTaken; i < presses.Count; i++)
            if (presses[i].IsDown && presses[i].Is(control))
                return true;
        return false;
    }

    /// <param name="place">The finger's place, in pixels from the lower left corner.</param>
    /// <returns>Whether the finger is on the screen.</returns>
    internal static bool TryFindFinger(int number, out Vector2 place)
    {
        place = fingerPlaces[number];
        return fingers[number] != default;
    }

    internal static void NotePress(InputControl control, bool isDown)
    {
        if (control is > InputControl.None and <= InputControl.Menu)
            Note(DevicePressKind.Control, (int)control, isDown); // the others do nothing on screens
    }

    // A stick moves both axes at once, but they are reported one after the other. The direction in between was never
    // pushed, so it is skipped.
    private static void NotePushBefore(in SDL_Event e)
    {
        ulong time = e.Type
            is SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION
                or SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION
            ? e.common.timestamp
            : 0;
        if (time == 0 || time != stickTime)
            NotePush();
        stickTime = time;
    }

    private static void NotePush()
    {
        var push = new Vector2(
            InputAxis.Combine(
                Side(InputControl.LeftStickLeft, InputControl.DPadLeft),
                Side(InputControl.LeftStickRight, InputControl.DPadRight)
            ),
            InputAxis.Combine(
                Side(InputControl.LeftStickDown, InputControl.DPadDown),
                Side(InputControl.LeftStickUp, InputControl.DPadUp)
            )
        );
        bool isTurn = DirectionOf(push) != DirectionOf(Push);
        Push = push;
        if (isTurn)
            Note(DevicePressKind.Push, 0, isDown: push != Vector2.Zero, push);
    }

    private static MoveDirection DirectionOf(Vector2 push) =>
        MoveEvent.DirectionOf(push, StandardInputModule.MoveDeadZone);

    private static float Side(InputControl stick, InputControl cross)
    {
        float furthest = 0f;
        foreach (var device in attached)
            furthest = MathF.Max(furthest, MathF.Max(MathF.Abs(device.ValueNow(stick)), device.ValueNow(cross)));
        return furthest;
    }

    private static void Note(DevicePressKind kind, int number, bool isDown, Vector2 place = default) =>
        pressesToCome.Add(new DevicePress(kind, number, isDown, place));

    private static void TurnToNewPresses()
    {
        NotePush();
        (presses, pressesToCome) = (pressesToCome, presses);
        pressesToCome.Clear();
        pressesTaken = 0;
    }

    private static void ClearPresses()
    {
        presses.Clear();
        pressesToCome.Clear();
        pressesTaken = 0;
        Push = default;
    }
}
