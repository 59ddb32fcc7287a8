using System;
using System.Globalization;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The name of a trick with a number and its unit. The number changes in every tick, so each trick has one of these and
/// writes into it: a display reads it at once and doesn't keep it for later.
/// </summary>
public sealed class TrickStatus : LanguageKey
{
    private readonly Reading reading;
    private LanguageKey? unitName,
        distanceUnit;

    /// <param name="format">The format of the number.</param>
    public TrickStatus(string nameKey, string format)
        : base("tricks_format", new LanguageKey(nameKey), new Reading(format), "") => reading = (Reading)args[1];

    /// <param name="unit">A text or a key.</param>
    public TrickStatus Show(float number, object unit)
    {
        reading.Value = number;
        args[2] = unit;
        return this;
    }

    /// <summary>Shows a distance in the units that the player has chosen.</summary>
    public TrickStatus ShowDistance(float metres)
    {
        var distance = Units.Distance.FromMeters(metres);
        if (unitName != distance.MedianName.Short)
        {
            unitName = distance.MedianName.Short;
            distanceUnit = new LanguageKey("tricks_distance", unitName);
        }
        return Show(distance.Median, distanceUnit!);
    }

    /// <summary>The same text with something else in the place of the number.</summary>
    public LanguageKey With(string number) => new(key, args[0], number, args[2]);

    /// <returns>The part of the buffer that holds the number.</returns>
    public Span<char> WriteNumber(Span<char> buffer) => reading.Write(buffer);

    private sealed class Reading(string format)
    {
        public float Value { get; set; }

        public Span<char> Write(Span<char> buffer) =>
            Value.TryFormat(buffer, out int length, format, CultureInfo.CurrentCulture) ? buffer[..length] : [];

        public override string ToString() => Value.ToString(format, CultureInfo.CurrentCulture);
    }
}
