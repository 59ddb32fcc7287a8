/*
 * Keeps a truck's decals in one list whose order is the order of covering. Each placement's Layer
 * repeats its index, so inserting, removing and swapping end in NumberLayers. TryRemoveClonedDecal
 * relies on those numbers to find a decal. The constructors don't number, so a list handed in must
 * already carry matching layers.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace FOZ;

/// <summary>The decals of a truck, the lowest first.</summary>
[JsonObject]
public class DecalCollectionData : Indexes.Decals, ICloneable, IEnumerable<DecalPlacement>
{
    public DecalCollectionData() { }

    public DecalCollectionData(long truckID) => TruckID = truckID;

    /// <summary>Keeps the list itself.</summary>
    public DecalCollectionData(long truckID, List<DecalPlacement> decals) => (TruckID, Decals) = (truckID, decals);

    [Saved(since: 8)]
    public int AutoId { get; set; }

    [Saved]
    public long TruckID { get; set; }

    [Saved]
    public List<DecalPlacement> Decals { get; set; } = [];

    long Indexes.Decals.TruckID => TruckID;

    int IIndex.AutoId
    {
        get => AutoId;
        set => AutoId = value;
    }

    public void Insert(int index, DecalPlacement placement)
    {
        Decals.Insert(index, placement);
        NumberLayers();
    }

    /// <summary>Removes the first decal that equals this one, if any.</summary>
    public bool Remove(DecalPlacement placement)
    {
        // Equality includes Layer, so a decal that looks the same but lies at another height is
        // not taken for this one.
        if (!Decals.Remove(placement))
            return false;
        NumberLayers();
        return true;
    }

    /// <summary>Removes the decal that this one was cloned from, however much the clone has changed.</summary>
    public bool TryRemoveClonedDecal(DecalPlacement placement)
    {
        // A clone keeps the Layer of its source, which therefore serves as the index; only the
        // content id is compared, since colour, scale and the rest may have been edited. Layer
        // must lie within the list: the -1 of an unplaced decal throws.
        if (Decals[placement.Layer].Info.Id != placement.Info.Id)
            return false;
        Decals.RemoveAt(placement.Layer);
        NumberLayers();
        return true;
    }

    public void RemoveAll() => Decals.Clear();

    public void MoveDecalUp(int index)
    {
        // The topmost stays put: of three decals, index 2 can't rise.
        if (index < Decals.Count - 1)
            Swap(index, index + 1);
    }

    public void MoveDecalDown(int index)
    {
        if (index > 0)
            Swap(index, index - 1);
    }

    /// <summary>
    /// Decals are equal when their Source is, so another record with the same picture counts too.
    /// </summary>
    public bool Equipped(DecalInfo decal) => Decals.Any(placement => placement.Info.Equals(decal));

    public void ReleaseResources()
    {
        foreach (DecalPlacement placement in Decals)
            placement.ReleaseResources();
    }

    /// <summary>The copy has copies of all decals.</summary>
    public virtual object Clone()
    {
        var clone = (DecalCollectionData)MemberwiseClone();
        clone.Decals = Decals.ConvertAll(placement => (DecalPlacement)placement.Clone());
        return clone;
    }

    public virtual IEnumerator<DecalPlacement> GetEnumerator() => Decals.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void Swap(int index, int other)
    {
        (Decals[index], Decals[other]) = (Decals[other], Decals[index]);
        NumberLayers();
    }

    /// <summary>
    /// After removing index 1 of three, the decal that had Layer 2 gets 1.
    /// </summary>
    private void NumberLayers()
    {
        for (int i = 0; i < Decals.Count; i++)
            Decals[i].Layer = i;
    }
}
