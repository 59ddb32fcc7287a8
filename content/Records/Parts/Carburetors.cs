using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>Engines with four cylinders only take single carburettors, so one of those comes first.</summary>
internal sealed class Carburetors : IPartTable<CarburetorInfo, int>
{
    public IEnumerable<(CarburetorInfo Part, int Model)> Rows =>
        PartTable.Of<CarburetorInfo, int>(
            "Carburetor",
            needs: MountPoint.EngineBlock | MountPoint.Supercharger,
            offers: MountPoint.Carburetor,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Single barrel",
                        BasePrice = 250,
                        UpgradeStage = 0,
                        MaxPower = 15f,
                        MaxTorque = 30f,
                    },
                    Model: 0
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Big single barrel",
                        BasePrice = 900,
                        UpgradeStage = 1,
                        MaxPower = 30f,
                        MaxTorque = 55f,
                    },
                    Model: 1
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Double barrel",
                        BasePrice = 1800,
                        UpgradeStage = 2,
                        MaxPower = 45f,
                        MaxTorque = 80f,
                        CarburetorType = CarburetorType.Double,
                    },
                    Model: 2
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Sport double barrel",
                        BasePrice = 3300,
                        UpgradeStage = 3,
                        MaxPower = 60f,
                        MaxTorque = 105f,
                        CarburetorType = CarburetorType.Double,
                    },
                    Model: 3
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Race double barrel",
                        BasePrice = 5200,
                        UpgradeStage = 4,
                        MaxPower = 75f,
                        MaxTorque = 130f,
                        CarburetorType = CarburetorType.Double,
                    },
                    Model: 4
                ),
            ]
        );
}
