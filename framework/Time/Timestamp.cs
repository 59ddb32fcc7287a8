/*
 * Wraps a count of milliseconds and converts it to DateTime, double and long. A DateTime comes in
 * through ToUnixTimeMilliseconds; the way back adds the count to UnixEpoch, so the result is
 * marked as UTC, which ToString needs to reach local time. A default instance is the epoch itself.
 */
using System;
using System.Globalization;

namespace JUXFramework;

/// <summary>A moment, kept as milliseconds since 1970 in UTC.</summary>
[Serializable]
public readonly struct Timestamp(double unixTime)
{
    private readonly double timestamp = unixTime;

    public Timestamp(DateTime dateTime)
        : this(ToUnixTimeMilliseconds(dateTime)) { }

    public static Timestamp Now => new(DateTime.UtcNow);

    public static DateTime FromUnixTimeMilliseconds(long milliseconds) =>
        DateTime.UnixEpoch.AddMilliseconds(milliseconds);

    public static DateTime FromUnixTimeSeconds(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>
    /// Subtraction ignores DateTime.Kind, so the time must already be UTC: a local 02:00 at UTC+2
    /// would count as 02:00 UTC, two hours too late.
    /// </summary>
    public static double ToUnixTimeMilliseconds(DateTime time) => (time - DateTime.UnixEpoch).TotalMilliseconds;

    public static double ToUnixTimeSeconds(DateTime time) => (time - DateTime.UnixEpoch).TotalSeconds;

    public static implicit operator double(Timestamp time) => time.timestamp;

    /// <summary>
    /// The cast drops the fraction, so 1500.9 becomes 1500.
    /// </summary>
    public static implicit operator long(Timestamp time) => (long)time.timestamp;

    public static implicit operator DateTime(Timestamp time) => DateTime.UnixEpoch.AddMilliseconds(time.timestamp);

    public static implicit operator Timestamp(DateTime time) => new(time);

    /// <summary>Local time, in the player's usual format.</summary>
    public override string ToString() => ToString(null, null);

    public string ToString(string? format, IFormatProvider? provider) =>
        ((DateTime)this).ToLocalTime().ToString(format, provider);

    /// <summary>The milliseconds, in a form for machines.</summary>
    public string ToNumberString() => timestamp.ToString(CultureInfo.InvariantCulture);
}
