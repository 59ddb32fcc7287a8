using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>Runs another program without blocking the caller. It has no time limit: cancelling kills it.</summary>
public static class ProcessAsync
{
    private static readonly LogKind[] quietKinds = [LogKind.Log, LogKind.Error, LogKind.Warning, LogKind.Assert];

    // Only used on the main thread. Runs may overlap: the first notes the settings, and the last restores them.
    private static bool[] hadStackTraces = [];
    private static int runs;

    static ProcessAsync() =>
        ShutDown.Add(() =>
        {
            while (runs > 0)
                RestoreStackTraces();
        });

    public static Task<ProcessResults?> Run(string fileName, ProcessOptions? options = null) =>
        Run(new ProcessStartInfo(fileName), options);

    public static Task<ProcessResults?> Run(string fileName, string arguments, ProcessOptions? options = null) =>
        Run(fileName, arguments, "", options);

    public static Task<ProcessResults?> Run(
        string fileName,
        string arguments,
        string workingDirectory,
        ProcessOptions? options = null
    ) => Run(new ProcessStartInfo(fileName, arguments) { WorkingDirectory = workingDirectory }, options);

    /// <returns>
    /// The results, once the program and both its outputs have ended; null if it was cancelled before it began.
    /// </returns>
    /// <exception cref="AggregateException">It was cancelled while it ran.</exception>
    public static async Task<ProcessResults?> Run(
        ProcessStartInfo processStartInfo,
        ProcessOptions? options = null,
        CancellationToken cancellationToken = default
    )
    {
        await ZorvThread.Invoke(DropStackTraces); // our call stack says nothing about another program's lines
        try
        {
            if (cancellationToken.IsCancellationRequested)
                return null;
            return await Task.Run(() => Follow(processStartInfo, options ?? ProcessOptions.Default, cancellationToken));
        }
        finally
        {
            await ZorvThread.Invoke(RestoreStackTraces);
        }
    }

    private static async Task<ProcessResults> Follow(
        ProcessStartInfo start,
        ProcessOptions options,
        CancellationToken cancellation
    )
    {
        start.UseShellExecute = false;
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        string command = $"'{start.FileName} {start.Arguments}'";
        DateTime startTime = DateTime.UtcNow;
        Process process = Process.Start(start) ?? throw NotStarted(options);
        try
        {
            if (options.LogStartEnd)
                Log.Info("Process started: " + command);
            Task<string[]> output = ReadLines(process.StandardOutput, options.LogOnOutput ? Log.Info : null);
            Task<string[]> errors = ReadLines(
                process.StandardError,
                options is { LogOnError: true, IgnoreErrors: false } ? Log.Error : null
            );
            await Task.WhenAll(output, errors, process.WaitForExitAsync(CancellationToken.None))
                .WaitAsync(cancellation);
            if (options.LogStartEnd)
                Log.Info("Process ended: " + command);
            return new ProcessResults(process, startTime, await output, options.IgnoreErrors ? [] : await errors);
        }
        catch (OperationCanceledException cancelled)
        {
            using (process)
            {
                process.Kill(entireProcessTree: true);
                await process.WaitForExitAsync(CancellationToken.None);
            }
            throw new AggregateException(cancelled);
        }
    }

    private static AggregateException NotStarted(ProcessOptions options)
    {
        var failure = new InvalidOperationException("Failed to start process");
        if (options.LogOnError)
            Log.Error(failure.Message);
        return new AggregateException(failure);
    }

    private static async Task<string[]> ReadLines(StreamReader stream, Action<string>? log)
    {
        var lines = new List<string>();
        using (stream)
        {
            while (await stream.ReadLineAsync() is { } line)
            {
                lines.Add(line);
                log?.Invoke(line);
            }
        }
        return [.. lines];
    }

    private static void DropStackTraces()
    {
        if (runs++ == 0)
            hadStackTraces = Array.ConvertAll(quietKinds, EngineLog.HasStackTrace);
        foreach (LogKind kind in quietKinds)
            EngineLog.SetStackTrace(kind, false);
    }

    private static void RestoreStackTraces()
    {
        if (runs == 0 || --runs > 0)
            return;
        for (int i = 0; i < quietKinds.Length; i++)
            EngineLog.SetStackTrace(quietKinds[i], hadStackTraces[i]);
    }
}
