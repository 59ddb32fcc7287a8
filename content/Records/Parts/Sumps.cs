/*
 * Supplies the single sump record, which needs the engine block and offers no mount point.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Sumps are not for sale.</summary>
internal sealed class Sumps : IRecordTable
{
    /// <summary>
    /// The record has a BasePrice of 50 all the same.
    /// </summary>
    public IEnumerable<Info> Records =>
        PartTable.Of<SumpInfo>(
            "Sump",
            needs: MountPoint.EngineBlock,
            offers: MountPoint.None,
            [
                new()
                {
                    Id = 1,
                    Name = "Sump",
                    BasePrice = 50,
                },
            ]
        );
}
