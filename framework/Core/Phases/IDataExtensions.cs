using System;

namespace JUXFramework;

public static class IDataExtensions
{
    /// <summary>Casts the record to the type that its receiver expects.</summary>
    public static T To<T>(this IData source)
    {
        ArgumentNullException.ThrowIfNull(source);
        try
        {
            return (T)source;
        }
        catch (InvalidCastException exception)
        {
            throw new InvalidOperationException(
                $"Unable to convert source IData of type {source.GetType().FullName} to type {typeof(T).FullName}.",
                exception
            );
        }
    }
}
