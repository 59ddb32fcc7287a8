using System;
using System.Collections;

namespace JUXFramework.Serialization;

/// <summary>Accesses collections whose element type is only known at run time.</summary>
internal abstract class CollectionAccess
{
    public abstract int Count(object collection);
    public abstract IEnumerable Elements(object collection);

    /// <param name="key">Only for dictionaries.</param>
    public abstract void Add(object collection, object? key, object? value);

    public static CollectionAccess Make(Type definition, params Type[] arguments) =>
        (CollectionAccess)Activator.CreateInstance(definition.MakeGenericType(arguments))!;
}
