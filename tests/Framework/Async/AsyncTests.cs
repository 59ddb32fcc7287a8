/*
 * Covers the framework's helpers for asynchronous work: yielding by frame budget, cancellable task
 * sources, time limits, tasks used as routines, a job queue and a reset event. Tests that depend
 * on time call EnterMainThread first and move the clock with EngineLoop.Frame, so seconds pass
 * without real waiting. RunUntilDone then finishes a task and hands back its result or error.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AsyncTests : HeadlessTest
{
    /// <summary>
    /// 0.0124 and 0.0126 lie either side of 0.0125, three quarters of a 60th of a second. At 30
    /// frames a second the frame is twice as long, so 0.0126 is still within the share. Background
    /// yields with nothing spent, Immediate not even after a full second.
    /// </summary>
    [Theory]
    [InlineData(Async.Priority.Background, 0f, 60, true)]
    [InlineData(Async.Priority.Immediate, 1f, 60, false)]
    [InlineData(Async.Priority.Normal, 0.0124f, 60, false)]
    [InlineData(Async.Priority.High, 0.0126f, 60, true)]
    [InlineData(Async.Priority.High, 0.0126f, 30, false)]
    [InlineData(Async.Priority.Normal, 0f, 0, true)] // no limit
    public void LongWorkYieldsWhenItsShareOfTheFrameIsUsedUp(
        Async.Priority priority,
        float spent,
        int frameRate,
        bool rests
    ) => Assert.Equal(rests, Async.ShouldYield(priority, spent, frameRate));

    [Fact]
    public void WorkThatYieldsContinuesInTheNextFrame()
    {
        EnterMainThread();
        int slices = 0;
        var work = Work();
        // An async method runs up to its first unfinished await within the call, so the first
        // slice is done before any frame.
        Assert.Equal(1, slices);
        EngineLoop.Frame(0.01);
        Assert.Equal(2, slices);
        RunUntilDone(work);
        Assert.Equal(3, slices);

        async Task Work()
        {
            // The loop counts in the captured variable, so it reads 1 and 2 at the two yields and
            // 3 once the loop has ended.
            for (slices = 1; slices < 3; slices++)
                await Async.Yield();
        }
    }

    [Fact]
    public void CancellingATaskSourceCompletesItWithAFallbackValue()
    {
        EnterMainThread();
        using var source = new CancellationTokenSource();
        var byToken = new TaskCompletionSource<int>().CancelWith(() => 7, source.Token);
        var byTime = new TaskCompletionSource<string?>().CancelWith(TimeSpan.FromSeconds(2));
        var inTime = new TaskCompletionSource<int>().CancelWith(() => 7, source.Token, CancellationToken.None);
        // This result comes before the cancellation, which must not replace the 1 with the
        // fallback 7.
        inTime.SetResult(1);
        EngineLoop.Frame(1.9);
        Assert.False(byToken.Task.IsCompleted || byTime.Task.IsCompleted);
        source.Cancel();
        // Brings the clock to 2.1 seconds, past the two-second limit; without a fallback function
        // the value is the type's default, null.
        EngineLoop.Frame(0.2);
        Assert.Equal((7, null, 1), (RunUntilDone(byToken.Task), RunUntilDone(byTime.Task), inTime.Task.Result));
        Assert.True(new TaskCompletionSource<bool>().CancelWith(source.Token).Task.IsCompletedSuccessfully); // completes within the call
    }

    [Fact]
    public void ATimeLimitEndsTheWaitButHidesNoError()
    {
        EnterMainThread();
        var slow = new TaskCompletionSource();
        var broken = new TaskCompletionSource();
        Task slowWait = slow.Task.CancelWith(TimeSpan.FromSeconds(2)),
            brokenWait = broken.Task.CancelWith(TimeSpan.FromSeconds(2));
        EngineLoop.Frame(1);
        broken.SetException(new FormatException());
        // ThrowsAny and GetBaseException accept the error whether it arrives bare or wrapped in an
        // AggregateException.
        Assert.IsType<FormatException>(Assert.ThrowsAny<Exception>(() => RunUntilDone(brokenWait)).GetBaseException());
        Assert.False(slowWait.IsCompleted);
        EngineLoop.Frame(1);
        RunUntilDone(slowWait);
        // Only the wait has ended; the task waited for goes on.
        Assert.False(slow.Task.IsCompleted);
    }

    [Fact]
    public void RoutinesCanWaitForTasks()
    {
        var source = new TaskCompletionSource<int>();
        var steps = source.Task.AsIEnumerator();
        Assert.True(steps.MoveNext());
        source.SetResult(5);
        // Once the task is done, one more step delivers its result as Current, and the step after
        // that ends the routine.
        Assert.True(steps.MoveNext());
        Assert.Equal(5, steps.Current);
        Assert.False(steps.MoveNext());
        Assert.Throws<AggregateException>(() => Task.FromException(new Exception()).AsIEnumerator().MoveNext());
        // A cancelled task just ends the routine, while a failed one throws.
        Assert.False(Task.FromCanceled<int>(new CancellationToken(true)).AsIEnumerator().MoveNext());
    }

    [Fact]
    public void QueuedJobsRunOneAfterAnother()
    {
        EnterMainThread();
        RunUntilDone(UseQueue());
    }

    private static async Task UseQueue()
    {
        var log = new List<string>();
        var first = new TaskCompletionSource();
        var second = new TaskCompletionSource();
        var queue = new TaskQueue();
        _ = queue.Enqueue(() => Job("a", first.Task));
        // Throws before it returns a task. The error must still arrive in the task from Enqueue,
        // and the queue must go on to the third job.
        Task failing = queue.Enqueue(() => throw new FormatException());
        Task third = queue.Enqueue(() => Job("c", second.Task));
        first.SetResult();
        await Assert.ThrowsAsync<FormatException>(() => failing);
        // A job logs its name as it starts, so two entries show that c is running. Clearing
        // earlier could drop c as well.
        while (log.Count < 2)
            await Task.Yield();

        Task dropped = queue.Enqueue(() => Job("dropped", Task.CompletedTask));
        // Clear cancels the jobs that haven't started and returns a task to await for the running
        // one, here c, which second still holds up. A job queued afterwards runs as usual.
        Task running = queue.Clear();
        Task last = queue.Enqueue(() => Job("last", Task.CompletedTask));
        second.SetResult();
        await running;
        await last;
        await queue;
        Assert.True(third.IsCompletedSuccessfully && dropped.IsCanceled);
        Assert.Equal(["a", "c", "last"], log);

        Task Job(string name, Task work)
        {
            lock (log)
                log.Add(name);
            return work;
        }
    }

    [Fact]
    public void EachReleaseLetsOneWaiterThrough()
    {
        using var turns = new QueuedResetEvent();
        Task[] waits = [turns.WaitAsync(), turns.WaitAsync(), turns.WaitAsync()];
        // The first waiter passes without a release, so i releases have let i + 1 through. The
        // third release finds nobody waiting and is kept for the next caller.
        for (int i = 0; i < 3; i++)
        {
            Assert.Equal(i + 1, waits.Count(wait => wait.IsCompleted));
            turns.Release();
        }
        turns.Release(); // an extra release isn't remembered
        Assert.True(turns.WaitAsync().IsCompleted);
        Assert.False(turns.WaitAsync().IsCompleted);
    }
}
