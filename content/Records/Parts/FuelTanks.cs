/*
 * Lists fuel tanks, each paired with the number of its model, and passes the pairs to PartTable.Of
 * with the mount points they need and offer.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>
/// Rows run by stage, and the model number equals the stage. Ids do not follow: the race cell has
/// id 3 but comes last, so never derive one from the other.
/// </summary>
internal sealed class FuelTanks : IPartTable<FuelTankInfo, int>
{
    // csharpier-ignore
    public IEnumerable<(FuelTankInfo Part, int Model)> Rows =>
        PartTable.Of<FuelTankInfo, int>("FuelTank", needs: MountPoint.Chassis, offers: MountPoint.None,
        [
            (new() { Id = 1, Name = "Jerry tank",   BasePrice =  150 }, Model: 0),
            (new() { Id = 2, Name = "Drum tank",    BasePrice =  800, UpgradeStage = 1 }, Model: 1),
            (new() { Id = 4, Name = "Fuel cell",    BasePrice = 1500, UpgradeStage = 2 }, Model: 2),
            (new() { Id = 5, Name = "Baffled cell", BasePrice = 2400, UpgradeStage = 3 }, Model: 3),
            (new() { Id = 3, Name = "Race cell",    BasePrice = 3600, UpgradeStage = 4 }, Model: 4),
        ]);
}
