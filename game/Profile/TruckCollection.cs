using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Runtime.CompilerServices;
using EngineLayer;
using JUXFramework;
using static JUXFramework.Debugging;

namespace FOZ;

/// <summary>
/// The places in the player's garage and the trucks on them. Enumerating it gives the trucks, without the empty places.
/// </summary>
public class TruckCollection : IEnumerable<Truck>
{
    // Keyed by the truck object, and never saved: each run, and each load of the saves, draws new ones.
    private static readonly ConditionalWeakTable<Truck, Seed> sessionPartVariantSeeds = [];
    private static readonly ConditionalWeakTable<Truck, TruckSellOffers> sessionTruckSellOffers = [];

    private readonly ProfileData profile;
    private Truck?[] trucks = []; // by the index of their slot

    public TruckCollection(ProfileData profile, IEnumerable<Truck?> profileTrucks)
    {
        ArgumentNullException.ThrowIfNull(profileTrucks);
        ArgumentNullException.ThrowIfNull(profile);
        this.profile = profile;
        SetTruckSpaces(Spaces);
        Place([.. profileTrucks]); // the database makes new trucks in each enumeration
    }

    public TruckCollection(ProfileData profile, TruckCollection other)
        : this(profile, other?.trucks!) { }

    /// <summary>How many places are taken.</summary>
    public int Count => Slots.Count(slot => slot is not null);

    public int Spaces =>
        (profile.Garage ?? throw new InvalidNullObjectStateException(nameof(profile.Garage))).Info.AvailableSpaces;

    /// <summary>Wraps around, so that one before the first is the last.</summary>
    public int SelectedIndex
    {
        get => profile.SelectedTruckIndex;
        set => profile.SelectedTruckIndex = (value % Slots.Length + Slots.Length) % Slots.Length;
    }

    /// <summary>Null while an empty place is selected.</summary>
    [DisallowNull]
    public Truck? Selected
    {
        get => this[SelectedIndex];
        set
        {
            if (value is null)
                throw new ArgumentNullException(nameof(value), "Selected property cannot be set to null");
            if (!Contains(value))
                throw new InvalidOperationException(
                    $"[{GetDebugInfo()}] The collection does not contain the supplied Truck."
                );
            SelectedIndex = IndexOf(value);
        }
    }

    private TruckSlotData?[] Slots =>
        profile.TruckSlots ?? throw new InvalidNullObjectStateException(nameof(profile.TruckSlots));

    /// <summary>Null for an empty place.</summary>
    public Truck? this[int index] =>
        IsSlot(index)
            ? trucks[index]
            : throw new ArgumentOutOfRangeException(
                nameof(index),
                index,
                $"Value must be >= 0 && < {Slots.Length} ({nameof(profile.TruckSlots)}.Length)"
            );

    public void SetTruckSpaces(int availableSpaces)
    {
        if (availableSpaces < 1)
            throw new ArgumentException(
                $"[{GetDebugInfo()}] Argument 'availableSpaces' was {availableSpaces}. This value must be greater than zero."
            );
        if (availableSpaces < trucks.Length)
            throw new NotSupportedException(
                $"[{GetDebugInfo()}] Unable to downgrade truck spaces from {trucks.Length} to {availableSpaces}."
            );
        Array.Resize(ref trucks, availableSpaces);
    }

    public int IndexOf(Truck? truck) => truck is null ? -1 : IndexOf(truck.TruckID);

    public int IndexOf(long TruckID) => Array.FindIndex(Slots, slot => slot?.TruckID == TruckID);

    public bool Contains(Truck? truck) => IndexOf(truck) >= 0;

    public bool Contains(long TruckID) => IndexOf(TruckID) >= 0;

    public bool OwnsTruck(Truck? truck) => Contains(truck);

    /// <summary>Whether a place is empty. False for an index that is no place at all.</summary>
    public bool IsEmpty(int index) => IsSlot(index) && Slots[index] is null;

    public bool HasFreeSpace() => GetFreeSpace(out _);

    public bool GetFreeSpace(out int space)
    {
        space = Array.FindIndex(Slots, slot => slot is null);
        return space >= 0;
    }

    /// <summary>Closes the gaps between the trucks. The selected index keeps its number.</summary>
    public void FixTruckOrder()
    {
        TruckSlotData?[] slots = [.. Slots.Where(slot => slot is not null)];
        Array.Resize(ref slots, Spaces);
        profile.TruckSlots = slots;
        var placed = trucks;
        trucks = new Truck?[Spaces];
        Place(placed);
    }

    public void Add(Truck truck)
    {
        ArgumentNullException.ThrowIfNull(truck);
        if (!GetFreeSpace(out int space))
            throw new InvalidOperationException(
                $"[{GetDebugInfo()}] Cannot add a new TruckData to the collection. No spaces available."
            );
        Slots[space] = new TruckSlotData(truck);
        trucks[space] = truck;
        EngineLog.Note($"[{GetDebugInfo()}] Added a truck to slot: {space}");
        FixTruckOrder();
    }

    /// <summary>
    /// Removes a truck. The selected one stays selected as the others move up. If it is the one removed, the first
    /// place is selected.
    /// </summary>
    public void Remove(Truck truck)
    {
        ArgumentNullException.ThrowIfNull(truck);
        if (IndexOf(truck) is >= 0 and var index)
            Slots[index] = null;
        var selected = Slots.ElementAtOrDefault(SelectedIndex);
        FixTruckOrder();
        SelectedIndex = selected is null ? 0 : IndexOf(selected.TruckID);
    }

    public static TruckSellOffers CreateOffersForTruck(Truck truck) => CreateOffersForTruck(truck, Seed.Random());

    /// <summary>
    /// What buyers offer in this session for the truck as it is now. They stay as generous as they were when its worth
    /// changes.
    /// </summary>
    public TruckSellOffers GetOffers(Truck truck)
    {
        TruckSellOffers offers = sessionTruckSellOffers.GetValue(Owned(truck), CreateOffersForTruck);
        if (offers.MaxPrice == truck.BestOffer)
            return offers;
        offers = CreateOffersForTruck(truck, offers.Seed);
        sessionTruckSellOffers.AddOrUpdate(truck, offers);
        return offers;
    }

    public void SetOffers(Truck truck) => sessionTruckSellOffers.AddOrUpdate(Owned(truck), CreateOffersForTruck(truck));

    /// <summary>Decides which variants of parts are on offer for the truck in this session.</summary>
    public Seed GetPartVariantSeed(Truck truck) =>
        sessionPartVariantSeeds.GetValue(Owned(truck), static _ => Seed.Random());

    public IEnumerator<Truck> GetEnumerator()
    {
        for (int i = 0; i < trucks.Length; i++)
            if (IsSlot(i) && !IsEmpty(i) && trucks[i] is { } truck)
                yield return truck;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static TruckSellOffers CreateOffersForTruck(Truck truck, Seed seed)
    {
        int max = truck.BestOffer;
        return new TruckSellOffers((int)(max * (1f - GarageConstants.OfferPriceVariance)), max, seed);
    }

    private bool IsSlot(int index) => index >= 0 && index < Slots.Length;

    private void Place(Truck?[] candidates)
    {
        for (int i = 0; i < Slots.Length; i++)
            if (Slots[i] is { } slot)
                trucks[i] = Array.Find(candidates, truck => slot.Equals(truck));
    }

    private Truck Owned(Truck truck, [CallerMemberName] string operation = "") =>
        Contains(truck)
            ? truck
            : throw new ArgumentException(
                $"[{GetDebugInfo(operation)}] Argument 'truck' is not a part of this collection."
            );
}
