using System;
using System.Collections.Generic;
using System.Linq;
using static JUXFramework.Debugging;

namespace FOZ;

// The garage and what stands in it.
public partial class Profile
{
    public GarageData Garage => Present(profile.Garage);
    public IReadOnlyList<DecalData> OwnedDecals => Decals.AsReadOnly();

    /// <summary>The share of a repair's cost that the player's tools save. Each tool counts by its price.</summary>
    public float TotalRepairDiscount
    {
        get
        {
            float all = Info.ByType<ToolUpgradeInfo>().Sum(tool => tool.BasePrice);
            return all == 0f ? 0f : Tools.Sum(tool => tool.Info.BasePrice) / all * GarageConstants.MaxRepairDiscount;
        }
    }

    private List<DecalData> Decals => Present(profile.OwnedDecals);
    private List<ToolUpgradeData> Tools => Present(profile.OwnedGarageUpgrades);

    public void AddDecal(DecalData decal)
    {
        ArgumentNullException.ThrowIfNull(decal);
        if (!Decals.Contains(decal))
            Decals.Add(decal);
    }

    /// <summary>
    /// Whether the player owns a decal. Never true for customisable ones, since each of those is paid for.
    /// </summary>
    public bool Owns(DecalData decal) => Decals.Contains(decal) && !decal.Info.IsCustomizableDecal;

    public void AddToolUpgrade(ToolUpgradeData tool)
    {
        ArgumentNullException.ThrowIfNull(tool);
        if (!Tools.Contains(tool))
            Tools.Add(tool);
    }

    public bool Owns(ToolUpgradeInfo tool) => Tools.Exists(owned => Equals(owned.Info, tool));

    public ToolUpgradeData[] GetOwnedTools() => [.. Tools];

    /// <summary>Adds a part to the selected truck.</summary>
    public void AddPart(PartData part, bool select)
    {
        ArgumentNullException.ThrowIfNull(part);
        Present(Trucks.Selected).Add(part, select);
    }

    public void AddTruck(Truck truck)
    {
        ArgumentNullException.ThrowIfNull(truck);
        truck.ProfileID = ProfileID;
        Trucks.Add(truck);
    }

    public void Remove(Truck truck) => Trucks.Remove(truck);

    /// <summary>Every truck keeps its place. <see cref="Trucks"/> is another object afterwards.</summary>
    public void UpgradeGarage(GarageData garageData)
    {
        ArgumentNullException.ThrowIfNull(garageData);
        int spaces = Present(garageData.Info).AvailableSpaces;
        if (spaces < Trucks.Spaces)
            throw new NotSupportedException(
                $"[{GetDebugInfo()}] Tried to upgrade to a garage with less available truck spaces than the current garage."
            );
        profile.Garage = garageData;
        Trucks = new TruckCollection(profile, Trucks);
        var slots = profile.TruckSlots;
        Array.Resize(ref slots, spaces);
        profile.TruckSlots = slots;
    }

    /// <summary>Makes the upgrade screens offer other variants of parts from now on.</summary>
    public void RefreshTruckParts()
    {
        foreach (var truck in Trucks)
            Trucks.GetPartVariantSeed(truck).MutateUnpredictably();
    }

    /// <param name="overwrite">Whether trucks that have offers already get new ones too.</param>
    public void RefreshTruckOffers(bool overwrite)
    {
        foreach (var truck in Trucks)
        {
            if (overwrite)
                Trucks.SetOffers(truck);
            else
                Trucks.GetOffers(truck);
        }
    }
}
