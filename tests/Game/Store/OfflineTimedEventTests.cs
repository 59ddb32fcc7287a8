/*
 * Checks how an event due at fixed hours is caught up after an absence, and how its countdown
 * ends. Start builds the event around a clock that reads the field now, so a test moves time by
 * assigning it, and each refresh is added to refreshes.
 */
using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class OfflineTimedEventTests : HeadlessTest
{
    private static readonly DateTime midnight = new(2024, 3, 10, 0, 0, 0, DateTimeKind.Utc);

    private readonly List<DateTime> refreshes = [];
    private DateTime now;

    [Theory] // hours from midnight; the event comes at 5 and at 21
    [InlineData(6, 20, 0, 1)]
    [InlineData(6, 21, 1, 8)]
    [InlineData(22, 26, 0, 3)] // over midnight
    [InlineData(-500, 6, 1, 15)] // weeks away count once
    [InlineData(21, 4, 0, 25)] // the clock was put back: neither 5 nor 21 comes again
    [InlineData(9000, 4, 1, 1)] // the date was once a year ahead
    public void AMissedTimedEventIsCaughtUpOnceAtTheStart(int last, int start, int expected, int hoursLeft)
    {
        OfflineTimedEvent timed = Start(last, start);
        EngineLoop.Advance(0.1f);
        // For last 21 and start 4, the hours up to the last refresh do not count again, so the
        // next is 5 on the following day: 20 + 5 = 25 hours.
        Assert.Equal((expected, TimeSpan.FromHours(hoursLeft)), (refreshes.Count, timed.TimeLeft));
    }

    [Theory]
    [InlineData("time", "complete 1")]
    [InlineData("token", "cancel 0")]
    [InlineData("event", "cancel 0")]
    public void ACountdownEitherCompletesOrIsCancelled(string cause, string expected)
    {
        OfflineTimedEvent timed = Start(6, 20);
        using var source = new CancellationTokenSource();
        var heard = new List<string>();
        Task countdown = timed.Countdown(
            left => heard.Add(left.ToString()),
            () => heard.Add($"cancel {refreshes.Count}"),
            () => heard.Add($"complete {refreshes.Count}"),
            source.Token
        );
        // Lets the countdown report the hour from 20 to 21 before anything ends it.
        EngineLoop.Advance(0.1f);
        if (cause == "token")
            source.Cancel();
        if (cause == "event")
            timed.Cancel();
        // A cancelled event must not complete even when its hour comes.
        if (cause != "token")
            now = now.AddHours(1);
        RunUntilDone(countdown);
        Assert.Equal(("01:00:00", expected), (heard[0], heard[^1]));
    }

    private OfflineTimedEvent Start(int last, int start)
    {
        now = midnight.AddHours(start);
        return new OfflineTimedEvent(
            refreshes.Add,
            midnight.AddHours(last),
            [TimeSpan.FromHours(21), TimeSpan.FromHours(5)],
            () => now
        );
    }
}
