/*
 * Bundles what belongs to each corner of one truck. All four corner arguments share a type, so a
 * swapped pair still compiles; note that RR precedes RL.
 */
using JUXFramework;

namespace FOZ;

/// <summary>The components at each corner of a truck.</summary>
public sealed record TruckPhysicsSettings(
    TruckPhysicsSettings.WheelSettings wheelFL,
    TruckPhysicsSettings.WheelSettings wheelFR,
    TruckPhysicsSettings.WheelSettings wheelRR,
    TruckPhysicsSettings.WheelSettings wheelRL
)
{
    public sealed record WheelSettings(
        AxleEntity axleEntity,
        WheelEntity wheelEntity,
        TyreEntity tyreEntity,
        Wheel wheel,
        Wheel opposite,
        int wheelPos,
        Wheel.IListener listener
    );
}
