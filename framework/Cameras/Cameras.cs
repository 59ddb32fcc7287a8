/*
 * Runs one drawing camera from a list of behaviours, of which one is selected. Each LateUpdate
 * goes through Step, which either updates the selected behaviour and shows it, or advances the
 * running transition and shows its in-between state. Show and CopyParameters carry a state over to
 * the engine's camera. A transition leaves the old behaviour selected until it arrives, then
 * Select switches to the target if there is one. Select, a new transition and Destroy all go
 * through EndTransition, so at most one transition is in progress.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Directs the cameras of a scene. It owns the camera that draws and the sound listener, and places them as the
/// selected behaviour, or a transition between two, says.
/// </summary>
public partial class Cameras : ZorvBehaviour
{
    protected SelectionList<Behaviour> cameraBehaviours = [];
    protected SceneCamera camera;
    protected SoundListener audioListener;
    /// <summary>
    /// Null means that no transition is running; Step and IsTransitioning both go by this.
    /// </summary>
    private CameraTransition? currentTransition;
    /// <summary>
    /// Owned by the director and destroyed with its scene object in EndTransition.
    /// </summary>
    private Behaviour? transitionCamera;

    public Cameras(params Behaviour?[]? cameraBehaviours)
        : base("Cameras")
    {
        camera = AddComponent<SceneCamera>();
        audioListener = AddComponent<SoundListener>();
        AddEventLateUpdate();
        AddEventOnDestroy();
        // Add calls SetUpCamera and OnAdd, so overrides of these run before the constructor body
        // of a derived class.
        Add(cameraBehaviours);
        Select(0);
    }

    public bool IsDestroyed { get; private set; }
    public bool IsTransitioning => currentTransition is not null;
    /// <summary>
    /// During a transition this is still the behaviour being left.
    /// </summary>
    public Behaviour Current => cameraBehaviours.Selected;

    // The state of the camera since the last frame, which may differ from that of the selected behaviour.
    public Vector3 position => camera.Placement.Position;
    public Quaternion rotation => camera.Placement.Rotation;
    public Vector3 forward => camera.Placement.Forward;
    public Vector3 right => camera.Placement.Right;
    public Vector3 left => -camera.Placement.Right;
    public float aspect => camera.Aspect;
    public float farClipPlane => camera.Far;
    public float nearClipPlane => camera.Near;
    public float fieldOfView => camera.FieldOfView;
    public bool useOcclusionCulling { get; private set; }

    public Vector3 WorldToScreenPoint(Vector3 point) => camera.WorldToScreen(point);

    public Vector3 ScreenToWorldPoint(Vector3 point) => camera.ScreenToWorld(point);

    public Vector3 ViewportToWorldPoint(Vector3 point) => camera.ViewportToWorld(point);

    public void Add(params Behaviour?[]? behaviours)
    {
        foreach (var behaviour in behaviours ?? [])
        {
            // Null entries and repeats are skipped, so a behaviour is set up once and stands in
            // the list once.
            if (behaviour is null || cameraBehaviours.Contains(behaviour))
                continue;
            SetUpCamera(behaviour);
            cameraBehaviours.Add(behaviour);
            OnAdd(behaviour);
        }
    }

    // Removing neither destroys a behaviour nor selects another one.
    public void Remove(string name) => RemoveWhere(behaviour => behaviour.Name == name);

    public void Remove(Behaviour behaviour) => cameraBehaviours.Remove(behaviour);

    public void Remove<T>()
        where T : Behaviour => RemoveWhere(behaviour => behaviour is T);

    /// <summary>
    /// Evaluated lazily: the list is read while the result is enumerated, so take a copy before
    /// adding or removing behaviours in the loop.
    /// </summary>
    public IEnumerable<T> All<T>()
        where T : Behaviour => cameraBehaviours.OfType<T>();

    public T? First<T>()
        where T : Behaviour => All<T>().FirstOrDefault();

    public void Select(int index) => Select(cameraBehaviours[index]);

    /// <summary>Cuts to a behaviour, which shows in this very frame. A running transition is dropped.</summary>
    public void Select(Behaviour behaviour)
    {
        if (behaviour is null)
            throw new InvalidOperationException("Cameras.SwitchCamera(): Passed in a null camera");
        if (cameraBehaviours.Count == 0)
            throw new InvalidOperationException("Cameras object does not have any camera behaviours to select");
        // The order matters: the transition's camera goes first, the old behaviour hears of its
        // deselection while it is still selected, and Show precedes OnSelect. A pose set in
        // OnSelect therefore reaches the drawing camera with the next Step. Selecting the current
        // behaviour again runs both hooks on it.
        EndTransition();
        cameraBehaviours.Selected.OnDeselect();
        cameraBehaviours.Selected = behaviour;
        Show(behaviour);
        behaviour.OnSelect();
    }

    /// <summary>Hands over without a jump: the behaviour begins where the other state is.</summary>
    public void SelectCopyFrom(Behaviour behaviour, State from)
    {
        ArgumentNullException.ThrowIfNull(behaviour);
        ArgumentNullException.ThrowIfNull(from);
        CheckNotEmpty();
        // Everything is copied before Select, whose Show then already uses the new values. The
        // name, EnableHDR and LayerCullDistances remain the behaviour's own.
        behaviour.Move(from.Position, from.Rotation);
        // Copying Aspect instead would turn a ratio that follows the window into a fixed one.
        behaviour.FixedAspect = from.FixedAspect;
        (behaviour.NearClipPlane, behaviour.FarClipPlane) = (from.NearClipPlane, from.FarClipPlane);
        behaviour.CullingMask = from.CullingMask;
        behaviour.FieldOfView = from.FieldOfView;
        behaviour.Orthographic = from.Orthographic;
        behaviour.OrthographicSize = from.OrthographicSize;
        behaviour.UseOcclusionCulling = from.UseOcclusionCulling;
        Select(behaviour);
    }

    public void SelectCopyFromCurrent(Behaviour behaviour)
    {
        CheckNotEmpty();
        SelectCopyFrom(behaviour, Current);
    }

    public void SelectCopyPrevious(Behaviour behaviour)
    {
        ArgumentNullException.ThrowIfNull(behaviour);
        SelectCopyFrom(behaviour, Current);
    }

    /// <summary>Moves over to a behaviour and selects it on arrival.</summary>
    public void TransitionTo(Behaviour targetBehaviour, Transition transition)
    {
        if (!cameraBehaviours.Contains(targetBehaviour))
            throw new IndexOutOfRangeException("This behaviour has not been added to the cameras director");
        // The target is passed itself, not as a copy, so moving it during the transition moves the
        // goal. Its Update is not called until it is selected.
        BeginTransition(targetBehaviour, targetBehaviour, transition);
    }

    /// <summary>Moves to a pose. The selected behaviour takes over again there, so move it to the same pose.</summary>
    public void TransitionTo(Vector3 position, Quaternion rotation, float fieldOfView, Transition transition)
    {
        // The clone keeps the lens and clip settings of the selected behaviour, so only pose and
        // field of view differ at the end. If it is a behaviour's clone, setting its pose also
        // moves the shared scene object, which ComeBack later corrects.
        var end = (State)Current.Clone();
        end.Position = position;
        end.Rotation = rotation;
        end.FieldOfView = fieldOfView;
        BeginTransition(end, null, transition);
    }

    public IEnumerator TransitionAsync(Behaviour targetBehaviour, Transition transition)
    {
        TransitionTo(targetBehaviour, transition);
        // Waits until no transition is in progress. A cut by Select ends the wait early, and a
        // transition that replaces this one prolongs it.
        while (IsTransitioning)
            yield return null;
    }

    public IEnumerator TransitionAsync(Vector3 position, Quaternion rotation, float fieldOfView, Transition transition)
    {
        TransitionTo(position, rotation, fieldOfView, transition);
        while (IsTransitioning)
            yield return null;
    }

    /// <summary>
    /// Passes the real frame time, whereas ForceUpdate passes a whole second to the behaviour.
    /// </summary>
    public override void LateUpdate() => Step(Clock.Delta);

    /// <summary>Moves the camera even while the director is inactive and gets no calls.</summary>
    public void ForceUpdate() => Step(1f);

    public override void OnDestroy() => Destroy(true);

    public override void Destroy() => Destroy(true);

    public virtual void Destroy(bool destroyBehaviours)
    {
        if (IsDestroyed)
            return;
        // Set before anything is torn down, so that a further call, such as OnDestroy after
        // Destroy, returns at once.
        IsDestroyed = true;
        EndTransition();
        // With false the behaviours and their scene objects stay, and the caller has to destroy
        // them.
        if (destroyBehaviours)
            foreach (var behaviour in cameraBehaviours)
                behaviour?.Destroy();
        base.Destroy();
    }

    public static void CopyParameters(SceneCamera toCamera, State fromState)
    {
        toCamera.Placement.SetPose(fromState.Position, fromState.Rotation);
        toCamera.FieldOfView = fromState.FieldOfView;
        (toCamera.Near, toCamera.Far) = (fromState.NearClipPlane, fromState.FarClipPlane);
        toCamera.LayerMask = fromState.CullingMask;
        // Null means that no ratio was set. The reset is needed because the same camera may still
        // hold the fixed ratio of the state shown before.
        if (fromState.FixedAspect is { } aspect)
            toCamera.Aspect = aspect;
        else
            toCamera.ResetAspect();
        toCamera.IsOrthographic = fromState.Orthographic;
        toCamera.HalfHeight = fromState.OrthographicSize;
        toCamera.LayerDistances = fromState.LayerCullDistances;
    }

    protected virtual void OnAdd(Behaviour behaviour) { }

    /// <summary>Adjusts each behaviour that is added, and the temporary camera of each transition.</summary>
    protected virtual void SetUpCamera(Behaviour behaviour) { }

    private void Step(float timeDeltaTime)
    {
        // The camera's object can be destroyed before the director is.
        if (!camera.Exists())
            return;
        if (currentTransition is not { } running)
        {
            Current.Update(timeDeltaTime);
            Show(Current);
        }
        else if (!running.Update())
            Show(running.current);
        else
        {
            // The behaviour being left gets this call, since the target is selected only below.
            // The local variable still holds the transition after EndTransition has cleared the
            // field. Without a next behaviour nothing is shown here, and Current takes over in the
            // following Step.
            Current.OnTransitionEnd();
            EndTransition();
            if (running.postTransitionBehaviour is { } next)
                Select(next);
        }
    }

    private void Show(State state)
    {
        CopyParameters(camera, state);
        useOcclusionCulling = state.UseOcclusionCulling;
    }

    private void BeginTransition(State end, Behaviour? next, Transition transition)
    {
        // Read before EndTransition clears the field: a transition that interrupts another starts
        // from the in-between state, so the picture does not jump. Cloning keeps the start fixed
        // when its source moves on.
        var start = (State)(currentTransition?.current ?? Current).Clone();
        EndTransition();
        transitionCamera = new CameraStatic("TransitionCamera", start);
        SetUpCamera(transitionCamera);
        // The in-between state gets a clone of its own, so that advancing it leaves the start
        // intact.
        currentTransition = new CameraTransition(transition, start, (State)start.Clone(), end, next);
    }

    private void EndTransition()
    {
        // Has no effect when no transition is running, so callers need not check first.
        currentTransition = null;
        transitionCamera?.Destroy();
        transitionCamera = null;
    }

    private void RemoveWhere(Predicate<Behaviour> matches)
    {
        // Runs backwards because RemoveAt shifts later entries down. Going forwards with matches
        // at 1 and 2, removing 1 would move the other to 1 and the loop would step past it.
        for (int i = cameraBehaviours.Count - 1; i >= 0; i--)
            if (matches(cameraBehaviours[i]))
                cameraBehaviours.RemoveAt(i);
    }

    private void CheckNotEmpty()
    {
        if (cameraBehaviours.Count == 0)
            throw new NotSupportedException("Cameras object does not have any camera behaviours to select");
    }

    /// <summary>A transition in progress.</summary>
    public sealed class CameraTransition(
        Transition transition,
        State start,
        State current,
        State end,
        Behaviour? postTransitionBehaviour
    )
    {
        public Transition transition = transition;
        public State start = start,
            current = current,
            end = end;
        public Behaviour? postTransitionBehaviour = postTransitionBehaviour;

        /// <summary>
        /// Returns true on arrival. Passing current by reference lets the transition replace the
        /// state object, and Step then shows whichever one is stored here.
        /// </summary>
        public bool Update() => transition.Update(start, end, ref current);
    }
}
