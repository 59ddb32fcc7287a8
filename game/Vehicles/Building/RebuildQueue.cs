using System;
using System.Threading;
using System.Threading.Tasks;

namespace FOZ;

/// <summary>
/// Runs one rebuild at a time and lets only the newest request wait; older ones are dropped. Players step through lists
/// faster than parts can be built.
/// </summary>
internal sealed class RebuildQueue
{
    private readonly Lock rebuildLock = new();
    private RebuildTask? activeRebuildTask,
        pendingRebuildTask;
    private int taskIdPool;

    public bool IsRebuilding => activeRebuildTask is not null;

    /// <summary>Runs the work when its turn comes. If the request that it waits for fails, so does this one.</summary>
    /// <returns>The result of the work, or null if its turn never came.</returns>
    public async Task<bool?> Run(Func<Task<bool>> work)
    {
        RebuildTask task;
        lock (rebuildLock)
        {
            task = new RebuildTask(taskIdPool++, work);
            pendingRebuildTask?.Dispose();
            pendingRebuildTask = task;
        }

        try
        {
            if (activeRebuildTask is { } running)
                await running.Run();
            lock (rebuildLock)
            {
                if (task.CancelToken.IsCancellationRequested)
                    return null;
                (pendingRebuildTask, activeRebuildTask) = (null, task);
            }

            return await task.Run();
        }
        finally
        {
            // Those who wait for the same work resume in any order, so a newer request may hold either place by now.
            lock (rebuildLock)
            {
                if (activeRebuildTask == task)
                    activeRebuildTask = null;
                if (pendingRebuildTask == task)
                    pendingRebuildTask = null;
                task.Dispose();
            }
        }
    }

    /// <summary>Drops the waiting request. The running one goes on.</summary>
    public void CancelPending()
    {
        lock (rebuildLock)
        {
            pendingRebuildTask?.Dispose();
            pendingRebuildTask = null;
        }
    }

    /// <summary>One request. Its work starts once, and everybody who runs it waits for that same work.</summary>
    private sealed class RebuildTask : IDisposable
    {
        private readonly int taskID;
        private readonly CancellationTokenSource cancelSource = new();
        private Func<Task<bool>>? taskCreator;
        private Task<bool>? rebuildTask;
        private bool disposed;

        public RebuildTask(int taskID, Func<Task<bool>> taskCreator)
        {
            this.taskID = taskID;
            this.taskCreator = taskCreator;
            CancelToken = cancelSource.Token;
        }

        /// <summary>
        /// Cancelled once the request is over or has been dropped. The work itself doesn't observe it.
        /// </summary>
        public CancellationToken CancelToken { get; }

        public Task<bool> Run() =>
            disposed
                ? Task.FromException<bool>(new ObjectDisposedException($"RebuildTask {taskID}"))
                : rebuildTask ??= taskCreator!();

        public void Dispose()
        {
            if (disposed)
                return;
            disposed = true;
            cancelSource.Cancel();
            cancelSource.Dispose();
            taskCreator = null;
            rebuildTask = null;
        }
    }
}
