using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Fuel tanks.</summary>
internal sealed class FuelTanks : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<FuelTankInfo>("FuelTank", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Jerry tank", BasePrice = 150 },
        new() { Id = 2, Name = "Fuel cell", BasePrice = 1400, UpgradeStage = 1 },
        new() { Id = 3, Name = "Race cell", BasePrice = 3600, UpgradeStage = 2 },
    ]);
}
