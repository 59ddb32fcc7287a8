using System;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace EngineLayer;

/// <summary>Something a routine can yield and a task can await: waits, loads and routines.</summary>
public abstract class WaitObject
{
    private Exception? conditionFailure;

    /// <summary>Whether the wait goes on. Read when it is yielded, then once a frame.</summary>
    public abstract bool keepWaiting { get; }

    public bool Done => !keepWaiting;

    /// <summary>What an await throws at the end, if the thing waited for has failed.</summary>
    private protected virtual Exception? Failure => null;

    /// <summary>Called when the waiting begins. The same object may be used again.</summary>
    internal virtual void Begin() { }

    /// <summary>Resumes on the main thread, together with the posted work of that frame.</summary>
    public Awaiter GetAwaiter()
    {
        conditionFailure = null;
        Begin();
        return new Awaiter(this);
    }

    /// <summary>
    /// Called in each frame of an await. A condition that throws ends the wait, and the awaiting code gets the
    /// exception.
    /// </summary>
    internal bool IsStillAwaited()
    {
        try
        {
            return keepWaiting;
        }
        catch (Exception exception)
        {
            conditionFailure = exception;
            return false;
        }
    }

    internal virtual void AddContinuation(Action continuation) => MainThread.ResumeWhenDone(this, continuation);

    public readonly struct Awaiter(WaitObject wait) : INotifyCompletion
    {
        public bool IsCompleted => !wait.keepWaiting;

        public void OnCompleted(Action continuation) => wait.AddContinuation(continuation);

        public void GetResult()
        {
            if ((wait.conditionFailure ?? wait.Failure) is { } failure)
                ExceptionDispatchInfo.Throw(failure);
        }
    }
}
