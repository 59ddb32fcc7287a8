using System;
using System.Threading;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

// A player steps through a list faster than parts can be built. So one rebuild runs at a time, and only the newest request waits
// behind it; those that it pushes aside answer false.
public abstract partial class Vehicle
{
    private readonly Lock rebuildLock = new();
    private RebuildTask? activeRebuildTask, pendingRebuildTask;
    private int taskIdPool;

    public bool IsRebuilding => activeRebuildTask is not null;

    public Task<bool> Rebuild(CancellationToken token, Async.Priority priority, IProgressEvent? progress = null) =>
        Rebuild(null, -1, token, priority, progress);

    public Task<bool> Rebuild(Truck? data, CancellationToken token, Async.Priority priority, IProgressEvent? progress = null) =>
        Rebuild(data, -1, token, priority, progress);

    /// <param name="lod">A negative one keeps the present level of detail.</param>
    public Task<bool> Rebuild(Truck? data, int lod, CancellationToken token, Async.Priority priority, IProgressEvent? progress = null) =>
        DoRebuild(() => RebuildAll(data, lod, token, priority, progress), priority);

    /// <returns>False if the vehicle has that level of detail when the request has its turn.</returns>
    public Task<bool> Rebuild(int lod, CancellationToken token, Async.Priority priority, IProgressEvent? progress = null) =>
        DoRebuild(async () => this.lod != lod && await RebuildAll(null, lod, token, priority, progress), priority);

    /// <summary>What is running goes on.</summary>
    public void CancelPendingRebuild()
    {
        lock (rebuildLock)
        {
            pendingRebuildTask?.Dispose();
            pendingRebuildTask = null;
        }
    }

    protected virtual Task OnBeforeRebuild() => Task.CompletedTask;

    /// <summary>Not for requests that never had their turn.</summary>
    protected virtual Task OnAfterRebuild(bool didRebuild) => Task.CompletedTask;

    /// <summary>Queues a rebuild. If the one that it waits for fails, it fails with it.</summary>
    /// <param name="rebuildAction">Makes the new entities, and answers whether there is anything to show.</param>
    protected async Task<bool> DoRebuild(Func<Task<bool>> rebuildAction, Async.Priority priority)
    {
        await OnBeforeRebuild();

        RebuildTask task;
        lock (rebuildLock)
        {
            task = new RebuildTask(taskIdPool++, () => DoRebuildTask(rebuildAction, priority));
            pendingRebuildTask?.Dispose();
            pendingRebuildTask = task;
        }

        bool didRebuild;
        try
        {
            if (activeRebuildTask is { } running) await running.Run();
            lock (rebuildLock)
            {
                if (ShouldStop(task.CancelToken)) return false;
                (pendingRebuildTask, activeRebuildTask) = (null, task);
            }

            didRebuild = await task.Run();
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

        if (!IsGone) await OnAfterRebuild(didRebuild);
        return didRebuild;
    }

    protected async Task RebuildInternal(CancellationToken token, Async.Priority priority, Truck? data, int lod, IProgressEvent? progress)
    {
        if (lod >= 0) this.lod = lod;
        if (data is not null) SetData(data);
        if (!ShouldStop(token)) await Build(token, priority, progress);
    }

    private async Task<bool> RebuildAll(Truck? data, int lod, CancellationToken token, Async.Priority priority, IProgressEvent? progress)
    {
        await RebuildInternal(token, priority, data, lod, progress);
        SetVisibility(visible);
        return true;
    }

    /// <summary>Runs the work, then brings all that it has made on screen in one frame.</summary>
    private async Task<bool> DoRebuildTask(Func<Task<bool>> rebuildAction, Async.Priority priority)
    {
        if (!await rebuildAction()) return false;
        await ReplaceDestroyedSources(priority);
        if (IsGone) return false;
        await OnPreVisualRebuild(entities.GetModifications(), priority);
        if (IsGone) return false;

        Transparent([.. transparentTypes]);
        SwapVisibleEntities(entities.GetRemovedParts(), entities.GetModifications());
        foreach (EntityModification modification in entities.GetModifications())
        {
            PartKind kind = PartKinds.Find(modification.partType)!;
            if (kind.Group == PartGroup.RunningGear) OnRebuildAxlePart(kind.Type);
            else if (kind.Group == PartGroup.Engine) OnRebuildEnginePart(kind.Type);
            else OnRebuildBodyPart(kind.Type);
        }

        entities.FreezeModifications();
        if (engineCombined) CombineEngine();
        OnPostVisualRebuild();
        return true;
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
