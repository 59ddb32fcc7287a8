using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The intake is what trucks without a supercharger show.</summary>
internal sealed class Superchargers : IPartTable<SuperchargerInfo, int>
{
    public IEnumerable<(SuperchargerInfo Part, int Model)> Rows =>
        PartTable.Of<SuperchargerInfo, int>(
            "Supercharger",
            needs: MountPoint.EngineBlock,
            offers: MountPoint.Supercharger,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Open intake",
                        BasePrice = 1200,
                        UpgradeStage = 0,
                        MaxPower = 20f,
                        MaxTorque = 40f,
                        Key = "intake_01",
                        IsIntake = true,
                    },
                    Model: 0
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Street blower",
                        BasePrice = 9500,
                        UpgradeStage = 1,
                        MaxPower = 160f,
                        MaxTorque = 260f,
                    },
                    Model: 1
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Strip blower",
                        BasePrice = 13000,
                        UpgradeStage = 2,
                        MaxPower = 195f,
                        MaxTorque = 315f,
                    },
                    Model: 2
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Big-case blower",
                        BasePrice = 16800,
                        UpgradeStage = 3,
                        MaxPower = 228f,
                        MaxTorque = 370f,
                    },
                    Model: 3
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Arena blower",
                        BasePrice = 21000,
                        UpgradeStage = 4,
                        MaxPower = 260f,
                        MaxTorque = 420f,
                    },
                    Model: 4
                ),
            ]
        );
}
