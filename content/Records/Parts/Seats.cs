using System.Collections.Generic;

namespace FOZ.Content.Records;

internal sealed class Seats : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<SeatInfo>("Seat", needs: MountPoint.Cockpit, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Bucket seat", BasePrice = 150 },
        new() { Id = 2, Name = "Race seat", BasePrice = 1100 },
        new() { Id = 3, Name = "Arena seat", BasePrice = 3400 },
    ]);
}
