using EngineLayer;

namespace FOZ;

/// <summary>Where the other parts go on a chassis.</summary>
public class MountPoints : Component
{
    public Placement Battery = null!,
        Engine = null!,
        Fuel_Tank = null!,
        Radiator = null!,
        Intercooler = null!;

    /// <summary>
    /// Their parent looks to the right, so that its x runs to the rear. The joints of the axles are calculated in its
    /// space.
    /// </summary>
    public Placement Axle_Front = null!,
        Axle_Rear = null!;

    public Placement Front_Left_Suspension = null!,
        Front_Right_Suspension = null!,
        Rear_Left_Suspension = null!,
        Rear_Right_Suspension = null!;
    public Placement Cockpit = null!,
        BullBar = null!;
}
