using System;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// Runs asynchronous jobs strictly one after another. A failed job does not stop those behind it, a cancelled one
/// cancels them. To be filled from one thread at a time.
/// </summary>
public class TaskQueue(TaskScheduler scheduler)
{
    private CancellationTokenSource cancelSource = new(); // of the jobs that wait now
    private Task executingTask = Task.CompletedTask;
    private Task queueHead = Task.CompletedTask;

    /// <summary>Runs the jobs on the thread pool.</summary>
    public TaskQueue()
        : this(TaskScheduler.Default) { }

    /// <returns>Ends, or fails, with the job.</returns>
    public Task Enqueue(Func<Task> task) =>
        queueHead = queueHead
            .ContinueWith(_ => Run(task), cancelSource.Token, TaskContinuationOptions.NotOnCanceled, scheduler)
            .Unwrap();

    /// <summary>Drops the jobs that have not started.</summary>
    /// <returns>The job that runs now, or the last one that did.</returns>
    public Task Clear()
    {
        cancelSource.Cancel();
        cancelSource = new CancellationTokenSource();
        return queueHead = executingTask;
    }

    /// <summary>Waits for every job queued so far.</summary>
    public TaskAwaiter GetAwaiter() => Task.WhenAll(executingTask, queueHead).GetAwaiter();

    private Task Run(Func<Task> task) => executingTask = task();
}
