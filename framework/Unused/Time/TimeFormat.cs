/*
 * Writes seconds as minutes and seconds, rounded down: 75.9 gives 01:15, and 6000 gives 100:00, as
 * hours are not split off.
 */
using System;
using System.Globalization;

namespace JUXFramework;

public static class TimeFormat
{
    /// <param name="time">In seconds.</param>
    public static string mmSS(float time) =>
        string.Create(CultureInfo.InvariantCulture, $"{MathF.Floor(time / 60f):00}:{MathF.Floor(time % 60f):00}");
}
