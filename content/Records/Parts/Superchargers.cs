using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The intake is what trucks without a supercharger show.</summary>
internal sealed class Superchargers : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<SuperchargerInfo>("Supercharger", needs: MountPoint.EngineBlock, offers: MountPoint.Supercharger,
    [
        new() { Id = 1, Name = "Open intake", BasePrice = 1200, UpgradeStage = 0, MaxPower = 20f, MaxTorque = 40f, Key = "intake_01", IsIntake = true },
        new() { Id = 2, Name = "Street blower", BasePrice = 9500, UpgradeStage = 1, MaxPower = 160f, MaxTorque = 260f },
        new() { Id = 4, Name = "Strip blower", BasePrice = 13000, UpgradeStage = 2, MaxPower = 195f, MaxTorque = 315f },
        new() { Id = 5, Name = "Big-case blower", BasePrice = 16800, UpgradeStage = 3, MaxPower = 228f, MaxTorque = 370f },
        new() { Id = 3, Name = "Arena blower", BasePrice = 21000, UpgradeStage = 4, MaxPower = 260f, MaxTorque = 420f },
    ]);
}
