/*
 * Connects engine callbacks to targets through small components on the scene object of a
 * ZorvBehaviour. The overloads without a parameter pass the object itself, so an override of
 * Update, for instance, gets engine calls only after AddEventUpdate; the others accept any object
 * with the matching interface. Both end in AddEvent, which adds the relay and then gives it its
 * target. From then on the engine calls the relay, and the relay calls the target, until the relay
 * or the scene object is destroyed.
 */
using System;
using EngineLayer;

namespace JUXFramework;

public partial class ZorvBehaviour
{
    public void AddEventStart() => AddEventStart(this);

    public void AddEventUpdate() => AddEventUpdate(this);

    public void AddEventFixedUpdate() => AddEventFixedUpdate(this);

    public void AddEventLateUpdate() => AddEventLateUpdate(this);

    public void AddEventOnEnable() => AddEventOnEnable(this);

    public void AddEventOnDisable() => AddEventOnDisable(this);

    public void AddEventOnDestroy() => AddEventOnDestroy(this);

    public void AddEventOnRenderImage() => AddEventOnRenderImage(this);

    public void AddEventOnDrawGizmos() => AddEventOnDrawGizmos(this);

    public void AddEventOnApplicationPause() => AddEventOnApplicationPause(this);

    public void AddEventOnApplicationQuit() => AddEventOnApplicationQuit(this);

    public void AddEventOnApplicationFocus() => AddEventOnApplicationFocus(this);

    public void AddEventOnPostRender() => AddEventOnPostRender(this);

    public void AddEventStart(IStartTarget target) => AddEvent<EventStart, IStartTarget>(target);

    public void AddEventUpdate(IUpdateTarget target) => AddEvent<EventUpdate, IUpdateTarget>(target);

    public void AddEventFixedUpdate(IFixedUpdateTarget target) =>
        AddEvent<EventFixedUpdate, IFixedUpdateTarget>(target);

    public void AddEventLateUpdate(ILateUpdateTarget target) => AddEvent<EventLateUpdate, ILateUpdateTarget>(target);

    public void AddEventOnEnable(IOnEnableTarget target) => AddEvent<EventOnEnable, IOnEnableTarget>(target);

    public void AddEventOnDisable(IOnDisableTarget target) => AddEvent<EventOnDisable, IOnDisableTarget>(target);

    public void AddEventOnDestroy(IOnDestroyTarget target) => AddEvent<EventOnDestroy, IOnDestroyTarget>(target);

    public void AddEventOnRenderImage(IOnRenderImageTarget target) =>
        AddEvent<EventOnRenderImage, IOnRenderImageTarget>(target);

    public void AddEventOnDrawGizmos(IOnDrawGizmosTarget target) =>
        AddEvent<EventOnDrawGizmos, IOnDrawGizmosTarget>(target);

    public void AddEventOnApplicationPause(IOnApplicationPauseTarget target) =>
        AddEvent<EventOnApplicationPause, IOnApplicationPauseTarget>(target);

    public void AddEventOnApplicationQuit(IOnApplicationQuitTarget target) =>
        AddEvent<EventOnApplicationQuit, IOnApplicationQuitTarget>(target);

    public void AddEventOnApplicationFocus(IOnApplicationFocusTarget target) =>
        AddEvent<EventOnApplicationFocus, IOnApplicationFocusTarget>(target);

    public void AddEventOnPostRender(IOnPostRenderTarget target) =>
        AddEvent<EventOnPostRender, IOnPostRenderTarget>(target);

    /// <summary>Overlay calls belong to an editor; in the game nothing is added.</summary>
    public void AddEventOnGUI() => AddEventOnGUI(this);

    public void AddEventOnGUI(IOnGUITarget target)
    {
        // Checked before AddEvent, so outside the editor a second call doesn't throw either.
        if (ThreadSafe.Application.isEditor)
            AddEvent<EventOnGUI, IOnGUITarget>(target);
    }

    /// <summary>Removes the relay of the given type.</summary>
    public void RemoveEvent<T>()
        where T : EventBase => EngineObject.Destroy(gameObject.GetComponent<T>());

    /// <summary>
    /// Allows one relay of each type on the scene object, whoever the target is: after
    /// AddEventUpdate(a), AddEventUpdate(b) throws while the first relay is there. Reading
    /// gameObject throws InvalidOperationException if the scene object has been destroyed.
    /// </summary>
    private void AddEvent<TEvent, TTarget>(TTarget target)
        where TEvent : TargetBase<TTarget>, new()
        where TTarget : class, IZorvEventTarget
    {
        if (gameObject.GetComponent<TEvent>().Exists())
            throw new NotSupportedException(
                $"Unable to add event of type {typeof(TEvent).Name} as this event has already been added"
            );
        // The component is made without arguments, so the target can only follow once AddComponent
        // has returned; engine calls made during it find the target still null.
        gameObject.AddComponent<TEvent>().Constructor(target);
    }

    /// <summary>Hosts the routines; the relays derive from it.</summary>
    public class EventBase : Component;

    public abstract class TargetBase<T> : EventBase
        where T : class
    {
        /// <summary>
        /// Null from the creation of the component until Constructor runs, which AddEvent does
        /// right after adding it. Relays that use it without a null check rely on no engine call
        /// coming in between.
        /// </summary>
        protected T target = null!;

        public void Constructor(T target) => this.target = target;
    }

    public sealed class EventStart : TargetBase<IStartTarget>
    {
        // async void, since nobody awaits this: an error must show up like any other on the main thread.
        protected override async void OnStarted() => await target.Start();
    }

    public sealed class EventUpdate : TargetBase<IUpdateTarget>
    {
        protected override void OnFrame() => target.Update();
    }

    public sealed class EventFixedUpdate : TargetBase<IFixedUpdateTarget>
    {
        protected override void OnStep() => target.FixedUpdate();
    }

    public sealed class EventOnGUI : TargetBase<IOnGUITarget>
    {
        /// <summary>
        /// Uses the same engine call as EventOnDrawGizmos, but each relay has a target of its own,
        /// so adding one doesn't add the other.
        /// </summary>
        protected override void OnDevDraw() => target.OnGUI();
    }

    public sealed class EventLateUpdate : TargetBase<ILateUpdateTarget>
    {
        protected override void OnLateFrame() => target.LateUpdate();
    }

    // The component is enabled while it is being added, before it has its target.
    public sealed class EventOnEnable : TargetBase<IOnEnableTarget>
    {
        /// <summary>
        /// On an active object, the enabling caused by adding the relay isn't passed on; the target
        /// hears of the next one, after a disable.
        /// </summary>
        protected override void OnEnabled() => target?.OnEnable();
    }

    public sealed class EventOnDisable : TargetBase<IOnDisableTarget>
    {
        protected override void OnDisabled() => target?.OnDisable();
    }

    public sealed class EventOnDestroy : TargetBase<IOnDestroyTarget>
    {
        /// <summary>
        /// After ZorvBehaviour.Destroy this comes once the object has let go of its scene object,
        /// so reading gameObject or transform in OnDestroy throws then.
        /// </summary>
        protected override void OnDestroyed() => target.OnDestroy();
    }

    public sealed class EventOnRenderImage : TargetBase<IOnRenderImageTarget>
    {
        /// <summary>
        /// Nothing is drawn or copied here: the target has to do that. The default OnRenderImage in
        /// ZorvBehaviour is empty, so override it before adding this relay.
        /// </summary>
        protected override void OnCameraImage(RenderTexture source, RenderTexture destination) =>
            target.OnRenderImage(source, destination);
    }

    public sealed class EventOnDrawGizmos : TargetBase<IOnDrawGizmosTarget>
    {
        protected override void OnDevDraw() => target.OnDrawGizmos();
    }

    public sealed class EventOnApplicationPause : TargetBase<IOnApplicationPauseTarget>
    {
        protected override void OnAppPause(bool paused) => target.OnApplicationPause(paused);
    }

    public sealed class EventOnApplicationQuit : TargetBase<IOnApplicationQuitTarget>
    {
        protected override void OnAppQuit() => target.OnApplicationQuit();
    }

    public sealed class EventOnApplicationFocus : TargetBase<IOnApplicationFocusTarget>
    {
        protected override void OnAppFocus(bool focused) => target.OnApplicationFocus(focused);
    }

    public sealed class EventOnPostRender : TargetBase<IOnPostRenderTarget>
    {
        /// <summary>
        /// No error is caught here: an exception from the target goes on to the engine's call.
        /// </summary>
        protected override void OnCameraDone() => target.OnPostRender();
    }
}
