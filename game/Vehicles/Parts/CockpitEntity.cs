using EngineLayer;

namespace FOZ;

public class CockpitEntity : BodyEntity
{
    public Placement SeatMount = null!,
        SteeringMount = null!,
        GearstickPivot = null!;

    /// <summary>A pedal turns about the z axis of its pivot.</summary>
    public Placement AcceleratorPivot = null!,
        BrakePivot = null!,
        ClutchPivot = null!;

    /// <summary>
    /// Where the driver's feet go; on its way between two pedals the right one passes the transition target.
    /// </summary>
    public Placement ClutchTarget = null!,
        AcceleratorTarget = null!,
        BrakeTarget = null!,
        TransitionTarget = null!;

    /// <summary>What the driver looks at.</summary>
    public Placement HeadTarget = null!;

    public BodyLink? HeadTargetJoint => HeadTarget.GetComponent<BodyLink>();
}
