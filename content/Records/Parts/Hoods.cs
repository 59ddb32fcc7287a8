/*
 * Lists hoods as plain records, most of them tied to one truck type by Truck. They hang on the
 * chassis and offer no mount point of their own.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Every body has its own; those without fit all.</summary>
internal sealed class Hoods : IRecordTable
{
    /// <summary>
    /// Ids 74 and 75 are also the Hood entry of Panels.proIds, so both places must agree.
    /// HasBlowerHole is set on the cut-out hood alone; every other row, the vented hood included,
    /// leaves it at its default.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<HoodInfo>("Hood", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Truck = TruckType.Truck04, Name = "Stock hood", BasePrice = 300 },
        new() { Id = 2, Truck = TruckType.Truck05, Name = "Stock hood", BasePrice = 300 },
        new() { Id = 3, Truck = TruckType.Truck06, Name = "Stock hood", BasePrice = 300 },
        new() { Id = 4, Truck = TruckType.PickUp01, Name = "Stock hood", BasePrice = 300 },
        new() { Id = 5, Truck = TruckType.Van01, Name = "Stock hood", BasePrice = 300 },
        new() { Id = 6, Truck = TruckType.CanopyTruck01, Name = "Stock hood", BasePrice = 300 },
        new() { Id = 7, Name = "Vented hood", BasePrice = 1500 },
        new() { Id = 8, Name = "Cut-out hood", BasePrice = 2800, HasBlowerHole = true },
        new() { Id = 74, Truck = TruckType.ZudeziZovadad, Name = "Zudezi hood", BasePrice = 4200 },
        new() { Id = 75, Truck = TruckType.VoziDorud, Name = "Vozi hood", BasePrice = 4200 },
    ]);
}
