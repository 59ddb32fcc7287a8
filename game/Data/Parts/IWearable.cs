namespace FOZ;

/// <summary>
/// A part that wears. Each factor says how much one cause harms it. Causes that a part doesn't name leave it alone,
/// except for water, which harms every such part.
/// </summary>
public interface IWearable
{
    /// <summary>0 is new, 1 fully worn.</summary>
    float Wear { get; set; }

    float RPMWearFactor => 0f;
    float TopSpeedWearFactor => 0f;
    float SteeringWearFactor => 0f;
    float WheelSlipWearFactor => 0f;
    float VelocityShiftWearFactor => 0f;
    float BodyCollisionWearFactor => 0f;
    float WheelFrontCollisionWearFactor => 0f;
    float WheelRearCollisionWearFactor => 0f;
    float SuspensionFrontWearFactor => 0f;
    float SuspensionRearWearFactor => 0f;
    float AxleFrontCollisionWearFactor => 0f;
    float AxleRearCollisionWearFactor => 0f;
}
