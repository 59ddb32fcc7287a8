using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// A lock for asynchronous work, on any thread. Turns are given strictly in the order they were asked for; each ends
/// with one <see cref="Release"/>, even if the work failed.
/// </summary>
public sealed class QueuedResetEvent : IDisposable
{
    private readonly Queue<TaskCompletionSource> queue = []; // also the lock
    private bool isFree = true;
    private bool isDisposed;

    /// <summary>Ends when the caller's turn has come.</summary>
    public Task WaitAsync()
    {
        lock (queue)
        {
            ObjectDisposedException.ThrowIf(isDisposed, this);
            if (isFree)
            {
                isFree = false;
                return Task.CompletedTask;
            }
            // Release must not run the next caller's work inside its own call.
            var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            queue.Enqueue(turn);
            return turn.Task;
        }
    }

    /// <summary>Blocks the thread until its turn has come. Not for the main thread.</summary>
#pragma warning disable RS0030 // For workers only.
    public void WaitOne() => WaitAsync().Wait();
#pragma warning restore RS0030

    public void Release()
    {
        lock (queue)
        {
            if (queue.TryDequeue(out var next))
                next.SetResult();
            else
                isFree = true;
        }
    }

    /// <summary>Call this only when nobody holds a turn or waits for one.</summary>
    public void Dispose()
    {
        lock (queue)
            isDisposed = true;
    }
}
