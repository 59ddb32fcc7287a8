using System;
using System.Globalization;
using System.Numerics;

namespace JUXFramework;

public static class FloatExtensions
{
    /// <summary>Whether a value lies in a range, both ends included.</summary>
    public static bool IsBetween(this float value, float start, float end) => start <= value && value <= end;

    /// <summary>Whether a value lies in a range, whichever end is the lower one.</summary>
    public static bool IsBetweenUnordered(this float value, float start, float end) =>
        value.IsBetween(MathF.Min(start, end), MathF.Max(start, end));

    public static bool IsApproximately(this float value, float other, float epsilon) =>
        value.IsBetween(other - epsilon, other + epsilon);

    /// <summary>A time as "1:15.500". Whole hours don't show.</summary>
    public static string ToFormattedTime(this float seconds)
    {
        var time = TimeSpan.FromMilliseconds(Math.Round((double)seconds * 1000.0, MidpointRounding.AwayFromZero));
        return $"{time.Minutes:#0}:{time.Seconds:00}.{time.Milliseconds:000}";
    }

    /// <summary>Seconds in the style of those times, with a point in all languages: "0.8".</summary>
    public static string ToFormattedSeconds(this float seconds, int decimals = 1) =>
        seconds.ToString("F" + decimals, CultureInfo.InvariantCulture);

    public static Vector3 ToVector3(this float value) => new(value);

    /// <summary>The value as x and y; z is 0.</summary>
    public static Vector3 ToVector2(this float value) => new(value, value, 0f);

    /// <summary>
    /// The step, shortened so that it ends on the limit. A value already past the limit goes back onto it if that takes
    /// no more than the step, else it stays.
    /// </summary>
    public static float GetClampedDelta(this float delta, float current, float limit, bool approachFromUnder)
    {
        float next = current + delta;
        bool passes = approachFromUnder ? limit < next : limit > next;
        float step = passes ? limit - current : delta;
        return MathF.Abs(step) > MathF.Abs(delta) ? 0f : step;
    }
}
