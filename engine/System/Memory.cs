using System;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>Keeps the game small around loads, which take far more memory than what they leave behind.</summary>
public static unsafe class Memory
{
    // Options of the C library, there called M_MMAP_THRESHOLD and M_TRIM_THRESHOLD, and what they are set to in bytes.
    private const int OwnPagesFrom = -3, BigPiece = 512 * 1024, GiveBackFrom = -1, Slack = 8 << 20;

    private static readonly delegate* unmanaged<int, int, int> setOption = (delegate* unmanaged<int, int, int>)Find("mallopt");
    private static readonly delegate* unmanaged<nuint, int> trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");

    /// <summary>Makes room for a load that begins, while the game goes on.</summary>
    public static void MakeRoom() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    /// <summary>Ends a load. It holds up all threads but the sound for a moment, so call it only behind a loading screen.</summary>
    public static void GiveBack() => SoundMixer.PlayThrough(static () =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (trim is not null) trim(0);
    });

    /// <summary>
    /// Each picture and mesh of a software driver goes back to the system as soon as it is freed. Otherwise Linux would keep most of them,
    /// because something small always lies behind. What a frame frees the next one needs again, so that much stays.
    /// </summary>
    internal static void Start()
    {
        if (setOption is null) return;
        setOption(OwnPagesFrom, BigPiece);
        setOption(GiveBackFrom, Slack);
    }

    // Other systems, and other C libraries, give memory back by themselves.
    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, function, out nint address)
            ? address : 0;
}
