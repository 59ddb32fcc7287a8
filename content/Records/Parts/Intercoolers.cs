using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>Intercoolers come and go with the turbocharger.</summary>
internal sealed class Intercoolers : IPartTable<IntercoolerInfo, IntercoolerForm>
{
    public IEnumerable<(IntercoolerInfo Part, IntercoolerForm Model)> Rows =>
        PartTable.Of<IntercoolerInfo, IntercoolerForm>(
            "Intercooler",
            needs: MountPoint.Chassis,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Side cooler",
                        BasePrice = 500,
                        UpgradeStage = 0,
                        MaxPower = 15f,
                        MaxTorque = 20f,
                    },
                    Model: new(Size: 0, Tanks: Metals.Iron, Hoses: Metals.Rubber)
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Front cooler",
                        BasePrice = 2000,
                        UpgradeStage = 1,
                        MaxPower = 24f,
                        MaxTorque = 30f,
                    },
                    Model: new(Size: 1, Tanks: Metals.Black, Hoses: Metals.BlueFitting)
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Wide cooler",
                        BasePrice = 3600,
                        UpgradeStage = 2,
                        MaxPower = 32f,
                        MaxTorque = 40f,
                    },
                    Model: new(Size: 2, Tanks: Metals.Red, Hoses: Metals.BlueFitting)
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Deep-core cooler",
                        BasePrice = 5500,
                        UpgradeStage = 3,
                        MaxPower = 41f,
                        MaxTorque = 50f,
                    },
                    Model: new(Size: 3, Tanks: Metals.BlueFitting, Hoses: Metals.BlueFitting)
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Race cooler",
                        BasePrice = 7900,
                        UpgradeStage = 4,
                        MaxPower = 50f,
                        MaxTorque = 60f,
                    },
                    Model: new(Size: 4, Tanks: Metals.Copper, Hoses: Metals.BlueFitting)
                ),
            ]
        );
}
