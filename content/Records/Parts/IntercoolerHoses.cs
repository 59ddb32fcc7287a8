/*
 * Supplies the single intercooler hose record, through the same PartTable.Of call as the larger
 * tables.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Intercooler hoses come with the intercooler.</summary>
internal sealed class IntercoolerHoses : IRecordTable
{
    /// <summary>
    /// The hose mounts on the chassis, as the intercooler does, not on the intercooler itself.
    /// </summary>
    public IEnumerable<Info> Records =>
        PartTable.Of<IntercoolerHoseInfo>(
            "IntercoolerHose",
            needs: MountPoint.Chassis,
            offers: MountPoint.None,
            [
                new()
                {
                    Id = 1,
                    Name = "Intercooler hose",
                    BasePrice = 10,
                },
            ]
        );
}
