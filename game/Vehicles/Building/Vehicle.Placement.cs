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

    /// <summary>How far an intake or a supercharger has moved the carburettor from its place on the block, in the world.</summary>
    public Vector3 CarburetorOffset => carburetorOffset;

    /// <summary>The room in the world that the first fitting part of a type would take, also when the truck has none.</summary>
    public Bounds GetDefaultPartBounds(Type partType)
    {
        if (!partType.Is<PartData>()) throw new ArgumentException("Must be a type derived from PartData", nameof(partType));
        var standIn = PartEntity.Create<PartEntity>(resolver, compatibleParts[partType], lod, AsyncItemHolder, enabled: true);

        // Past the queues of changes, which may belong to a running rebuild.
        List<PartEntity> live = entities[partType];
        PartEntity[] kept = [.. live];
        try
        {
            live.Clear();
            live.Add(standIn);
            SetEnginePositions();
            SetBodyPositions();
            return standIn.transform.Bounds(enabledOnly: false, includeZeroSize: false);
        }
        finally
        {
            live.Clear();
            live.AddRange(kept);
            DestroyNow(standIn.gameObject);
            SetEnginePositions(); // other parts have moved onto its mounts
            SetBodyPositions();
        }
    }

    protected static void SafeParent(Placement? child, Placement parent)
    {
        if (child != null) child.SetParent(parent);
    }

    protected static void ParentAndZero(Placement? child, Placement parent)
    {
        if (child == null) return;
        child.SetParent(parent);
        child.LocalPosition = Vector3.Zero;
        child.LocalRotation = Quaternion.Identity;
    }

    protected static void ZeroTransform(Placement? child, Placement target)
    {
        if (child != null) child.SetPose(target.Position, target.Rotation);
    }

    private void SetEnginePositions()
    {
        MountPoints? mounts = Chassis?.Mounts;
        var block = entities.First<BlockEntity>(typeof(BlockData));
        var carburetor = entities.First<CarburetorEntity>(typeof(CarburetorData));

        Put<ChassisData>(transform);
        Put<BlockData>(mounts?.Engine);
        Put<SuperchargerData>(mounts?.Engine);
        if (carburetor != null) PlaceCarburetor(carburetor, block);
        Put<BatteryData>(mounts?.Battery);
        Put<SumpData>(mounts?.Engine);
        Put<RockerData>(mounts?.Engine);
        Put<GearboxData>(block?.GearBoxMount);
        Put<RadiatorData>(mounts?.Radiator);
        Put<RadiatorHoseData>(mounts?.Radiator);
        Put<TurbochargerData>(mounts?.Engine);
        PartEntity? turbocharger = GetFirstEntity(typeof(TurbochargerData));
        if (turbocharger != null) Put<TurboPipingData>(turbocharger.transform);
        Put<IntercoolerData>(mounts?.Intercooler);
        if (GetFirstEntity(typeof(IntercoolerData)) is { } intercooler) Put<IntercoolerHoseData>(intercooler.transform);
        Put<FuelTankData>(mounts?.Fuel_Tank);

        var realTurbocharger = turbocharger as EngineEntity; // the empty part in its place is none
        Put<BlowerData>(realTurbocharger != null ? carburetor?.TurboIntakeMount : carburetor?.BlowerMount);
        bool isOnBlock = GetEquippedPart<ExhaustData>()?.Info.RequiredMount == MountPoint.EngineBlock;
        Put<ExhaustData>(isOnBlock ? block?.transform : realTurbocharger?.transform);
        SetLinkRodTargets();
    }

    private void PlaceCarburetor(CarburetorEntity carburetor, BlockEntity? block)
    {
        var supercharger = entities.First<SuperchargerEntity>(typeof(SuperchargerData));
        if (supercharger == null || block == null)
            throw new InvalidOperationException("Unable to parent carburetor without both a supercharger and a block attached");
        TryOrientAndParentToRoot(carburetor, supercharger.CarburetorMount);
        carburetorOffset = carburetor.transform.Position - block.CarburetorMount.Position;
    }

    private void SetBodyPositions()
    {
        foreach (Type panel in GarageConstants.EquipableBodyParts) TryOrientAndParentToRoot(entities[panel], transform);
        Put<CockpitData>(transform);

        var cockpit = entities.First<CockpitEntity>(typeof(CockpitData));
        Put<SeatData>(cockpit?.SeatMount);
        Put<GearstickData>(cockpit?.GearstickPivot);
        Put<SteeringWheelData>(cockpit?.SteeringMount);
        Put<BullbarData>(entities.First<FrontBumperEntity>(typeof(FrontBumperData))?.BumperMountPointOverride ?? Chassis?.Mounts.BullBar);
    }

    internal TEntity? GetFirstEntity<TPart, TEntity>() where TPart : PartData where TEntity : PartEntity => entities.First<TEntity>(typeof(TPart));

    private PartEntity? GetFirstEntity(Type partType) => entities.First(partType);

    private void Put<TPart>(Placement? target) where TPart : PartData => TryOrientAndParentToRoot(entities[typeof(TPart)], target);

    private void TryOrientAndParentToRoot(IEnumerable<PartEntity> partEntities, Placement? target)
    {
        foreach (PartEntity entity in partEntities) TryOrientAndParentToRoot(entity, target);
    }

    private void TryOrientAndParentToRoot(PartEntity? entity, Placement? target)
    {
        if (entity == null) return;
        if (target != null)
        {
            entity.ParentAndPosition(transform, target);
            return;
        }

        var metadata = new Dictionary<string, object?> { ["PartEntity"] = entity.Name, ["TruckID"] = TruckIDText, ["Truck type"] = TruckTypeText };
        Bug.Breadcrumb("TryOrientAndParentToRoot had null target", metadata, Bug.BreadcrumbType.Error);
        EngineLog.Exception(new ArgumentNullException(nameof(target), $"Part {entity.Name} cannot be oriented to null target"));
    }
}
