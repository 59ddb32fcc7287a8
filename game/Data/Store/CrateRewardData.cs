using System;
using System.Linq;
using FOZ.MysteryBox;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>What lies in some boxes of a <see cref="StartedCrateData"/>: cash, a decal, or a part for one truck.</summary>
public class CrateRewardData
{
    public CrateRewardData() { }

    public CrateRewardData(TieredReward reward)
    {
        Tier = reward.Tier;
        Cash = reward.Value;
        if (reward is DecalReward decal)
            SetItem(decal.Decal);
        if (reward is not PartReward prize)
            return;
        SetItem(prize.part);
        TruckID = prize.truck.TruckID;
    }

    [Saved]
    public Tier Tier { get; set; }

    /// <summary>The amount, or what the item was worth when it was drawn.</summary>
    [Saved]
    public int Cash { get; set; }

    /// <summary>The class of the decal or part, or null for cash.</summary>
    [Saved]
    public Type? ItemType { get; set; }

    /// <summary>The id of its content.</summary>
    [Saved]
    public int ItemID { get; set; }

    [Saved]
    public long TruckID { get; set; }

    /// <summary>
    /// Turns into cash what the player can't get any more: because they own it by now, have sold its truck, or the game
    /// has it no longer.
    /// </summary>
    public TieredReward ToReward(Profile player) =>
        FindItem() switch
        {
            DecalData decal when !player.Owns(decal) => new DecalReward(decal, Tier),
            PartData part when FindTruck(player) is { } truck && !truck.OwnsPart(part) => new PartReward(
                part,
                truck,
                Tier
            ),
            _ => new CashReward(Cash, 1f, Tier),
        };

    private void SetItem(PurchasableData item)
    {
        ItemType = item.GetType();
        ItemID = item.Info.Id;
    }

    private PurchasableData? FindItem() =>
        ItemType is null
            ? null
            : DataInfo.ByType<PurchasableData>(ItemType).FirstOrDefault(item => item.Info.Id == ItemID);

    private Truck? FindTruck(Profile player) => player.Trucks.FirstOrDefault(truck => truck.TruckID == TruckID);
}
