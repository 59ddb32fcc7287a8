/*
 * Checks conversion between Unix time and DateTime in both directions against one known moment.
 */
using System;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("Timestamp Tests")]
public sealed class TimestampTests
{
    /// <summary>
    /// One billion seconds after the Unix epoch is 01:46:40 UTC on 9 September 2001, the moment
    /// below.
    /// </summary>
    private const long Seconds = 1_000_000_000;
    private static readonly DateTime moment = new(2001, 9, 9, 1, 46, 40, DateTimeKind.Utc);

    /// <summary>
    /// The extra 250 show that milliseconds are not cut to whole seconds.
    /// </summary>
    [Test(nameof(FromUnixTimeMilliseconds), 1f)]
    private void FromUnixTimeMilliseconds() =>
        Timestamp.FromUnixTimeMilliseconds(Seconds * 1000 + 250).Should().Be(moment.AddMilliseconds(250));

    /// <summary>
    /// DateTime equality ignores the kind, so UTC needs its own check.
    /// </summary>
    [Test(nameof(FromUnixTimeSeconds), 1f)]
    private void FromUnixTimeSeconds() =>
        Timestamp.FromUnixTimeSeconds(Seconds).Should().Be(moment).And.BeIn(DateTimeKind.Utc);

    [Test(nameof(ToUnixTimeMilliseconds), 1f)]
    private void ToUnixTimeMilliseconds() => Timestamp.ToUnixTimeMilliseconds(moment).Should().Be(Seconds * 1000);

    [Test(nameof(ToUnixTimeSeconds), 1f)]
    private void ToUnixTimeSeconds() => Timestamp.ToUnixTimeSeconds(moment).Should().Be(Seconds);
}
