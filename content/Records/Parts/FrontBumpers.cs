/*
 * Lists front bumpers as plain records, most of them tied to one truck type by Truck. A bumper
 * sits on the chassis and in turn offers the FrontBumper mount point, so parts that need that
 * point depend on one being fitted.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Every body has its own; those without fit all.</summary>
internal sealed class FrontBumpers : IRecordTable
{
    /// <summary>
    /// Ids 12 and 13 match the FrontBumper entry of Panels.proIds and must change together with it.
    /// Their 2800 is 14 times the stock 200.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<FrontBumperInfo>("FrontBumper", needs: MountPoint.Chassis, offers: MountPoint.FrontBumper,
    [
        new() { Id = 1, Truck = TruckType.Truck04, Name = "Stock front bumper", BasePrice = 200 },
        new() { Id = 2, Truck = TruckType.Truck05, Name = "Stock front bumper", BasePrice = 200 },
        new() { Id = 3, Truck = TruckType.Truck06, Name = "Stock front bumper", BasePrice = 200 },
        new() { Id = 4, Truck = TruckType.PickUp01, Name = "Stock front bumper", BasePrice = 200 },
        new() { Id = 5, Truck = TruckType.Van01, Name = "Stock front bumper", BasePrice = 200 },
        new() { Id = 6, Truck = TruckType.CanopyTruck01, Name = "Stock front bumper", BasePrice = 200 },
        new() { Id = 7, Name = "Winch bumper", BasePrice = 1200, Paintable = true },
        new() { Id = 12, Truck = TruckType.ZudeziZovadad, Name = "Zudezi front bumper", BasePrice = 2800 },
        new() { Id = 13, Truck = TruckType.VoziDorud, Name = "Vozi front bumper", BasePrice = 2800 },
    ]);
}
