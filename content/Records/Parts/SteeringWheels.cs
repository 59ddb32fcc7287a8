/*
 * Supplies the single steering wheel record, which needs the cockpit and offers no mount point.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Steering wheels are not for sale.</summary>
internal sealed class SteeringWheels : IRecordTable
{
    /// <summary>
    /// The record keeps a BasePrice of 50 all the same, and sets no stage.
    /// </summary>
    public IEnumerable<Info> Records =>
        PartTable.Of<SteeringWheelInfo>(
            "SteeringWheel",
            needs: MountPoint.Cockpit,
            offers: MountPoint.None,
            [
                new()
                {
                    Id = 1,
                    Name = "Steering wheel",
                    BasePrice = 50,
                },
            ]
        );
}
