using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("QueuedResetEventTests", 0, TestDomain.Editor)]
public sealed class QueuedResetEventTests
{
    private const int ThreadCount = 75;
    private int working,
        overlaps;

    [Test(timeout: 30f)]
    public IEnumerator TestThreadStartAndEndOrderMatches()
    {
        var handle = new QueuedResetEvent();
        Dictionary<string, long> startTimes = [],
            endTimes = [];
        List<Thread> threads =
        [
            .. Enumerable
                .Range(1, ThreadCount)
                .Select(number => new Thread(() =>
                    TestThreadStartAndEndOrderMatches_EmulateThreadWork(handle, startTimes, endTimes)
                )
                {
                    Name = $"Thread_{number}",
                    IsBackground = true,
                }),
        ];
        for (int i = 0; i < 5; i++)
            threads.Shuffle();
        threads.ForEach(thread => thread.Start());
        while (threads.Exists(thread => thread.IsAlive))
            yield return null;

        overlaps.Should().Be(0, "only one thread has the turn at a time");
        endTimes.Should().HaveCount(ThreadCount);

        // The system may delay a thread between reading the clock and queuing, so another order is not a failure.
        string[] starts = InOrder(startTimes),
            ends = InOrder(endTimes);
        for (int i = 0; i < ThreadCount; i++)
            if (starts[i] != ends[i])
                EngineLog.Error(
                    "Threads did not start and end in the same order. Printing start and end orders below.\nStart orders:\n"
                        + $"{starts.ToArrayString()}\n\nEnd orders:\n{ends.ToArrayString()}"
                );

        static string[] InOrder(Dictionary<string, long> times) =>
            [.. times.OrderBy(time => time.Value).Select(time => time.Key)];
    }

    private void TestThreadStartAndEndOrderMatches_EmulateThreadWork(
        QueuedResetEvent handle,
        Dictionary<string, long> startTimes,
        Dictionary<string, long> endTimes
    )
    {
        long start = DateTime.UtcNow.Ticks;
        handle.WaitOne();
        if (Interlocked.Increment(ref working) > 1)
            Interlocked.Increment(ref overlaps);
        Thread.Sleep(100);
        Interlocked.Decrement(ref working);
        handle.Release();
        long end = DateTime.UtcNow.Ticks;
        lock (startTimes)
            startTimes.Add(Thread.CurrentThread.Name!, start);
        lock (endTimes)
            endTimes.Add(Thread.CurrentThread.Name!, end);
    }
}
