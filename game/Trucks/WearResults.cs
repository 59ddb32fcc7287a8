using System;
using System.Linq;

namespace FOZ;

/// <summary>How hard a truck was treated on one drive, by cause.</summary>
public struct WearResults
{
    public float TopSpeedWear,
        SteeringWear,
        WaterWear,
        MaxRPMWear,
        WheelSlipWear,
        LargeVelocityShiftWear,
        BodyCollisionWear;
    public float AxleFrontCollisionWear,
        AxleRearCollisionWear,
        WheelFrontCollisionWear,
        WheelRearCollisionWear,
        SuspensionFrontWear,
        SuspensionRearWear;

    /// <summary>The wear that the drive adds to a part.</summary>
    public readonly float GetWearDelta(IWearable part) =>
        WaterWear
        + MaxRPMWear * part.RPMWearFactor
        + TopSpeedWear * part.TopSpeedWearFactor
        + BodyCollisionWear * part.BodyCollisionWearFactor
        + SteeringWear * part.SteeringWearFactor
        + WheelFrontCollisionWear * part.WheelFrontCollisionWearFactor
        + WheelRearCollisionWear * part.WheelRearCollisionWearFactor
        + SuspensionFrontWear * part.SuspensionFrontWearFactor
        + SuspensionRearWear * part.SuspensionRearWearFactor
        + WheelSlipWear * part.WheelSlipWearFactor
        + AxleFrontCollisionWear * part.AxleFrontCollisionWearFactor
        + AxleRearCollisionWear * part.AxleRearCollisionWearFactor
        + LargeVelocityShiftWear * part.VelocityShiftWearFactor;

    /// <summary>The mean wear that the drive adds to the truck's equipped parts.</summary>
    public readonly float GetWearDelta(Truck truck) =>
        truck.EquippedParts().OfType<IWearable>().Select(GetWearDelta).Mean();

    public readonly void Apply(IWearable part) => part.Wear = Math.Clamp(part.Wear + GetWearDelta(part), 0f, 1f);
}
