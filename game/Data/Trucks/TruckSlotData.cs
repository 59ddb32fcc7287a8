using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>A place in the garage.</summary>
public class TruckSlotData : ICloneable
{
    public TruckSlotData() { }
    public TruckSlotData(long truckID) => TruckID = truckID;

    [Saved] public long TruckID { get; set; }

    // Only older saves hold these two.
    [Saved] public TruckSellOffers? Offers { get; set; }
    [Saved] public Seed? PartVariantSeed { get; set; }

    public virtual object Clone() => MemberwiseClone();
}
