using System;
using System.Collections;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// A piece of behaviour or data attached to a scene object. The calls below come in the order of the frame
/// (see <see cref="EngineLoop"/>); only those that a type overrides cost anything.
/// </summary>
/// <remarks><see cref="OnCreated"/> runs inside the call that adds the component, before the caller can set a field:
/// read fields in <see cref="OnStarted"/>.</remarks>
public abstract class Component : EngineObject
{
    private SceneObject owner = null!;
    private List<Routine>? routines;
    private bool enabled = true;
    private bool activated; // whether the engine's own part of the component is active in the world
    private bool enabledCalled; // whether OnEnabled ran and OnDisabled has not yet
    private bool createdCalled;

    internal readonly ComponentType Type;

    /// <summary>Increases each time the component is enabled; 0 while it takes part in no pass.</summary>
    internal long EnabledSequence { get; private set; }

    internal bool HasStarted { get; set; }

    protected Component() => Type = ComponentType.Of(GetType());

    public override string Name
    {
        get => owner is null ? "" : owner.Name;
        set => SceneObject.Name = value;
    }

    public SceneObject SceneObject
    {
        get
        {
            CheckNotRemoved();
            return owner;
        }
    }

    public Placement Placement
    {
        get
        {
            CheckNotRemoved();
            return owner.OwnPlacement;
        }
    }

    public bool Enabled
    {
        get => enabled;
        set
        {
            CheckNotRemoved();
            if (enabled == value)
                return;
            enabled = value;
            RefreshActive();
        }
    }

    /// <summary>Enabled, on an object that is active in the tree, and not destroyed.</summary>
    public bool ActiveAndEnabled => activated && !IsMarked;

    // Searches that begin at this component's object. SceneObject describes them.
    public T? GetComponent<T>()
        where T : class => SceneObject.GetComponent<T>();

    public T? GetComponentInChildren<T>(bool includeInactive = false)
        where T : class => SceneObject.GetComponentInChildren<T>(includeInactive);

    public T? GetComponentInParents<T>(bool includeInactive = false)
        where T : class => SceneObject.GetComponentInParents<T>(includeInactive);

    public T[] GetComponents<T>()
        where T : class => SceneObject.GetComponents<T>();

    public T[] GetComponentsInChildren<T>(bool includeInactive = false)
        where T : class => SceneObject.GetComponentsInChildren<T>(includeInactive);

    public T[] GetComponentsInParents<T>(bool includeInactive = false)
        where T : class => SceneObject.GetComponentsInParents<T>(includeInactive);

    /// <summary>Runs the routine up to its first yield, then one step a frame until it or this object ends.</summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        CheckNotRemoved();
        if (!owner.ActiveInTree || IsMarked)
            throw new InvalidOperationException(
                $"A routine can't start on \"{Name}\", which is not active. Activate it first, or start it on another object."
            );
        var routine = new Routine(this, steps);
        (routines ??= []).Add(routine);
        routine.Start();
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutine(IEnumerator steps)
    {
        if (routines is null)
            return;
        foreach (var routine in routines)
        {
            if (!routine.Runs(steps))
                continue;
            routine.Stop();
            return;
        }
    }

    public void StopAllRoutines()
    {
        // A finally block may stop or start others: take the last one each time.
        while (routines is { Count: > 0 })
        {
            var routine = routines[^1];
            routines.RemoveAt(routines.Count - 1);
            routine.Stop();
        }
    }

    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnStarted() { }

    protected internal virtual void OnDestroyed() { }

    protected internal virtual void OnInputTick() { }

    protected internal virtual void OnStep() { }

    protected internal virtual void OnFrame() { }

    protected internal virtual void OnLateFrame() { }

    protected internal virtual void OnContactBegin(Contact contact) { }

    protected internal virtual void OnContactStay(Contact contact) { }

    protected internal virtual void OnContactEnd(Contact contact) { }

    protected internal virtual void OnTriggerBegin(Collider other) { }

    protected internal virtual void OnTriggerEnd(Collider other) { }

    protected internal virtual void OnJointTorn(float force) { }

    protected internal virtual void OnParentChanged() { }

    protected internal virtual void OnRectChanged() { }

    protected internal virtual void OnSeen() { }

    protected internal virtual void OnUnseen() { }

    protected internal virtual void OnBeforeDrawn(SceneCamera camera) { }

    protected internal virtual void OnCameraImage(RenderTexture source, RenderTexture target) { }

    protected internal virtual void OnCameraDone() { }

    protected internal virtual void OnAppFocus(bool focused) { }

    protected internal virtual void OnAppPause(bool paused) { }

    protected internal virtual void OnAppQuit() { }

    protected internal virtual void OnDevDraw() { }

    // The engine's own components use these, so that a game class that overrides OnEnabled can't cut them off.
    // They also run in the content tool, where game calls don't.

    /// <summary>Called when the component is attached; the object may still be inactive.</summary>
    private protected virtual void WhenAttached() { }

    /// <summary>Called when the component enters the world: active, enabled and not destroyed.</summary>
    private protected virtual void WhenActivated() { }

    /// <summary>
    /// Called when the component leaves the world, which it does as soon as it is marked for removal.
    /// </summary>
    private protected virtual void WhenDeactivated() { }

    internal virtual void WhenLayerChanged() { }

    /// <summary>Whether a display-only copy of a template keeps this component.</summary>
    internal virtual bool IsForDisplay => false;

    internal void AttachTo(SceneObject newOwner)
    {
        owner = newOwner;
        WhenAttached();
    }

    /// <summary>The first half of waking up; <see cref="RefreshActive"/> is the second.</summary>
    internal void Wake()
    {
        if (createdCalled || IsMarked)
            return;
        createdCalled = true;
        if (!EngineLoop.Playing)
            return;
        Call(static component => component.OnCreated());
    }

    internal void RefreshActive()
    {
        bool active = enabled && owner.ActiveInTree && !IsMarked;
        if (active == activated)
            return;
        activated = active;
        if (active)
        {
            if (!createdCalled)
                Wake();
            activated &= !IsMarked;
            if (!activated)
                return; // it switched itself off or destroyed itself meanwhile
            WhenActivated();
            EnabledSequence = CallPasses.NextSequence();
            CallPasses.Join(this);
            if (!EngineLoop.Playing)
                return;
            enabledCalled = true;
            Call(static component => component.OnEnabled());
        }
        else
        {
            if (!IsMarked) // one that is marked has left already
            {
                LeavePasses();
                WhenDeactivated();
            }
            CallDisabled();
        }
    }

    internal override void Mark()
    {
        if (IsMarked)
            return;
        base.Mark();
        StopAllRoutines();
        if (!activated)
            return;
        LeavePasses();
        WhenDeactivated();
    }

    /// <summary>First half of the removal, called on a whole tree before any of it goes.</summary>
    internal void CallDisabled()
    {
        activated = false;
        if (!enabledCalled)
            return;
        enabledCalled = false;
        Call(static component => component.OnDisabled());
    }

    /// <summary>Second half of the removal, while everything in the tree can still be used.</summary>
    internal void CallDestroyed()
    {
        StopAllRoutines();
        if (!createdCalled || !EngineLoop.Playing)
            return;
        createdCalled = false;
        Call(static component => component.OnDestroyed());
    }

    internal override void Remove()
    {
        if (IsRemoved)
            return;
        CallDisabled();
        CallDestroyed();
        owner.Forget(this);
        base.Remove();
    }

    /// <summary>Removes the component together with its whole object, which has made the calls already.</summary>
    internal void RemoveWithObject() => base.Remove();

    internal void ForgetRoutine(Routine routine) => routines?.Remove(routine);

    // An error in one component must not keep the others from their calls.
    private void Call(Action<Component> call)
    {
        try
        {
            call(this);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, this);
        }
    }

    private void LeavePasses()
    {
        EnabledSequence = 0;
        CallPasses.Leave(this);
    }
}
