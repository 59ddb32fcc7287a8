using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>
/// On Linux machines without a sound card, the system's sound library writes eight lines of its own to the console. Our
/// one line says it better.
/// </summary>
internal static unsafe class SoundLibraryMessages
{
    public static void Silence()
    {
        if (
            NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler)
        )
            ((delegate* unmanaged[Cdecl]<nint, int>)setHandler)(
                (nint)(delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>)&Ignore
            );
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint file, int line, nint function, int error, nint format) { }
}
