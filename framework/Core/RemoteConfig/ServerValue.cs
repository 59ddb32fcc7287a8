using System;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace JUXFramework;

internal static class ServerValue
{
    /// <summary>Reads what a server has sent as the type that is wanted. Its texts are the same for players of all languages.</summary>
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
