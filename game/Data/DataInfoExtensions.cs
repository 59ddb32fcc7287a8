/*
 * Makes a new save record for a content record: the generic overload that takes a type checks its
 * arguments and calls DataInfo.Make, and the other two go through it.
 */
using System;
using JUXFramework;

namespace FOZ;

public static class DataInfoExtensions
{
    /// <summary>A new save record of the class for this content.</summary>
    public static T ToData<T>(this IInfo source, Type type)
        where T : DataInfo
    {
        if (source is null)
            throw new NullReferenceException("This Info is null.");
        if (type is null)
            throw new ArgumentException("type argument is null.");
        if (!type.Is<DataInfo>())
            throw new ArgumentException(type.Name + " does not inherit from DataInfo.");
        // Activator can't create an abstract class, so it is turned down here with a clearer
        // message.
        if (type.IsAbstract)
            throw new ArgumentException(type.Name + " cannot be abstract.");
        return (T)DataInfo.Make(type, source);
    }

    public static T ToData<T>(this IInfo source)
        where T : DataInfo => source.ToData<T>(typeof(T));

    public static DataInfo ToData(this IInfo source, Type type) => source.ToData<DataInfo>(type);
}
