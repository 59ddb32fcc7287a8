using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

// Whole rebuilds, and the swap that ends every rebuild. A rebuild that a newer request has replaced returns false.
public abstract partial class Vehicle
{
    private readonly RebuildQueue rebuilds = new();

    public bool IsRebuilding => rebuilds.IsRebuilding;

    public Task<bool> Rebuild(CancellationToken token, Async.Priority priority, IProgressEvent? progress = null) =>
        Rebuild(null, -1, token, priority, progress);

    public Task<bool> Rebuild(
        Truck? data,
        CancellationToken token,
        Async.Priority priority,
        IProgressEvent? progress = null
    ) => Rebuild(data, -1, token, priority, progress);

    /// <param name="lod">A negative one keeps the present level of detail.</param>
    public Task<bool> Rebuild(
        Truck? data,
        int lod,
        CancellationToken token,
        Async.Priority priority,
        IProgressEvent? progress = null
    ) => DoRebuild(() => RebuildAll(data, lod, token, priority, progress), priority);

    /// <returns>False if the vehicle already has that level of detail when the request's turn comes.</returns>
    public Task<bool> Rebuild(
        int lod,
        CancellationToken token,
        Async.Priority priority,
        IProgressEvent? progress = null
    ) => DoRebuild(async () => this.lod != lod && await RebuildAll(null, lod, token, priority, progress), priority);

    /// <summary>Drops the waiting rebuild. The running one goes on.</summary>
    public void CancelPendingRebuild() => rebuilds.CancelPending();

    protected virtual Task OnBeforeRebuild() => Task.CompletedTask;

    /// <summary>Called after each request, except those that were dropped.</summary>
    protected virtual Task OnAfterRebuild(bool didRebuild) => Task.CompletedTask;

    /// <summary>Queues a rebuild. If the one that it waits for fails, so does this one.</summary>
    /// <param name="rebuildAction">Makes the new entities, and returns whether there is anything to show.</param>
    protected async Task<bool> DoRebuild(Func<Task<bool>> rebuildAction, Async.Priority priority)
    {
        await OnBeforeRebuild();
        bool? didRebuild = await rebuilds.Run(() =>
            IsGone ? Task.FromResult(false) : DoRebuildTask(rebuildAction, priority)
        );
        if (didRebuild is not { } answer)
            return false;
        if (!IsGone)
            await OnAfterRebuild(answer);
        return answer;
    }

    protected async Task RebuildInternal(
        CancellationToken token,
        Async.Priority priority,
        Truck? data,
        int lod,
        IProgressEvent? progress
    )
    {
        if (lod >= 0)
            this.lod = lod;
        if (data is not null)
            SetData(data);
        if (!ShouldStop(token))
            await Build(token, priority, progress);
    }

    private async Task<bool> RebuildAll(
        Truck? data,
        int lod,
        CancellationToken token,
        Async.Priority priority,
        IProgressEvent? progress
    )
    {
        await RebuildInternal(token, priority, data, lod, progress);
        SetVisibility(visible);
        return true;
    }

    /// <summary>Runs the work, then shows everything that it has made in one frame.</summary>
    private async Task<bool> DoRebuildTask(Func<Task<bool>> rebuildAction, Async.Priority priority)
    {
        if (!await rebuildAction())
            return false;
        await ReplaceDestroyedSources(priority);
        if (IsGone)
            return false;
        await OnPreVisualRebuild(entities.GetModifications(), priority);
        if (IsGone)
            return false;

        foreach (
            EntityModification modification in entities.GetModifications().Where(change => !IsCombined(change.partType))
        )
        foreach (PartEntity part in modification.entities.Where(part => part != null))
            part.Visible = visible; // they were hidden while being built
        Transparent([.. transparentTypes]);
        SwapVisibleEntities(entities.GetRemovedParts(), entities.GetModifications());
        foreach (EntityModification modification in entities.GetModifications())
        {
            PartKind kind = PartKinds.Find(modification.partType)!;
            if (kind.Group == PartGroup.RunningGear)
                OnRebuildAxlePart(kind.Type);
            else if (kind.Group == PartGroup.Engine)
                OnRebuildEnginePart(kind.Type);
            else
                OnRebuildBodyPart(kind.Type);
        }

        entities.FreezeModifications();
        if (engineCombined)
            CombineEngine();
        OnPostVisualRebuild();
        return true;
    }
}
