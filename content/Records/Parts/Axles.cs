using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>One record serves front and rear.</summary>
internal sealed class Axles : IPartTable<AxleInfo, int>
{
    public IEnumerable<(AxleInfo Part, int Model)> Rows =>
        PartTable.Of<AxleInfo, int>(
            "Axle",
            needs: MountPoint.Chassis,
            offers: MountPoint.Axles | MountPoint.Hubs,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Tractor axle",
                        BasePrice = 700,
                        Grip = 5f,
                        DiffRatio = 6.5f,
                        Durability = 240f,
                        Width = 2.68f,
                    },
                    Model: 0
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Army axle",
                        BasePrice = 2800,
                        UpgradeStage = 1,
                        Grip = 8f,
                        DiffRatio = 6.5f,
                        Durability = 360f,
                        Width = 2.68f,
                    },
                    Model: 1
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Planetary axle",
                        BasePrice = 7200,
                        UpgradeStage = 2,
                        Grip = 12f,
                        DiffRatio = 6.2f,
                        Durability = 480f,
                        Width = 2.68f,
                    },
                    Model: 2
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Trussed axle",
                        BasePrice = 11000,
                        UpgradeStage = 3,
                        Grip = 14f,
                        DiffRatio = 6.1f,
                        Durability = 560f,
                        Width = 2.68f,
                    },
                    Model: 3
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Arena axle",
                        BasePrice = 16000,
                        UpgradeStage = 4,
                        Grip = 16f,
                        DiffRatio = 6.0f,
                        Durability = 640f,
                        Width = 2.68f,
                    },
                    Model: 4
                ),
            ]
        );
}
