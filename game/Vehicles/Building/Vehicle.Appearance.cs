using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// How the built parts look. Colours and wear are set on each renderer, because all trucks share the materials.
public abstract partial class Vehicle
{
    /// <summary>The visibility that was last asked for, which new parts take on.</summary>
    protected bool visible = true;

    private readonly List<Type> transparentTypes = [];

    public virtual void SetVisibility(bool isVisible)
    {
        visible = isVisible;
        foreach (PartEntity entity in UncombinedEntities())
            entity.Visible = isVisible;
        if (engineCombined)
            CombinedRenderer?.Enabled = isVisible;
    }

    /// <param name="wearLevel">0 is new, 1 rusted through.</param>
    public void SetWearLevel(Type type, float wearLevel)
    {
        IEnumerable<PartEntity> worn = entities[type];
        if (type.Is<TurbochargerData>())
            worn = worn.Concat(entities[typeof(TurboPipingData)]);
        if (type.Is<BlockData>() && GetEquippedPart<SuperchargerData>() is null)
            worn = worn.Concat(entities[typeof(SuperchargerData)]); // its intake

        foreach (MeshRenderer renderer in DrawnRenderers(worn))
            ShowWear(renderer, wearLevel);
    }

    /// <summary>
    /// Makes colliders in the shape of a part, for rays that are aimed at it alone. They don't follow the vehicle, and
    /// the caller owns them.
    /// </summary>
    public MeshCollider[] MakeMeshCollider(Type type)
    {
        var colliders = new List<MeshCollider>();
        foreach (PartEntity entity in entities[type])
        {
            if (entity.GetComponent<MeshRenderer>() is not { } main)
                continue;
            Add(main);
            foreach (MeshRenderer other in entity.GetComponentsInChildren<MeshRenderer>())
                if (
                    other != main
                    && other.SharedMaterial!.Name.StartsWith(main.SharedMaterial!.Name, StringComparison.Ordinal)
                )
                    Add(other);
        }

        return [.. colliders];

        void Add(MeshRenderer renderer)
        {
            var holder = new SceneObject(type.FullName + " Collider") { Layer = LayerTable.NoClip };
            ZeroTransform(holder.Placement, transform);
            var made = holder.AddComponent<MeshCollider>();
            made.Mesh = renderer.GetComponent<MeshHolder>()!.SharedMesh;
            colliders.Add(made);
        }
    }

    /// <summary>
    /// Hides the parts of a type, including those that later rebuilds make, so that the player sees what lies behind.
    /// </summary>
    public void Transparent(Type type)
    {
        if (!transparentTypes.Contains(type))
            transparentTypes.Add(type);
        Transparent(entities[type], ShouldRecursivelyApplyTransparency(type));
    }

    public void Transparent(Type[] types) => Array.ForEach(types, Transparent);

    public void UnTransparent(Type type)
    {
        transparentTypes.Remove(type);
        if (!IsCombined(type))
            UnTransparent(entities[type], ShouldRecursivelyApplyTransparency(type)); // else it would be drawn twice
    }

    public void UnTransparent(Type[] types) => Array.ForEach(types, UnTransparent);

    public void TransparentAll()
    {
        Transparent(UncombinedEntities(), fullRecurse: true);
        transparentTypes.Clear();
    }

    public void UnTransparentAll()
    {
        UnTransparent(UncombinedEntities(), fullRecurse: true);
        transparentTypes.Clear();
    }

    protected virtual void SetTransparency(PartEntity? part, bool transparent, bool fullRecurse)
    {
        if (part != null)
            part.Visible = !transparent;
    }

    internal float WearShownBy(MeshRenderer renderer)
    {
        renderer.GetValues(propertyBlock);
        return propertyBlock.GetFloat(SHADER_PROP_RUST_STRENGTH);
    }

    internal void ShowWear(MeshRenderer renderer, float wearLevel)
    {
        renderer.GetValues(propertyBlock);
        propertyBlock.SetFloat(SHADER_PROP_RUST_STRENGTH, wearLevel);
        renderer.SetValues(propertyBlock);
        combinedEngine?.TakeValuesFrom(renderer);
    }

    /// <summary>The renderers of these parts, without the meshes that only cast shadows.</summary>
    protected IEnumerable<MeshRenderer> DrawnRenderers(IEnumerable<PartEntity> parts) =>
        parts
            .Where(part => part != null)
            .SelectMany(part => part.MeshRenderers)
            .Where(renderer => renderer != null && renderer.SceneObject.Layer != shadowLayer);

    // Wheels are excepted, because tyres are their children.
    private static bool ShouldRecursivelyApplyTransparency(Type type) => !type.Is<WheelData>();

    private void Transparent(IEnumerable<PartEntity> parts, bool fullRecurse)
    {
        foreach (PartEntity part in parts)
            SetTransparency(part, true, fullRecurse);
    }

    private void UnTransparent(IEnumerable<PartEntity> parts, bool fullRecurse)
    {
        foreach (PartEntity part in parts)
            SetTransparency(part, false, fullRecurse);
    }

    private IEnumerable<PartEntity> UncombinedEntities() =>
        entities
            .Where(entry => !IsCombined(entry.Key))
            .SelectMany(entry => entry.Value)
            .Where(entity => entity != null);

    private void SetPartBaseColors(IEnumerable<EntityModification> modifiedEntities)
    {
        foreach (EntityModification modification in modifiedEntities)
        {
            if (partDatas[modification.partType] is not { } part)
                continue;
            foreach (MeshRenderer renderer in DrawnRenderers(modification.entities))
            {
                renderer.GetValues(propertyBlock);
                propertyBlock.SetColor(SHADER_PROP_BASE_COLOR, part.BaseColor);
                renderer.SetValues(propertyBlock);
            }
        }
    }
}
