using System;
using System.Globalization;

namespace JUXFramework;

public static class DateTimeExtensions
{
    private const string FileNameFormat = "yyyy-MM-dd--HH-mm-ss";

    public enum RoundTo
    {
        Second,
        Minute,
        Hour,
        Day,
    }

    public static TimeSpan TimeElapsedToNow(this DateTime dateTime) => DateTime.Now - dateTime;

    public static TimeSpan TimeElapsedToUtcNow(this DateTime dateTime) => DateTime.UtcNow - dateTime;

    public static TimeSpan TimeElapsedToTime(this DateTime dateTime, DateTime other) => other - dateTime;

    public static DateTime ResetTimeToStartOfDay(this DateTime dateTime) => dateTime.Date;

    /// <summary>The last millisecond of the day.</summary>
    public static DateTime ResetTimeToEndOfDay(this DateTime dateTime) =>
        dateTime.Date + new TimeSpan(0, 23, 59, 59, 999);

    /// <summary>The time as "2024-03-07--14-05-09", which sorts by time and is a valid file name everywhere.</summary>
    public static string ToFileNameString(this DateTime dateTime) =>
        dateTime.ToString(FileNameFormat, CultureInfo.InvariantCulture);

    /// <summary>Reads such a text as a time in UTC.</summary>
    public static DateTime FromFileNameString(this string input) =>
        DateTime.ParseExact(
            input,
            FileNameFormat,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal
        );

    /// <summary>
    /// Rounds by the next smaller unit alone: 12:00:29.999 is 12:00. The result is neither local nor UTC.
    /// </summary>
    public static DateTime Round(this DateTime d, RoundTo rt)
    {
        var day = new DateTime(d.Year, d.Month, d.Day);
        return rt switch
        {
            RoundTo.Second => day.AddHours(d.Hour)
                .AddMinutes(d.Minute)
                .AddSeconds(d.Second + (d.Millisecond > 499 ? 1 : 0)),
            RoundTo.Minute => day.AddHours(d.Hour).AddMinutes(d.Minute + (d.Second > 29 ? 1 : 0)),
            RoundTo.Hour => day.AddHours(d.Hour + (d.Minute > 29 ? 1 : 0)),
            RoundTo.Day => day.AddDays(d.Hour > 11 ? 1 : 0),
            _ => default,
        };
    }
}
