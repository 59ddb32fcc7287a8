/*
 * Lets 75 threads queue on one QueuedResetEvent and checks that they get their turns singly and in
 * the order in which they queued. Each thread notes its name as it queues and again during its
 * turn, then releases the handle for the next. The first wait must complete on a fresh handle,
 * since nothing releases it beforehand.
 */
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("QueuedResetEventTests", 0, TestDomain.Editor)]
public sealed class QueuedResetEventTests
{
    private const int ThreadCount = 75;
    private int working,
        overlaps;

    /// <summary>
    /// The turns run one after another, so 75 sleeps of 100 ms take at least 7.5 seconds of this
    /// limit.
    /// </summary>
    [Test(timeout: 30f)]
    public IEnumerator TestThreadStartAndEndOrderMatches()
    {
        var handle = new QueuedResetEvent();
        List<string> starts = [],
            ends = [];
        List<Thread> threads =
        [
            .. Enumerable
                .Range(1, ThreadCount)
                .Select(number => new Thread(() =>
                    TestThreadStartAndEndOrderMatches_EmulateThreadWork(handle, starts, ends)
                )
                {
                    Name = $"Thread_{number}",
                    IsBackground = true,
                }),
        ];
        for (int i = 0; i < 5; i++)
            threads.Shuffle();
        threads.ForEach(thread => thread.Start());
        // Yields between checks instead of joining the threads, which would block the thread that
        // runs the test.
        while (threads.Exists(thread => thread.IsAlive))
            yield return null;

        overlaps.Should().Be(0, "only one thread has the turn at a time");
        starts.Should().HaveCount(ThreadCount);
        ends.Should().Equal(starts);
    }

    private void TestThreadStartAndEndOrderMatches_EmulateThreadWork(
        QueuedResetEvent handle,
        List<string> starts,
        List<string> ends
    )
    {
        Task turn;
        // The system may halt a thread at any point. Without the lock, another one could get ahead of it in between.
        lock (starts)
        {
            starts.Add(Thread.CurrentThread.Name!);
            turn = handle.WaitAsync();
        }
        // Blocks outside the lock. Inside it, the other threads could not queue until this one had
        // its turn, and the order would prove nothing.
        turn.GetAwaiter().GetResult();
        if (Interlocked.Increment(ref working) > 1)
            Interlocked.Increment(ref overlaps);
        Thread.Sleep(100);
        // This list has no lock of its own; the turn alone guards it, so the name must be added
        // before Release.
        ends.Add(Thread.CurrentThread.Name!);
        // Comes before Release, or the next thread could still find the count at 1 and report an
        // overlap.
        Interlocked.Decrement(ref working);
        handle.Release();
    }
}
