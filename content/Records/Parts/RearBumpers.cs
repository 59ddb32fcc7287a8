/*
 * Lists rear bumpers as plain records, most of them tied to one truck type by Truck. They hang on
 * the chassis and offer no mount point, unlike the front bumpers.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Every body has its own; those without fit all.</summary>
internal sealed class RearBumpers : IRecordTable
{
    /// <summary>
    /// Ids 7 and 8 set no Truck, which is what makes them fit all. Paintable is set on the step
    /// bumper alone, as in the callback in Panels.
    /// </summary>
    public IEnumerable<Info> Records => PartTable.Of<RearBumperInfo>("RearBumper", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Truck = TruckType.Truck04, Name = "Stock rear bumper", BasePrice = 200 },
        new() { Id = 2, Truck = TruckType.Truck05, Name = "Stock rear bumper", BasePrice = 200 },
        new() { Id = 3, Truck = TruckType.Truck06, Name = "Stock rear bumper", BasePrice = 200 },
        new() { Id = 4, Truck = TruckType.PickUp01, Name = "Stock rear bumper", BasePrice = 200 },
        new() { Id = 5, Truck = TruckType.Van01, Name = "Stock rear bumper", BasePrice = 200 },
        new() { Id = 6, Truck = TruckType.CanopyTruck01, Name = "Stock rear bumper", BasePrice = 200 },
        new() { Id = 7, Name = "Step bumper", BasePrice = 900, Paintable = true },
        new() { Id = 8, Name = "Tube bumper", BasePrice = 1400 },
    ]);
}
