/*
 * Lists the cabins, one row for each type of truck named here, all mounted on the chassis.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Every body has its own.</summary>
internal sealed class Cabins : IRecordTable
{
    /// <summary>
    /// Ids leap from 6 to 13, but order counts rows: the Zudezi cabin has order 6 and the key
    /// cabin_13. Closing the gap would change keys, model paths and what saves refer to.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<CabinInfo>("Cabin", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Truck = TruckType.Truck04, Name = "Stock cabin", BasePrice = 700 },
        new() { Id = 2, Truck = TruckType.Truck05, Name = "Stock cabin", BasePrice = 700 },
        new() { Id = 3, Truck = TruckType.Truck06, Name = "Stock cabin", BasePrice = 700 },
        new() { Id = 4, Truck = TruckType.PickUp01, Name = "Stock cabin", BasePrice = 700 },
        new() { Id = 5, Truck = TruckType.Van01, Name = "Stock cabin", BasePrice = 700 },
        new() { Id = 6, Truck = TruckType.CanopyTruck01, Name = "Stock cabin", BasePrice = 700 },
        new() { Id = 13, Truck = TruckType.ZudeziZovadad, Name = "Zudezi cabin", BasePrice = 9800 },
        new() { Id = 14, Truck = TruckType.VoziDorud, Name = "Vozi cabin", BasePrice = 9800 },
    ]);
}
