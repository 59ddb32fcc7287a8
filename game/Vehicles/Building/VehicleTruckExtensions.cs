using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What the garage does to a vehicle.</summary>
public static class VehicleTruckExtensions
{
    private static readonly Type[] outerBody =
    [
        typeof(GrillData), typeof(HoodData), typeof(FrontArchData), typeof(FrontBumperData), typeof(RearBumperData), typeof(TrayDoorData),
        typeof(CabinData), typeof(RearData), typeof(BullbarData), typeof(CanopyData),
    ];

    private static readonly Type[] wholeBody = [.. outerBody, typeof(CockpitData), typeof(SteeringWheelData), typeof(ChassisData)];
    private static readonly Type[] intercooler = [typeof(IntercoolerData), typeof(IntercoolerHoseData)];
    private static readonly Type[] radiator = [typeof(RadiatorData), typeof(RadiatorHoseData)];

    private static readonly Type[] underTheBody =
    [
        typeof(BlockData), typeof(BlowerData), typeof(GearboxData), typeof(SuperchargerData), typeof(TurbochargerData), typeof(IntercoolerData),
        typeof(RockerData), typeof(RadiatorData), typeof(FuelTankData), typeof(SuspensionData),
    ];

    /// <summary>Hides what stands between the player and a type of part. Without a type, all is shown again.</summary>
    public static void TransparentForType(this Vehicle vehicle, Type? partType)
    {
        vehicle.UnTransparentAll();
        if (partType is null) return;

        if (IsAny(typeof(ChassisData), typeof(SeatData), typeof(GearstickData))) vehicle.Transparent(outerBody);
        else if (IsAny(typeof(CarburetorData))) vehicle.Transparent([.. wholeBody, typeof(ExhaustData)]);
        else if (IsAny(typeof(ExhaustData))) vehicle.Transparent([.. wholeBody, .. intercooler]);
        else if (IsAny(underTheBody)) vehicle.Transparent([.. wholeBody, typeof(BatteryData)]);

        if (IsAny(typeof(RadiatorData))) vehicle.Transparent([.. intercooler, typeof(FuelTankData)]);
        if (IsAny(typeof(IntercoolerData))) vehicle.Transparent([.. radiator, typeof(FuelTankData)]);
        if (IsAny(typeof(SuperchargerData))) vehicle.Transparent([.. intercooler, .. radiator, typeof(FuelTankData)]);
        if (IsAny(typeof(TurbochargerData))) vehicle.Transparent([.. intercooler, .. radiator]);
        if (IsAny(typeof(BlowerData))) vehicle.Transparent([typeof(RadiatorData), .. intercooler]);
        if (IsAny(typeof(BlockData), typeof(CarburetorData), typeof(RockerData)))
        {
            vehicle.Transparent([typeof(TurboPipingData), .. intercooler, .. radiator, typeof(FuelTankData)]);
            vehicle.Transparent([typeof(ExhaustData), typeof(SuspensionFrontData), typeof(SuspensionRearData)]);
        }

        // Shocks are seen between the frame and the wheels that they join.
        bool isInFrame = IsAny(typeof(EngineData), typeof(SeatData), typeof(GearstickData)) && !IsAny(typeof(WheelData), typeof(TyreData), typeof(AxleData));
        if (IsAny(typeof(SuspensionData), typeof(ChassisData))) vehicle.UnTransparent(typeof(ChassisData));
        else if (isInFrame) vehicle.Transparent(typeof(ChassisData));

        bool IsAny(params Type[] types) => types.Any(partType.Is);
    }

    /// <summary>A smooth shape round the body, at which the garage aims decals. It is the caller's, and doesn't follow the vehicle.</summary>
    public static MeshCollider CreateDecalBlanket(this Vehicle vehicle, string colliderPath)
    {
        var blanket = new SceneObject("Decal Raycast Collider") { Layer = LayerTable.NoClip };
        var mesh = Assets.Load<Mesh>(colliderPath);
        blanket.AddComponent<MeshHolder>().SharedMesh = mesh;
        var collider = blanket.AddComponent<MeshCollider>();
        collider.Mesh = mesh;
        vehicle.ResetDecalRaycastTarget(collider);
        return collider;
    }

    /// <summary>Lays the blanket over the vehicle again, after that has moved.</summary>
    public static void ResetDecalRaycastTarget(this Vehicle vehicle, MeshCollider decalBlanket)
    {
        Vector3[] places = Array.ConvertAll(vehicle.GetTruckBodyMeshFilters(), filter => filter.Placement.Position);
        decalBlanket.Placement.SetPose(places.Length == 0 ? vehicle.transform.Position : Bounds.Around(places).Center, vehicle.DecalAnchor.Rotation);
    }
}
