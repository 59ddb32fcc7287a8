using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class TransformExtensions
{
    /// <summary>Puts the object exactly onto its new parent: same place, no rotation, scale 1.</summary>
    public static void AffixTo(this Placement transform, Placement parent)
    {
        transform.SetParent(parent);
        transform.LocalScale = Vector3.One;
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>
    /// Finds an object below by its name. A direct child comes before anything deeper; of the deeper ones, the one in
    /// the last branch is found.
    /// </summary>
    public static Placement? FindRecursive(this Placement root, string name)
    {
        Placement? found = null;
        foreach (Placement child in root.Children)
        {
            if (child.Name == name)
                return child;
            found = child.FindRecursive(name) ?? found;
        }
        return found;
    }

    /// <summary>All objects below whose name begins with the prefix, including inactive ones.</summary>
    public static List<Placement> GetChildrenStartingWith(this Placement parent, string prefix) =>
        parent
            .IterateAllChildrenRecursive()
            .Skip(1)
            .Where(child => child.Name.StartsWith(prefix, StringComparison.Ordinal))
            .ToList();

    /// <summary>The object itself and everything below it, each before its children.</summary>
    public static List<Placement> GetAllChildrenRecursive(this Placement transform) =>
        transform.IterateAllChildrenRecursive().ToList();

    /// <inheritdoc cref="GetAllChildrenRecursive"/>
    public static IEnumerable<Placement> IterateAllChildrenRecursive(this Placement transform)
    {
        yield return transform;
        for (int i = 0; i < transform.Children.Count; i++)
            foreach (Placement below in transform.Children[i].IterateAllChildrenRecursive())
                yield return below;
    }

    /// <summary>The object itself and its direct children.</summary>
    public static IEnumerable<Placement> TransformAndAllChildren(this Placement transform)
    {
        yield return transform;
        for (int i = 0; i < transform.Children.Count; i++)
            yield return transform.Children[i];
    }

    /// <summary>The T of the first direct child that has one.</summary>
    public static T? GetComponentInTopLevelChildren<T>(this Placement transform)
        where T : class =>
        transform.Children.Select(child => child.GetComponent<T>()).FirstOrDefault(component => component is not null);

    /// <summary>The number of direct children that are active themselves, whether or not their parent is.</summary>
    public static int GetActiveChildCount(this Placement transform)
    {
        int count = 0;
        for (int i = 0; i < transform.Children.Count; i++)
            if (transform.Children[i].SceneObject.Active)
                count++;
        return count;
    }

    /// <summary>The direct children that are active themselves, whether or not their parent is.</summary>
    public static Placement[] GetActiveChildren(this Placement transform) =>
        transform.Children.Where(child => child.SceneObject.Active).ToArray();

    public static Vector3 GetWorldScale(this Placement transform) => transform.WorldScale;

    /// <summary>All names from the root down, as in "Canvas/Menu/Button".</summary>
    public static string GetHierarchyPath(this Placement transform, string separator = "/") =>
        string.Join(separator, transform.Traverse(level => level.Parent).Reverse().Select(level => level.Name));

    /// <summary>
    /// The world box around the meshes of this object and those below it; a point at the object when there are none.
    /// </summary>
    /// <param name="enabledOnly">Whether to leave out what doesn't show at the moment.</param>
    /// <param name="includeZeroSize">Whether renderers without a mesh count as points.</param>
    public static Bounds Bounds(this Placement transform, bool enabledOnly = false, bool includeZeroSize = true)
    {
        MeshRenderer[] renderers = transform.GetComponentsInChildren<MeshRenderer>(includeInactive: true);
        if (renderers.Length == 0)
            return new Bounds(transform.Position, default);
        return renderers
            .Where(renderer => !enabledOnly || renderer.Enabled && renderer.SceneObject.ActiveInTree)
            .Select(renderer => renderer.Bounds)
            .ToArray()
            .Encapsulate(includeZeroSize);
    }

    /// <summary>The world box around everything that the objects and those below them draw.</summary>
    public static Bounds GetWorldBounds(this Placement[] transforms, bool includeInactive = false)
    {
        ArgumentNullException.ThrowIfNull(transforms);
        if (transforms.Length == 0)
            throw new ArgumentException("Must have a length greater than zero", nameof(transforms));
        var renderers = new List<MeshRenderer>(8);
        foreach (Placement transform in transforms)
            transform.SceneObject.GetComponentsInChildren(renderers, includeInactive);
        return renderers.ToArray().GetBounds();
    }
}
