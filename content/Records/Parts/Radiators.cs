using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>A cool engine is a strong engine.</summary>
internal sealed class Radiators : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<RadiatorInfo>("Radiator", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Farm radiator", BasePrice = 200, UpgradeStage = 0, MaxPower = 5f, MaxTorque = 5f },
        new() { Id = 2, Name = "Twin-fan radiator", BasePrice = 1500, UpgradeStage = 1, MaxPower = 15f, MaxTorque = 15f },
        new() { Id = 3, Name = "Race radiator", BasePrice = 4800, UpgradeStage = 2, MaxPower = 25f, MaxTorque = 25f },
    ]);
}
