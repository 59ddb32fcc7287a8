using System;
using System.Collections;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// A running routine: one step a frame, hosted by a component and ending with its object. Yielding null waits for the
/// next frame, a <see cref="WaitObject"/> until it is done, another enumerator runs that one first.
/// </summary>
public sealed class Routine : WaitObject
{
    private readonly Component host;
    private readonly Stack<IEnumerator> steps = new();
    private readonly IEnumerator outermost;
    private WaitObject? waitingFor;
    private Routine? follower; // waits for this one; the usual case is one at most
    private bool isRunning,
        waitsForEndOfFrame;
    private int lastFrame = -1;

    internal Routine(Component host, IEnumerator steps)
    {
        this.host = host;
        outermost = steps;
        this.steps.Push(steps);
    }

    public override bool keepWaiting => !HasEnded;

    internal bool HasEnded { get; private set; }

    /// <summary>Whether the routine was stopped, or ended with its host, before it was through.</summary>
    private bool wasCutShort;

    private protected override Exception? Failure =>
        wasCutShort
            ? new OperationCanceledException($"The routine ended with its host \"{host.Name}\", or was stopped.")
            : null;

    internal bool Runs(IEnumerator enumerator) => ReferenceEquals(outermost, enumerator);

    /// <summary>Ends the routine for good; only its finally blocks still run.</summary>
    public void Stop()
    {
        if (HasEnded)
            return;
        wasCutShort = true;
        End();
    }

    internal void Start()
    {
        RoutineRunner.Add(this);
        Resume();
    }

    internal void StepFrame()
    {
        if (HasEnded || waitsForEndOfFrame || lastFrame == Clock.FrameCount)
            return;
        Resume();
    }

    internal void StepEndOfFrame()
    {
        if (HasEnded || !waitsForEndOfFrame)
            return;
        waitsForEndOfFrame = false;
        Resume();
    }

    private void Resume()
    {
        if (isRunning)
            return;
        try
        {
            if (waitingFor is { keepWaiting: true })
                return;
            waitingFor = null;
            lastFrame = Clock.FrameCount;
            isRunning = true;
            while (!HasEnded && Advance()) { }
        }
        catch (Exception exception) // in a step, or in the condition of what it waits for
        {
            EngineLog.Exception(exception, host);
            HasEnded = true;
        }
        isRunning = false;
        if (HasEnded || steps.Count == 0)
            End();
    }

    /// <summary>Runs one step; returns true if the next one may follow at once.</summary>
    private bool Advance()
    {
        var current = steps.Peek();
        if (!current.MoveNext())
        {
            steps.Pop();
            (current as IDisposable)?.Dispose();
            return steps.Count > 0;
        }
        switch (current.Current)
        {
            case WaitObject wait when ReferenceEquals(wait, Wait.EndOfFrame):
                waitsForEndOfFrame = true;
                RoutineRunner.AwaitEndOfFrame(this);
                return false;
            case WaitObject wait:
                if (wait is not Routine)
                    wait.Begin();
                if (!wait.keepWaiting)
                    return wait is not WaitSeconds; // a loop that waits for 0 seconds would never leave this frame
                waitingFor = wait;
                if (wait is Routine other)
                    other.follower ??= this;
                return false;
            case IEnumerator nested:
                steps.Push(nested);
                return true;
            default:
                return false;
        }
    }

    private void End()
    {
        HasEnded = true;
        if (isRunning)
            return; // an iterator can't be disposed from within; Resume comes back here
        while (steps.TryPop(out var open))
        {
            try
            {
                (open as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, host);
            }
        }
        host.ForgetRoutine(this);
        if (follower is not { HasEnded: false } next)
            return;
        follower = null;
        next.StepFrame();
    }
}
