using System.Collections.Generic;

namespace FOZ.Content.Records;

internal sealed class Bullbars : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<BullbarInfo>("Bullbar", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Gate bar", BasePrice = 600 },
        new() { Id = 2, Name = "Arena bar", BasePrice = 2400 },
    ]);
}
