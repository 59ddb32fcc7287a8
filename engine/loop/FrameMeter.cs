using System;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>Measures what frames and physics steps cost. Off unless someone asks.</summary>
public static partial class FrameMeter
{
    private const int Capacity = 1 << 16; // frames; beyond that the oldest are overwritten
    private const int WarmUpFrames = 60;
    private const int ThreadClock = 3;

    private static readonly float[] frameTimes = new float[Capacity], gameTimes = new float[Capacity];
    private static readonly bool hasThreadClock = OperatingSystem.IsLinux();
    private static int frames, measuredFrames, steps;
    private static long frameBytes, stepBytes, bytesAtFrame, bytesAtSteps;
    private static double lastFrameEnd, processorAtFrame, processorAtSteps, processorAtDriver, driverSeconds, stepSeconds;

    public static bool IsOn { get; private set; }

    public static int Frames => frames;

    /// <summary>From one finished frame to the next, waiting included.</summary>
    public static float FrameMsMedian => Quantile(frameTimes, 0.5f);
    public static float FrameMsP99 => Quantile(frameTimes, 0.99f);

    /// <summary>Processor time of the game's own work in a frame, without the graphics driver's.</summary>
    public static float GameMsMedian => Quantile(gameTimes, 0.5f);

    /// <summary>Physics steps, with all calls of the game, in a second of processor time.</summary>
    public static float StepsPerSecond => stepSeconds > 0 ? (float)(steps / stepSeconds) : 0f;

    /// <summary>Garbage on the main thread once the game has warmed up.</summary>
    public static float BytesPerFrame => measuredFrames > 0 ? (float)frameBytes / measuredFrames : 0f;
    public static float BytesPerStep => steps > 0 ? (float)stepBytes / steps : 0f;

    private static bool IsWarm => frames >= WarmUpFrames;

    public static void Start()
    {
        IsOn = true;
        frames = measuredFrames = steps = 0;
        frameBytes = stepBytes = 0;
        stepSeconds = 0;
        lastFrameEnd = Clock.MachineTime;
    }

    public static void Stop() => IsOn = false;

    internal static void BeginFrame()
    {
        if (!IsOn) return;
        driverSeconds = 0;
        processorAtFrame = ProcessorTime();
        bytesAtFrame = GC.GetAllocatedBytesForCurrentThread();
    }

    internal static void BeginSteps()
    {
        if (!IsOn) return;
        processorAtSteps = ProcessorTime();
        bytesAtSteps = GC.GetAllocatedBytesForCurrentThread();
    }

    internal static void EndSteps(int count)
    {
        if (!IsOn || !IsWarm || count == 0) return;
        steps += count;
        stepSeconds += ProcessorTime() - processorAtSteps;
        stepBytes += GC.GetAllocatedBytesForCurrentThread() - bytesAtSteps;
    }

    /// <summary>From here on the graphics driver works.</summary>
    internal static void BeginDriver()
    {
        if (IsOn) processorAtDriver = ProcessorTime();
    }

    internal static void EndDriver()
    {
        if (IsOn) driverSeconds += ProcessorTime() - processorAtDriver;
    }

    internal static void EndFrame()
    {
        if (!IsOn) return;
        double now = Clock.MachineTime;
        if (IsWarm)
        {
            int at = measuredFrames++ % Capacity;
            frameTimes[at] = (float)((now - lastFrameEnd) * 1000);
            gameTimes[at] = (float)((ProcessorTime() - processorAtFrame - driverSeconds) * 1000);
            frameBytes += GC.GetAllocatedBytesForCurrentThread() - bytesAtFrame;
        }
        frames++;
        lastFrameEnd = now;
    }

    private static float Quantile(float[] times, float share)
    {
        int count = Math.Min(measuredFrames, Capacity);
        if (count == 0) return 0f;
        float[] sorted = times[..count];
        Array.Sort(sorted);
        return sorted[(int)(share * (count - 1))];
    }

    /// <summary>Of this thread where the system tells, so that other programs don't show in the figures; else the time of day.</summary>
    private static double ProcessorTime()
    {
        if (!hasThreadClock || GetTime(ThreadClock, out var time) != 0) return Clock.MachineTime;
        return time.Seconds + time.Nanoseconds * 1e-9;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out TimeSpec time);

    private struct TimeSpec
    {
        public nint Seconds, Nanoseconds;
    }
}
