/*
 * Builds the chassis records: three stages of frame for each of three compatibilities, nine in
 * all. Records passes the rows to PartTable.Of, and the Frame helper fills in the suspension
 * travel that the frames share. A frame needs no mount point itself and offers the Chassis one
 * that tables such as Hoods and Grills ask for, so it comes first when a truck is put together.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Chassis. Every truck needs one of stage 0 that fits.</summary>
internal sealed class Frames : IRecordTable
{
    /// <summary>
    /// Stage raises only the upper limit of the travel: 0.7, 0.75 and 0.8 m. From the shared
    /// minimum of 0.3 m in steps of 0.05 m that gives 8, 9 or 10 steps, with the default of 0.55 m
    /// five steps up. A new highest should stay above 0.55 and a whole number of steps from 0.3.
    /// </summary>
    public IEnumerable<Info> Records =>
        PartTable.Of<ChassisInfo>(
            "Chassis",
            needs: MountPoint.None,
            offers: MountPoint.Chassis | MountPoint.Suspension,
            [
                Frame(1, "Ladder frame", price: 900, stage: 0, Compatibility.Standard, highest: 0.7f),
                Frame(2, "Tube frame", price: 6800, stage: 1, Compatibility.Standard, highest: 0.75f),
                Frame(3, "Arena frame", price: 19000, stage: 2, Compatibility.Standard, highest: 0.8f),
                Frame(4, "Van frame", price: 900, stage: 0, Compatibility.Van, highest: 0.7f),
                Frame(5, "Van tube frame", price: 7400, stage: 1, Compatibility.Van, highest: 0.75f),
                Frame(6, "Runabout frame", price: 900, stage: 0, Compatibility.Jeep, highest: 0.7f),
                Frame(7, "Runabout tube frame", price: 7100, stage: 1, Compatibility.Jeep, highest: 0.75f),
                Frame(8, "Van arena frame", price: 19600, stage: 2, Compatibility.Van, highest: 0.8f),
                Frame(9, "Runabout arena frame", price: 19300, stage: 2, Compatibility.Jeep, highest: 0.8f),
            ]
        );

    /// <param name="highest">How far the suspension can be raised, in metres.</param>
    private static ChassisInfo Frame(int id, string name, int price, int stage, Compatibility fits, float highest) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            Compatibility = fits,
            MinSuspensionDistance = 0.3f,
            DefaultSuspensionDistance = 0.55f,
            MaxSuspensionDistance = highest,
            SuspensionDistanceIncrement = 0.05f,
        };
}
