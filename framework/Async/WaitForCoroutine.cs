using System;
using System.Collections;
using EngineLayer;

namespace JUXFramework;

/// <summary>A routine that others can wait for, ask about and stop.</summary>
public class WaitForCoroutine : WaitObject
{
    private readonly Routine? routine;

    public WaitForCoroutine(IEnumerator task, Component owner)
        : this(Checked(owner).StartRoutine(task), owner) { }

    public WaitForCoroutine(IEnumerator task, Coroutiner owner)
        : this(Checked(owner).StartCoroutine(task), owner) { }

    /// <summary>Wraps a routine that is already running.</summary>
    protected WaitForCoroutine(Routine? routine, Component owner) => (this.routine, _) = (routine, Checked(owner));

    protected WaitForCoroutine(Routine? routine, Coroutiner owner) => (this.routine, _) = (routine, Checked(owner));

    private WaitForCoroutine() { }

    /// <summary>
    /// Whether the routine has ended, even if only because its owner has gone, so that nobody waits for ever.
    /// </summary>
    public bool IsDone => routine is null || routine.Done;

    public bool WasCancelled { get; private set; }

    public override bool keepWaiting => !IsDone;

    public static WaitForCoroutine StartCoroutine(IEnumerator task, Component owner) => new(task, owner);

    public static WaitForCoroutine StartCoroutine(IEnumerator task, Coroutiner owner) => new(task, owner);

    /// <summary>Returns one that is already done.</summary>
    public static WaitForCoroutine None() => new();

    public void StopCoroutine()
    {
        routine?.Stop();
        WasCancelled = true;
    }

    private static T Checked<T>(T owner)
        where T : class => owner ?? throw new ArgumentNullException(nameof(owner));
}
