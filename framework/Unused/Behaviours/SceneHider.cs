using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

/// <summary>Hides everything except a few objects, until it is asked to bring it back.</summary>
public class SceneHider
{
    private readonly SceneObject[] exclusions;
    private readonly List<SceneObject> hidden = [];

    /// <param name="includeChildren">Whether what lies below the exceptions stays too.</param>
    public SceneHider(SceneObject[] exclusions, bool includeChildren)
    {
        this.exclusions = exclusions;
        // All are looked up before the first one goes, since it takes along what lies below it.
        foreach (
            SceneObject thing in SceneObject.FindAll<Placement>().Select(placement => placement.SceneObject).ToArray()
        )
        {
            if (exclusions.Contains(thing) || includeChildren && AnyParentIsFocus(thing.Placement))
                continue;
            thing.SetActive(false);
            hidden.Add(thing);
        }
    }

    public static SceneHider HideAllBut(SceneObject[] exclusions, bool includeChildren) =>
        new(exclusions, includeChildren);

    public void UnhideAll()
    {
        foreach (SceneObject thing in hidden)
            if (thing.Exists())
                thing.SetActive(true);
        hidden.Clear();
    }

    /// <summary>Whether the object is one of the exceptions or lies below one.</summary>
    public bool AnyParentIsFocus(Placement transform) =>
        Array.Exists(exclusions, focus => ParentIsFocus(transform, focus));

    public static bool ParentIsFocus(Placement transform, SceneObject focus) =>
        transform.Traverse(level => level.Parent).Any(level => level.SceneObject == focus);
}
