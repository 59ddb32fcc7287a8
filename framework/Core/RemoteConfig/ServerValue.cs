using System;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace JUXFramework;

internal static class ServerValue
{
    /// <summary>
    /// Converts a value from a server to the requested type, in the same way whatever the player's language.
    /// </summary>
    public static bool TrySafeConvert<T>(object? value, [NotNullWhen(true)] out T? converted)
    {
        try
        {
            converted = (T?)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
            return converted is not null;
        }
        catch (Exception exception) when (exception is InvalidCastException or FormatException or OverflowException)
        {
            converted = default;
            return false;
        }
    }
}
