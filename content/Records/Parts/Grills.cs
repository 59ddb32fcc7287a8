/*
 * Lists grilles as plain records, most of them tied to one truck type by Truck. They hang on the
 * chassis and offer no mount point, so no part depends on a grille.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Every body has its own; those without fit all.</summary>
internal sealed class Grills : IRecordTable
{
    /// <summary>
    /// Ids 69 and 70 are also the Grill entry of Panels.proIds, so both places must agree. Their
    /// 2800 is 14 times the stock 200. Paintable is set on the bar grille alone.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<GrillInfo>("Grill", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Truck = TruckType.Truck04, Name = "Stock grille", BasePrice = 200 },
        new() { Id = 2, Truck = TruckType.Truck05, Name = "Stock grille", BasePrice = 200 },
        new() { Id = 3, Truck = TruckType.Truck06, Name = "Stock grille", BasePrice = 200 },
        new() { Id = 4, Truck = TruckType.PickUp01, Name = "Stock grille", BasePrice = 200 },
        new() { Id = 5, Truck = TruckType.Van01, Name = "Stock grille", BasePrice = 200 },
        new() { Id = 6, Truck = TruckType.CanopyTruck01, Name = "Stock grille", BasePrice = 200 },
        new() { Id = 7, Name = "Mesh grille", BasePrice = 900 },
        new() { Id = 8, Name = "Bar grille", BasePrice = 1300, Paintable = true },
        new() { Id = 69, Truck = TruckType.ZudeziZovadad, Name = "Zudezi grille", BasePrice = 2800 },
        new() { Id = 70, Truck = TruckType.VoziDorud, Name = "Vozi grille", BasePrice = 2800 },
    ]);
}
