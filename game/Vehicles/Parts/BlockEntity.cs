/*
 * Holds an engine block's two mount points, for gearbox and carburetor.
 */
using EngineLayer;

namespace FOZ;

public class BlockEntity : EngineEntity
{
    public Placement GearBoxMount = null!,
        CarburetorMount = null!;
}
