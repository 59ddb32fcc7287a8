using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The first sits on the carburettor of every new truck. Trucks with a turbocharger need one that hangs on that.</summary>
internal sealed class Blowers : IRecordTable
{
    public IEnumerable<Info> Records => PartTable.Of<BlowerInfo>("Blower", needs: MountPoint.Carburetor, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Ram scoop", BasePrice = 200, UpgradeStage = 0, MaxPower = 10f, MaxTorque = 10f },
        new() { Id = 5, Name = "Shotgun scoop", BasePrice = 800, UpgradeStage = 1, MaxPower = 17f, MaxTorque = 17f, RequiresCutOut = true },
        new() { Id = 2, Name = "Tall scoop", BasePrice = 1600, UpgradeStage = 2, MaxPower = 25f, MaxTorque = 25f, RequiresCutOut = true },
        new() { Id = 3, Name = "Twin scoop", BasePrice = 4300, UpgradeStage = 3, MaxPower = 40f, MaxTorque = 45f, RequiresCutOut = true },
        new() { Id = 6, Name = "Arena scoop", BasePrice = 6800, UpgradeStage = 4, MaxPower = 48f, MaxTorque = 54f, RequiresCutOut = true },
        new()
        {
            Id = 4, Name = "Turbo hat", BasePrice = 100, UpgradeStage = 0, MaxPower = 10f, MaxTorque = 10f,
            RequiredMount = MountPoint.TurbochargerA | MountPoint.TurbochargerB | MountPoint.TurbochargerC,
        },
    ]);
}
