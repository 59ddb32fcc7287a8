/*
 * Feeds the game one cockpit record, which hangs on the chassis and offers the Cockpit mount to
 * other parts.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Cockpits are not for sale.</summary>
internal sealed class Cockpits : IRecordTable
{
    public IEnumerable<Info> Records =>
        PartTable.Of<CockpitInfo>(
            "Cockpit",
            needs: MountPoint.Chassis,
            offers: MountPoint.Cockpit,
            [
                new()
                {
                    // Gives the key cockpit_01 and the model path Assets/Parts/Cockpit01.
                    Id = 1,
                    Name = "Cockpit",
                    BasePrice = 100,
                },
            ]
        );
}
