using System;
using System.Collections.Generic;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace EngineLayer;

/// <summary>
/// The types that data may name for themselves. Saves, backups and downloads come from outside: without such a list they could
/// create anything the process knows.
/// </summary>
public sealed class AllowedTypes : ISerializationBinder
{
    private static readonly HashSet<Type> collections =
        [typeof(List<>), typeof(Dictionary<,>), typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>), typeof(KeyValuePair<,>), typeof(Nullable<>)];
    private static readonly HashSet<Type> plain =
        [typeof(object), typeof(string), typeof(decimal), typeof(DateTime), typeof(DateTimeOffset), typeof(TimeSpan), typeof(Guid), typeof(Version)];

    private readonly DefaultSerializationBinder names = new();
    private readonly Func<Type, bool> isOwn;

    /// <param name="isOwn">Whether a type of ours belongs to the data. Plain values and collections of such types always do.</param>
    public AllowedTypes(Func<Type, bool> isOwn) => this.isOwn = isOwn;

    public bool Allows(Type type)
    {
        if (type.IsArray) return Allows(type.GetElementType()!);
        if (type.IsConstructedGenericType)
            return Array.TrueForAll(type.GetGenericArguments(), Allows) && (collections.Contains(type.GetGenericTypeDefinition()) || isOwn(type));
        return type.IsPrimitive || plain.Contains(type) || type.Namespace == "System.Numerics" || isOwn(type);
    }

    /// <exception cref="JsonSerializationException">There is no such type, or data may not create it.</exception>
    public Type BindToType(string? assemblyName, string typeName)
    {
        Type? type = null;
        try { type = names.BindToType(assemblyName, typeName); }
        catch (Exception exception) when (exception is JsonSerializationException or System.IO.IOException or TargetInvocationException) { }
        return type is not null && Allows(type) ? type : throw new JsonSerializationException($"Data may not create \"{typeName}\".");
    }

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName) =>
        names.BindToName(serializedType, out assemblyName, out typeName);
}
