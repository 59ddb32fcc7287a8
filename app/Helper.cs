using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.Reflection;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;

namespace FOZ.App;

/// <summary>
/// Another process of the benchmarks or of <c>look</c>, which does part of the work. It ends with the one that started
/// it, even when that is killed: a game that played on would spoil the next figures.
/// </summary>
internal static class Helper
{
    /// <summary>Introduces a helper's work on the command line.</summary>
    public const string Command = "help";

    /// <summary>The format in which results are passed on and kept.</summary>
    public static JsonSerializerOptions Format { get; } = new() { IncludeFields = true };

    /// <summary>Starts a helper, whose output is there to be read. Dispose it only once it has ended.</summary>
    /// <param name="draws">
    /// Whether the pictures matter. If not, Mesa's drivers do everything but the drawing, which takes most of the time
    /// where the processor has to do it; others draw all the same.
    /// </param>
    public static Process Start(string[] work, bool readsErrors = false, bool draws = true)
    {
        var start = new ProcessStartInfo("dotnet", [Assembly.GetEntryAssembly()!.Location, Command, .. work])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = readsErrors,
        };
        if (!draws)
            (start.Environment["GALLIUM_NOOP"], start.Environment["GALLIUM_THREAD"]) = ("1", "0"); // with a thread of its own it crashes
        return Process.Start(start)!;
    }

    /// <summary>
    /// Lets helpers do all pieces of work, as many at a time as there are processors, and gathers their results.
    /// </summary>
    /// <param name="draws">As with <see cref="Start"/>.</param>
    public static T[] Collect<T>(IEnumerable<string[]> works, bool draws = true)
    {
        var all = new ConcurrentQueue<T>();
        Parallel.ForEach(works, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, work =>
        {
            using Process helper = Start(work, draws: draws);
            while (helper.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith('{') || line.StartsWith('['))
                    all.Enqueue(JsonSerializer.Deserialize<T>(line, Format)!);
            helper.WaitForExit();
            if (helper.ExitCode != 0)
                throw new InvalidOperationException($"A helper process failed: {string.Join(' ', work)}");
        });
        return [.. all];
    }

    /// <summary>Passes a helper's result on to the process that collects them.</summary>
    public static void Tell<T>(T result) => Console.WriteLine(JsonSerializer.Serialize(result, Format));

    /// <summary>
    /// Makes a helper end with the process that started it. That writes nothing to its pipe, so reading only ends when
    /// it closes.
    /// </summary>
    public static void EndWithStarter() =>
        new Thread(static () =>
        {
            Console.OpenStandardInput().ReadByte();
            Process.GetCurrentProcess().Kill();
        })
        {
            IsBackground = true,
        }.Start();
}
