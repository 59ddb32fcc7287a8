using EngineLayer;

namespace FOZ;

public class FrontBumperEntity : BodyEntity
{
    /// <summary>Where a bull bar stands on this bumper; none leaves that to the chassis.</summary>
    public Placement? BumperMountPointOverride;
}
