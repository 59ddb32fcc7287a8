using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>
/// Engine blocks. They bring most of the power, and all of the engine speeds; other parts add a little.
/// </summary>
internal sealed class Blocks : IPartTable<BlockInfo, int>
{
    private const string Smoke = "Effects/ExhaustSmoke",
        Plume = "Effects/ExhaustPlume",
        Flame = "Effects/ExhaustFlame";

    public IEnumerable<(BlockInfo Part, int Model)> Rows =>
        PartTable.Of<BlockInfo, int>(
            "Block",
            needs: MountPoint.Chassis,
            offers: MountPoint.EngineBlock,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Iron V4",
                        BasePrice = 900,
                        UpgradeStage = 0,
                        Cylinders = CylinderType.Four,
                        MountType = BlockMount.A,
                        MaxPower = 420f,
                        MaxPowerRPM = 5600f,
                        MaxTorque = 900f,
                        MaxTorqueRPM = 3000f,
                        MaxRPM = 6500f,
                        EngineFrictionFactor = 0.2f,
                        ExhaustSmokePrefab = Smoke,
                        ExhaustPlumePrefab = Plume,
                        ExhaustFlamePrefab = Flame,
                    },
                    Model: 0
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Forged V4",
                        BasePrice = 3200,
                        UpgradeStage = 1,
                        Cylinders = CylinderType.Four,
                        MountType = BlockMount.A,
                        MaxPower = 500f,
                        MaxPowerRPM = 5800f,
                        MaxTorque = 1050f,
                        MaxTorqueRPM = 3100f,
                        MaxRPM = 6800f,
                        EngineFrictionFactor = 0.2f,
                        ExhaustSmokePrefab = Smoke,
                        ExhaustPlumePrefab = Plume,
                        ExhaustFlamePrefab = Flame,
                    },
                    Model: 1
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Iron V6",
                        BasePrice = 5200,
                        UpgradeStage = 2,
                        Cylinders = CylinderType.Six,
                        MountType = BlockMount.A,
                        MaxPower = 620f,
                        MaxPowerRPM = 5900f,
                        MaxTorque = 1250f,
                        MaxTorqueRPM = 3200f,
                        MaxRPM = 6900f,
                        EngineFrictionFactor = 0.2f,
                        ExhaustSmokePrefab = Smoke,
                        ExhaustPlumePrefab = Plume,
                        ExhaustFlamePrefab = Flame,
                    },
                    Model: 2
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Forged V6",
                        BasePrice = 9800,
                        UpgradeStage = 2,
                        Cylinders = CylinderType.Six,
                        MountType = BlockMount.B,
                        MaxPower = 720f,
                        MaxPowerRPM = 6000f,
                        MaxTorque = 1400f,
                        MaxTorqueRPM = 3300f,
                        MaxRPM = 7000f,
                        EngineFrictionFactor = 0.2f,
                        ExhaustSmokePrefab = Smoke,
                        ExhaustPlumePrefab = Plume,
                        ExhaustFlamePrefab = Flame,
                    },
                    Model: 2
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Iron V8",
                        BasePrice = 15500,
                        UpgradeStage = 3,
                        Cylinders = CylinderType.Eight,
                        MountType = BlockMount.A,
                        MaxPower = 840f,
                        MaxPowerRPM = 6200f,
                        MaxTorque = 1600f,
                        MaxTorqueRPM = 3400f,
                        MaxRPM = 7200f,
                        EngineFrictionFactor = 0.2f,
                        ExhaustSmokePrefab = Smoke,
                        ExhaustPlumePrefab = Plume,
                        ExhaustFlamePrefab = Flame,
                    },
                    Model: 3
                ),
                (
                    new()
                    {
                        Id = 6,
                        Name = "Forged V8",
                        BasePrice = 24000,
                        UpgradeStage = 3,
                        Cylinders = CylinderType.Eight,
                        MountType = BlockMount.B,
                        MaxPower = 950f,
                        MaxPowerRPM = 6300f,
                        MaxTorque = 1750f,
                        MaxTorqueRPM = 3400f,
                        MaxRPM = 7300f,
                        EngineFrictionFactor = 0.2f,
                        ExhaustSmokePrefab = Smoke,
                        ExhaustPlumePrefab = Plume,
                        ExhaustFlamePrefab = Flame,
                    },
                    Model: 3
                ),
                (
                    new()
                    {
                        Id = 10,
                        Name = "Arena V8",
                        BasePrice = 58000,
                        UpgradeStage = 4,
                        Cylinders = CylinderType.Eight,
                        MountType = BlockMount.A,
                        MaxPower = 1150f,
                        MaxPowerRPM = 6500f,
                        MaxTorque = 2000f,
                        MaxTorqueRPM = 3500f,
                        MaxRPM = 7500f,
                        EngineFrictionFactor = 0.2f,
                        ExhaustSmokePrefab = Smoke,
                        ExhaustPlumePrefab = Plume,
                        ExhaustFlamePrefab = Flame,
                    },
                    Model: 4
                ),
            ]
        );
}
