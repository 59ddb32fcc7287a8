using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>
/// Finds today's type for a name in an old save. It knows only the game's own types and plain values, and loads
/// nothing.
/// </summary>
public static class LegacyTypeResolver
{
    // Old saves may be from before these had namespaces, and before they were two modules.
    private static readonly Lazy<Type[]> ownTypes = new(() =>
        [.. typeof(LegacyTypeResolver).Assembly.GetTypes(), .. typeof(TypeRegistry).Assembly.GetTypes()]
    );

    private static readonly Dictionary<string, Type> renamed = new()
    {
        ["ScreenshotCollectionData"] = typeof(ScreenshotCollectionData),
        ["RecordedScreenshot"] = typeof(RecordedScreenshot),
        ["NUQStatisticsData"] = typeof(StatisticsData),
        ["System.RuntimeType"] = typeof(Type),
        ["System.MonoType"] = typeof(Type),
    };

    // The namespaces of these have changed with the engine, so they go by their last name alone.
    private static readonly Dictionary<string, Type> engineKinds = new[]
    {
        typeof(Vector2),
        typeof(Vector3),
        typeof(Vector4),
        typeof(Quaternion),
        typeof(Color),
        typeof(Color32),
        typeof(Resolution),
        typeof(SystemLanguage),
    }.ToDictionary(type => type.Name);

    /// <param name="assembly">
    /// Not needed: modules have been cut and named anew, and a save must not choose where to look.
    /// </param>
    public static Type? ResolveType(Assembly? assembly, string typeName, bool caseSensitive)
    {
        var comparison = caseSensitive ? StringComparison.Ordinal : StringComparison.OrdinalIgnoreCase;
        return TypeRegistry.Find(typeName, name =>
            renamed.GetValueOrDefault(name)
            ?? TypeRegistry.Find(name)
            ?? engineKinds.GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..])
            ?? FindAmongOwn(name, comparison)
        );
    }

    /// <summary>Makes a serializer for rows of today's format that may still name types that are gone.</summary>
    internal static ISerializer MakeRowSerializer() =>
        new DiraDazeziroRizazazivu(DataFormat.JSON) { FormerTypes = ResolveOrStandIn };

    /// <summary>A stored name without its module. The arguments of a generic type keep theirs.</summary>
    internal static string TypePart(string storedName) =>
        storedName.IndexOf(',', storedName.LastIndexOf(']') + 1) is >= 0 and var comma
            ? storedName[..comma]
            : storedName;

    private static Type ResolveOrStandIn(string storedName) =>
        ResolveType(null, TypePart(storedName), caseSensitive: false) ?? new UnknownType(storedName);

    private static Type? FindAmongOwn(string name, StringComparison comparison)
    {
        Type[] types = ownTypes.Value;
        return Array.Find(types, type => name.Equals(type.FullName, comparison))
            ?? Array.Find(types, type => name.Equals(type.Name, comparison))
            ?? Array.Find(types, type =>
                type.IsNested && name.Equals($"{type.DeclaringType!.Name}+{type.Name}", comparison)
            );
    }
}
