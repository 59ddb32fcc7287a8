using System;
using System.Collections;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Base of all modes: their routines and the loading of their scenes.</summary>
public class GameModeBase : IGameMode
{
    // The player is looking at a loading screen, so building may take most of each frame.
    private const float LoadingSecondsPerFrame = 0.012f;

    private Coroutiner? coroutiner;

    public CancellationTokenSource Cancellation { get; set; } = null!; // set by the machine before Load
    public CancellationToken CancellationToken => Cancellation.Token;
    public virtual GameModeState State { get; private set; }

    public virtual void OnQUI() { }

    public virtual void Update() { }

    public virtual void FixedUpdate() { }

    public virtual void OnDrawGizmos() { }

    public virtual void OnApplicationPause(bool paused) { }

    public virtual void OnApplicationFocus(bool focus) { }

    public virtual void OnApplicationQuit() { }

    public virtual Task Load(IProgressEvent progress) => Task.CompletedTask;

    public virtual Task Unload()
    {
        try
        {
            StopAllCoroutines();
            return Task.CompletedTask;
        }
        catch (Exception exception)
        {
            return Task.FromException(exception);
        }
    }

    public virtual void Open() => State = GameModeState.Opened;

    public virtual void Close() => State = GameModeState.Closed;

    /// <summary>
    /// Starts a routine that runs until it ends or the mode is unloaded, whatever scenes come and go. Null once the
    /// mode is unloaded.
    /// </summary>
    public virtual Routine? StartCoroutine(IEnumerator enumerator) => Runner.StartCoroutine(enumerator);

    public virtual void StopCoroutine(Routine handle) => coroutiner?.StopCoroutine(handle);

    /// <summary>Stops the routine that the handle refers to and starts another in its place.</summary>
    public virtual void StopStartCoroutine(ref Routine? handle, IEnumerator routine)
    {
        if (handle is not null)
            StopCoroutine(handle);
        handle = StartCoroutine(routine);
    }

    /// <summary>Stops all routines for good: the mode starts none after this.</summary>
    public virtual void StopAllCoroutines()
    {
        Runner.StopAllCoroutines();
        Runner.Destroy();
    }

    /// <summary>
    /// Loads scenes. The first replaces all that are loaded and becomes the active one, the others are added to it.
    /// </summary>
    public async Task LoadLevelAsync(IProgressEvent loadAllLevelsEvent, string[] names)
    {
        if (names.Length == 0)
            throw new ArgumentException("A level needs at least one scene.", nameof(names));
        var steps = Array.ConvertAll(names, name =>
            loadAllLevelsEvent.RegisterEvent("Load Level: " + name, ProgressWeight.Medium)
        );
        float usualSeconds = SceneList.SecondsPerFrame;
        SceneList.SecondsPerFrame = MathF.Max(usualSeconds, LoadingSecondsPerFrame);
        try
        {
            Scenes.ClearScenes();
            for (int i = 0; i < names.Length; i++)
                await LoadScene(
                    names[i],
                    i == 0 ? SceneLoadMode.Single : SceneLoadMode.Additive,
                    steps[i],
                    i,
                    1f / names.Length
                );
        }
        finally
        {
            SceneList.SecondsPerFrame = usualSeconds;
        }
        Scenes.SetActiveScene(names[0]);
    }

    private Coroutiner Runner => coroutiner ??= new Coroutiner(GetType().Name, false);

    private static async Task LoadScene(string name, SceneLoadMode mode, IProgressEvent step, int index, float share)
    {
        var load = SceneList.Load(name, mode)
            ?? throw new InvalidOperationException($"Unable to load scene {name}. Is the scene included in the build?");
        EngineLog.Note($"Loading scene {name} with mode {mode}.");
        while (!load.Done)
        {
            step.Progress = (index + load.Progress) * share;
            await Wait.EndOfFrame;
        }
        await load; // throws if the load has failed
        step.Progress = 1f;
        await Wait.EndOfFrame;
    }
}
