using System;
using System.Collections;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Runs routines for an object that is not a component. Once its host has been destroyed, nothing runs and nothing
/// fails.
/// </summary>
public sealed class Coroutiner
{
    private readonly DontDestroyOnLoad dontDestroyOnLoad;
    private bool destroyed;

    public Coroutiner(string name)
        : this(name, true) { }

    public Coroutiner(string name, bool destroyOnLoad)
        : this(new SceneObject("Coroutiner_" + name), destroyOnLoad) { }

    public Coroutiner(SceneObject gameObject, bool destroyOnLoad)
    {
        dontDestroyOnLoad = gameObject.AddComponent<DontDestroyOnLoad>();
        dontDestroyOnLoad.DestroyOnLoad = destroyOnLoad;
    }

    public bool Destroyed => destroyed || !dontDestroyOnLoad.Exists();

    public void DestroyOnLoad(bool destroyOnLoad) => dontDestroyOnLoad.DestroyOnLoad = destroyOnLoad;

    public Routine? StartCoroutine(IEnumerator enumerator) =>
        dontDestroyOnLoad.ActiveAndEnabled ? dontDestroyOnLoad.StartRoutine(enumerator) : null;

    /// <summary>Stops the routine that the handle refers to and starts another in its place.</summary>
    public void StopStartCoroutine(ref Routine? handle, IEnumerator routine)
    {
        if (!dontDestroyOnLoad.Exists())
            return;
        dontDestroyOnLoad.StopRoutine(handle);
        handle = StartCoroutine(routine);
    }

    /// <summary>
    /// Starts a routine unless the last one is still running. The factory is called only if a routine starts.
    /// </summary>
    public void StartCoroutineIfDone(ref WaitForCoroutine? wait, Func<IEnumerator> factory)
    {
        if (dontDestroyOnLoad.ActiveAndEnabled)
            dontDestroyOnLoad.StartNewCoroutineIfDone(ref wait, factory);
    }

    public void StopCoroutine(Routine handle)
    {
        if (dontDestroyOnLoad.Exists())
            dontDestroyOnLoad.StopRoutine(handle);
    }

    public void StopCoroutine(IEnumerator enumerator)
    {
        if (dontDestroyOnLoad.Exists())
            dontDestroyOnLoad.StopRoutine(enumerator);
    }

    public void StopAllCoroutines()
    {
        if (dontDestroyOnLoad.Exists())
            dontDestroyOnLoad.StopAllRoutines();
    }

    public void Destroy()
    {
        if (destroyed)
            return;
        destroyed = true;
        if (dontDestroyOnLoad.Exists())
            EngineObject.Destroy(dontDestroyOnLoad.SceneObject);
    }
}
