/*
 * Lists gearsticks, each paired with the number of its model, for mounting in the cockpit.
 * PartTable.Of receives the pairs along with the mount points.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>
/// Rows run by stage, with the model number equal to it, while the ids go 1, 2, 4, 5, 3. The first
/// row sets no UpgradeStage and so keeps the default.
/// </summary>
internal sealed class Gearsticks : IPartTable<GearstickInfo, int>
{
    // csharpier-ignore
    public IEnumerable<(GearstickInfo Part, int Model)> Rows =>
        PartTable.Of<GearstickInfo, int>("Gearstick", needs: MountPoint.Cockpit, offers: MountPoint.None,
        [
            (new() { Id = 1, Name = "Bare stick",  BasePrice =   50 }, Model: 0),
            (new() { Id = 2, Name = "Ball stick",  BasePrice =  400, UpgradeStage = 1 }, Model: 1),
            (new() { Id = 4, Name = "T-handle",    BasePrice =  650, UpgradeStage = 2 }, Model: 2),
            (new() { Id = 5, Name = "Pistol grip", BasePrice =  900, UpgradeStage = 3 }, Model: 3),
            (new() { Id = 3, Name = "Race stick",  BasePrice = 1200, UpgradeStage = 4 }, Model: 4),
        ]);
}
