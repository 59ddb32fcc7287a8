using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Lets long work on the main thread rest when it has used up its share of the frame.</summary>
public static class Async
{
    public enum Priority
    {
        /// <summary>Rests at every chance.</summary>
        Background,

        /// <summary>Rests when most of the frame is over.</summary>
        Normal,

        /// <summary>At present the same share as <see cref="Normal"/>.</summary>
        High,

        /// <summary>Never rests.</summary>
        Immediate,
    }

    public const float YIELD_PRIORITY_NORMAL_FRAME_TIME_MODIFIER = 0.75f;
    public const float YIELD_PRIORITY_HIGH_FRAME_TIME_MODIFIER = 0.75f;

    public static Priority DefaultPriority { get; set; } = Priority.Background;

    static Async() => ShutDown.Add(() => DefaultPriority = Priority.Background);

    public static Task Yield() => Yield(DefaultPriority);

    /// <summary>
    /// Completes in the main thread's next round of posted work, or at once if there is time left in this frame.
    /// </summary>
    public static Task Yield(Priority priority) =>
        ShouldYield(priority, Clock.SpentInFrame, EngineLoop.FrameCap)
            ? Task.Factory.StartNew(
                static () => { },
                CancellationToken.None,
                TaskCreationOptions.None,
                TaskScheduler.FromCurrentSynchronizationContext()
            )
            : Task.CompletedTask;

    /// <param name="spent">Seconds since the frame began.</param>
    /// <param name="frameRate">The frame rate that the game aims at. Without a limit there is no time to spare.</param>
    internal static bool ShouldYield(Priority priority, float spent, int frameRate)
    {
        if (priority is Priority.Background or Priority.Immediate)
            return priority == Priority.Background;
        float share =
            priority == Priority.High
                ? YIELD_PRIORITY_HIGH_FRAME_TIME_MODIFIER
                : YIELD_PRIORITY_NORMAL_FRAME_TIME_MODIFIER;
        return frameRate <= 0 || spent > 1f / frameRate * share;
    }
}
