using System;
using System.Collections.Concurrent;
using System.Reflection;

namespace EngineLayer;

/// <summary>What the passes need to know of a component type, found once by reflection.</summary>
internal sealed class ComponentType
{
    private static readonly ConcurrentDictionary<Type, ComponentType> known = new();

    public readonly CallKinds Calls;
    public readonly int Order;

    private ComponentType(Type type)
    {
        Order = type.GetCustomAttribute<CallOrderAttribute>()?.Order ?? 0;
        foreach (var kind in Enum.GetValues<CallKinds>())
            if (kind != CallKinds.None && IsOverridden(type, "On" + kind))
                Calls |= kind;
    }

    public static ComponentType Of(Type type) => known.GetOrAdd(type, static t => new ComponentType(t));

    private static bool IsOverridden(Type type, string name)
    {
        const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var declared = typeof(Component).GetMethod(name, flags)!;
        // The most derived method in the same slot; a new method that only shares the name doesn't count.
        for (Type? t = type; t is not null && t != typeof(Component); t = t.BaseType)
            foreach (var method in t.GetMember(name, MemberTypes.Method, flags | BindingFlags.DeclaredOnly))
                if (((MethodInfo)method).GetBaseDefinition() == declared)
                    return true;
        return false;
    }
}
