using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>Radiators add power, since a cool engine is a strong engine.</summary>
internal sealed class Radiators : IPartTable<RadiatorInfo, RadiatorForm>
{
    public IEnumerable<(RadiatorInfo Part, RadiatorForm Model)> Rows =>
        PartTable.Of<RadiatorInfo, RadiatorForm>(
            "Radiator",
            needs: MountPoint.Chassis,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Farm radiator",
                        BasePrice = 200,
                        UpgradeStage = 0,
                        MaxPower = 5f,
                        MaxTorque = 5f,
                    },
                    Model: new(
                        Size: 0,
                        Tanks: Metals.Rusty,
                        Tubes: Metals.Copper,
                        Hoses: Metals.Rubber,
                        HasTwoFans: false
                    )
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Brass radiator",
                        BasePrice = 700,
                        UpgradeStage = 1,
                        MaxPower = 9f,
                        MaxTorque = 9f,
                    },
                    Model: new(
                        Size: 1,
                        Tanks: Metals.Copper,
                        Tubes: Metals.Aluminium,
                        Hoses: Metals.Rubber,
                        HasTwoFans: false
                    )
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Tow radiator",
                        BasePrice = 1000,
                        UpgradeStage = 1,
                        MaxPower = 10f,
                        MaxTorque = 12f,
                    },
                    Model: new(
                        Size: 2,
                        Tanks: Metals.Black,
                        Tubes: Metals.Copper,
                        Hoses: Metals.Rubber,
                        HasTwoFans: false
                    )
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Twin-fan radiator",
                        BasePrice = 1500,
                        UpgradeStage = 2,
                        MaxPower = 14f,
                        MaxTorque = 14f,
                    },
                    Model: new(Size: 3, Tanks: Metals.Steel, Tubes: Metals.Aluminium, Hoses: Metals.Red)
                ),
                (
                    new()
                    {
                        Id = 6,
                        Name = "Alloy radiator",
                        BasePrice = 2000,
                        UpgradeStage = 2,
                        MaxPower = 16f,
                        MaxTorque = 16f,
                    },
                    Model: new(Size: 4, Tanks: Metals.Aluminium, Tubes: Metals.Aluminium, Hoses: Metals.Red)
                ),
                (
                    new()
                    {
                        Id = 7,
                        Name = "Desert radiator",
                        BasePrice = 2600,
                        UpgradeStage = 3,
                        MaxPower = 18f,
                        MaxTorque = 19f,
                    },
                    Model: new(
                        Size: 5,
                        Tanks: Metals.Red,
                        Tubes: Metals.Aluminium,
                        Hoses: Metals.Red,
                        HasOilCooler: true
                    )
                ),
                (
                    new()
                    {
                        Id = 8,
                        Name = "Cross-flow radiator",
                        BasePrice = 3300,
                        UpgradeStage = 3,
                        MaxPower = 21f,
                        MaxTorque = 21f,
                    },
                    Model: new(
                        Size: 6,
                        Tanks: Metals.Loud,
                        Tubes: Metals.Aluminium,
                        Hoses: Metals.Red,
                        HasOilCooler: true
                    )
                ),
                (
                    new()
                    {
                        Id = 9,
                        Name = "Triple-pass radiator",
                        BasePrice = 4100,
                        UpgradeStage = 4,
                        MaxPower = 23f,
                        MaxTorque = 23f,
                    },
                    Model: new(
                        Size: 7,
                        Tanks: Metals.BlueFitting,
                        Tubes: Metals.Aluminium,
                        Hoses: Metals.Steel,
                        HasOilCooler: true
                    )
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Race radiator",
                        BasePrice = 4800,
                        UpgradeStage = 4,
                        MaxPower = 25f,
                        MaxTorque = 25f,
                    },
                    Model: new(
                        Size: 8,
                        Tanks: Metals.Chrome,
                        Tubes: Metals.Aluminium,
                        Hoses: Metals.Steel,
                        HasOilCooler: true
                    )
                ),
            ]
        );
}
