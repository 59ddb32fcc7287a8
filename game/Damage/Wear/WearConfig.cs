using JUXFramework;

namespace FOZ;

/// <summary>What counts as hard use of a truck, and what it costs. A part with a wear of 1 is worn out.</summary>
public class WearConfig : Config
{
    /// <summary>Metres a second, lost or gained within one physics step.</summary>
    public float VelocityShiftFloor = 3f;

    /// <summary>Shares of the highest revs and of the full lock.</summary>
    public float MaxRPMFloor = 0.9f,
        FullLockSteeringFloor = 0.95f;

    /// <summary>Metres a second.</summary>
    public float BodyCollisionSpeedFloor = 3f;

    /// <summary>The wear for each minute of such use.</summary>
    public float WaterWearRate = 0.1f,
        MaxRPMWearRate = 0.06f,
        TopSpeedWearRate = 0.05f,
        SteeringWearRate = 0.02f;

    /// <summary>The wear for each such event.</summary>
    public float BodyCollisionWear = 0.001f,
        RapidVelocityShiftWear = 0.005f;

    /// <summary>The wear for each metre that a tyre slips on firm ground.</summary>
    public float WheelSlipWearRate = 0.00005f;

    /// <summary>The wear for each unit of damage, as the durability of parts counts it.</summary>
    public float WheelDamageWearRate = 0.001f,
        AxleDamageWearRate = 0.001f,
        SuspensionDamageWearRate = 0.001f;
}
