using System;
using System.Threading;
using System.Threading.Tasks;

namespace FOZ;

/// <summary>
/// A player steps through a list faster than parts can be built. So one rebuild runs at a time, and only the newest request waits
/// behind it; those that it pushes aside never have their turn.
/// </summary>
internal sealed class RebuildQueue
{
    private readonly Lock rebuildLock = new();
    private RebuildTask? activeRebuildTask, pendingRebuildTask;
    private int taskIdPool;

    public bool IsRebuilding => activeRebuildTask is not null;

    /// <summary>If the request that it waits for fails, it fails with it.</summary>
    /// <returns>What the work answers, or null if it never had its turn.</returns>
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
            if (activeRebuildTask is { } running) await running.Run();
            lock (rebuildLock)
            {
                if (task.CancelToken.IsCancellationRequested) return null;
                (pendingRebuildTask, activeRebuildTask) = (null, task);
            }

            return await task.Run();
        }
        finally
        {
            // Those who wait for one piece of work wake in any order: a newer request may hold either place by now.
            lock (rebuildLock)
            {
                if (activeRebuildTask == task) activeRebuildTask = null;
                if (pendingRebuildTask == task) pendingRebuildTask = null;
                task.Dispose();
            }
        }
    }

    /// <summary>What is running goes on.</summary>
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
            (this.taskID, this.taskCreator) = (taskID, taskCreator);
            CancelToken = cancelSource.Token;
        }

        /// <summary>Says that the request is over, or will never have its turn. The work itself doesn't heed it.</summary>
        public CancellationToken CancelToken { get; }

        public Task<bool> Run() => disposed
            ? Task.FromException<bool>(new ObjectDisposedException($"RebuildTask {taskID}"))
            : rebuildTask ??= taskCreator!();

        public void Dispose()
        {
            if (disposed) return;
            disposed = true;
            cancelSource.Cancel();
            cancelSource.Dispose();
            (taskCreator, rebuildTask) = (null, null);
        }
    }
}
