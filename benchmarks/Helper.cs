using System;
using System.Diagnostics;
using System.Threading;

namespace FOZ.Benchmarks;

/// <summary>
/// Another process of this program that does part of the work. It ends with the one that started it, even when that is killed: a game that
/// played on would spoil the next figures.
/// </summary>
internal static class Helper
{
    /// <summary>On the command line: what follows is the helper's work.</summary>
    public const string Command = "help";

    /// <summary>Its output is there to be read. Dispose it only once it has ended.</summary>
    public static Process Start(string[] work, bool readsErrors = false) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Helper).Assembly.Location, Command, .. work])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = readsErrors,
        })!;

    /// <summary>In the helper, before its work. The other process writes nothing, so its pipe says something only by closing.</summary>
    public static void EndWithStarter() => new Thread(static () =>
    {
        Console.OpenStandardInput().ReadByte();
        Process.GetCurrentProcess().Kill();
    }) { IsBackground = true }.Start();
}
