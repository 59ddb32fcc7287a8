using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>A place in the garage.</summary>
public class TruckSlotData : IEquatable<Truck>, ICloneable
{
    public TruckSlotData() { }

    public TruckSlotData(Truck truck) => TruckID = truck.TruckID;

    [Saved]
    public long TruckID { get; set; }

    // Only older saves hold these two.
    [Saved(since: 12)]
    public TruckSellOffers? Offers { get; set; }

    [Saved(since: 12)]
    public Seed? PartVariantSeed { get; set; }

    /// <summary>Whether this truck stands here.</summary>
    public virtual bool Equals(Truck? other) => other?.TruckID == TruckID;

    public virtual object Clone() => MemberwiseClone();
}
