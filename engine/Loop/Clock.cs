using System;
using System.Diagnostics;

namespace EngineLayer;

/// <summary>
/// All clocks of the game, in seconds. Internally they are doubles and whole numbers of steps: summed-up floats lose
/// most of a minute in three hours.
/// </summary>
public static class Clock
{
    /// <summary>The length of a physics step; game rules are tuned to it.</summary>
    public const float StepLength = 0.02f;

    private const double ExactStepLength = 0.02;

    // A longer frame slows the game down instead of piling up physics steps.
    private const float LongestDelta = 0.1f;

    private static readonly Stopwatch stopwatch = Stopwatch.StartNew();
    private static double time,
        sceneLoadTime,
        headlessRealTime,
        frameStart;
    private static double startOffset; // of the stopwatch, when the run began
    private static long steps;
    private static float timeScale = 1f,
        delta;

    /// <summary>Game time: scaled, and inside a physics step that step's time.</summary>
    public static float Time => (float)ExactTime;

    /// <summary>
    /// Game time for anything measured to the millisecond, which a float can no longer hold after a few hours of play.
    /// </summary>
    public static double ExactTime => IsInStep ? steps * ExactStepLength : time;

    /// <summary>Game time since the last frame; inside a physics step 0.02.</summary>
    public static float Delta => IsInStep ? StepLength : delta;

    public static float UnscaledTime => (float)ExactUnscaledTime;
    public static float UnscaledDelta { get; private set; }

    /// <summary>
    /// Real time since the start. It also moves within a frame, but without a window only from frame to frame.
    /// </summary>
    public static float RealTime => (float)ExactRealTime;

    /// <summary>The time of the last physics step.</summary>
    public static double StepTime => steps * ExactStepLength;

    /// <summary>How far this frame's time is past the last physics step.</summary>
    internal static float SinceStep => (float)(time - steps * ExactStepLength);

    /// <summary>Game time since the last scene was loaded.</summary>
    public static float SceneTime => (float)(ExactTime - sceneLoadTime);

    /// <summary>A running mean of <see cref="Delta"/>, for what must not jump with a single slow frame.</summary>
    public static float SmoothDelta { get; private set; }

    public static int FrameCount { get; private set; }

    /// <summary>The frame in which the last scene was loaded.</summary>
    internal static int SceneLoadFrame { get; private set; }

    /// <summary>
    /// Real seconds since this frame began, even without a window. Tells work that is spread over frames when to stop.
    /// </summary>
    public static float SpentInFrame => (float)(stopwatch.Elapsed.TotalSeconds - frameStart);

    /// <summary>0 pauses the game; 1 is normal.</summary>
    public static float TimeScale
    {
        get => timeScale;
        set =>
            timeScale =
                value >= 0f && float.IsFinite(value)
                    ? value
                    : throw new ArgumentOutOfRangeException(nameof(value), value, "The time scale can't be negative.");
    }

    internal static bool IsInStep { get; private set; }
    internal static double ExactUnscaledTime { get; private set; }
    internal static double ExactRealTime =>
        EngineLoop.HasWindow ? stopwatch.Elapsed.TotalSeconds - startOffset : headlessRealTime;

    /// <summary>Seconds of the machine's own clock, for measuring.</summary>
    internal static double MachineTime => stopwatch.Elapsed.TotalSeconds;

    internal static void BeginFrame(double unscaledDelta)
    {
        FrameCount++;
        frameStart = stopwatch.Elapsed.TotalSeconds;
        headlessRealTime += unscaledDelta;
        ExactUnscaledTime += unscaledDelta;
        UnscaledDelta = (float)unscaledDelta;
        double scaled = Math.Min(unscaledDelta, LongestDelta) * timeScale;
        delta = (float)scaled;
        time += scaled;
        SmoothDelta = FrameCount == 1 ? delta : Numbers.LerpFree(SmoothDelta, delta, 0.1f);
    }

    /// <summary>Enters the next physics step if it is due. The margin keeps 1/50 s frames at one step each.</summary>
    internal static bool TryBeginStep()
    {
        if (timeScale == 0f || (steps + 1) * ExactStepLength > time + 0.000001)
            return false;
        steps++;
        return IsInStep = true;
    }

    internal static void EndStep() => IsInStep = false;

    internal static void MarkSceneLoad() => (sceneLoadTime, SceneLoadFrame) = (time, FrameCount);

    internal static void Reset()
    {
        time = 0;
        sceneLoadTime = 0;
        SceneLoadFrame = 0;
        headlessRealTime = 0;
        ExactUnscaledTime = 0;
        steps = 0;
        timeScale = 1f;
        delta = 0f;
        UnscaledDelta = 0f;
        SmoothDelta = 0f;
        FrameCount = 0;
        startOffset = frameStart = stopwatch.Elapsed.TotalSeconds;
        IsInStep = false;
    }
}
