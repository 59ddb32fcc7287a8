/*
 * Lists seats, each paired with the number of its model, for mounting in the cockpit. PartTable.Of
 * receives the pairs along with the mount points.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>
/// No seat sets an UpgradeStage, so all three keep the default and differ in price and model alone.
/// </summary>
internal sealed class Seats : IPartTable<SeatInfo, int>
{
    /// <summary>
    /// Model numbers start at zero and ids at one: the arena seat is id 3 with model 2.
    /// </summary>
    public IEnumerable<(SeatInfo Part, int Model)> Rows =>
        PartTable.Of<SeatInfo, int>(
            "Seat",
            needs: MountPoint.Cockpit,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Bucket seat",
                        BasePrice = 150,
                    },
                    Model: 0
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Race seat",
                        BasePrice = 1100,
                    },
                    Model: 1
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Arena seat",
                        BasePrice = 3400,
                    },
                    Model: 2
                ),
            ]
        );
}
