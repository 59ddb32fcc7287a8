/*
 * Supplies the single radiator hose record, through the same PartTable.Of call as the larger
 * tables.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Radiator hoses come with the radiator.</summary>
internal sealed class RadiatorHoses : IRecordTable
{
    /// <summary>
    /// The hose mounts on the chassis, as the radiator does, not on the radiator itself.
    /// </summary>
    public IEnumerable<Info> Records =>
        PartTable.Of<RadiatorHoseInfo>(
            "RadiatorHose",
            needs: MountPoint.Chassis,
            offers: MountPoint.None,
            [
                new()
                {
                    Id = 1,
                    Name = "Radiator hose",
                    BasePrice = 10,
                },
            ]
        );
}
