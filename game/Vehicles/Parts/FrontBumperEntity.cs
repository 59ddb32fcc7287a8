using EngineLayer;

namespace FOZ;

public class FrontBumperEntity : BodyEntity
{
    /// <summary>Where a bull bar stands on this bumper. If null, the chassis decides.</summary>
    public Placement? BumperMountPointOverride;
}
