using System;

namespace JUXFramework;

public static class TimeSpanExtensions
{
    /// <summary>The two largest units, as in "2 Hours, 5 Minutes". What is smaller is dropped.</summary>
    public static string ToReadableString(this TimeSpan ts) => (long)ts.TotalSeconds switch
    {
        < 60 => Seconds(ts),
        < 3600 => Minutes(ts) + ", " + Seconds(ts),
        3600 => Hours(ts),
        < 86400 => Hours(ts) + ", " + Minutes(ts),
        86400 => Days(ts),
        _ => Days(ts) + ", " + Hours(ts),
    };

    private static string Seconds(TimeSpan ts) => Count(ts.Seconds, "Second");
    private static string Minutes(TimeSpan ts) => Count(ts.Minutes, "Minute");
    private static string Hours(TimeSpan ts) => Count(ts.Hours, "Hour");
    private static string Days(TimeSpan ts) => Count(ts.Days, "Day");

    private static string Count(int number, string unit) => number == 1 ? $"1 {unit}" : $"{number} {unit}s";
}
