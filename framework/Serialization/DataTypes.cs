using System;
using System.Collections;
using System.Collections.Concurrent;
using System.Linq;
using System.Reflection;
using EngineLayer;
using JUXFramework.Serialization;

namespace JUXFramework;

/// <summary>
/// Tells records apart from classes with behaviour. Reading JSON runs constructors and setters with values from the
/// text, so a text that could name a file stream could empty any file. A class of ours counts as data when it says so:
/// by being a row, a record or a collection, by reading or cloning itself, by a stored member, or with
/// <see cref="SerializableAttribute"/>.
/// </summary>
internal static class DataTypes
{
    private const BindingFlags Members =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Type[] dataContracts =
    [
        typeof(IIndex),
        typeof(IBytesSerializable),
        typeof(ICloneable),
        typeof(IEnumerable),
        typeof(DataAsset),
    ];
    private static readonly ConcurrentDictionary<Type, bool> known = new();

    /// <param name="type">One that <see cref="TypeRegistry"/> has found.</param>
    public static bool Includes(Type type) => known.GetOrAdd(type, IsData);

    /// <summary>Whether objects of the type own system resources. Such objects can't be stored.</summary>
    public static bool HoldsResources(Type type) =>
        type.IsAssignableTo(typeof(IDisposable))
        || type.GetMethod("Finalize", BindingFlags.Instance | BindingFlags.NonPublic)?.DeclaringType is { } owner
            && owner != typeof(object);

    private static bool IsData(Type type)
    {
        if (type.HasElementType)
            return Includes(type.GetElementType()!);
        if (!type.GenericTypeArguments.All(Includes))
            return false; // elements are created without being named
        if (type.IsAbstract || type == typeof(object))
            return true; // the actual value has to name its own type
        if (HoldsResources(type) || type.IsAssignableTo(typeof(Component)))
            return false;
        if (type.IsValueType || dataContracts.Any(type.IsAssignableTo))
            return true;
        for (
            Type level = type;
            level != typeof(object) && level.Assembly != typeof(object).Assembly;
            level = level.BaseType!
        )
            if (level.IsDefined(typeof(SerializableAttribute)) || level.GetMembers(Members).Any(MarksData))
                return true;
        return false;
    }

    private static bool MarksData(MemberInfo member) =>
        member.Name == "<Clone>$"
        || member.IsDefined(typeof(SavedAttribute))
        || member.IsDefined(typeof(StoredAttribute));
}
