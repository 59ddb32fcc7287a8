/*
 * Makes the entity for one part and records it as a modification, which the swap at the end of a
 * build later activates. GeneratePart does the shared work, and the engine and body variants wrap
 * it to call their hook afterwards. A part without data gets an empty placeholder, if the caller
 * allows that. InstantatePart copies an existing entity instead and records nothing, so that is
 * left to its caller.
 */
using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Making the entity of one part. Each begins inactive and hidden.
public abstract partial class Vehicle
{
    protected virtual void OnBuildEnginePart(Type partType, PartEntity part) { }

    protected virtual void OnBuildBodyPart(Type partType, PartEntity part) { }

    /// <summary>
    /// Takes no token and yields after creating the entity, so the caller must check for a stop and
    /// destroy what it no longer wants.
    /// </summary>
    internal async Task<T> LoadPart<T>(PartData? part, SceneObject parent, bool enabled, Async.Priority priority) where T : PartEntity, new()
    {
        T entity = PartEntity.Create<T>(resolver, part, lod, parent, enabled);
        await Async.Yield(priority);
        return entity;
    }

    /// <returns>Null when it was cancelled.</returns>
    private async Task<T?> GeneratePart<T>(PartData? part, Type partType, SceneObject parent, float visualWear, bool canBeNull,
        CancellationToken token, Async.Priority priority) where T : PartEntity, new()
    {
        if (part is null && !canBeNull)
            throw new InvalidOperationException($"Attempted to generate part {partType.Name} but it was null, this part cannot be null");

        T entity = part is null ? GenerateEmptyPart<T>(parent) : await LoadPart<T>(part, parent, enabled: false, priority);
        // A stop can only have come up during the await in LoadPart. The entity is destroyed
        // before it is recorded, so no modification refers to it.
        if (part is not null && ShouldStop(token))
        {
            entity.SafeDestroy();
            return null;
        }

        entity.SetupRendererData(part, visualWear, propertyBlock);
        entities.AddModification(partType, entity);
        return entity;
    }

    private async Task<T?> GenerateEnginePart<T>(PartData? part, Type partType, SceneObject parent, float visualWear, bool canBeNull,
        CancellationToken token, Async.Priority priority) where T : PartEntity, new()
    {
        T? entity = await GeneratePart<T>(part, partType, parent, visualWear, canBeNull, token, priority);
        // GeneratePart returns null only after a stop, so past this check the entity exists. A
        // placeholder made under a stopped token is already recorded, though null is returned
        // here.
        if (ShouldStop(token)) return null;
        OnBuildEnginePart(partType, entity!);
        return entity;
    }

    private async Task<T?> GenerateBodyPart<T>(PartData? part, Type partType, SceneObject parent, float visualWear, bool canBeNull,
        CancellationToken token, Async.Priority priority) where T : PartEntity, new()
    {
        T? entity = await GeneratePart<T>(part, partType, parent, visualWear, canBeNull, token, priority);
        if (ShouldStop(token)) return null;
        OnBuildBodyPart(partType, entity!);
        decals.HasNewPanels = true;
        // Replaces the wear passed in with the part's own, after the hook has run.
        entity!.SetupRendererData(part, part.GetWearOrDefault(), propertyBlock);
        return entity;
    }

    private T InstantatePart<T>(Entity template, PartData? data) where T : PartEntity
    {
        T copy = template.gameObject.Copy(AsyncItemHolder.Placement).GetComponent<T>()!;
        copy.Visible = false;
        copy.SetupRendererData(data, data.GetWearOrDefault(), propertyBlock);
        // Data that is null or of neither kind calls no hook.
        if (data is EngineData) OnBuildEnginePart(data.GetType(), copy);
        else if (data is BodyData) OnBuildBodyPart(data.GetType(), copy);
        return copy;
    }

    private static T GenerateEmptyPart<T>(SceneObject parent) where T : PartEntity, new()
    {
        // Starts inactive like a loaded part, so the same swap can activate it.
        var empty = new SceneObject("EmptyPart", active: false);
        T entity = empty.AddComponent<T>();
        empty.AddComponent<EmptyPart>();
        entity.Visible = false;
        entity.ParentAndZero(parent);
        return entity;
    }
}
