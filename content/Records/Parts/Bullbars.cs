/*
 * Lists the two bullbars, which hang on the chassis and carry no other part.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

internal sealed class Bullbars : IPartTable<BullbarInfo, int>
{
    /// <summary>
    /// The ids give the keys bullbar_01 and bullbar_02, while the order in lists, 0 and 1, comes
    /// from the position of the rows. Model is the grade, 0 being the plainest.
    /// </summary>
    public IEnumerable<(BullbarInfo Part, int Model)> Rows =>
        PartTable.Of<BullbarInfo, int>(
            "Bullbar",
            needs: MountPoint.Chassis,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Gate bar",
                        BasePrice = 600,
                    },
                    Model: 0
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Arena bar",
                        BasePrice = 2400,
                    },
                    Model: 1
                ),
            ]
        );
}
