using System;
using System.Globalization;

namespace FOZ.UnitTests;

/// <summary>
/// Runs a check as on machines of different languages: with a decimal comma, and with a capital I that isn't the
/// English one.
/// </summary>
internal static class Cultures
{
    public static void Each(Action check)
    {
        foreach (string name in new[] { "en-US", "de-DE", "tr-TR" })
            In(name, check);
    }

    public static void In(string name, Action check)
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(name);
        try
        {
            check();
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }
}
