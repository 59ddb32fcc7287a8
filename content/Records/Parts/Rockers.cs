/*
 * Lists rocker covers, each paired with the number of its model, for mounting on the engine block.
 * The Rocker helper turns the columns of a row into the record, and PartTable.Of takes the pairs.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Covers and the valve gear below them.</summary>
internal sealed class Rockers : IPartTable<RockerInfo, int>
{
    // csharpier-ignore
    public IEnumerable<(RockerInfo Part, int Model)> Rows =>
        PartTable.Of<RockerInfo, int>("Rocker", needs: MountPoint.EngineBlock, offers: MountPoint.None,
        [
            //                             Price  Stage  Power  Torque
            (Rocker(1, "Pressed covers",     150,     0,    5f,     5f), Model: 0),
            (Rocker(2, "Cast covers",       1300,     1,   15f,    15f), Model: 1),
            (Rocker(4, "Finned covers",     2100,     2,   20f,    20f), Model: 2),
            (Rocker(5, "Anodised covers",   3000,     3,   25f,    25f), Model: 3),
            (Rocker(3, "Billet covers",     4100,     4,   30f,    30f), Model: 4),
        ]);

    /// <summary>
    /// Model equals stage in each row, but ids go 1, 2, 4, 5, 3. Power and torque are equal
    /// throughout, from 5 to 30, so swapped arguments would go unnoticed.
    /// </summary>
    private static RockerInfo Rocker(int id, string name, int price, int stage, float power, float torque) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            MaxPower = power,
            MaxTorque = torque,
        };
}
