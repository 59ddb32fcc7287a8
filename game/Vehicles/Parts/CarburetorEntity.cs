/*
 * Holds a carburetor's two mount points, for blower and turbo intake.
 */
using EngineLayer;

namespace FOZ;

public class CarburetorEntity : EngineEntity
{
    public Placement BlowerMount = null!,
        TurboIntakeMount = null!;
}
