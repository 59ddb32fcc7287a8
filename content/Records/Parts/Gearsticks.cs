using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Gear sticks.</summary>
internal sealed class Gearsticks : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<GearstickInfo>("Gearstick", needs: MountPoint.Cockpit, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Bare stick", BasePrice = 50 },
        new() { Id = 2, Name = "Ball stick", BasePrice = 400, UpgradeStage = 1 },
        new() { Id = 3, Name = "Race stick", BasePrice = 1200, UpgradeStage = 2 },
    ]);
}
