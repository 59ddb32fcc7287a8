using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Engine and body are put together flat: each part is set on its mount once, and is then a child of the vehicle itself.
public abstract partial class Vehicle
{
    private Vector3 carburetorOffset;

    /// <summary>
    /// How far an intake or a supercharger has moved the carburettor from its place on the block, in the world.
    /// </summary>
    public Vector3 CarburetorOffset => carburetorOffset;

    /// <summary>
    /// The bounds in the world that the first fitting part of a type would have, even if the truck has none.
    /// </summary>
    public Bounds GetDefaultPartBounds(Type partType)
    {
        if (!partType.Is<PartData>())
            throw new ArgumentException("Must be a type derived from PartData", nameof(partType));
        var standIn = MakeEntity<PartEntity>(compatibleParts[partType], AsyncItemHolder, enabled: true);
        try
        {
            if (PartMounts.Of(partType, this) is { } mount)
                standIn.SetPositionRotation(mount);
            return standIn.transform.Bounds(enabledOnly: false, includeZeroSize: false);
        }
        finally
        {
            DestroyNow(standIn.gameObject);
        }
    }

    protected static void SafeParent(Placement? child, Placement parent)
    {
        if (child != null)
            child.SetParent(parent);
    }

    protected static void ParentAndZero(Placement? child, Placement parent)
    {
        if (child == null)
            return;
        child.SetParent(parent);
        child.LocalPosition = Vector3.Zero;
        child.LocalRotation = Quaternion.Identity;
    }

    protected static void ZeroTransform(Placement? child, Placement target)
    {
        if (child != null)
            child.SetPose(target.Position, target.Rotation);
    }

    private void SetEnginePositions()
    {
        PutOnMounts(PartMounts.OfEngine);
        PartEntity? carburetor = GetFirstEntity(typeof(CarburetorData));
        if (carburetor != null)
            carburetorOffset =
                carburetor.transform.Position - GetFirstEntity<BlockData, BlockEntity>()!.CarburetorMount.Position;
        SetLinkRodTargets();
    }

    private void SetBodyPositions()
    {
        foreach (Type panel in GarageConstants.EquipableBodyParts)
            TryOrientAndParentToRoot(entities[panel], transform);
        PutOnMounts(PartMounts.OfInterior);
    }

    private void PutOnMounts(OrderedDictionary<Type, Func<Vehicle, Placement?>> mounts)
    {
        foreach (var (partType, mount) in mounts)
            if (entities[partType].Count > 0)
                TryOrientAndParentToRoot(entities[partType], mount(this));
    }

    internal TEntity? GetFirstEntity<TPart, TEntity>()
        where TPart : PartData
        where TEntity : PartEntity => entities.First<TEntity>(typeof(TPart));

    private PartEntity? GetFirstEntity(Type partType) => entities.First(partType);

    private void TryOrientAndParentToRoot(IEnumerable<PartEntity> partEntities, Placement? target)
    {
        foreach (PartEntity entity in partEntities)
            TryOrientAndParentToRoot(entity, target);
    }

    private void TryOrientAndParentToRoot(PartEntity? entity, Placement? target)
    {
        if (entity == null)
            return;
        if (target != null)
        {
            entity.ParentAndPosition(transform, target);
            return;
        }

        if (entity.GetComponent<EmptyPart>() != null)
            return; // pipes of a part that the truck doesn't have
        var metadata = new Dictionary<string, object?>
        {
            ["PartEntity"] = entity.Name,
            ["TruckID"] = TruckIDText,
            ["Truck type"] = TruckTypeText,
        };
        Bug.Breadcrumb("TryOrientAndParentToRoot had null target", metadata, Bug.BreadcrumbType.Error);
        EngineLog.Exception(
            new ArgumentNullException(nameof(target), $"Part {entity.Name} cannot be oriented to null target")
        );
    }
}
