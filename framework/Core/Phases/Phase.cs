using System;
using System.Collections;
using System.Threading;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// One screen or one step of play. Only one phase in the whole game has the focus: it gets the calls of each frame, and
/// only it can end. Making a phase gives it the focus; ending it returns a record to its owner, which decides what
/// comes next.
/// </summary>
public abstract partial class Phase : IPhase, IPhaseOwner
{
    private readonly IPhaseOwner owner;
    private bool destroyedState;
    private Coroutiner? _coroutiner;

    /// <remarks>The phase has the focus before the constructor of its own class runs.</remarks>
    protected Phase(IPhaseOwner owner)
    {
        this.owner = owner;
        Manager.SwitchPhase(this);
    }

    ~Phase() => EngineLog.Note($"{GetType().FullName} Destroyed");

    public CancellationTokenSource? Cancellation { get; set; }
    public float StartTime { get; set; }

    /// <summary>
    /// Cancelled as soon as the phase loses the focus; anything that still runs must then leave the game alone.
    /// </summary>
    public CancellationToken CancellationToken => Cancellation?.Token ?? new CancellationToken(canceled: true);

    /// <summary>Whether the phase has ended and its screens are gone.</summary>
    public bool IsDestroyed => destroyedState;

    /// <summary>
    /// Something that accompanies the phase's own screens, if any. It is shown, hidden and destroyed right after them.
    /// </summary>
    protected virtual ICompanion? Companion => null;

    /// <summary>The phase that has the focus, if any.</summary>
    public static Phase? GetActivePhase() => Manager.Current;

    /// <summary>Seconds of game time since the focused phase took the focus.</summary>
    public static float PhaseDuration() => GetActivePhase() is { } phase ? Clock.Time - phase.StartTime : 0f;

    /// <summary>Reports something to the owner; the phase carries on.</summary>
    public virtual void Data(IData data)
    {
        CheckData(data);
        owner.OnData(this, data);
    }

    public virtual void End() => End(new NoData());

    public virtual void End(IData data)
    {
        if (Manager.Current != this)
            throw new InvalidOperationException(
                $"{GetType().Name} tried to call End but does not have focus, did a callback coroutine over run? Focused "
                    + $"phase type: {Manager.Current?.GetType().Name ?? "none"}"
            );
        CheckData(data);
        StopAllCoroutines();
        Destroy();
        Manager.SwitchPhase(null);
        owner.OnEnd(this, data);
    }

    public void ForceEnd() => End();

    /// <summary>A phase takes the focus back when one that it owns has ended.</summary>
    public virtual void OnEnd(IPhase sender, IData data)
    {
        OnShow();
        Companion?.Show(true);
        Manager.SwitchPhase(this);
        OnPhaseResume();
    }

    /// <summary>Passes reports on to the phase's own owner.</summary>
    public virtual void OnData(IPhase sender, IData data) => owner.OnData(sender, data);

    /// <summary>
    /// Called when the phase has ended. It still has its token, but <see cref="OnHide"/> won't follow.
    /// </summary>
    public abstract void OnDestroy();

    public virtual void OnUpdate() { }

    /// <summary>The phase's part of the developer overlay.</summary>
    public virtual void OnQUI() { }

    /// <summary>Called when another phase has taken the focus.</summary>
    public abstract void OnHide();

    /// <summary>Called when the phase is about to get the focus back.</summary>
    public abstract void OnShow();

    public virtual void OnPhaseResume() { }

    public virtual void FixedUpdate() { }

    public virtual void LateUpdate() { }

    public virtual void OnDrawGizmos() { }

    public virtual void OnApplicationFocus(bool hasFocus) { }

    public virtual void OnApplicationPause(bool pause) { }

    public virtual void OnApplicationQuit() { }

    public virtual void OnGUI() { }

    /// <summary>Starts a routine that runs until it ends or the phase loses the focus.</summary>
    public Routine? StartCoroutine(IEnumerator routine) => Runner.StartCoroutine(routine);

    public void StopCoroutine(Routine handle) => _coroutiner?.StopCoroutine(handle);

    public void StopCoroutine(IEnumerator routine) => _coroutiner?.StopCoroutine(routine);

    public void StopAllCoroutines() => _coroutiner?.StopAllCoroutines();

    public void StopStartCoroutine(ref Routine? handle, IEnumerator routine) =>
        Runner.StopStartCoroutine(ref handle, routine);

    public void StartCoroutineIfDone(ref WaitForCoroutine? wait, Func<IEnumerator> factory) =>
        Runner.StartCoroutineIfDone(ref wait, factory);

    /// <summary>Part of <see cref="End(IData)"/>.</summary>
    public void Destroy()
    {
        if (destroyedState)
            return;
        StopAllCoroutines();
        _coroutiner?.Destroy();
        OnDestroy();
        Companion?.Destroy();
        destroyedState = true;
    }

    private Coroutiner Runner => _coroutiner ??= new Coroutiner(GetType().Name, false);

    private void Update()
    {
        OnUpdate();
        if (QUI.IsShowing)
            OnQUI();
    }

    private static void CheckData(IData data)
    {
        if (data is null)
            throw new ArgumentNullException(null, "Cannot have null data when using Phase.End(IData data)");
    }

    public interface ICompanion
    {
        void Show(bool shown);
        void Destroy();
    }
}
