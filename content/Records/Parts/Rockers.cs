using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Covers and the valve gear below them.</summary>
internal sealed class Rockers : IPartTable<RockerInfo, int>
{
    public IEnumerable<(RockerInfo Part, int Model)> Rows =>
        PartTable.Of<RockerInfo, int>(
            "Rocker",
            needs: MountPoint.EngineBlock,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Pressed covers",
                        BasePrice = 150,
                        UpgradeStage = 0,
                        MaxPower = 5f,
                        MaxTorque = 5f,
                    },
                    Model: 0
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Cast covers",
                        BasePrice = 1300,
                        UpgradeStage = 1,
                        MaxPower = 15f,
                        MaxTorque = 15f,
                    },
                    Model: 1
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Finned covers",
                        BasePrice = 2100,
                        UpgradeStage = 2,
                        MaxPower = 20f,
                        MaxTorque = 20f,
                    },
                    Model: 2
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Anodised covers",
                        BasePrice = 3000,
                        UpgradeStage = 3,
                        MaxPower = 25f,
                        MaxTorque = 25f,
                    },
                    Model: 3
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Billet covers",
                        BasePrice = 4100,
                        UpgradeStage = 4,
                        MaxPower = 30f,
                        MaxTorque = 30f,
                    },
                    Model: 4
                ),
            ]
        );
}
