using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The subclasses of every type marked with <see cref="TypeCacheSubclassesAttribute"/>, listed when the content is
/// made. It covers the framework and the game, not what a program adds to them.
/// </summary>
public sealed class TypeCache : Config
{
    [Stored]
    private SerializableTypes subclassOf = [];

    /// <summary>The names of the subclasses, by the qualified name of the base type.</summary>
    public SerializableTypes SubclassesOf
    {
        get => subclassOf;
        set => subclassOf = value;
    }

    /// <summary>
    /// Lists the subclasses in the current code. A marked generic type gets one list for each constructed form that has
    /// subclasses.
    /// </summary>
    public static TypeCache Make()
    {
        Type[] all = [.. Types.CachedModules.SelectMany(module => module.GetLoadableTypes())];
        var marked = all.SelectMany(type => type.Traverse(level => level.BaseType))
            .Distinct()
            .Where(type =>
                !type.ContainsGenericParameters && type.HasAttribute<TypeCacheSubclassesAttribute>(inherit: false)
            );

        var cache = new TypeCache();
        foreach (Type type in marked)
            cache.subclassOf[TypeRegistry.QualifiedName(type)] = new TypeNames([
                .. all.Where(type.IsAssignableFrom).Select(found => found.FullName!),
            ]);
        return cache;
    }

    /// <summary>Null when there is no list for the type, or only one made for different code.</summary>
    internal Type[]? GetSubclassesOf(Type type)
    {
        if (!type.HasAttribute<TypeCacheSubclassesAttribute>(inherit: false) || type.ContainsGenericParameters)
            return null;
        if (!subclassOf.TryGetValue(TypeRegistry.QualifiedName(type), out TypeNames? listed))
            return null;
        Type[] found = [.. listed.Names.Select(Find).OfType<Type>().Where(type.IsAssignableFrom)];
        return found.Length == listed.Names.Count ? found : null;
    }

    private static Type? Find(string name) =>
        Types.CachedModules.Select(module => module.GetType(name)).FirstOrDefault(type => type is not null);

    [Serializable]
    public sealed class SerializableTypes : SerializableDictionary<string, TypeNames>;

    [Serializable]
    public sealed class TypeNames(List<string> names)
    {
        [Stored]
        private List<string> names = names;

        public TypeNames()
            : this([]) { }

        public List<string> Names => names;
    }
}
