/*
 * Supplies the only turbo piping record, which needs the engine block and offers no mount.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Turbo piping comes with the turbocharger.</summary>
internal sealed class TurboPipings : IRecordTable
{
    /// <summary>
    /// Each read calls PartTable.Of again with a newly made record, so don't compare instances from
    /// two reads.
    /// </summary>
    public IEnumerable<Info> Records =>
        PartTable.Of<TurboPipingInfo>(
            "TurboPiping",
            needs: MountPoint.EngineBlock,
            offers: MountPoint.None,
            [
                new()
                {
                    Id = 1,
                    Name = "Turbo piping",
                    BasePrice = 10,
                },
            ]
        );
}
