/*
 * Supplies one tray door record for each listed truck type, all of which need the chassis and
 * offer no mount.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Every body has its own. They hang on the frame, since a used truck may lack its tray.</summary>
internal sealed class TrayDoors : IRecordTable
{
    /// <summary>
    /// RecordCheck wants a door for each of Truck04, Truck05 and Truck06, and records with the ids
    /// 12 and 13, which code looks up. Renumbering those two rows breaks that lookup even if the
    /// names stay.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<TrayDoorInfo>("TrayDoor", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Truck = TruckType.Truck04, Name = "Stock tray door", BasePrice = 150 },
        new() { Id = 2, Truck = TruckType.Truck05, Name = "Stock tray door", BasePrice = 150 },
        new() { Id = 3, Truck = TruckType.Truck06, Name = "Stock tray door", BasePrice = 150 },
        new() { Id = 4, Truck = TruckType.PickUp01, Name = "Stock tray door", BasePrice = 150 },
        new() { Id = 5, Truck = TruckType.Van01, Name = "Stock tray door", BasePrice = 150 },
        new() { Id = 6, Truck = TruckType.CanopyTruck01, Name = "Stock tray door", BasePrice = 150 },
        new() { Id = 12, Truck = TruckType.ZudeziZovadad, Name = "Zudezi tray door", BasePrice = 2100 },
        new() { Id = 13, Truck = TruckType.VoziDorud, Name = "Vozi tray door", BasePrice = 2100 },
    ]);
}
