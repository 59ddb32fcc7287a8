using System;
using System.Runtime.CompilerServices;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Measures time, frames and memory since it was created. A verbose one logs them at the end of each sample.
/// </summary>
public class Sampler(string? name, bool verbose) : IDisposable
{
    private readonly long start = System.Diagnostics.Stopwatch.GetTimestamp();
    private readonly int frameCount = Clock.FrameCount;
    private readonly long memory = verbose ? GC.GetTotalMemory(forceFullCollection: false) : 0;
    private ProfilerSampler? last; // until it has ended

    public static double ConvertBytesToMegabytes(long bytes) => bytes / 1024.0 / 1024.0;

    /// <summary>Ends the previous sample and begins a new one.</summary>
    public void Sample(
        [CallerFilePath] string filePath = "",
        [CallerMemberName] string member = "",
        [CallerLineNumber] int lineNumber = 0
    )
    {
        End();
        last = new ProfilerSampler(name ?? $"{filePath} [{member}] Line ({lineNumber})");
    }

    public void End()
    {
        if (last is not { } sample)
            return;
        last = null;
        if (!verbose)
            return;
        float seconds = (float)System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds;
        double megabytes = ConvertBytesToMegabytes(GC.GetTotalMemory(forceFullCollection: false) - memory);
        EngineLog.Log(
            FormattableString.Invariant(
                $"{sample.Name} took {seconds} seconds and {Clock.FrameCount - frameCount} frames and used {megabytes} MB of memory."
            )
        );
    }

    public virtual void Dispose()
    {
        End();
        GC.SuppressFinalize(this);
    }
}
