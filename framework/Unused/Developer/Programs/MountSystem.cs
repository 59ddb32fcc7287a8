using System;
using System.IO;

namespace JUXFramework;

/// <summary>The functions that a <see cref="NetworkMount"/> needs from the operating system.</summary>
/// <param name="Run">Runs a program, given its arguments and the secrets among them.</param>
internal sealed record MountSystem(
    bool IsMac,
    bool IsWindows,
    Func<string, bool> FolderExists,
    Func<string, string[], string[], string> Run
)
{
    public static MountSystem Current { get; set; } =
        new(OperatingSystem.IsMacOS(), OperatingSystem.IsWindows(), Directory.Exists, Environment.Run);

    public static MountSystem Supported =>
        Current.IsMac || Current.IsWindows
            ? Current
            : throw new PlatformNotSupportedException(
                "Network mounts are not supported here, only on Windows and macOS."
            );
}
