/*
 * Collects one Cost per measured frame and turns these into summary figures or a table.
 * EngineLoop.Frame calls BeginFrame, BeginSteps, EndSteps, BeginDriver, EndDriver and EndFrame in
 * this order. The Begin methods note counter readings in static fields, the End methods take the
 * differences, and EndFrame copies the finished record into the ring of costs. Read and Write work
 * from that ring, also after Stop. Some counters belong to the calling thread, so a frame must
 * begin and end on the same one.
 */
using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Runtime;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>Measures what frames and physics steps cost. Off unless someone asks.</summary>
public static partial class FrameMeter
{
    /// <summary>
    /// 65,536 frames are about 18 minutes at 60 frames a second.
    /// </summary>
    private const int Capacity = 1 << 16; // frames; beyond that the oldest are overwritten
    /// <summary>
    /// Linux's own clock numbers; other systems may number theirs differently, which is why
    /// hasThreadClock asks for Linux.
    /// </summary>
    private const int ProcessClock = 2,
        ThreadClock = 3;

    private static readonly bool hasThreadClock = OperatingSystem.IsLinux();
    private static Cost[] costs = [];
    private static Cost current;
    private static long bytesAtFrame,
        bytesAtSteps;
    private static int shadersAtFrameEnd;
    /// <summary>
    /// The two FrameEnd values span from one frame's end to the next; the other marks lie within a
    /// frame.
    /// </summary>
    private static double lastFrameEnd,
        processAtFrameEnd,
        processorAtFrame,
        processorAtSteps,
        processorAtDriver,
        driverSeconds;
    private static TimeSpan pausesAtFrameEnd,
        compilingAtFrameEnd;
    private static bool isInFrame; // only whole frames are measured, so it follows IsOn at their beginning

    public static bool IsOn { get; private set; }

    /// <summary>The number of frames since the measurement began.</summary>
    public static int Frames { get; private set; }

    /// <summary>Describes what the game is doing, for the table of frames. Called every frame.</summary>
    public static Func<string>? Topic { get; set; }

    /// <summary>
    /// Takes the first readings, because EndFrame measures from the end of the frame before. When
    /// called in the middle of a frame, the first record's whole time also includes the rest of
    /// that frame. Calling it again discards the earlier records.
    /// </summary>
    public static void Start()
    {
        costs = new Cost[Capacity];
        IsOn = true;
        Frames = 0;
        lastFrameEnd = Clock.MachineTime;
        processAtFrameEnd = ProcessorTime(ProcessClock);
        shadersAtFrameEnd = Shader.ProgramsMade;
        pausesAtFrameEnd = GC.GetTotalPauseDuration();
        compilingAtFrameEnd = JitInfo.GetCompilationTime(currentThread: true);
    }

    /// <summary>
    /// A frame in progress is dropped, since EndFrame then returns early; finished records stay
    /// readable.
    /// </summary>
    public static void Stop() => IsOn = isInFrame = false;

    /// <summary>The figures so far, without the first frames, in which caches fill.</summary>
    public static FrameFigures Read()
    {
        // Skips a quarter of the frames, at most 60: 25 of 100, 60 of 1000. Once the ring has
        // wrapped, slot 0 no longer holds the first frame, so nothing is skipped.
        int first = Frames > Capacity ? 0 : Math.Min(60, Frames / 4);
        var measured = costs.Take(Math.Min(Frames, Capacity)).Skip(first).ToArray();
        if (measured.Length == 0)
            return new FrameFigures();
        // Sorted, so that an index is a rank: of 200 frames, the median is at 100 and the 99th
        // percentile at 198.
        float[] milliseconds = measured.Select(cost => cost.Milliseconds).Order().ToArray();
        // Steps are summed over the whole run, because a single frame may have none or several.
        int steps = measured.Sum(cost => cost.Steps);
        double stepSeconds = measured.Sum(cost => cost.StepSeconds);
        return new FrameFigures
        {
            MsMedian = milliseconds[milliseconds.Length / 2],
            MsP99 = milliseconds[milliseconds.Length * 99 / 100],
            GameMsMedian = measured.Select(cost => cost.GameMilliseconds).Order().ElementAt(measured.Length / 2),
            ProcessorMsMedian = measured
                .Select(cost => cost.ProcessMilliseconds)
                .Order()
                .ElementAt(measured.Length / 2),
            StepsPerSecond = stepSeconds > 0 ? (float)(steps / stepSeconds) : 0f,
            BytesPerFrame = (float)measured.Average(cost => cost.Bytes),
            BytesPerStep = steps > 0 ? (float)measured.Sum(cost => cost.StepBytes) / steps : 0f,
            DrawCalls = costs[(Frames - 1) % Capacity].DrawCalls,
        };
    }

    /// <summary>
    /// Writes a table with a line for each frame, for finding those that take longer than their neighbours. "main
    /// thread", "steps", "drawing" and "all threads" are processor time, which other programs hardly disturb. All times
    /// are in milliseconds. "shaders" counts those that were compiled.
    /// </summary>
    public static void Write(string file)
    {
        using var table = new StreamWriter(file);
        table.WriteLine(
            "frame\twhole\tmain thread\tsteps\tdrawing\tall threads\tcollections\tcompiling\tshaders\tstep count\tbytes\tdraw calls\ttopic"
        );
        // Starts at the oldest record still kept: after 70,000 frames that is number 4,464. Unlike
        // Read, it keeps the first frames.
        for (int frame = Math.Max(0, Frames - Capacity); frame < Frames; frame++)
        {
            Cost cost = costs[frame % Capacity];
            // GameMilliseconds excludes the driver, so both are added for the main thread. The
            // invariant culture keeps the decimal point the same on every machine.
            table.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{frame}\t{cost.Milliseconds:F1}\t{cost.GameMilliseconds + cost.DriverMilliseconds:F1}"
                        + $"\t{cost.StepSeconds * 1000:F1}\t{cost.DriverMilliseconds:F1}\t{cost.ProcessMilliseconds:F1}"
                        + $"\t{cost.PauseMilliseconds:F1}\t{cost.CompilingMilliseconds:F1}"
                        + $"\t{cost.Shaders}\t{cost.Steps}\t{cost.Bytes}\t{cost.DrawCalls}\t{cost.Topic}"
                )
            );
        }
    }

    internal static void BeginFrame()
    {
        isInFrame = IsOn;
        if (!isInFrame)
            return;
        // Also clears draw calls that were counted while no frame was being measured.
        current = default;
        driverSeconds = 0;
        processorAtFrame = ProcessorTime();
        bytesAtFrame = GC.GetAllocatedBytesForCurrentThread();
    }

    internal static void BeginSteps()
    {
        if (!isInFrame)
            return;
        processorAtSteps = ProcessorTime();
        bytesAtSteps = GC.GetAllocatedBytesForCurrentThread();
    }

    internal static void EndSteps(int count)
    {
        // Without a step the fields stay zero, so the input tick of a paused game does not count
        // as step time.
        if (!isInFrame || count == 0)
            return;
        current.Steps = count;
        current.StepBytes = GC.GetAllocatedBytesForCurrentThread() - bytesAtSteps;
        current.StepSeconds = ProcessorTime() - processorAtSteps;
    }

    internal static void CountDrawCall() => current.DrawCalls++;

    /// <summary>Marks where the work of the graphics driver begins.</summary>
    internal static void BeginDriver()
    {
        if (isInFrame)
            processorAtDriver = ProcessorTime();
    }

    /// <summary>
    /// Adds up, so a frame may have several pairs of calls; they must not nest, as there is only
    /// one mark.
    /// </summary>
    internal static void EndDriver()
    {
        if (isInFrame)
            driverSeconds += ProcessorTime() - processorAtDriver;
    }

    internal static void EndFrame()
    {
        if (!isInFrame)
            return;
        current.Bytes = GC.GetAllocatedBytesForCurrentThread() - bytesAtFrame;
        // With 9 ms on this thread, 3 of them in the driver, the game's share is 6 ms.
        current.GameMilliseconds = (float)((ProcessorTime() - processorAtFrame - driverSeconds) * 1000);
        current.DriverMilliseconds = (float)(driverSeconds * 1000);
        // Both are running totals, so the frame's share is the difference from the last reading,
        // including what happened between frames.
        TimeSpan pauses = GC.GetTotalPauseDuration(),
            compiling = JitInfo.GetCompilationTime(currentThread: true);
        current.PauseMilliseconds = (float)(pauses - pausesAtFrameEnd).TotalMilliseconds;
        current.CompilingMilliseconds = (float)(compiling - compilingAtFrameEnd).TotalMilliseconds;
        (pausesAtFrameEnd, compilingAtFrameEnd) = (pauses, compiling);
        current.Shaders = Shader.ProgramsMade - shadersAtFrameEnd;
        shadersAtFrameEnd = Shader.ProgramsMade;
        // Asked for after the bytes and the game's time are taken, so that building the text does
        // not count in them.
        current.Topic = Topic?.Invoke();
        double now = Clock.MachineTime;
        // Includes the wait between frames: at a cap of 60, about 16.7 ms even if the work took 5.
        current.Milliseconds = (float)((now - lastFrameEnd) * 1000);
        lastFrameEnd = now;
        double process = ProcessorTime(ProcessClock);
        // Can exceed the whole time, because it adds up all threads: four that are busy for 10 ms
        // make 40.
        current.ProcessMilliseconds = (float)((process - processAtFrameEnd) * 1000);
        processAtFrameEnd = process;
        costs[Frames++ % Capacity] = current;
    }

    /// <summary>
    /// The processor time of this thread, or of the whole program, which other programs don't affect. On systems that
    /// don't report it, clock time.
    /// </summary>
    private static double ProcessorTime(int clock = ThreadClock)
    {
        // The system call is skipped outside Linux, and a result other than 0 means that it
        // failed.
        if (!hasThreadClock || GetTime(clock, out var time) != 0)
            return Clock.MachineTime;
        return time.Seconds + time.Nanoseconds * 1e-9;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out TimeSpec time);

    /// <summary>
    /// Filled in by the C library, so the order and size of the fields must match its own
    /// structure.
    /// </summary>
    private struct TimeSpec
    {
        public nint Seconds,
            Nanoseconds;
    }

    /// <summary>
    /// A struct, so that storing a frame copies into the ring and adds no garbage to what is being
    /// measured.
    /// </summary>
    private struct Cost
    {
        public float Milliseconds,
            GameMilliseconds,
            DriverMilliseconds,
            ProcessMilliseconds,
            PauseMilliseconds,
            CompilingMilliseconds;
        public int Steps,
            DrawCalls,
            Shaders;
        public double StepSeconds;
        /// <summary>
        /// Bytes covers the whole frame and so contains StepBytes.
        /// </summary>
        public long Bytes,
            StepBytes;
        public string? Topic;
    }
}
