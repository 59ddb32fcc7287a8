/*
 * Tests the timer against the engine's clock, and the conversions of time spans, dates and
 * timestamps against fixed examples. The timer test is one sequence in which each expected value
 * builds on the calls before it.
 */
using System;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TimeTests : HeadlessTest
{
    [Fact]
    public void ATimerCanBeMadeLongerAndShorter()
    {
        var timer = new Timer(10f);
        Assert.Equal((10f, true, 0f), (timer.RemainingTime, timer.HasRemainingTime, timer.ElapsedTime));
        timer.Start();
        EngineLoop.Advance(7f);
        Assert.Equal(3f, timer.RemainingTime, 2);
        // A negative amount is ignored: 3 seconds remain, and adding 2 gives 5, not 4.
        timer.Add(-1f);
        timer.Add(2f);
        Assert.Equal(5f, timer.RemainingTime, 2);
        timer.Remove(9f);
        Assert.Equal((0f, false), (timer.RemainingTime, timer.HasRemainingTime));
        EngineLoop.Advance(1f);
        // The timer ran out a second ago, but the new time counts from now, so the full 5 seconds
        // remain.
        timer.Add(5f);
        Assert.Equal(5f, timer.RemainingTime, 2);
    }

    [Theory]
    [InlineData(59.9, "59 Seconds")]
    [InlineData(1, "1 Second")]
    [InlineData(60, "1 Minute, 0 Seconds")]
    [InlineData(3600, "1 Hour")]
    [InlineData(3661, "1 Hour, 1 Minute")]
    [InlineData(86400, "1 Day")]
    [InlineData(86401, "1 Day, 0 Hours")]
    [InlineData(193200, "2 Days, 5 Hours")]
    [InlineData(-1, "-1 Seconds")]
    public void TimeSpansAreWrittenInWords(double seconds, string expected) =>
        Assert.Equal(expected, TimeSpan.FromSeconds(seconds).ToReadableString());

    [Theory]
    [InlineData("10:14:30", DateTimeExtensions.RoundTo.Minute, "07 10:15:00")]
    [InlineData("10:14:29.9", DateTimeExtensions.RoundTo.Minute, "07 10:14:00")]
    [InlineData("11:59:59", DateTimeExtensions.RoundTo.Day, "07 00:00:00")]
    [InlineData("12:00:00", DateTimeExtensions.RoundTo.Day, "08 00:00:00")]
    [InlineData("23:59:59.5", DateTimeExtensions.RoundTo.Second, "08 00:00:00")]
    public void TimesAreRounded(string time, DateTimeExtensions.RoundTo unit, string expected) =>
        Assert.Equal(expected, (new DateTime(2024, 3, 7) + TimeSpan.Parse(time)).Round(unit).ToString("dd HH:mm:ss"));

    [Fact]
    public void TimestampsAreKeptInUtc()
    {
        Assert.Equal(1234L, (long)new Timestamp(1234.9));
        Assert.Equal(new DateTime(1970, 1, 2, 0, 0, 0, DateTimeKind.Utc), Timestamp.FromUnixTimeSeconds(86400));
        DateTime read = "2024-03-07--14-05-09".FromFileNameString();
        // Comparing two DateTime values ignores their Kind, so it is checked separately.
        Assert.Equal((new DateTime(2024, 3, 7, 14, 5, 9), DateTimeKind.Utc), (read, read.Kind));
        Assert.Equal(read, (DateTime)new Timestamp(read));
    }
}
