/*
 * Exposes a stored flag of the hood model as a read-only property.
 */
using EngineLayer;

namespace FOZ;

public class HoodEntity : BodyEntity
{
    [Stored]
    internal bool hasBlowerHole;

    public bool HasBlowerHole => hasBlowerHole;
}
