using System;
using System.Collections;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Runs an action later, again and again or on a condition, as a routine of a component. The overloads without an owner
/// return the routine for the caller to start.
/// </summary>
public static class MonoBehaviourExtensions
{
    public static Routine RunWithDelay(this Component owner, float delay, Action action) =>
        owner.StartRoutine(RunActionWithDelay(action, delay));

    public static Routine RunWithUnscaledDelay(this Component owner, float delay, Action action) =>
        owner.StartRoutine(RunActionWithUnscaledDelay(action, delay));

    /// <param name="delay">In frames; with 0, the action runs inside this call.</param>
    public static Routine RunWithFrameDelay(this Component owner, int delay, Action action) =>
        owner.StartRoutine(RunActionWithFrameDelay(action, delay));

    public static Routine RunNextFrame(this Component owner, Action action) =>
        owner.StartRoutine(RunActionNextFrame(action));

    public static Routine RunWhile(this Component owner, Action action, Func<bool> predicate) =>
        owner.StartRoutine(RunWhile(action, predicate));

    public static Routine RunWhile(this Component owner, Action action, float delay, Func<bool> predicate) =>
        owner.StartRoutine(RunWhile(action, delay, predicate));

    public static Routine RunLooped(this Component owner, Action action) => owner.StartRoutine(RunLooped(action));

    public static Routine DelayUntil(this Component owner, Action action, Func<bool> predicate) =>
        owner.StartRoutine(DelayUntil(action, predicate));

    public static Routine DelayUntilOrTimeout(
        this Component owner,
        TimeSpan timeout,
        Action action,
        Func<bool> predicate,
        bool useUnscaledTime
    ) => owner.StartRoutine(DelayUntilOrTimeout(timeout, action, predicate, useUnscaledTime));

    /// <summary>Stops the routine that the handle refers to and starts another in its place.</summary>
    public static void StopStartCoroutine(this Component owner, ref Routine? handle, IEnumerator routine)
    {
        owner.StopRoutine(handle);
        handle = owner.StartRoutine(routine);
    }

    /// <summary>
    /// Starts a routine unless the last one is still running. The factory is called only if a routine starts.
    /// </summary>
    public static void StartNewCoroutineIfDone(
        this Component owner,
        ref WaitForCoroutine? wait,
        Func<IEnumerator> routine
    )
    {
        if (wait is null or { IsDone: true })
            wait = new WaitForCoroutine(routine(), owner);
    }

    public static IEnumerator RunActionWithDelay(Action action, float delay)
    {
        yield return Wait.Seconds(delay);
        action();
    }

    public static IEnumerator RunActionWithUnscaledDelay(Action action, float delay)
    {
        yield return Wait.RealSeconds(delay);
        action();
    }

    public static IEnumerator RunActionWithFrameDelay(Action action, int frameDelay)
    {
        for (int i = 0; i < frameDelay; i++)
            yield return null;
        action();
    }

    public static IEnumerator RunActionNextFrame(Action action) => RunActionWithFrameDelay(action, 1);

    /// <summary>Runs the action every frame while the condition holds, which is checked before each call.</summary>
    public static IEnumerator RunWhile(Action action, Func<bool> predicate)
    {
        while (predicate())
        {
            action();
            yield return null;
        }
    }

    public static IEnumerator RunWhile(Action action, float delay, Func<bool> predicate)
    {
        while (predicate())
        {
            action();
            yield return Wait.Seconds(delay);
        }
    }

    public static IEnumerator RunLooped(Action action) => RunWhile(action, static () => true);

    public static IEnumerator DelayUntil(Action action, Func<bool> predicate)
    {
        while (!predicate())
            yield return null;
        action();
    }

    /// <summary>Runs the action once the condition holds or the time is up.</summary>
    public static IEnumerator DelayUntilOrTimeout(
        TimeSpan timeout,
        Action action,
        Func<bool> predicate,
        bool useUnscaledTime
    )
    {
        yield return new WaitFor(predicate).CancelWith(timeout, useUnscaledTime);
        action();
    }
}
