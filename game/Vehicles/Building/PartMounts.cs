/*
 * Finds the Placement that a part is attached to, by running a function stored under its type. The
 * functions look up the carrying entity at the time of the call, so they follow rebuilds, and most
 * give null while that entity is missing. Of tries the engine table, then the interior one, and
 * matches the exact type, so an unlisted subtype gets the vehicle's own transform.
 */
using System;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ;

/// <summary>What each kind of part sits on. Within a table, a part comes after those that it sits on.</summary>
internal static class PartMounts
{
    /// <summary>
    /// The order also covers parts that are only consulted: BlowerData sits on the carburetor but
    /// follows TurbochargerData, because OfBlower checks for a turbocharger. ExhaustData follows
    /// both of its possible carriers; any RequiredMount other than EngineBlock, or no equipped
    /// exhaust at all, selects the turbocharger.
    /// </summary>
    public static readonly OrderedDictionary<Type, Func<Vehicle, Placement?>> OfEngine = new()
    {
        [typeof(ChassisData)] = vehicle => vehicle.transform,
        [typeof(BlockData)] = vehicle => vehicle.Chassis?.Mounts.Engine,
        [typeof(SuperchargerData)] = vehicle => vehicle.Chassis?.Mounts.Engine,
        [typeof(CarburetorData)] = OfCarburetor,
        [typeof(BatteryData)] = vehicle => vehicle.Chassis?.Mounts.Battery,
        [typeof(SumpData)] = vehicle => vehicle.Chassis?.Mounts.Engine,
        [typeof(RockerData)] = vehicle => vehicle.Chassis?.Mounts.Engine,
        [typeof(GearboxData)] = vehicle => vehicle.GetFirstEntity<BlockData, BlockEntity>()?.GearBoxMount,
        [typeof(RadiatorData)] = vehicle => vehicle.Chassis?.Mounts.Radiator,
        [typeof(RadiatorHoseData)] = vehicle => vehicle.Chassis?.Mounts.Radiator,
        [typeof(TurbochargerData)] = vehicle => vehicle.Chassis?.Mounts.Engine,
        [typeof(TurboPipingData)] = vehicle => OfPipes<TurbochargerData>(vehicle),
        [typeof(IntercoolerData)] = vehicle => vehicle.Chassis?.Mounts.Intercooler,
        [typeof(IntercoolerHoseData)] = vehicle => OfPipes<IntercoolerData>(vehicle),
        [typeof(FuelTankData)] = vehicle => vehicle.Chassis?.Mounts.Fuel_Tank,
        [typeof(BlowerData)] = OfBlower,
        [typeof(ExhaustData)] = vehicle =>
            vehicle.GetEquippedPart<ExhaustData>()?.Info.RequiredMount == MountPoint.EngineBlock
                ? vehicle.GetFirstEntity<BlockData, BlockEntity>()?.transform
                : vehicle.GetFirstEntity<TurbochargerData, EngineEntity>()?.transform,
    };

    /// <summary>
    /// The mounts of interior parts. Panels need none, as they are modelled in their places around the vehicle.
    /// </summary>
    public static readonly OrderedDictionary<Type, Func<Vehicle, Placement?>> OfInterior = new()
    {
        [typeof(CockpitData)] = vehicle => vehicle.transform,
        [typeof(SeatData)] = vehicle => vehicle.GetFirstEntity<CockpitData, CockpitEntity>()?.SeatMount,
        [typeof(GearstickData)] = vehicle => vehicle.GetFirstEntity<CockpitData, CockpitEntity>()?.GearstickPivot,
        [typeof(SteeringWheelData)] = vehicle => vehicle.GetFirstEntity<CockpitData, CockpitEntity>()?.SteeringMount,
        [typeof(BullbarData)] = vehicle =>
            vehicle.GetFirstEntity<FrontBumperData, FrontBumperEntity>()?.BumperMountPointOverride
            ?? vehicle.Chassis?.Mounts.BullBar,
    };

    /// <summary>The mount of a part type, or the vehicle itself for a type that has none.</summary>
    public static Placement? Of(Type partType, Vehicle vehicle) =>
        OfEngine.TryGetValue(partType, out var mount) || OfInterior.TryGetValue(partType, out mount)
            ? mount(vehicle)
            : vehicle.transform;

    /// <summary>
    /// Throws where the other mounts would return null, so the intake and the block must be listed
    /// before this is called.
    /// </summary>
    private static Placement OfCarburetor(Vehicle vehicle)
    {
        // Found even when no supercharger is equipped, since PartBuilder then builds a plain
        // intake under the same type.
        var supercharger = vehicle.GetFirstEntity<SuperchargerData, SuperchargerEntity>();
        if (supercharger == null || vehicle.GetFirstEntity<BlockData, BlockEntity>() == null)
            throw new InvalidOperationException(
                "Unable to parent carburetor without both a supercharger and a block attached"
            );
        return supercharger.CarburetorMount;
    }

    // The empty part that stands in for a missing turbocharger doesn't count as one.
    private static Placement? OfBlower(Vehicle vehicle)
    {
        // Without a carburetor the result is null in both cases. With one, a real turbocharger
        // selects TurboIntakeMount, otherwise BlowerMount.
        var carburetor = vehicle.GetFirstEntity<CarburetorData, CarburetorEntity>();
        return vehicle.GetFirstEntity<TurbochargerData, EngineEntity>() != null
            ? carburetor?.TurboIntakeMount
            : carburetor?.BlowerMount;
    }

    private static Placement? OfPipes<TPart>(Vehicle vehicle)
        where TPart : PartData => vehicle.GetFirstEntity<TPart, PartEntity>()?.transform;
}
