/*
 * Turns the equipped data of a vehicle into entities, one call of Build per part type. Engine and
 * body parts pass through GeneratePart, which loads one entity or makes an empty one, while
 * running gear passes through BuildCopies, which loads a template and clones it. Both list their
 * results in the vehicle's EntityCollection, and the vehicle's build hooks are called for each
 * entity. Loading yields, so the token and IsGone are checked again afterwards, and what was
 * loaded is destroyed if the build is no longer wanted.
 */
using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Makes the entities for a vehicle's parts. Each is hidden and asleep until the vehicle puts it in its place and shows
/// it. A build that is cancelled just ends.
/// </summary>
internal sealed class PartBuilder(Vehicle vehicle)
{
    private const string PlainIntakeKey = "intake_01";

    /// <summary>
    /// One instance serves each SetupRendererData call here, so nothing may rely on its contents
    /// between calls.
    /// </summary>
    private readonly RendererValues propertyBlock = new();

    /// <summary>
    /// Builds the parts of one type, but not those that depend on it. An abstract type stands for its front and its
    /// rear type.
    /// </summary>
    public Task Build(Type partType, CancellationToken token, Async.Priority priority) =>
        vehicle.IsGone
            ? Task.CompletedTask
            : PartKinds.Find(partType)?.Group switch
            {
                PartGroup.Engine => BuildEnginePart(partType, token, priority),
                PartGroup.RunningGear => BuildRunningGear(partType, token, priority),
                PartGroup.Interior or PartGroup.Panel => BuildBodyPart(partType, token, priority),
                _ => Task.CompletedTask,
            };

    /// <summary>
    /// The entity already exists when this yields, and cancellation isn't checked here. The caller
    /// must do so after awaiting, and destroy the entity if it isn't wanted.
    /// </summary>
    public async Task<T> LoadPart<T>(PartData? part, SceneObject parent, bool enabled, Async.Priority priority)
        where T : PartEntity, new()
    {
        T entity = vehicle.MakeEntity<T>(part, parent, enabled);
        await Async.Yield(priority);
        return entity;
    }

    private Task BuildEnginePart(Type partType, CancellationToken token, Async.Priority priority)
    {
        // Pipes exist only together with the part that they lead to, and take its colour.
        bool isPiping = partType.Is<TurboPipingData>();
        if (isPiping || partType.Is<IntercoolerHoseData>())
        {
            // Without the turbocharger or intercooler the pipes count as missing too, even if they
            // are equipped, and an empty part takes their place.
            PartData? owner = vehicle.GetEquippedPart(isPiping ? typeof(TurbochargerData) : typeof(IntercoolerData));
            PartData? pipes = owner is null ? null : vehicle.GetEquippedPart(partType);
            // This writes to the equipped data itself. The right side is evaluated only when pipes
            // isn't null, which implies that there is an owner.
            pipes?.BaseColor = owner!.BaseColor;
            return GenerateEnginePart<EngineEntity>(
                pipes,
                partType,
                isPiping ? owner.GetWearOrDefault() : 0f,
                true,
                token,
                priority
            );
        }

        PartData? part = vehicle.GetEquippedPart(partType);
        // With no supercharger equipped, a plain intake is built in its place, because the
        // carburetor needs a SuperchargerEntity to sit on. It takes the wear of the block, so a
        // block must be equipped, and it isn't added to the equipped parts here.
        if (part is null && partType.Is<SuperchargerData>())
            part = new SuperchargerData(Info.ByKey<SuperchargerInfo>(PlainIntakeKey))
            {
                Wear = vehicle.GetEquippedPart<BlockData>()!.Wear,
            };
        return GenerateEnginePart<PartEntity>(
            part,
            partType,
            part.GetWearOrDefault(),
            partType.IsOptionalPartType(),
            token,
            priority
        );
    }

    private Task BuildBodyPart(Type partType, CancellationToken token, Async.Priority priority) =>
        partType.Is<CockpitData>() || partType.Is<GearstickData>()
            ? GenerateBodyPart<PartEntity>(partType, token, priority)
            : GenerateBodyPart<BodyEntity>(partType, token, priority);

    private async Task BuildRunningGear(Type partType, CancellationToken token, Async.Priority priority)
    {
        foreach (Type type in PartKinds.Where(kind => kind.Type.Is(partType)))
        {
            // Checked in each round, as the request may be dropped while an earlier type is
            // loading.
            if (token.IsCancellationRequested || vehicle.IsGone)
                return;
            // The counts are for one end of the truck. Asking for WheelData covers the front and
            // the rear type, so it loads two templates and makes 2 x 2 = 4 wheels.
            if (type.Is<AxleData>())
                await BuildCopies<AxleEntity>("axle", type, 1, token, priority);
            else if (type.Is<SuspensionData>())
                await BuildCopies<SuspensionEntity>("suspension", type, 2, token, priority);
            else if (type.Is<WheelData>())
                await BuildCopies<WheelEntity>("wheel", type, 2, token, priority);
            else if (type.Is<TyreData>())
                Array.ForEach(await BuildCopies<TyreEntity>("tyre", type, 2, token, priority), SetupTyre);
        }
    }

    /// <summary>
    /// Loads a part of the axle system once, and adds copies of it to the vehicle. Returns none when cancelled.
    /// </summary>
    private async Task<T[]> BuildCopies<T>(
        string kind,
        Type partType,
        int count,
        CancellationToken token,
        Async.Priority priority
    )
        where T : PartEntity, new()
    {
        PartData? part = vehicle.GetEquippedPart(partType);
        T template = await LoadPart<T>(part, vehicle.AsyncItemHolder, enabled: false, priority);
        try
        {
            // Inside the try, so that the template is destroyed on this way out as well.
            if (token.IsCancellationRequested || vehicle.IsGone)
                return [];
            var copies = new T[count];
            for (int i = 0; i < count; i++)
                copies[i] = InstantatePart<T>(template, partType, part);
            // Listed only when the whole set is ready. If copying throws, the old entities stay
            // listed and nothing is queued for removal.
            vehicle.entities.AddModifications(partType, copies);
            return copies;
        }
        catch
        {
            vehicle.LeaveBreadcrumb($"Instantiating {kind} part failed", template, part, partType);
            throw;
        }
        finally
        {
            // The template is never listed in the collection, whose Destroy therefore wouldn't
            // reach it.
            template.SafeDestroy();
        }
    }

    private static void SetupTyre(TyreEntity entity)
    {
        entity.WheelOffCollider.Enabled = false;
        entity.WheelOffCollider.SceneObject.Layer = LayerTable.Axle;
    }

    private T InstantatePart<T>(Entity template, Type partType, PartData? data)
        where T : PartEntity
    {
        // The template must carry a T, since the result isn't checked. The copy waits under the
        // holder until it is mounted.
        T copy = template.gameObject.Copy(vehicle.AsyncItemHolder.Placement).GetComponent<T>()!;
        copy.Visible = false;
        copy.SetupRendererData(data, data.GetWearOrDefault(), propertyBlock);
        vehicle.OnBuildEnginePart(partType, copy);
        return copy;
    }

    private async Task GenerateEnginePart<T>(
        PartData? part,
        Type partType,
        float visualWear,
        bool canBeNull,
        CancellationToken token,
        Async.Priority priority
    )
        where T : PartEntity, new()
    {
        T? entity = await GeneratePart<T>(
            part,
            partType,
            vehicle.AsyncItemHolder,
            visualWear,
            canBeNull,
            token,
            priority
        );
        // Null means cancelled, not missing: a missing optional part arrives here as an empty
        // entity, and the hook runs for it.
        if (entity != null)
            vehicle.OnBuildEnginePart(partType, entity);
    }

    private async Task GenerateBodyPart<T>(Type partType, CancellationToken token, Async.Priority priority)
        where T : PartEntity, new()
    {
        PartData? part = vehicle.GetEquippedPart(partType);
        // Body parts are made directly under the vehicle, unlike engine parts, which start under
        // AsyncItemHolder.
        T? entity = await GeneratePart<T>(
            part,
            partType,
            vehicle.gameObject,
            part.GetWearOrDefault(),
            partType.IsOptionalPartType(),
            token,
            priority
        );
        if (entity != null)
            vehicle.OnBuildBodyPart(partType, entity);
    }

    /// <returns>Null when it was cancelled.</returns>
    private async Task<T?> GeneratePart<T>(
        PartData? part,
        Type partType,
        SceneObject parent,
        float visualWear,
        bool canBeNull,
        CancellationToken token,
        Async.Priority priority
    )
        where T : PartEntity, new()
    {
        // Thrown before anything is made, so there is nothing to clean up. As the method is async,
        // the exception appears when its task is awaited.
        if (part is null && !canBeNull)
            throw new InvalidOperationException(
                $"Attempted to generate part {partType.Name} but it was null, this part cannot be null"
            );

        T entity = part is null
            ? GenerateEmptyPart<T>(parent)
            : await LoadPart<T>(part, parent, enabled: false, priority);
        // Only loading gives up control, so an empty part skips this check and is listed even if
        // the token is already cancelled.
        if (part is not null && (token.IsCancellationRequested || vehicle.IsGone))
        {
            entity.SafeDestroy();
            return null;
        }

        entity.SetupRendererData(part, visualWear, propertyBlock);
        // From here on the collection destroys the entity. The previous entities of this type move
        // to the removal queue.
        vehicle.entities.AddModification(partType, entity);
        return entity;
    }

    /// <summary>
    /// Listing an empty entity is what pushes the old one out when an optional part is taken off.
    /// The component is exactly T, so an empty turbocharger is a plain PartEntity and not an
    /// EngineEntity, which PartMounts uses to tell them apart.
    /// </summary>
    private static T GenerateEmptyPart<T>(SceneObject parent)
        where T : PartEntity, new()
    {
        var empty = new SceneObject("EmptyPart", active: false);
        T entity = empty.AddComponent<T>();
        empty.AddComponent<EmptyPart>();
        entity.Visible = false;
        entity.ParentAndZero(parent);
        return entity;
    }
}
