using System;

namespace JUXFramework;

public static class TimeSpanExtensions
{
    private static readonly HMSFormatter units = new();

    /// <summary>The two largest units, as in "2 Hours, 5 Minutes". Smaller ones are dropped.</summary>
    public static string ToReadableString(this TimeSpan ts)
    {
        string format = (long)ts.TotalSeconds switch
        {
            < 60 => "{3:S}",
            < 3600 => "{2:M}, {3:S}",
            3600 => "{1:H}",
            < 86400 => "{1:H}, {2:M}",
            86400 => "{0:D}",
            _ => "{0:D}, {1:H}",
        };
        return string.Format(units, format, ts.Days, ts.Hours, ts.Minutes, ts.Seconds);
    }

    /// <summary>Writes a number with the unit that its format names: S, M, H or D.</summary>
    public sealed class HMSFormatter : ICustomFormatter, IFormatProvider
    {
        private static readonly PluralFormatter plural = new();

        public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

        public string Format(string? format, object? arg, IFormatProvider? formatProvider) =>
            plural.Format(
                format switch
                {
                    "S" => "P:Seconds:Second",
                    "M" => "P:Minutes:Minute",
                    "H" => "P:Hours:Hour",
                    "D" => "P:Days:Day",
                    _ => format,
                },
                arg,
                plural
            );
    }

    /// <summary>Writes a number with the matching form of a word, for a format such as "{0:P:Laps:Lap}".</summary>
    public sealed class PluralFormatter : ICustomFormatter, IFormatProvider
    {
        public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

        public string Format(string? format, object? arg, IFormatProvider? formatProvider)
        {
            string text = arg.ToSafeString();
            if (format?.Split(':') is ["P", var many, var one])
                return $"{text} {(text == "1" ? one : many)}";
            return arg is IFormattable value ? value.ToString(format, null) : text;
        }
    }
}
