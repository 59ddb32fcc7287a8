/*
 * Lists trays as plain records, each tied to one truck type by Truck. A tray offers two mount
 * points at the rear, and canopies in Panels need the RearArchTop one.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Every body has its own.</summary>
internal sealed class Rears : IRecordTable
{
    /// <summary>
    /// Ids 33 and 34 are also the Rear entry of Panels.proIds, so both must agree. Their 5600 is 14
    /// times the stock 400.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<RearInfo>("Rear", needs: MountPoint.Chassis, offers: MountPoint.RearArchBack | MountPoint.RearArchTop,
    [
        new() { Id = 1, Truck = TruckType.Truck04, Name = "Stock tray", BasePrice = 400 },
        new() { Id = 2, Truck = TruckType.Truck05, Name = "Stock tray", BasePrice = 400 },
        new() { Id = 3, Truck = TruckType.Truck06, Name = "Stock tray", BasePrice = 400 },
        new() { Id = 4, Truck = TruckType.PickUp01, Name = "Stock tray", BasePrice = 400 },
        new() { Id = 5, Truck = TruckType.Van01, Name = "Stock tray", BasePrice = 400 },
        new() { Id = 6, Truck = TruckType.CanopyTruck01, Name = "Stock tray", BasePrice = 400 },
        new() { Id = 33, Truck = TruckType.ZudeziZovadad, Name = "Zudezi tray", BasePrice = 5600 },
        new() { Id = 34, Truck = TruckType.VoziDorud, Name = "Vozi tray", BasePrice = 5600 },
    ]);
}
