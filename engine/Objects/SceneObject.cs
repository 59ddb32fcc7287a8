using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// A node of a scene: a name, a place, and the components attached to it. All searches here walk the tree: use them
/// while building, never in frame or step code.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private string tag = Tags.Untagged;
    private int layer;
    private bool active = true;
    private bool wasActiveInTree;

    /// <summary>Makes an empty object in the active scene, or in the one that is being built.</summary>
    /// <param name="isRect">Whether it is part of a screen and is placed by a <see cref="RectPlacement"/>.</param>
    /// <param name="active">
    /// False to build the whole tree first and wake it at once with <see cref="SetActive"/>.
    /// </param>
    public SceneObject(string name = "New Object", bool isRect = false, bool active = true)
    {
        Name = name;
        this.active = active;
        OwnPlacement = isRect ? new RectPlacement() : new Placement();
        components.Add(OwnPlacement);
        OwnPlacement.AttachTo(this);
        Scene = SceneList.SceneForNewObjects;
        Scene.AddRoot(OwnPlacement);
        ActiveInTree = wasActiveInTree = active && Scene.IsOpen;
        OwnPlacement.RefreshActive();
    }

    public override string Name { get; set; } = "";

    internal Placement OwnPlacement { get; }

    public Placement Placement
    {
        get
        {
            CheckNotRemoved();
            return OwnPlacement;
        }
    }

    public RectPlacement? Rect => Placement as RectPlacement;

    public Scene Scene { get; private set; }

    /// <summary>One of <see cref="Tags"/>.</summary>
    public string Tag
    {
        get => tag;
        set => tag = Tags.Check(value);
    }

    /// <summary>0..31, see <see cref="LayerTable"/>.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (value is < 0 or > 31)
                throw new ArgumentOutOfRangeException(nameof(value), value, "Layers run from 0 to 31.");
            if (layer == value)
                return;
            layer = value;
            foreach (var component in components)
                component.WhenLayerChanged();
        }
    }

    /// <summary>The object's own flag; a parent may still be inactive.</summary>
    public bool Active => active;

    public bool ActiveInTree { get; private set; }

    /// <summary>The components in the order they were added; the placement is the first.</summary>
    public IReadOnlyList<Component> Components => components;

    public void SetActive(bool value)
    {
        CheckNotRemoved();
        if (active == value)
            return;
        active = value;
        RefreshActive();
    }

    /// <summary>Sets the layer here and on everything below.</summary>
    public void SetLayerInTree(int value)
    {
        Layer = value;
        foreach (var child in Placement.Children)
            child.SceneObject.SetLayerInTree(value);
    }

    public T AddComponent<T>()
        where T : Component, new() => (T)Attach(new T());

    public Component AddComponent(Type type) => Attach((Component)Activator.CreateInstance(type)!);

    /// <summary>A copy of the object and everything below it, beside the original or below another parent.</summary>
    public SceneObject Copy(Placement? parent = null)
    {
        CheckNotRemoved();
        var copy = new ObjectCopier().Copy(this);
        copy.Placement.SetParent(parent, keepWorldPlacement: false);
        copy.SetActive(active);
        return copy;
    }

    internal Component Attach(Component component)
    {
        AttachSilently(component);
        if (ActiveInTree)
            component.Wake();
        if (!component.IsRemoved)
            component.RefreshActive();
        return component;
    }

    internal void AttachSilently(Component component)
    {
        CheckNotRemoved();
        if (component is Placement)
            throw new ArgumentException("A placement can't be added: each object has exactly one from the start.");
        components.Add(component);
        component.AttachTo(this);
    }

    internal void Forget(Component component) => components.Remove(component);

    /// <summary>Makes a call on all components here that override it, even if one of them fails.</summary>
    internal void Tell<T>(CallKinds kind, T value, Action<Component, T> call)
    {
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if ((component.Type.Calls & kind) == 0 || !component.ActiveAndEnabled)
                continue;
            try
            {
                call(component, value);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, component);
            }
        }
    }

    internal void Tell(CallKinds kind, Action<Component> call) =>
        Tell(kind, call, static (component, own) => own(component));

    internal void MoveToScene(Scene scene)
    {
        Scene = scene;
        foreach (var child in OwnPlacement.ChildList)
            child.Owner.MoveToScene(scene);
    }

    // Waking happens in two rounds over the whole tree, so that OnEnabled may rely on every OnCreated.
    internal void RefreshActive()
    {
        if (!SpreadActive())
            return;
        if (ActiveInTree)
            WakeTree();
        ApplyActive();
    }

    private bool SpreadActive()
    {
        var parent = OwnPlacement.ParentPlacement;
        bool now = active && (parent is null ? Scene.IsOpen : parent.Owner.ActiveInTree);
        if (now == ActiveInTree)
            return false;
        ActiveInTree = now;
        foreach (var child in OwnPlacement.ChildList)
            child.Owner.SpreadActive();
        return true;
    }

    private void WakeTree()
    {
        // By index: components and children may be added or removed by the calls.
        for (int i = 0; i < components.Count && ActiveInTree; i++)
            components[i].Wake();
        for (int i = 0; i < OwnPlacement.ChildList.Count && ActiveInTree; i++)
        {
            var child = OwnPlacement.ChildList[i].Owner;
            if (child.ActiveInTree)
                child.WakeTree();
        }
    }

    private void ApplyActive()
    {
        if (wasActiveInTree == ActiveInTree)
            return;
        wasActiveInTree = ActiveInTree;
        if (!ActiveInTree)
            for (int i = 0; i < components.Count; i++)
                components[i].StopAllRoutines();
        for (int i = 0; i < components.Count; i++)
            components[i].RefreshActive();
        for (int i = 0; i < OwnPlacement.ChildList.Count; i++)
            OwnPlacement.ChildList[i].Owner.ApplyActive();
    }

    internal override void Mark()
    {
        if (IsMarked)
            return;
        base.Mark();
        foreach (var component in components.ToArray())
            component.Mark();
        foreach (var child in OwnPlacement.ChildList.ToArray())
            child.Owner.Mark();
    }

    internal override void Remove()
    {
        if (IsRemoved)
            return;
        CallInTree(static c => c.Mark()); // what has been put below the object since it was marked
        CallInTree(static c => c.CallDisabled());
        CallInTree(static c => c.CallDestroyed());
        OwnPlacement.LeaveTree();
        RemoveTree();
    }

    private void CallInTree(Action<Component> call)
    {
        for (int i = 0; i < components.Count; i++)
            call(components[i]);
        for (int i = 0; i < OwnPlacement.ChildList.Count; i++)
            OwnPlacement.ChildList[i].Owner.CallInTree(call);
    }

    private void RemoveTree()
    {
        foreach (var child in OwnPlacement.ChildList)
            child.Owner.RemoveTree();
        foreach (var component in components)
            component.RemoveWithObject();
        base.Remove();
    }
}
