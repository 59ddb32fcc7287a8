using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>Runs work on the main thread from any other thread, or in a later frame.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> queue = new();
    private static readonly List<(WaitObject Wait, Action Continuation)> waits = [];
    private static readonly List<(WaitObject Wait, Action Continuation)> ready = [];
    private static readonly List<Action> atEndOfFrame = [];
    private static readonly List<Action> endingFrame = [];
    private static readonly List<PendingDelay> delays = [];
    private static int threadId = -1;
    private static SynchronizationContext? outer; // that of the engine's caller

    /// <summary>One object for the whole run: code may compare it by reference.</summary>
    public static SynchronizationContext Context { get; } = new QueueContext();

    public static bool IsCurrent => System.Environment.CurrentManagedThreadId == threadId;

    /// <summary>Runs the action at once if this is the main thread, otherwise there within the next frame.</summary>
    public static void Invoke(Action action)
    {
        if (IsCurrent)
            action();
        else
            Post(action);
    }

    public static void Post(Action action) => Context.Post(static state => ((Action)state!)(), action);

    /// <summary>
    /// Like <see cref="Task.Delay(int)"/>, but by the game's own real-time clock, so that tests need not wait.
    /// </summary>
    public static Task Delay(int milliseconds, CancellationToken cancellation = default)
    {
        if (cancellation.IsCancellationRequested)
            return Task.FromCanceled(cancellation);
        if (milliseconds <= 0)
            return Task.CompletedTask;
        var delay = new PendingDelay(Clock.ExactRealTime + milliseconds / 1000.0, cancellation);
        lock (delays)
            delays.Add(delay);
        return delay.Completion.Task;
    }

    public static Task Delay(TimeSpan time, CancellationToken cancellation = default) =>
        Delay((int)Math.Ceiling(time.TotalMilliseconds), cancellation);

    /// <summary>Returns a wait that ends in the next frame.</summary>
    public static WaitObject NextFrame() => new FrameWait();

    internal static void Enter()
    {
        if (SynchronizationContext.Current != Context)
            outer = SynchronizationContext.Current;
        queue.Clear(); // since an earlier run ended, other threads may have finished work for it, such as a backup
        Adopt();
    }

    /// <summary>
    /// Restores the thread to its former state. Otherwise, work that its owner awaits from here on would wait for
    /// frames that never come, and test runners would lose the rest of their tests.
    /// </summary>
    internal static void Leave()
    {
        Reset();
        if (SynchronizationContext.Current == Context)
            SynchronizationContext.SetSynchronizationContext(outer);
        threadId = -1;
    }

    /// <summary>Takes over the calling thread. Test runners change theirs between calls.</summary>
    internal static void Adopt()
    {
        if (IsCurrent && SynchronizationContext.Current == Context)
            return;
        threadId = System.Environment.CurrentManagedThreadId;
        SynchronizationContext.SetSynchronizationContext(Context);
    }

    internal static void ResumeWhenDone(WaitObject wait, Action continuation) => waits.Add((wait, continuation));

    internal static void ResumeAtEndOfFrame(Action continuation) => atEndOfFrame.Add(continuation);

    internal static void RunQueue()
    {
        EndDelays();
        // Whatever is posted from here on waits for the next frame: work that posts itself again never blocks the game.
        int count = queue.Count;
        ResumeWaits();
        for (int i = 0; i < count && queue.TryDequeue(out var item); i++)
        {
            try
            {
                item.Callback(item.State);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }

    internal static void RunEndOfFrame()
    {
        if (atEndOfFrame.Count == 0)
            return;
        endingFrame.AddRange(atEndOfFrame);
        atEndOfFrame.Clear();
        foreach (var continuation in endingFrame)
            Run(continuation);
        endingFrame.Clear();
    }

    private static void Reset()
    {
        queue.Clear();
        waits.Clear();
        atEndOfFrame.Clear();
        lock (delays)
            delays.Clear();
    }

    private static void ResumeWaits()
    {
        int kept = 0;
        for (int i = 0; i < waits.Count; i++)
        {
            if (waits[i].Wait.IsStillAwaited())
                waits[kept++] = waits[i];
            else
                ready.Add(waits[i]);
        }
        if (ready.Count == 0)
            return;
        waits.RemoveRange(kept, waits.Count - kept);
        foreach (var (_, continuation) in ready)
            Run(continuation);
        ready.Clear();
    }

    private static void EndDelays()
    {
        lock (delays)
        {
            int kept = 0;
            for (int i = 0; i < delays.Count; i++)
            {
                var delay = delays[i];
                if (delay.End <= Clock.ExactRealTime + 1e-6 || delay.Completion.Task.IsCompleted)
                    delay.Finish();
                else
                    delays[kept++] = delay;
            }
            delays.RemoveRange(kept, delays.Count - kept);
        }
    }

    private static void Run(Action continuation)
    {
        try
        {
            continuation();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
        }
    }

    private sealed class FrameWait : WaitObject
    {
        private readonly int frame = Clock.FrameCount;
        public override bool keepWaiting => Clock.FrameCount <= frame;
    }

    private sealed class PendingDelay
    {
        // Continuations must not run inside EndDelays, while the list is being walked.
        public readonly TaskCompletionSource Completion = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public readonly double End;
        private readonly CancellationTokenRegistration registration;

        public PendingDelay(double end, CancellationToken cancellation)
        {
            End = end;
            registration = cancellation.Register(() => Completion.TrySetCanceled(cancellation));
        }

        public void Finish()
        {
            Completion.TrySetResult();
            registration.Dispose();
        }
    }

    private sealed class QueueContext : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => queue.Enqueue((callback, state));

        public override void Send(SendOrPostCallback callback, object? state)
        {
            if (IsCurrent)
            {
                callback(state);
                return;
            }
            using var done = new ManualResetEventSlim();
            Exception? error = null;
            Post(
                _ =>
                {
                    try
                    {
                        callback(state);
                    }
                    catch (Exception exception)
                    {
                        error = exception;
                    }
                    finally
                    {
                        done.Set();
                    }
                },
                null
            );
            done.Wait();
            if (error is not null)
                throw new System.Reflection.TargetInvocationException(error);
        }

        public override SynchronizationContext CreateCopy() => this;
    }
}
