using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>A cool engine is a strong engine.</summary>
internal sealed class Radiators : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<RadiatorInfo>("Radiator", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Farm radiator", BasePrice = 200, UpgradeStage = 0, MaxPower = 5f, MaxTorque = 5f },
        new() { Id = 2, Name = "Brass radiator", BasePrice = 700, UpgradeStage = 1, MaxPower = 9f, MaxTorque = 9f },
        new() { Id = 4, Name = "Tow radiator", BasePrice = 1000, UpgradeStage = 1, MaxPower = 10f, MaxTorque = 12f },
        new() { Id = 5, Name = "Twin-fan radiator", BasePrice = 1500, UpgradeStage = 2, MaxPower = 14f, MaxTorque = 14f },
        new() { Id = 6, Name = "Alloy radiator", BasePrice = 2000, UpgradeStage = 2, MaxPower = 16f, MaxTorque = 16f },
        new() { Id = 7, Name = "Desert radiator", BasePrice = 2600, UpgradeStage = 3, MaxPower = 18f, MaxTorque = 19f },
        new() { Id = 8, Name = "Cross-flow radiator", BasePrice = 3300, UpgradeStage = 3, MaxPower = 21f, MaxTorque = 21f },
        new() { Id = 9, Name = "Triple-pass radiator", BasePrice = 4100, UpgradeStage = 4, MaxPower = 23f, MaxTorque = 23f },
        new() { Id = 3, Name = "Race radiator", BasePrice = 4800, UpgradeStage = 4, MaxPower = 25f, MaxTorque = 25f },
    ]);
}
