using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

// When one part changes, it is built anew with those whose models depend on it.
public abstract partial class Vehicle
{
    /// <summary>
    /// Rebuilds axles, shocks, wheels and tyres, and shows them at once. It neither waits for the queue of rebuilds nor
    /// holds it up.
    /// </summary>
    public async Task<bool> RebuildAxleSystem(CancellationToken token, Async.Priority priority)
    {
        await RebuildAxleSystemInternal(token, priority);
        SetVisibility(visible);
        return true;
    }

    protected virtual async Task RebuildAxleSystemInternal(CancellationToken token, Async.Priority priority)
    {
        if (ShouldStop(token))
            return;
        await BuildAxleSystem(token, priority, null);
        if (IsGone)
            return;

        // Placed first: after a cancelled build, old wheels may still hang on axles that are about to go.
        SetAxlePositions();
        SwapVisibleEntities(entities.GetRemovedParts(), entities.GetModifications());
        entities.FreezeModifications();
    }

    protected async Task RebuildPartsInternal(CancellationToken token, Async.Priority priority, params Type[] partTypes)
    {
        foreach (Type partType in partTypes)
        {
            await RebuildPart(partType, token, priority);
            if (ShouldStop(token))
                return;
        }
    }

    protected Task RebuildPart(Type partType, CancellationToken token, Async.Priority priority) =>
        PartKinds.Find(partType)?.Group switch
        {
            PartGroup.Engine => RebuildEnginePart(partType, token, priority),
            PartGroup.RunningGear => RebuildAxlePart(partType, token, priority),
            PartGroup.Interior or PartGroup.Panel => RebuildBodyPart(partType, token, priority),
            _ => Task.CompletedTask,
        };

    protected Task RebuildBodyPart(Type partType, CancellationToken token, Async.Priority priority) =>
        builder.Build(partType, token, priority);

    /// <summary>Rebuilds an axle part. A type that is neither the front nor the rear one stands for both.</summary>
    protected Task RebuildAxlePart(Type partType, CancellationToken token, Async.Priority priority) =>
        builder.Build(partType, token, priority);

    protected virtual async Task RebuildEnginePart(Type partType, CancellationToken token, Async.Priority priority)
    {
        combinedEngine?.CleanupCombinedParts();
        await builder.Build(partType, token, priority);
        if (ShouldStop(token))
            return;

        PartKind kind = PartKinds.Find(partType)!;
        if (kind.ReachesHood && HoodNeedsRebuild())
            await RebuildBodyPart(typeof(HoodData), token, priority);
        await BuildEach(kind.Shapes, token, priority, null);
    }

    /// <summary>Called when the new entities are made, but not shown yet.</summary>
    protected virtual async Task OnPreVisualRebuild(
        IEnumerable<EntityModification> modifications,
        Async.Priority priority
    )
    {
        await RefreshDecalsIfRequired(priority);
        if (IsGone)
            return;
        SetEnginePositions();
        SetBodyPositions();
        SetAxlePositions();
        SetPartBaseColors(modifications);
    }

    /// <summary>
    /// This and the next two are called once for each part type that was replaced, right after the swap.
    /// </summary>
    protected virtual void OnRebuildEnginePart(Type partType) { }

    protected virtual void OnRebuildBodyPart(Type partType) { }

    protected virtual void OnRebuildAxlePart(Type partType) { }

    protected virtual void OnPostVisualRebuild() { }

    private bool HoodNeedsRebuild()
    {
        bool needsHole =
            GetEquippedPart<ChassisData>()?.ChassisOrientation == ChassisType.Front
            && PartNames.IsTall(
                GetEquippedPart<SuperchargerData>(),
                GetEquippedPart<BlowerData>(),
                GetEquippedPart<ExhaustData>()
            );
        var hood = entities.First<HoodEntity>(typeof(HoodData));
        return hood == null || hood.HasBlowerHole != needsHole;
    }
}
