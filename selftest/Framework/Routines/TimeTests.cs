/*
 * Checks the engine's waits and frame times against real time. Three tests hand a wait to
 * TakesFourSeconds, which times it with both a Stopwatch and Clock.RealTime; another adds up
 * Clock.Delta over three seconds of frames.
 */
using System.Collections;
using System.Diagnostics;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture(TestDomain.Editor)]
public sealed class TimeTests
{
    private const float Margin = 0.2f; // seconds

    /// <summary>
    /// The time scale is shared by the whole engine, so a leftover 0.5 would stretch scaled waits
    /// in later tests.
    /// </summary>
    [TearDown]
    private void TearDown() => Clock.TimeScale = 1f;

    [Test("Check against time")]
    private IEnumerator CheckTime() => TakesFourSeconds(Wait.Seconds(4f));

    [Test("Check against real time")]
    private IEnumerator CheckRealTime() => TakesFourSeconds(Wait.RealSeconds(4f));

    [Test("Check against time with time mod")]
    private IEnumerator CheckTimeWithMod()
    {
        // At half speed, 2 scaled seconds last 2 / 0.5 = 4 real seconds.
        Clock.TimeScale = 0.5f;
        return TakesFourSeconds(Wait.Seconds(2f));
    }

    [Test("Time out", 3f)]
    private IEnumerator Timeout()
    {
        yield return Wait.Seconds(4f);
    }

    [Test("Check deltaTime")]
    private IEnumerator CheckDeltaTime()
    {
        float total = 0f,
            start = Clock.RealTime;
        // The delta is added after the yield, once per frame, so each frame that passes is
        // counted.
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < 3.0; total += Clock.Delta)
            yield return null;
        total.Should().BePositive().And.BeApproximately(Clock.RealTime - start, Margin);
    }

    // On a busy machine the engine falls behind the real clock, but it must never be ahead.
    private static IEnumerator TakesFourSeconds(WaitSeconds wait)
    {
        var watch = Stopwatch.StartNew();
        float start = Clock.RealTime;
        yield return wait;
        // The stopwatch has only a lower bound of 3.8 seconds, while the engine's clock must land
        // between 3.8 and 4.2.
        watch.Elapsed.TotalSeconds.Should().BeGreaterThan(4.0 - Margin);
        (Clock.RealTime - start).Should().BeApproximately(4f, Margin);
    }
}
