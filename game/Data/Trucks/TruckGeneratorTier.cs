namespace FOZ;

/// <summary>Trucks of one class in the purchase yard.</summary>
public sealed class TruckGeneratorTier
{
    /// <summary>In game cash.</summary>
    public int minTruckCost,
        maxTruckCost;
    public int truckCount;
}
