namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>What buyers offered for a truck, from when that was saved. It is read only to get past it.</summary>
public class TruckOffers
{
    public int[]? Offers { get; set; }
    public int OfferIndex { get; set; }
}
