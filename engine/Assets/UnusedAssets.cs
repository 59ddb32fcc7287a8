using System;
using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace EngineLayer;

/// <summary>
/// Pictures and meshes that were unloaded while possibly still visible. Each is freed at the end of the first frame in
/// which no component of a living object refers to it any more.
/// </summary>
internal static class UnusedAssets
{
    // A search goes through all objects, so it only runs when something may have changed, and once in a while.
    private const float SecondsBetweenLooks = 1f;

    private static readonly List<EngineObject> leaving = [];
    private static readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    private static readonly Stack<object> open = new();
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> fieldsByType = new();
    private static readonly ConcurrentDictionary<Type, bool> leadingTypes = new();
    private static double nextLook;

    /// <summary>
    /// Adds a picture or mesh. Other assets hold only plain memory, which is freed with the last reference.
    /// </summary>
    public static void Add(EngineObject asset)
    {
        if (asset is Sprite sprite)
            asset = sprite.Texture;
        else if (asset is SpriteSheet sheet)
            asset = sheet.Texture;
        if (asset is not (Texture or Mesh) || !asset.Exists() || leaving.Contains(asset))
            return;
        leaving.Add(asset);
        nextLook = 0;
    }

    public static void FreeAtEndOfFrame(bool wereObjectsRemoved)
    {
        if (leaving.Count == 0 || (!wereObjectsRemoved && Clock.ExactRealTime < nextLook))
            return;
        nextLook = Clock.ExactRealTime + SecondsBetweenLooks;
        foreach (var scene in SceneList.Loaded)
        foreach (var root in scene.RootPlacements)
            MarkTree(root);
        while (open.TryPop(out object? holder))
            MarkHeld(holder);
        for (int i = leaving.Count - 1; i >= 0; i--)
        {
            if (seen.Contains(leaving[i]))
                continue;
            EngineObject.DestroyNow(leaving[i]);
            leaving.RemoveAt(i);
        }
        seen.Clear();
    }

    public static void Reset() => leaving.Clear();

    private static void MarkTree(Placement place)
    {
        foreach (var component in place.Owner.Components)
            if (component is not Placement)
                open.Push(component);
        foreach (var child in place.ChildList)
            MarkTree(child);
    }

    private static void MarkHeld(object holder)
    {
        if (holder is IEnumerable items and (Array or IList or IDictionary))
        {
            if (holder.GetType() is { IsArray: true } array && !MayLeadToAssets(array.GetElementType()!))
                return;
            foreach (object? item in items)
            {
                if (item is DictionaryEntry entry)
                    Mark(entry.Value);
                else
                    Mark(item);
            }
            return;
        }
        foreach (var field in fieldsByType.GetOrAdd(holder.GetType(), FieldsOf))
            Mark(field.GetValue(holder));
    }

    private static void Mark(object? value)
    {
        // Living objects are found through their scene; a reference alone doesn't make anything visible.
        if (value is null or Component or SceneObject || !MayLeadToAssets(value.GetType()))
            return;
        if (value.GetType().IsValueType || seen.Add(value))
            open.Push(value);
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        const BindingFlags flags =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (
            Type? level = type;
            level is not null && level != typeof(Component) && level != typeof(EngineObject) && level != typeof(object);
            level = level.BaseType
        )
            fields.AddRange(level.GetFields(flags).Where(field => MayLeadToAssets(field.FieldType)));
        return fields.ToArray();
    }

    private static bool MayLeadToAssets(Type type)
    {
        if (leadingTypes.TryGetValue(type, out bool known))
            return known;
        leadingTypes[type] = true; // for a type that holds a list of its own kind
        return leadingTypes[type] = Judge(type);
    }

    private static bool Judge(Type type)
    {
        if (
            type.IsPrimitive
            || type.IsEnum
            || type.IsPointer
            || type == typeof(string)
            || type.IsAssignableTo(typeof(Delegate))
        )
            return false;
        if (type.IsArray)
            return MayLeadToAssets(type.GetElementType()!);
        if (type == typeof(object) || type.IsInterface)
            return true;
        bool isSystems = type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true;
        if (type.IsAssignableTo(typeof(IList)) || type.IsAssignableTo(typeof(IDictionary)))
            return !isSystems || !type.IsGenericType || type.GetGenericArguments().Any(MayLeadToAssets);
        if (isSystems)
            return false;

        // Pixels and vertices come in millions, and contain only numbers.
        return !type.IsValueType || FieldsOf(type).Length > 0;
    }
}
