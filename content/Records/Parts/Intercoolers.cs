using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>They come and go with the turbocharger.</summary>
internal sealed class Intercoolers : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<IntercoolerInfo>("Intercooler", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Side cooler", BasePrice = 500, UpgradeStage = 0, MaxPower = 15f, MaxTorque = 20f },
        new() { Id = 2, Name = "Front cooler", BasePrice = 2000, UpgradeStage = 1, MaxPower = 24f, MaxTorque = 30f },
        new() { Id = 4, Name = "Wide cooler", BasePrice = 3600, UpgradeStage = 2, MaxPower = 32f, MaxTorque = 40f },
        new() { Id = 5, Name = "Deep-core cooler", BasePrice = 5500, UpgradeStage = 3, MaxPower = 41f, MaxTorque = 50f },
        new() { Id = 3, Name = "Race cooler", BasePrice = 7900, UpgradeStage = 4, MaxPower = 50f, MaxTorque = 60f },
    ]);
}
