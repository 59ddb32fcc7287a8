using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>They come and go with the turbocharger.</summary>
internal sealed class Intercoolers : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<IntercoolerInfo>("Intercooler", needs: MountPoint.Chassis, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Side cooler", BasePrice = 500, UpgradeStage = 0, MaxPower = 15f, MaxTorque = 20f },
        new() { Id = 2, Name = "Front cooler", BasePrice = 3400, UpgradeStage = 1, MaxPower = 30f, MaxTorque = 40f },
        new() { Id = 3, Name = "Race cooler", BasePrice = 7900, UpgradeStage = 2, MaxPower = 50f, MaxTorque = 60f },
    ]);
}
