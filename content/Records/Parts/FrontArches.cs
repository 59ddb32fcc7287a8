/*
 * Lists front arches as plain records, most of them tied to one truck type by Truck. Records hands
 * them to PartTable.Of, which also gets the mount points they need and offer.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Every body has its own; those without fit all.</summary>
internal sealed class FrontArches : IRecordTable
{
    /// <summary>
    /// Ids 23 and 24 are the ones Panels.proIds holds for FrontArch, so change them in both places.
    /// Their price of 4200 is likewise the stock 300 times the 14 of Panels.ProPriceFactor.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<FrontArchInfo>("FrontArch", needs: MountPoint.Chassis, offers: MountPoint.FrontArch,
    [
        new() { Id = 1, Truck = TruckType.Truck04, Name = "Stock arches", BasePrice = 300 },
        new() { Id = 2, Truck = TruckType.Truck05, Name = "Stock arches", BasePrice = 300 },
        new() { Id = 3, Truck = TruckType.Truck06, Name = "Stock arches", BasePrice = 300 },
        new() { Id = 4, Truck = TruckType.PickUp01, Name = "Stock arches", BasePrice = 300 },
        new() { Id = 5, Truck = TruckType.Van01, Name = "Stock arches", BasePrice = 300 },
        new() { Id = 6, Truck = TruckType.CanopyTruck01, Name = "Stock arches", BasePrice = 300 },
        new() { Id = 7, Name = "Wide arches", BasePrice = 1700 },
        new() { Id = 23, Truck = TruckType.ZudeziZovadad, Name = "Zudezi arches", BasePrice = 4200 },
        new() { Id = 24, Truck = TruckType.VoziDorud, Name = "Vozi arches", BasePrice = 4200 },
    ]);
}
