/*
 * Feeds the game one battery record, which hangs on the chassis and offers no mount to other
 * parts.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Batteries are not for sale.</summary>
internal sealed class Batteries : IRecordTable
{
    public IEnumerable<Info> Records =>
        PartTable.Of<BatteryInfo>(
            "Battery",
            needs: MountPoint.Chassis,
            offers: MountPoint.None,
            [
                new()
                {
                    // Gives the key battery_01 and the model path Assets/Parts/Battery01.
                    Id = 1,
                    Name = "Battery",
                    BasePrice = 50,
                },
            ]
        );
}
