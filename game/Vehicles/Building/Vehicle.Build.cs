using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The build: engine, axle system and body are made unseen, part by part, and then shown together. A cancelled build just ends.
public abstract partial class Vehicle
{
    private const float SubsetSliceSeconds = 1f / 60f;
    private const string PlainIntakeKey = "intake_01";

    private static readonly Type[] buildEngineTypes = PartKinds.Where(kind => kind.Group == PartGroup.Engine);
    private static readonly Type[] buildAxleTypes = PartKinds.Where(kind => kind.Group == PartGroup.RunningGear);
    private static readonly Type[] buildBodyTypes = PartKinds.Where(kind => kind.Group == PartGroup.Interior);

    /// <summary>Builds all parts. They stay hidden until the caller sets the visibility, and the caller clears the queued changes.</summary>
    protected virtual async Task Build(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        IProgressEvent? engine = progressEvent?.RegisterEvent("Build Engine", ProgressWeight.Medium);
        IProgressEvent? axleSystem = progressEvent?.RegisterEvent("Build Axle System", ProgressWeight.Medium);
        IProgressEvent? body = progressEvent?.RegisterEvent("Build Body", ProgressWeight.Medium);

        if (ShouldStop(token)) return;
        await BuildEngine(token, priority, engine);
        if (ShouldStop(token)) return;
        await BuildAxleSystem(token, priority, axleSystem);
        if (ShouldStop(token)) return;
        await BuildBody(token, priority, body);
        if (!ShouldStop(token)) FinishBuild();
    }

    /// <summary>Builds these parts only, and reports no progress. Each must find its mount on another of them.</summary>
    protected async Task Build(IEnumerable<PartData> parts, CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        List<Type> types = parts.OrderByMountDependencies().ConvertAll(part => part.GetType());

        // The plain intake is in nobody's list of parts, but the carburettor has nothing else to stand on.
        if (types.Contains(typeof(CarburetorData)) && !types.Contains(typeof(SuperchargerData))) types.Add(typeof(SuperchargerData));

        float lastYield = Clock.RealTime;
        foreach (Type type in types)
        {
            if (ShouldStop(token)) return;
            await BuildPart(type, token, priority);
            if (Clock.RealTime - lastYield <= SubsetSliceSeconds) continue;
            lastYield = Clock.RealTime;
            await Async.Yield(Async.Priority.Background);
        }

        if (ShouldStop(token)) return;
        FinishBuild();
        entities.FreezeModifications();
    }

    /// <summary>This one alone, without those that depend on it.</summary>
    private Task BuildPart(Type partType, CancellationToken token, Async.Priority priority) => PartKinds.Find(partType)?.Group switch
    {
        PartGroup.Engine => BuildEnginePart(partType, token, priority),
        PartGroup.RunningGear => RebuildAxlePart(partType, token, priority),
        PartGroup.Interior or PartGroup.Panel => BuildBodyPart(partType, token, priority),
        _ => Task.CompletedTask,
    };

    protected Task BuildEnginePart(Type partType, CancellationToken token, Async.Priority priority)
    {
        if (IsGone) return Task.CompletedTask;

        // Pipes are there only with what they lead to, and have its colour.
        bool isPiping = partType.Is<TurboPipingData>();
        if (isPiping || partType.Is<IntercoolerHoseData>())
        {
            PartData? owner = partDatas[isPiping ? typeof(TurbochargerData) : typeof(IntercoolerData)];
            PartData? pipes = owner is null ? null : partDatas[partType];
            pipes?.BaseColor = owner!.BaseColor;
            return GenerateEnginePart<EngineEntity>(pipes, partType, AsyncItemHolder, isPiping ? owner.GetWearOrDefault() : 0f, true, token, priority);
        }

        PartData? part = partDatas[partType];
        if (part is null && partType.Is<SuperchargerData>())
            part = new SuperchargerData(Info.ByKey<SuperchargerInfo>(PlainIntakeKey)) { Wear = GetEquippedPart<BlockData>()!.Wear };
        return GenerateEnginePart<PartEntity>(part, partType, AsyncItemHolder, part.GetWearOrDefault(), partType.IsOptionalPartType(), token, priority);
    }

    protected Task BuildAxleSystem(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        UnparentAxles();
        return BuildEach(buildAxleTypes, RebuildAxlePart, token, priority, progressEvent);
    }

    private Task BuildEngine(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent) =>
        BuildEach(buildEngineTypes, BuildEnginePart, token, priority, progressEvent);

    private async Task BuildBody(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        IProgressEvent? parts = progressEvent?.RegisterEvent("Build Body Parts", ProgressWeight.Large);
        IProgressEvent? panels = progressEvent?.RegisterEvent("Build Body Panels", ProgressWeight.Huge);
        await BuildEach(buildBodyTypes, BuildBodyPart, token, priority, parts);
        await BuildEach(GarageConstants.EquipableBodyParts, BuildBodyPart, token, priority, panels);
    }

    private async Task BuildEach(Type[] types, Func<Type, CancellationToken, Async.Priority, Task> build,
        CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        for (int i = 0; i < types.Length && !ShouldStop(token); i++)
        {
            await build(types[i], token, priority);
            progressEvent?.Progress = (i + 1f) / types.Length;
        }
    }

    private Task BuildBodyPart(Type partType, CancellationToken token, Async.Priority priority)
    {
        if (IsGone) return Task.CompletedTask;
        PartData? part = partDatas[partType];
        bool canBeNull = partType.IsOptionalPartType();
        return partType.Is<CockpitData>() || partType.Is<GearstickData>()
            ? GenerateBodyPart<PartEntity>(part, partType, gameObject, part.GetWearOrDefault(), canBeNull, token, priority)
            : GenerateBodyPart<BodyEntity>(part, partType, gameObject, part.GetWearOrDefault(), canBeNull, token, priority);
    }

    private Task BuildAxles(bool front, CancellationToken token, Async.Priority priority) =>
        BuildCopies<AxleEntity, AxleFrontData, AxleRearData>("axle", 1, front, token, priority);

    private Task BuildSuspension(bool front, CancellationToken token, Async.Priority priority) =>
        BuildCopies<SuspensionEntity, SuspensionFrontData, SuspensionRearData>("suspension", 2, front, token, priority);

    private Task BuildWheels(bool front, CancellationToken token, Async.Priority priority) =>
        BuildCopies<WheelEntity, WheelFrontData, WheelRearData>("wheel", 2, front, token, priority);

    private async Task BuildTyres(bool front, CancellationToken token, Async.Priority priority)
    {
        foreach (TyreEntity tyre in await BuildCopies<TyreEntity, TyreFrontData, TyreRearData>("tyre", 2, front, token, priority)) SetupTyre(tyre);
    }

    /// <summary>Loads a part of the axle system once, and records so many copies of it; none when it is cancelled.</summary>
    private async Task<T[]> BuildCopies<T, TFront, TRear>(string kind, int count, bool front, CancellationToken token, Async.Priority priority)
        where T : PartEntity, new()
    {
        if (IsGone) return [];
        Type partType = front ? typeof(TFront) : typeof(TRear);
        PartData? part = partDatas[partType];
        T template = await LoadPart<T>(part, AsyncItemHolder, enabled: false, priority);
        try
        {
            if (ShouldStop(token)) return [];
            var copies = new T[count];
            for (int i = 0; i < count; i++) copies[i] = InstantatePart<T>(template, part);
            entities.AddModifications(partType, copies);
            return copies;
        }
        catch
        {
            Bug.Breadcrumb($"Instantiating {kind} part failed",
                "TruckID", TruckIDText,
                "Truck Seed", cacheTruckData?.Seed?.ToString() ?? "null",
                "Original", template == null ? "null" : template.Name,
                "PartData", part?.Info.Name ?? "null",
                "tempAsyncItemHolder exists", tempAsyncItemHolder.Exists().ToString(),
                "Position", front ? "Front" : "Rear");
            throw;
        }
        finally
        {
            template.SafeDestroy();
        }
    }

    private static void SetupTyre(TyreEntity entity)
    {
        entity.WheelOffCollider.Enabled = false;
        entity.WheelOffCollider.SceneObject.Layer = LayerTable.Axle;
    }

    private void FinishBuild()
    {
        SwapVisibleEntities(entities.GetRemovedParts(), entities.GetModifications());
        SetPartBaseColors(entities.GetModifications());
        SetEnginePositions();
        SetAxlePositions();
        SetBodyPositions();

        // A queued rebuild combines at its own end. Twice would not do, as combining may use up its sources.
        if (!engineCombined) combinedEngine?.Clear();
        else if (!IsRebuilding) CombineEngine();

        if (GetFirstEntity(typeof(ChassisData)) is { } chassis) bounds = chassis.Bounds(enabledOnly: false);
    }

    private static void SwapVisibleEntities(IEnumerable<EntityModification> removedEntities, IEnumerable<EntityModification> addedEntities)
    {
        foreach (PartEntity entity in removedEntities.SelectMany(removal => removal.entities)) entity.SafeDestroy();
        foreach (PartEntity entity in addedEntities.SelectMany(addition => addition.entities))
            if (entity != null) entity.SetActive(true);
    }
}
