using System;
using System.Collections.Generic;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>A truck that somebody owns, without its parts, which have records of their own.</summary>
public class TruckData : PurchasableData, Indexes.Trucks
{
    public TruckData() { }

    public TruckData(TruckInfo info)
        : this(info, info.Name) { }

    public TruckData(TruckInfo info, Seed seed)
        : this(info) => Seed = seed;

    public TruckData(TruckInfo info, string name)
        : base(info)
    {
        TruckID = new UniqueLong();
        TruckName = name;
    }

    [Saved]
    public long ProfileID { get; set; }

    [Saved]
    public long TruckID { get; set; }

    [Saved]
    public string TruckName { get; set; } = "";

    /// <summary>What the truck was generated from.</summary>
    [Saved(since: 8)]
    public Seed? Seed { get; set; }

    /// <summary>For each class of part the content id of the one in use, or -1.</summary>
    [Saved]
    public Dictionary<Type, int> Equipped { get; set; } = [];

    public new TruckInfo Info => (TruckInfo)base.Info;

    long Indexes.Trucks.ProfileID => ProfileID;
    long Indexes.Trucks.TruckID => TruckID;

    /// <summary>A new truck of the same model, with the same name and the same parts in use.</summary>
    public TruckData Duplicate() => new(Info, TruckName) { Equipped = new(Equipped) };

    /// <summary>Whether both are the same truck, not only the same model.</summary>
    public bool Equals(TruckData? other) => base.Equals(other) && other!.TruckID == TruckID;

    public override bool Equals(object? obj) => Equals(obj as TruckData);

    public override int GetHashCode() => base.GetHashCode();
}
