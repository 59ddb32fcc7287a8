using System;
using System.Linq;

namespace JUXFramework;

/// <summary>Steps through the declared values of an enumeration, by number, and stops at the ends.</summary>
public static class EnumExtensions
{
    public static int Next(this Enum value)
    {
        int current = Convert.ToInt32(value);
        return Values(value).Where(other => other > current).DefaultIfEmpty(current).Min();
    }

    public static int Previous(this Enum value)
    {
        int current = Convert.ToInt32(value);
        return Values(value).Where(other => other < current).DefaultIfEmpty(current).Max();
    }

    private static System.Collections.Generic.IEnumerable<int> Values(Enum value) =>
        Enum.GetValues(value.GetType()).Cast<object>().Select(Convert.ToInt32);
}
