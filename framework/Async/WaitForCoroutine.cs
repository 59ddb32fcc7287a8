using System;
using System.Collections;
using EngineLayer;

namespace JUXFramework;

/// <summary>A routine that others can wait for, ask about and stop.</summary>
public class WaitForCoroutine : WaitObject
{
    private readonly Routine? routine;

    public WaitForCoroutine(IEnumerator task, Component owner) : this(Checked(owner).StartRoutine(task), owner) { }
    public WaitForCoroutine(IEnumerator task, Coroutiner owner) : this(Checked(owner).StartCoroutine(task), owner) { }

    /// <summary>For a routine that runs already.</summary>
    protected WaitForCoroutine(Routine? routine, Component owner) => (this.routine, _) = (routine, Checked(owner));
    protected WaitForCoroutine(Routine? routine, Coroutiner owner) => (this.routine, _) = (routine, Checked(owner));

    private WaitForCoroutine() { }

    /// <summary>Also when the routine ended with its owner: nobody waits for what can't come any more.</summary>
    public bool IsDone => routine is null || routine.Done;

    public bool WasCancelled { get; private set; }

    public override bool keepWaiting => !IsDone;

    public static WaitForCoroutine StartCoroutine(IEnumerator task, Component owner) => new(task, owner);
    public static WaitForCoroutine StartCoroutine(IEnumerator task, Coroutiner owner) => new(task, owner);

    /// <summary>One that is done already.</summary>
    public static WaitForCoroutine None() => new();

    public void StopCoroutine()
    {
        routine?.Stop();
        WasCancelled = true;
    }

    private static T Checked<T>(T owner) where T : class => owner ?? throw new ArgumentNullException(nameof(owner));
}
