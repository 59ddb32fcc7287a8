using System;
using System.Collections.Generic;
using System.Reflection;
using JUXFramework;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

// The type that is stored with a value says how it is read; the type that the caller expects is only checked.
public sealed partial class StructuredBytesReader
{
    private readonly Dictionary<Type, Func<object?>> readers = [];
    private readonly Dictionary<string, Type> typenameBindings = [];

    /// <summary>
    /// Finds the type for a stored name. It gets a module, the name without its module, and false. Without a resolver,
    /// names must be today's.
    /// </summary>
    public Func<Assembly?, string, bool, Type?>? TypeResolver { get; set; }

    public static void Validate<T>(Type type)
    {
        if (type is UnknownType)
            throw new TypeLoadException($"Serialized type {type} is unknown and could not be found in the AppDomain.");
        if (!type.IsAssignableTo(typeof(T)))
            throw new InvalidCastException($"Serialized type {type} cannot be cast to {typeof(T)}");
    }

    /// <summary>Registers how a type is read. This also goes for derived types, unless they have their own.</summary>
    public void RegisterType<T>(Func<StructuredBytesReader, T> deserializer) =>
        RegisterType(typeof(T), reader => deserializer(reader));

    public void BindTypename(string typename, Type type) => typenameBindings[typename] = type;

    public Func<object?> GetReader(Type type)
    {
        for (Type? level = type; level is not null; level = level.BaseType)
            if (readers.TryGetValue(level, out var read))
                return read;
        throw new NotSupportedException($"No reader assigned for type {type}");
    }

    public T? ExecuteReader<T>(Func<object?> reader)
    {
        try
        {
            return (T?)reader();
        }
        catch (InvalidCastException error)
        {
            Append(error);
            throw;
        }
    }

    internal void RegisterType(Type type, Func<StructuredBytesReader, object?> deserializer) =>
        readers[type] = () => deserializer(this);

    private Type Resolve(string definition)
    {
        Exception? failure = null;
        Type? type = null;
        try
        {
            type = TypeResolver is null
                ? TypeRegistry.Find(definition)
                : TypeResolver(null, LegacyTypeResolver.TypePart(definition), false);
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            failure = exception;
        }
        return type
            ?? typenameBindings.GetValueOrDefault(definition.Split(',')[0])
            ?? new UnknownType(definition, failure);
    }
}
