/*
 * Gives the rest of the program read-only access to two stored placements on a gearbox model.
 */
using EngineLayer;

namespace FOZ;

public class GearboxEntity : EngineEntity
{
    [Stored]
    internal Placement driveshaftPivot = null!,
        transferBoxConnector = null!;

    public Placement DriveshaftPivot => driveshaftPivot;
    public Placement TransferBoxConnector => transferBoxConnector;
}
