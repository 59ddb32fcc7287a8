using System;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>Keeps the game's memory small around loads, which take far more than they leave behind.</summary>
public static unsafe class Memory
{
    // Options of the C library, there called M_MMAP_THRESHOLD, M_TRIM_THRESHOLD and M_ARENA_MAX, and what they are set
    // to.
    private const int OwnPagesFrom = -3,
        BigPiece = 128 << 10;
    private const int GiveBackFrom = -1,
        Slack = 16 << 20;
    private const int MostHeaps = -8,
        Heaps = 2;

    private static readonly delegate* unmanaged<int, int, int> setOption = (delegate* unmanaged<int, int, int>)Find(
        "mallopt"
    );
    private static readonly delegate* unmanaged<nuint, int> trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");

    /// <summary>
    /// Frees what a load has left behind, or what the next one would otherwise come on top of. It holds up all threads
    /// but the sound for a moment, so call it only behind a loading screen.
    /// </summary>
    public static void GiveBack() =>
        SoundMixer.PlayThrough(static () =>
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            if (trim is not null)
                trim(0);
        });

    /// <summary>
    /// Sets up the C library for a software driver, whose pictures and meshes lie in the game's own memory. Each goes
    /// back to the system as soon as it is freed; otherwise Linux would keep most of them, because something small
    /// always lies behind. Some slack stays, as the next frame needs again what one frees: with less, the heap would
    /// shrink and grow within each frame, and new pages cost far more than the memory in them. A heap for each thread
    /// would hold much that no other thread can use.
    /// </summary>
    internal static void Start()
    {
        if (setOption is null)
            return;
        setOption(OwnPagesFrom, BigPiece);
        setOption(GiveBackFrom, Slack);
        setOption(MostHeaps, Heaps);
    }

    // Other systems, and other C libraries, give memory back by themselves.
    private static nint Find(string function) =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libc.so.6", out nint library)
        && NativeLibrary.TryGetExport(library, function, out nint address)
            ? address
            : 0;
}
