/*
 * Lists the canopies, which sit on top of the rear arch and are each tied to one type of truck.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>For bodies that are made for one.</summary>
internal sealed class Canopies : IRecordTable
{
    /// <summary>
    /// Two rows may share a truck. Id 3 is skipped, so the last row has order 2 but the key
    /// canopy_04.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<CanopyInfo>("Canopy", needs: MountPoint.RearArchTop, offers: MountPoint.None,
    [
        new() { Id = 1, Truck = TruckType.CanopyTruck01, Name = "Stock canopy", BasePrice = 500, Compatibility = Compatibility.Canopy },
        new() { Id = 2, Truck = TruckType.CanopyTruck01, Name = "Camper canopy", BasePrice = 2100, Compatibility = Compatibility.Canopy },
        new() { Id = 4, Truck = TruckType.VoziDorud, Name = "Vozi canopy", BasePrice = 7000, Compatibility = Compatibility.Canopy },
    ]);
}
