/*
 * Holds the places on a seat that pose the driver, and looks up the joints on three of them.
 */
using EngineLayer;

namespace FOZ;

public class SeatEntity : BodyEntity
{
    /// <summary>The driver's elbows and knees bend towards these.</summary>
    public Placement ElbowHintLeft = null!,
        ElbowHintRight = null!,
        KneeHintLeft = null!,
        KneeHintRight = null!;

    public Placement DriverMount = null!;

    /// <summary>
    /// Looked up anew on each read, and null when the mount carries no such joint.
    /// </summary>
    public HingeLink? DriverMountJoint => DriverMount.GetComponent<HingeLink>();
    public BodyLink? ElbowHintLeftJoint => ElbowHintLeft.GetComponent<BodyLink>();
    public BodyLink? ElbowHintRightJoint => ElbowHintRight.GetComponent<BodyLink>();
}
