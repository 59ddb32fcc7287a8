/*
 * Copies a tree of objects in two passes. CopyTree first builds the new objects with empty twins
 * of their components and records every original with its counterpart in a shared map. Only then
 * does Copy fill the stored fields, so that a field may refer to an object that comes later in the
 * tree. CopyValue decides for each value whether to look it up, share it or rebuild it. The map
 * and the component list are never cleared, so each copy needs a copier of its own.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Runtime.CompilerServices;

namespace EngineLayer;

/// <summary>
/// Clones a live tree. References inside the tree point into the copy, assets stay shared, lists and plain objects are
/// made anew.
/// </summary>
internal sealed class ObjectCopier
{
    /// <summary>
    /// Compares by identity: two lists that merely count as equal get separate copies, while one
    /// list held by two fields stays one list in the copy.
    /// </summary>
    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To)> components = [];

    /// <summary>The copy is inactive and has no parent.</summary>
    public SceneObject Copy(SceneObject source)
    {
        var root = CopyTree(source);
        foreach (var (from, to) in components)
        foreach (var field in StoredFields.Of(from.GetType()))
            field.SetValue(to, CopyValue(field.GetValue(from)));
        // Waits until all fields are filled, so that no component is switched while its own or
        // another's references are missing.
        foreach (var (from, to) in components)
            to.Enabled = from.Enabled;
        return root;
    }

    private SceneObject CopyTree(SceneObject source)
    {
        var copy = new SceneObject(source.Name, source.Rect is not null, active: false)
        {
            Tag = source.Tag,
            Layer = source.Layer,
        };
        copies[source] = copy;
        foreach (var component in source.Components)
        {
            // A component left out here isn't in the map either, so a field that refers to it
            // keeps pointing to the original.
            if (component.IsMarked)
                continue;
            // The new object already has its placement, and AttachSilently refuses another, so the
            // values go into the existing one.
            if (component is Placement placement)
            {
                copy.Placement.CopyFrom(placement);
                copies[component] = copy.Placement;
                continue;
            }
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.AttachSilently(twin);
            copies[component] = twin;
            components.Add((component, twin));
        }
        foreach (var child in source.Placement.Children)
        {
            if (child.IsMarked)
                continue;
            var childCopy = CopyTree(child.Owner);
            // CopyFrom has already set the local values, so they are kept. The parent comes before
            // the active flag: below an inactive root the flag wakes nothing, whereas a child
            // still at the top of an open scene would wake half built.
            childCopy.Placement.SetParent(copy.Placement, keepWorldPlacement: false);
            childCopy.SetActive(child.Owner.Active);
        }
        return copy;
    }

    private object? CopyValue(object? value)
    {
        if (value is null or string or Delegate or Type)
            return value;
        // Must come before the test for EngineObject, which would share objects of the tree
        // instead of redirecting them. It also ends cycles.
        if (copies.TryGetValue(value, out var known))
            return known;
        if (value is EngineObject)
            return value; // an asset, or something outside the tree
        var type = value.GetType();
        if (type.IsPrimitive || type.IsEnum)
            return value;

        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            // Recorded before the elements are copied, so that an array that contains itself finds
            // its copy instead of recursing forever. Lists, dictionaries and plain objects do the
            // same.
            copies[value] = copy;
            // Clone has already copied the elements as they are, which is enough for an int[].
            if (array.Rank == 1 && HoldsReferences(type.GetElementType()!))
                for (int i = 0; i < array.Length; i++)
                    copy.SetValue(CopyValue(array.GetValue(i)), i);
            return copy;
        }
        if (type.IsGenericType && value is IList list)
        {
            var copy = (IList)Activator.CreateInstance(type)!;
            copies[value] = copy;
            foreach (object? item in list)
                copy.Add(CopyValue(item));
            return copy;
        }
        if (type.IsGenericType && value is IDictionary dictionary)
        {
            var copy = (IDictionary)Activator.CreateInstance(type)!;
            copies[value] = copy;
            foreach (DictionaryEntry entry in dictionary)
                copy.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));
            return copy;
        }
        // Structs aren't recorded: reading a field boxes the value anew, so the box has no
        // identity to keep.
        if (type.IsValueType)
        {
            if (!HoldsReferences(type))
                return value;
            object copy = RuntimeHelpers.GetObjectValue(value)!; // a box of its own
            foreach (var field in StoredFields.Of(type))
                field.SetValue(copy, CopyValue(field.GetValue(value)));
            return copy;
        }

        // A plain class of the game. Those of the framework, and those that can't be made empty, are shared.
        if (
            type.Namespace?.StartsWith("System", StringComparison.Ordinal) != false
            || type.GetConstructor(Type.EmptyTypes) is null
        )
            return value;
        // A type without a namespace doesn't get here: null != false is true, so it is shared.
        object plain = Activator.CreateInstance(type)!;
        copies[value] = plain;
        foreach (var field in StoredFields.Of(type))
            field.SetValue(plain, CopyValue(field.GetValue(value)));
        return plain;
    }

    private static bool HoldsReferences(Type type)
    {
        if (!type.IsValueType)
            return true;
        if (type.IsPrimitive || type.IsEnum)
            return false;
        // Three floats give false, a float and a string give true. Skipping a field of the
        // struct's own type prevents endless recursion.
        foreach (var field in StoredFields.Of(type))
            if (field.FieldType != type && HoldsReferences(field.FieldType))
                return true;
        return false;
    }
}
