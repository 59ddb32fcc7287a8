/*
 * Finds components and objects by walking the tree anew on each call. Component searches go from
 * one object down through the child lists or up through the parents, and the static ones start
 * from the root placements of all loaded scenes. The array versions fill a list through the list
 * overloads and then convert it. Searches by name and tag share FindWhere, which sees only active
 * objects. What is marked for removal is left out, unless the search runs on a marked object
 * itself.
 */
using System;
using System.Collections.Generic;

namespace EngineLayer;

public sealed partial class SceneObject
{
    /// <summary>The first component of a type on this very object; interfaces count too.</summary>
    public T? GetComponent<T>()
        where T : class
    {
        CheckNotRemoved();
        // Goes in the order of adding, so the earliest match wins. A disabled component is found
        // too, since only the mark is tested.
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T match && !IsGone(components[i]))
                return match;
        return null;
    }

    /// <summary>
    /// Searches this object first, then those below it, depth first. Inactive objects are skipped unless asked for.
    /// </summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false)
        where T : class
    {
        CheckNotRemoved();
        if (includeInactive || ActiveInTree)
            if (GetComponent<T>() is { } own)
                return own;
        // With children B and C, and D below B, the order is B, D, C. Below an inactive object the
        // walk goes on but finds nothing unless inactive ones are included, as ActiveInTree is
        // false there as well.
        foreach (var child in OwnPlacement.ChildList)
            if (!IsGone(child) && child.Owner.GetComponentInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Searches this object first, then those above it.</summary>
    public T? GetComponentInParents<T>(bool includeInactive = false)
        where T : class
    {
        CheckNotRemoved();
        // An inactive object is only passed over, not the end of the search: its parent may still
        // be active and match.
        for (Placement? place = OwnPlacement; place is not null; place = place.ParentPlacement)
            if ((includeInactive || place.Owner.ActiveInTree) && place.Owner.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    public T[] GetComponents<T>()
        where T : class
    {
        var found = new List<T>();
        GetComponents(found);
        return found.ToArray();
    }

    /// <summary>Adds the components to a list instead of making one.</summary>
    public void GetComponents<T>(List<T> into)
        where T : class
    {
        // The list isn't cleared, which lets the tree searches gather the finds of many objects in
        // one list.
        CheckNotRemoved();
        foreach (var component in components)
            if (component is T match && !IsGone(component))
                into.Add(match);
    }

    public T[] GetComponentsInChildren<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found.ToArray();
    }

    public void GetComponentsInChildren<T>(List<T> into, bool includeInactive = false)
        where T : class
    {
        // The object's own components come before those of its children, the same order in which
        // GetComponentInChildren searches.
        if (includeInactive || ActiveInTree)
            GetComponents(into);
        foreach (var child in OwnPlacement.ChildList)
            if (!IsGone(child))
                child.Owner.GetComponentsInChildren(into, includeInactive);
    }

    public T[] GetComponentsInParents<T>(bool includeInactive = false)
        where T : class
    {
        CheckNotRemoved();
        var found = new List<T>();
        // The nearest object comes first, so the components of the root are at the end of the
        // result.
        for (Placement? place = OwnPlacement; place is not null; place = place.ParentPlacement)
            if (includeInactive || place.Owner.ActiveInTree)
                place.Owner.GetComponents(found);
        return found.ToArray();
    }

    /// <summary>The first component of a type in all loaded scenes.</summary>
    public static T? FindFirst<T>(bool includeInactive = false)
        where T : class
    {
        // Marked roots have to be skipped here: once inside a marked object, IsGone lets its
        // components through.
        foreach (var scene in SceneList.Loaded)
        foreach (var root in scene.RootPlacements)
            if (!root.IsMarked && root.Owner.GetComponentInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public static T[] FindAll<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        // Goes through scenes and roots in the same order as FindFirst, so with the same argument
        // the first element is what that returns.
        foreach (var scene in SceneList.Loaded)
        foreach (var root in scene.RootPlacements)
            if (!root.IsMarked)
                root.Owner.GetComponentsInChildren(found, includeInactive);
        return found.ToArray();
    }

    /// <summary>The first active object with this name in all loaded scenes.</summary>
    public static SceneObject? FindByName(string name) => FindWhere(o => o.Name == name);

    public static SceneObject? FindByTag(string tag)
    {
        // Checked before the search, by the same call that the Tag setter uses.
        Tags.Check(tag);
        return FindWhere(o => o.Tag == tag);
    }

    public static SceneObject[] FindAllByTag(string tag)
    {
        Tags.Check(tag);
        var found = new List<SceneObject>();
        // The predicate gathers matches as a side effect and always returns false, so the walk
        // never stops early. The result of FindWhere is null and of no use here.
        FindWhere(o =>
        {
            if (o.Tag == tag)
                found.Add(o);
            return false;
        });
        return found.ToArray();
    }

    private static SceneObject? FindWhere(Predicate<SceneObject> matches)
    {
        // Needs no test for marked roots, because FindBelow makes it for each object.
        foreach (var scene in SceneList.Loaded)
        foreach (var root in scene.RootPlacements)
            if (root.Owner.FindBelow(matches) is { } found)
                return found;
        return null;
    }

    private SceneObject? FindBelow(Predicate<SceneObject> matches)
    {
        // Ends the walk for the whole subtree, which loses no active object: nothing below an
        // inactive one is active in the tree.
        if (!ActiveInTree || IsMarked)
            return null;
        // Tested before the children, so a parent wins over a child with the same name or tag.
        if (matches(this))
            return this;
        foreach (var child in OwnPlacement.ChildList)
            if (child.Owner.FindBelow(matches) is { } found)
                return found;
        return null;
    }

    // A marked object still knows its own components; to everybody else a marked component is gone.
    private bool IsGone(Component component) => component.IsMarked && !IsMarked;
}
