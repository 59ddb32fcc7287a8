using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// Looks for the sound server of Linux desktops. The platform library could do so too, but its events can't be read
/// meanwhile, and it doesn't survive a server that has no device yet.
/// </summary>
internal static unsafe partial class SoundServer
{
    private const string Library = "libpulse.so.0"; // PipeWire answers to it as well
    private const int StartNone = 1; // a player who has ended the server may not want another
    private const int Connected = 4,
        Failed = 5; // states of the connection
    private const int DefaultDevice = 6; // in the server's description, counted in pointers
    private const int MostRounds = 100;

    private static readonly bool isKnown = NativeLibrary.TryLoad(Library, out _);

    /// <summary>Whether a server responds within a moment and has a device to play on.</summary>
    public static bool IsReady()
    {
        if (!isKnown)
            return false;
        bool hasDevice = false;
        nint loop = pa_mainloop_new();
        nint context = pa_context_new(pa_mainloop_get_api(loop), "FOZ");
        int state = pa_context_connect(context, null, StartNone, 0) < 0 ? Failed : 0;
        bool hasAsked = false;
        for (int round = 0; round < MostRounds && state < Failed && !hasDevice; round++)
        {
            while (pa_mainloop_iterate(loop, 0, 0) > 0) { }
            state = pa_context_get_state(context);
            if (state == Connected && !hasAsked)
            {
                hasAsked = true;
                pa_operation_unref(pa_context_get_server_info(context, &TakeDescription, &hasDevice));
            }
            Thread.Sleep(3);
        }
        pa_context_disconnect(context);
        pa_context_unref(context);
        pa_mainloop_free(loop);
        return hasDevice;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void TakeDescription(nint context, nint* description, bool* hasDevice) =>
        *hasDevice = description is not null && description[DefaultDevice] != 0;

    [LibraryImport(Library)]
    private static partial nint pa_mainloop_new();

    [LibraryImport(Library)]
    private static partial nint pa_mainloop_get_api(nint loop);

    [LibraryImport(Library)]
    private static partial int pa_mainloop_iterate(nint loop, int waits, nint result);

    [LibraryImport(Library)]
    private static partial void pa_mainloop_free(nint loop);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_context_new(nint api, string name);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int pa_context_connect(nint context, string? server, int flags, nint spawning);

    [LibraryImport(Library)]
    private static partial int pa_context_get_state(nint context);

    [LibraryImport(Library)]
    private static partial nint pa_context_get_server_info(
        nint context,
        delegate* unmanaged[Cdecl]<nint, nint*, bool*, void> take,
        bool* hasDevice
    );

    [LibraryImport(Library)]
    private static partial void pa_operation_unref(nint operation);

    [LibraryImport(Library)]
    private static partial void pa_context_disconnect(nint context);

    [LibraryImport(Library)]
    private static partial void pa_context_unref(nint context);
}
