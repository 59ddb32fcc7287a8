using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>What repairing some parts of a truck costs and brings.</summary>
public sealed class RepairManager
{
    private const float RoundingError = 0.001f; // eighty percent of a hundred are a little more than eighty

    private readonly PartData[] parts;
    private readonly Truck truck;
    private readonly float engineMultiplier,
        bodyMultiplier;

    /// <param name="limitByPlayerCash">Has no effect, because a repair is always complete.</param>
    public RepairManager(
        IEnumerable<PartData> parts,
        Truck truck,
        IWallet wallet,
        float discount,
        bool limitByPlayerCash
    )
    {
        this.parts = [.. parts.Where(part => part.GetType().IsPartType())];
        this.truck = truck;
        Discount = discount;
        Wallet = wallet;
        var prefs = Context.Current.Get<FirebaseServerPrefs>();
        engineMultiplier = prefs.GetPartRepairCostMultiplier();
        bodyMultiplier = prefs.GetBodyRepairCostMultiplier();
    }

    public IWallet Wallet { get; }
    public int PartCount => parts.Length;

    /// <summary>
    /// The share of the cost that the player's tools save. Prices are whole, and are rounded so that they save
    /// something of each bill.
    /// </summary>
    public float Discount { get; }

    public int TotalDiscountedRepairCost
    {
        get
        {
            GetTotalRepairCost(out int discounted, out _);
            return discounted;
        }
    }

    public PartData[] GetParts() => [.. parts];

    public void GetTotalRepairCost(out int discountedTotal, out int undiscountedTotal)
    {
        float sum = 0f;
        var faults = new List<string>();
        foreach (PartData part in parts)
        {
            try
            {
                sum += CostOf(part);
            }
            catch (Exception error)
                when (error is InvalidOperationException or ArgumentException or KeyNotFoundException)
            {
                faults.Add($"{part.GetType().Name}:{error.Message}");
            }
        }
        if (faults.Count > 0)
            Bug.Breadcrumb("Parts without a category were left out of a repair", "parts", string.Join(", ", faults));
        undiscountedTotal = (int)MathF.Floor(sum);
        discountedTotal = undiscountedTotal - (int)MathF.Ceiling(Discount * undiscountedTotal - RoundingError);
    }

    /// <summary>The mean wear of those parts that wear, from 0 to 1.</summary>
    public float GetWearPercentage() => parts.Where(part => part is IWearable).Select(truck.GetPartOverallWear).Mean();

    /// <summary>The power that the repair gives back.</summary>
    public Units.Power GetHorsePowerChange() =>
        Units.Power.FromKilowatts(PowerWith(parts.Select(AsNew)) - PowerWith(parts));

    /// <summary>The truck's power now, and after the repair.</summary>
    internal (PartStat.Power Worn, PartStat.Power Repaired) GetPower() =>
        (new(PowerWith(parts)), new(PowerWith(parts.Select(AsNew))));

    public void RepairAllParts()
    {
        foreach (PartData part in parts)
            part.Wear = 0f;
    }

    // The base price is for all parts of a category together, such as front and rear tyres.
    private float CostOf(PartData part)
    {
        float share =
            1f
            / PartData.PartTypesFromCategory(part.Info.GetCategory(), includeAbstract: false, ordered: false).Count();
        return (part is EngineData ? engineMultiplier : bodyMultiplier)
            * (truck.GetPartOverallWear(part) * part.Info.BasePrice * share);
    }

    private float PowerWith(IEnumerable<PartData> fitted)
    {
        truck.GetTruckStatsWithParts(
            [.. fitted.Select(part => new KeyValuePair<Type, PartData?>(part.GetType(), part))],
            out float power,
            out _,
            out _,
            true
        );
        return power;
    }

    private static PartData AsNew(PartData part)
    {
        PartData copy = part.Duplicate();
        copy.Wear = 0f;
        return copy;
    }
}
