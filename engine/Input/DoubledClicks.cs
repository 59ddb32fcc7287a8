using System;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace EngineLayer;

/// <summary>
/// Drops duplicate clicks. An X server reports each button twice, for the mouse and for the pointer that it moves. A
/// window manager that looks at clicks first holds the second report back, so a quick tap on a touch pad would arrive
/// as two whole clicks.
/// </summary>
internal static unsafe partial class DoubledClicks
{
    private const int GenericEvent = 35,
        ButtonPress = 4,
        ButtonRelease = 5; // as X numbers them

    private static readonly (ulong Time, int Source, int Type)[] reported = new (ulong, int, int)[16];
    private static readonly int[] reportedButtons = new int[reported.Length];
    private static readonly int[] buttons = new int[256]; // the pointer's button for each one of the mouse: they differ for left-handed players
    private static int next;

    /// <summary>Starts dropping duplicates. Call this once the window is open.</summary>
    public static void Drop()
    {
        if (sizeof(nint) == 8 && SDL3.SDL_GetCurrentVideoDriver() == "x11")
            SetX11EventHook(&IsWanted, 0);
    }

    [LibraryImport("SDL3", EntryPoint = "SDL_SetX11EventHook")]
    private static partial void SetX11EventHook(
        delegate* unmanaged[Cdecl]<nint, GenericCookie*, byte> callback,
        nint userData
    );

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static byte IsWanted(nint userData, GenericCookie* e)
    {
        if (e->Type != GenericEvent || e->EventType is not (ButtonPress or ButtonRelease) || e->Data is null)
            return 1;
        var press = e->Data;
        var report = (press->Time, press->Source, e->EventType);
        if (press->Device != press->Source)
        {
            int known = Array.IndexOf(reported, report);
            if (known < 0)
                return 1;
            buttons[reportedButtons[known]] = press->Button;
            return 0;
        }
        reported[next] = report;
        reportedButtons[next] = press->Button;
        next = (next + 1) % reported.Length;
        if (e->EventType == ButtonPress)
            TellIfSwallowed(buttons[press->Button]);
        return 1;
    }

    // SDL may miss the release of a button while another window has the focus, and then takes the next press for the
    // same one.
    private static void TellIfSwallowed(int button)
    {
        if (button is < 1 or > 3 || SDL3.SDL_GetKeyboardFocus() is null)
            return;
        Vector2 place;
        bool isDownAlready = ((int)SDL3.SDL_GetMouseState(&place.X, &place.Y) >> (button - 1) & 1) != 0;
        if (!isDownAlready)
            return;
        var press = new SDL_Event
        {
            button = new()
            {
                type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN,
                windowID = SDL3.SDL_GetWindowID(Window.Native),
                button = (byte)button,
                down = true,
                x = place.X,
                y = place.Y,
            },
        };
        SDL3.SDL_PushEvent(&press);
    }

    // The beginnings of two records of X, on machines with 64 bits.

    [StructLayout(LayoutKind.Explicit)]
    private struct GenericCookie
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(36)]
        public int EventType;

        [FieldOffset(48)]
        public DeviceEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct DeviceEvent
    {
        [FieldOffset(40)]
        public ulong Time;

        [FieldOffset(48)]
        public int Device;

        [FieldOffset(52)]
        public int Source;

        [FieldOffset(56)]
        public int Button;
    }
}
