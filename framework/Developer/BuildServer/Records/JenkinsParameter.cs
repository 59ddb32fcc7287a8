using System;
using System.Globalization;

namespace JUXFramework;

/// <summary>A name with its value: of a build, or in one of our queries and forms.</summary>
public class JenkinsParameter(string? name, string? value)
{
    public string? _class,
        name = name,
        value = value,
        type;

    /// <summary>Whether the value is already escaped for a form.</summary>
    internal bool IsEscaped { get; init; }

    internal static T? ValueOf<T>(JenkinsParameter? parameter, T defaultValue)
    {
        if (parameter is null)
            return defaultValue;
        try
        {
            return (T?)Convert.ChangeType(parameter.value, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            return defaultValue;
        }
    }
}
