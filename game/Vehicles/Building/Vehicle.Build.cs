/*
 * Runs the part builder over lists of part types, one type at a time, then swaps the new entities
 * in for the old and puts them in place. The full build goes through engine, axle system and body,
 * while the other overload takes a chosen set of parts; both end in FinishBuild. New entities
 * collect in the entities' modifications until then, and FinishBuild reads them from there. The
 * stop check runs between parts, so a cancelled build returns normally, skips FinishBuild and
 * leaves what it has made so far unplaced.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The build: engine, axle system and body are made unseen, part by part, and then shown together. A cancelled build
// just ends.
public abstract partial class Vehicle
{
    private const float SubsetSliceSeconds = 1f / 60f;

    /// <summary>
    /// BuildEach walks these arrays by index, so the order of PartKinds is also the build order
    /// within each group.
    /// </summary>
    private static readonly Type[] buildEngineTypes = PartKinds.Where(kind => kind.Group == PartGroup.Engine);
    private static readonly Type[] buildAxleTypes = PartKinds.Where(kind => kind.Group == PartGroup.RunningGear);
    private static readonly Type[] buildBodyTypes = PartKinds.Where(kind => kind.Group == PartGroup.Interior);

    private readonly PartBuilder builder;

    /// <summary>
    /// Builds all parts. They stay hidden until the caller sets the visibility, and the caller clears the queued
    /// changes.
    /// </summary>
    protected virtual async Task Build(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        // Without a progress event all three are null, and the stages run without reporting.
        IProgressEvent? engine = progressEvent?.RegisterEvent("Build Engine", ProgressWeight.Medium);
        IProgressEvent? axleSystem = progressEvent?.RegisterEvent("Build Axle System", ProgressWeight.Medium);
        IProgressEvent? body = progressEvent?.RegisterEvent("Build Body", ProgressWeight.Medium);

        if (ShouldStop(token))
            return;
        await BuildEngine(token, priority, engine);
        if (ShouldStop(token))
            return;
        await BuildAxleSystem(token, priority, axleSystem);
        if (ShouldStop(token))
            return;
        await BuildBody(token, priority, body);
        if (!ShouldStop(token))
            FinishBuild();
    }

    /// <summary>
    /// Builds only these parts, without reporting progress. The mount of each must be on another of them.
    /// </summary>
    protected async Task Build(
        IEnumerable<PartData> parts,
        CancellationToken token,
        Async.Priority priority,
        IProgressEvent? progressEvent
    )
    {
        List<Type> types = parts.OrderByMountDependencies().ConvertAll(part => part.GetType());

        // No truck lists the plain intake among its parts, but the carburettor has nothing else to stand on.
        if (types.Contains(typeof(CarburetorData)) && !types.Contains(typeof(SuperchargerData)))
            types.Add(typeof(SuperchargerData));

        float lastYield = Clock.RealTime;
        foreach (Type type in types)
        {
            if (ShouldStop(token))
                return;
            await builder.Build(type, token, priority);
            // Parts are built back to back until a slice is used up. With parts of 10 ms each, the
            // first leaves 10 ms, under the 16.7 ms limit, and the second makes 20 ms, so the loop
            // yields after every second part.
            if (Clock.RealTime - lastYield <= SubsetSliceSeconds)
                continue;
            lastYield = Clock.RealTime;
            await Async.Yield(Async.Priority.Background);
        }

        if (ShouldStop(token))
            return;
        FinishBuild();
        // Must follow FinishBuild, which still reads the removed parts and the modifications.
        entities.FreezeModifications();
    }

    protected internal virtual void OnBuildEnginePart(Type partType, PartEntity part) { }

    /// <summary>
    /// The flag makes RefreshDecalsIfRequired bake the vehicle's own decals again, so that new
    /// panels get them too.
    /// </summary>
    protected internal virtual void OnBuildBodyPart(Type partType, PartEntity part) => decals.HasNewPanels = true;

    protected Task BuildAxleSystem(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        // Done before the token is looked at, so even a cancelled call leaves the wheel parents,
        // shock pins and tyres hanging on the vehicle until SetAxlePositions runs.
        UnparentAxles();
        return BuildEach(buildAxleTypes, token, priority, progressEvent);
    }

    private Task BuildEngine(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent) =>
        BuildEach(buildEngineTypes, token, priority, progressEvent);

    private async Task BuildBody(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        IProgressEvent? parts = progressEvent?.RegisterEvent("Build Body Parts", ProgressWeight.Large);
        IProgressEvent? panels = progressEvent?.RegisterEvent("Build Body Panels", ProgressWeight.Huge);
        await BuildEach(buildBodyTypes, token, priority, parts);
        await BuildEach(GarageConstants.EquipableBodyParts, token, priority, panels);
    }

    private async Task BuildEach(
        Type[] types,
        CancellationToken token,
        Async.Priority priority,
        IProgressEvent? progressEvent
    )
    {
        // With four types the progress reads 0.25, 0.5, 0.75 and 1. An empty array reports
        // nothing.
        for (int i = 0; i < types.Length && !ShouldStop(token); i++)
        {
            await builder.Build(types[i], token, priority);
            progressEvent?.Progress = (i + 1f) / types.Length;
        }
    }

    /// <summary>
    /// Has no await, so swapping and placing happen in one go. The swap comes first, and the
    /// position methods then work on the entities built last.
    /// </summary>
    private void FinishBuild()
    {
        SwapVisibleEntities(entities.GetRemovedParts(), entities.GetModifications());
        SetPartBaseColors(entities.GetModifications());
        SetEnginePositions();
        SetAxlePositions();
        SetBodyPositions();

        // A queued rebuild combines the engine at its own end. It can't be done twice, as combining may destroy its
        // sources.
        if (!engineCombined)
            combinedEngine?.CleanupCombinedParts();
        else if (!IsRebuilding)
            CombineEngine();

        // The parts are still hidden here, so disabled renderers have to count. Without a chassis
        // the previous bounds stay.
        if (GetFirstEntity(typeof(ChassisData)) is { } chassis)
            bounds = chassis.Bounds(enabledOnly: false);
    }

    private static void SwapVisibleEntities(
        IEnumerable<EntityModification> removedEntities,
        IEnumerable<EntityModification> addedEntities
    )
    {
        foreach (PartEntity entity in removedEntities.SelectMany(removal => removal.entities))
            entity.SafeDestroy();
        // Active is not yet visible: the entities were made with their renderers off, which the
        // caller's SetVisibility turns on.
        foreach (PartEntity entity in addedEntities.SelectMany(addition => addition.entities))
            if (entity != null)
                entity.SetActive(true);
    }
}
