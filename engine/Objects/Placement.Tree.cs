/*
 * Links placements into a tree. Each one refers to its parent and stands in the ordered child list
 * of that parent, or in the root list of its scene if it has none; link and list have to change
 * together. SetParent does that and then brings scene, pose and active state into line and tells
 * the components below. LeaveTree serves removal and only takes the placement out of its sibling
 * list.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

// Parents, children and siblings.
public partial class Placement
{
    internal readonly List<Placement> ChildList = [];

    internal Placement? ParentPlacement { get; private set; }

    /// <summary>Setting it keeps the place in the world; see <see cref="SetParent"/>.</summary>
    public Placement? Parent
    {
        get => ParentPlacement;
        set => SetParent(value);
    }

    public Placement Root
    {
        get
        {
            var place = this;
            while (place.ParentPlacement is { } parent)
                place = parent;
            return place;
        }
    }

    public IReadOnlyList<Placement> Children => ChildList;

    /// <summary>The place among the children of the parent, or among the scene's root objects.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            // The count is taken after the removal, so with 4 siblings the highest index is 3: 10
            // becomes 3, the end, and -1 becomes 0.
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            WhenSiblingsChanged();
        }
    }

    /// <summary>
    /// Depends on the current parent and scene, so it has to be read before either changes.
    /// </summary>
    private List<Placement> Siblings => ParentPlacement?.ChildList ?? Owner.Scene.RootPlacements;

    /// <param name="keepWorldPlacement">False keeps the local values instead.</param>
    public void SetParent(Placement? parent, bool keepWorldPlacement = true)
    {
        CheckNotRemoved();
        // Turns whatever the == operator treats as null into a real null, because the "is null"
        // tests below look only at the bare reference.
        if (parent == null)
            parent = null;
        if (parent == ParentPlacement)
            return;
        // Starts at the new parent itself, so a placement can't become its own parent either.
        // Nothing has changed yet when this throws.
        for (var place = parent; place is not null; place = place.ParentPlacement)
            if (place == this)
                throw new InvalidOperationException(
                    $"\"{Name}\" can't become a child of its own child \"{parent!.Name}\"."
                );

        Vector3 position = default,
            scale = default;
        Quaternion rotation = default;
        // These are worked out through the old parents, so they must be read before the link
        // changes.
        if (keepWorldPlacement)
            (position, rotation, scale) = (Position, Rotation, WorldScale);

        Siblings.Remove(this);
        ParentPlacement = parent;
        if (parent is null)
            Owner.Scene.RootPlacements.Add(this);
        else
        {
            parent.ChildList.Add(this);
            if (Owner.Scene != parent.Owner.Scene)
                Owner.MoveToScene(parent.Owner.Scene);
        }

        if (keepWorldPlacement)
        {
            // A world scale of 6 below an outer scale of 2 becomes a local 3. Where the outer
            // scale is 0, the own scale is taken as it is, which avoids a division by zero.
            Vector3 outer = parent?.WorldScale ?? Vector3.One;
            localScale = new Vector3(Ratio(scale.X, outer.X), Ratio(scale.Y, outer.Y), Ratio(scale.Z, outer.Z));
            ScaleChanges++;
            SetPose(position, rotation);
        }
        // Needed when the local values are kept: the world pose changes although nothing was set,
        // and below a stale parent everything has to be stale.
        Invalidate();
        WhenParentChanged();
        TellParentChanged();
        // Comes last, so that components wake or stop only when links, scene and pose are final.
        Owner.RefreshActive();

        static float Ratio(float own, float outer) => outer == 0f ? own : own / outer;
    }

    public Placement? FindChild(string name)
    {
        foreach (var child in ChildList)
            if (child.Owner.Name == name && !child.IsMarked)
                return child;
        return null;
    }

    /// <summary>
    /// Also true for the placement itself.
    /// </summary>
    public bool IsBelow(Placement other)
    {
        for (Placement? place = this; place is not null; place = place.ParentPlacement)
            if (ReferenceEquals(place, other))
                return true;
        return false;
    }

    internal void LeaveTree()
    {
        var siblings = Siblings;
        // Scenes are cleared from the end: searching from the front would take minutes with 100,000 objects.
        if (ReferenceEquals(siblings[^1], this))
            siblings.RemoveAt(siblings.Count - 1);
        else
            siblings.Remove(this);
        WhenSiblingsChanged();
    }

    private protected virtual void WhenParentChanged() { }

    private protected virtual void WhenSiblingsChanged() { }

    /// <summary>
    /// Reaches the whole subtree, inactive objects and disabled components included. The loops go
    /// by index because the calls may change the lists.
    /// </summary>
    private void TellParentChanged()
    {
        var components = Owner.Components;
        for (int i = 0; i < components.Count; i++)
            if ((components[i].Type.Calls & CallKinds.ParentChanged) != 0 && !components[i].IsMarked)
                components[i].OnParentChanged();
        for (int i = 0; i < ChildList.Count; i++)
            ChildList[i].TellParentChanged();
    }
}
