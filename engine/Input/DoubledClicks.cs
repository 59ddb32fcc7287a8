using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace EngineLayer;

/// <summary>
/// An X server reports each button twice, for the mouse and for the pointer that it moves. A window manager that looks at clicks first holds
/// the second report back, so the quick tap on a touch pad would arrive as two whole clicks.
/// </summary>
internal static unsafe partial class DoubledClicks
{
    private const int GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5; // as X numbers them

    private static readonly (ulong Time, int Source, int Type)[] reported = new (ulong, int, int)[16];
    private static int next;

    /// <summary>Call it once the window is open.</summary>
    public static void Drop()
    {
        if (sizeof(nint) == 8 && SDL3.SDL_GetCurrentVideoDriver() == "x11") SetX11EventHook(&IsWanted, 0);
    }

    [LibraryImport("SDL3", EntryPoint = "SDL_SetX11EventHook")]
    private static partial void SetX11EventHook(delegate* unmanaged[Cdecl]<nint, GenericCookie*, byte> callback, nint userData);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static byte IsWanted(nint userData, GenericCookie* e)
    {
        if (e->Type != GenericEvent || e->EventType is not (ButtonPress or ButtonRelease) || e->Data is null) return 1;
        var press = e->Data;
        var report = (press->Time, press->Source, e->EventType); // the button has another number there for somebody left-handed
        if (press->Device != press->Source) return Array.IndexOf(reported, report) < 0 ? (byte)1 : (byte)0;
        reported[next] = report;
        next = (next + 1) % reported.Length;
        return 1;
    }

    // The beginnings of two records of X, on machines with 64 bits.

    [StructLayout(LayoutKind.Explicit)]
    private struct GenericCookie
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(36)] public int EventType;
        [FieldOffset(48)] public DeviceEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct DeviceEvent
    {
        [FieldOffset(40)] public ulong Time;
        [FieldOffset(48)] public int Device;
        [FieldOffset(52)] public int Source;
    }
}
