/*
 * Checks at run time that T is an enum, then returns its declared values sorted.
 */
using System;
using System.Linq;

namespace JUXFramework;

public static class GetAll
{
    /// <summary>All declared values, lowest first.</summary>
    public static T[] Enums<T>()
    {
        if (!typeof(T).IsEnum)
            throw new Exception(
                $"ValuesOf<{typeof(T).Name}>(): {typeof(T).Name} is not an enum, ensure that only enums are passed into this function"
            );
        // Enum.GetValues sorts by unsigned value, so -1 would come after 1 without Order.
        return Enum.GetValues(typeof(T)).Cast<T>().Order().ToArray();
    }
}
