using System;
using System.Collections;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A plain object with a scene object of its own. It gets only the engine calls it asks for, through one small relay
/// each, and can run routines. Once its scene object has been destroyed, it equals null.
/// </summary>
public partial class ZorvBehaviour : IZorvEventsTarget
{
    private SceneObject? _gameObject;
    private EventBase? _coroutineComponent;

    public ZorvBehaviour()
        : this("") { }

    public ZorvBehaviour(string? name)
        : this(name, null, false) { }

    public ZorvBehaviour(string? name, bool dontDestroyOnLoad)
        : this(name, null, dontDestroyOnLoad) { }

    public ZorvBehaviour(string? name, string? templatePath)
        : this(name, templatePath, false) { }

    /// <param name="name">If empty, the short name of the type is used.</param>
    /// <param name="templatePath">
    /// The template that the scene object is made from; without one, it is an empty object.
    /// </param>
    public ZorvBehaviour(string? name, string? templatePath, bool dontDestroyOnLoad)
    {
        if (!EngineLoop.Playing)
            throw new NotSupportedException("ZorvBehaviour can only be created while the game is playing");
        string objectName = "ZorvBehaviour_" + (string.IsNullOrEmpty(name) ? GetType().Name : name);
        _gameObject = string.IsNullOrWhiteSpace(templatePath)
            ? new SceneObject(objectName)
            : TemplateStore.Make(templatePath);
        _gameObject.Name = objectName;
        if (dontDestroyOnLoad)
            SceneList.Keep(_gameObject);
    }

    public SceneObject gameObject =>
        _gameObject.Exists()
            ? _gameObject
            : throw new InvalidOperationException("The GameObject assigned to this ZorvBehaviour has been destroyed!");

    public Placement transform => gameObject.Placement;

    private EventBase RoutineHost =>
        _coroutineComponent.Exists() ? _coroutineComponent : _coroutineComponent = gameObject.AddComponent<EventBase>();

    public virtual Task Start() => Task.CompletedTask;

    public virtual void Update() { }

    public virtual void FixedUpdate() { }

    public virtual void OnGUI() { }

    public virtual void LateUpdate() { }

    public virtual void OnEnable() { }

    public virtual void OnDisable() { }

    public virtual void OnDestroy() { }

    public virtual void OnRenderImage(RenderTexture source, RenderTexture destination) { }

    public virtual void OnDrawGizmos() { }

    public virtual void OnApplicationPause(bool paused) { }

    public virtual void OnApplicationQuit() { }

    public virtual void OnApplicationFocus(bool hasFocus) { }

    public virtual void OnPostRender() { }

    /// <summary>Destroys the scene object at the end of the frame; this object counts as destroyed at once.</summary>
    public virtual void Destroy()
    {
        StopAllCoroutines();
        EngineObject.Destroy(_gameObject);
        _gameObject = null;
        _coroutineComponent = null;
    }

    public virtual void SetActive(bool active) => gameObject.SetActive(active);

    public T AddComponent<T>()
        where T : Component, new()
    {
        if (typeof(EventBase).IsAssignableFrom(typeof(T)))
            throw new NotSupportedException(
                $"Unable to add EventBase of type {typeof(T).Name} via AddComponent method. Please use AddEventX methods instead"
            );
        return gameObject.AddComponent<T>();
    }

    public T? GetComponent<T>()
        where T : class => gameObject.GetComponent<T>();

    public T[] GetComponents<T>()
        where T : class => gameObject.GetComponents<T>();

    public void RemoveComponent<T>()
        where T : Component => EngineObject.Destroy(gameObject.GetComponent<T>());

    public void RemoveComponents<T>()
        where T : Component
    {
        foreach (var component in gameObject.GetComponents<T>())
            EngineObject.Destroy(component);
    }

    public Routine StartCoroutine(IEnumerator enumerator) => RoutineHost.StartRoutine(enumerator);

    public void StopCoroutine(IEnumerator enumerator) => RoutineHost.StopRoutine(enumerator);

    public void StopCoroutine(Routine handle) => RoutineHost.StopRoutine(handle);

    public void StopCoroutineIfActive(Routine? handle)
    {
        if (handle is not null)
            StopCoroutine(handle);
    }

    /// <summary>Stops the routine that the handle refers to and starts another in its place.</summary>
    public void StopStartCoroutine(ref Routine? handle, IEnumerator routine) =>
        RoutineHost.StopStartCoroutine(ref handle, routine);

    /// <summary>
    /// Starts a routine unless the last one is still running. The factory is called only if a routine starts.
    /// </summary>
    public void StartCoroutineIfDone(ref WaitForCoroutine? wait, Func<IEnumerator> factory) =>
        RoutineHost.StartNewCoroutineIfDone(ref wait, factory);

    public void StopAllCoroutines()
    {
        if (_coroutineComponent.Exists())
            _coroutineComponent.StopAllRoutines();
    }

    public static bool operator ==(ZorvBehaviour? lhs, ZorvBehaviour? rhs) => CompareBaseObjects(lhs, rhs);

    public static bool operator !=(ZorvBehaviour? lhs, ZorvBehaviour? rhs) => !CompareBaseObjects(lhs, rhs);

    // By reference, so that lists still find an object after it has been destroyed.
    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    // Two destroyed objects have no scene object, and so are equal.
    private static bool CompareBaseObjects(ZorvBehaviour? lhs, ZorvBehaviour? rhs) =>
        lhs?._gameObject == rhs?._gameObject;
}
