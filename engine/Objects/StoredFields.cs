using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Reflection;

namespace EngineLayer;

/// <summary>
/// The fields of a type that belong to its stored state: public ones and those marked <see cref="StoredAttribute"/>.
/// </summary>
internal static class StoredFields
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> known = new();

    public static FieldInfo[] Of(Type type) => known.GetOrAdd(type, static t =>
        {
            var fields = new List<FieldInfo>();
            const BindingFlags flags =
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            for (Type? level = t; level is not null && level != typeof(object); level = level.BaseType)
                foreach (var field in level.GetFields(flags))
                    if ((field.IsPublic || field.IsDefined(typeof(StoredAttribute))) && !field.IsInitOnly)
                        fields.Add(field);
            return fields.ToArray();
        });
}
