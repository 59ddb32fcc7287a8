/*
 * Lists the engine blocks, each row pairing a record with the grade of its model. Block builds the
 * record, PartTable.Of completes it with order, key, model path and mounts, and the Records of
 * IPartTable then hands on the records without the grades. Order follows the position of the row,
 * key and path follow the id: the last row has order 6 but the key block_10.
 */
using System.Collections.Generic;
using static FOZ.BlockMount;
using static FOZ.CylinderType;

namespace FOZ.Content.Records;

/// <summary>
/// Engine blocks. They bring most of the power, and all of the engine speeds; other parts add a little.
/// </summary>
internal sealed class Blocks : IPartTable<BlockInfo, int>
{
    // csharpier-ignore
    public IEnumerable<(BlockInfo Part, int Model)> Rows =>
        PartTable.Of<BlockInfo, int>("Block", needs: MountPoint.Chassis, offers: MountPoint.EngineBlock,
        [
            //                      Price  Stage  Cylinders  Mount  Power  at rpm  Torque  at rpm  Highest
            (Block(1,  "Iron V4",     900,     0, Four,      A,      420f,  5600f,   900f,  3000f,   6500f), Model: 0),
            (Block(2,  "Forged V4",  3200,     1, Four,      A,      500f,  5800f,  1050f,  3100f,   6800f), Model: 1),
            (Block(3,  "Iron V6",    5200,     2, Six,       A,      620f,  5900f,  1250f,  3200f,   6900f), Model: 2),
            (Block(4,  "Forged V6",  9800,     2, Six,       B,      720f,  6000f,  1400f,  3300f,   7000f), Model: 2),
            (Block(5,  "Iron V8",   15500,     3, Eight,     A,      840f,  6200f,  1600f,  3400f,   7200f), Model: 3),
            (Block(6,  "Forged V8", 24000,     3, Eight,     B,      950f,  6300f,  1750f,  3400f,   7300f), Model: 3),
            (Block(10, "Arena V8",  58000,     4, Eight,     A,     1150f,  6500f,  2000f,  3500f,   7500f), Model: 4),
        ]);

    /// <summary>
    /// Leaves both mounts unset, so that PartTable.Of gives every block the chassis to hang on and
    /// the engine block to offer. In each row the torque peaks at a lower engine speed than the
    /// power, and both peaks lie below the highest speed, as with 3000, 5600 and 6500 for the
    /// first; new rows should keep that order.
    /// </summary>
    private static BlockInfo Block(
        int id,
        string name,
        int price,
        int stage,
        CylinderType cylinders,
        BlockMount mount,
        float power,
        float powerRpm,
        float torque,
        float torqueRpm,
        float maxRpm
    ) =>
        new()
        {
            Id = id,
            Name = name,
            BasePrice = price,
            UpgradeStage = stage,
            Cylinders = cylinders,
            MountType = mount,
            MaxPower = power,
            MaxPowerRPM = powerRpm,
            MaxTorque = torque,
            MaxTorqueRPM = torqueRpm,
            MaxRPM = maxRpm,
            EngineFrictionFactor = 0.2f,
            ExhaustSmokePrefab = "Effects/ExhaustSmoke",
            ExhaustPlumePrefab = "Effects/ExhaustPlume",
            ExhaustFlamePrefab = "Effects/ExhaustFlame",
        };
}
