using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Ratios begin with reverse and neutral.</summary>
internal sealed class Gearboxes : IRecordTable
{
    private const float Reverse = -4.4f; // short: backwards, steering at speed throws a truck round

    public IEnumerable<Info> Records => PartTable.Of<GearboxInfo>("Gearbox", needs: MountPoint.EngineBlock, offers: MountPoint.None,
    [
        new() { Id = 1, Name = "Farm gearbox", BasePrice = 600, GearRatios = [Reverse, 0f, 2.66f, 1.78f, 1.3f, 1f] },
        new() { Id = 2, Name = "Street gearbox", BasePrice = 2900, UpgradeStage = 1, GearRatios = [Reverse, 0f, 2.66f, 1.91f, 1.39f, 1f] },
        new() { Id = 3, Name = "Sport gearbox", BasePrice = 6400, UpgradeStage = 1, GearRatios = [Reverse, 0f, 2.66f, 1.91f, 1.39f, 1f, 0.8f] },
        new() { Id = 4, Name = "Arena gearbox", BasePrice = 14500, UpgradeStage = 2, GearRatios = [Reverse, 0f, 2.66f, 1.91f, 1.39f, 1f, 0.71f] },
    ]);
}
