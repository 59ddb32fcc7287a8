using System.Collections.Generic;
using FOZ.Content.Trucks;

namespace FOZ.Content.Records;

/// <summary>
/// One record serves front and rear. New players get one of the cheapest; the best all cost the same, so that expensive
/// used trucks differ.
/// </summary>
internal sealed class Wheels : IPartTable<WheelInfo, WheelForm>
{
    public IEnumerable<(WheelInfo Part, WheelForm Model)> Rows =>
        PartTable.Of<WheelInfo, WheelForm>(
            "Wheel",
            needs: MountPoint.Hubs,
            offers: MountPoint.None,
            [
                (
                    new()
                    {
                        Id = 1,
                        Name = "Steel six-hole",
                        BasePrice = 350,
                        UpgradeStage = 0,
                        Grip = 3f,
                        Durability = 300f,
                    },
                    Model: new(Holes: 6)
                ),
                (
                    new()
                    {
                        Id = 2,
                        Name = "Steel eight-hole",
                        BasePrice = 350,
                        UpgradeStage = 0,
                        Grip = 3f,
                        Durability = 300f,
                    },
                    Model: new(Holes: 8)
                ),
                (
                    new()
                    {
                        Id = 6,
                        Name = "Plain disc",
                        BasePrice = 350,
                        UpgradeStage = 0,
                        Grip = 3f,
                        Durability = 300f,
                    },
                    Model: new(Holes: 4)
                ),
                (
                    new()
                    {
                        Id = 7,
                        Name = "Four-spoke",
                        BasePrice = 900,
                        UpgradeStage = 1,
                        Grip = 4f,
                        Durability = 360f,
                    },
                    Model: new(Spokes: 4, Root: 0.06f, Tip: 0.06f)
                ),
                (
                    new()
                    {
                        Id = 3,
                        Name = "Wagon wheel",
                        BasePrice = 1400,
                        UpgradeStage = 1,
                        Grip = 5f,
                        Durability = 430f,
                    },
                    Model: new(Spokes: 8, Root: 0.05f, Tip: 0.05f, Ring: Metals.Loud)
                ),
                (
                    new()
                    {
                        Id = 8,
                        Name = "Pepper pot",
                        BasePrice = 1900,
                        UpgradeStage = 1,
                        Grip = 5.5f,
                        Durability = 460f,
                    },
                    Model: new(Holes: 11, Ring: Metals.Black)
                ),
                (
                    new()
                    {
                        Id = 4,
                        Name = "Star",
                        BasePrice = 2600,
                        UpgradeStage = 2,
                        Grip = 6f,
                        Durability = 490f,
                    },
                    Model: new(Spokes: 5, Root: 0.085f, Tip: 0.022f, Ring: Metals.Red)
                ),
                (
                    new()
                    {
                        Id = 9,
                        Name = "Tri-blade",
                        BasePrice = 3100,
                        UpgradeStage = 2,
                        Grip = 6.5f,
                        Durability = 520f,
                    },
                    Model: new(Spokes: 3, Root: 0.07f, Tip: 0.05f, Twist: 0.07f, Ring: Metals.Yellow)
                ),
                (
                    new()
                    {
                        Id = 10,
                        Name = "Sawmill",
                        BasePrice = 3700,
                        UpgradeStage = 2,
                        Grip = 7f,
                        Durability = 560f,
                    },
                    Model: new(Spokes: 7, Root: 0.05f, Tip: 0.012f, Twist: 0.1f, Ring: Metals.Aluminium)
                ),
                (
                    new()
                    {
                        Id = 11,
                        Name = "Bullet hole",
                        BasePrice = 4400,
                        UpgradeStage = 3,
                        Grip = 7.5f,
                        Durability = 590f,
                    },
                    Model: new(Holes: 9, Ring: Metals.Chrome)
                ),
                (
                    new()
                    {
                        Id = 5,
                        Name = "Turbine",
                        BasePrice = 5200,
                        UpgradeStage = 3,
                        Grip = 8f,
                        Durability = 620f,
                    },
                    Model: new(Spokes: 14, Root: 0.012f, Tip: 0.016f, Twist: 0.11f, Ring: Metals.BlueFitting)
                ),
                (
                    new()
                    {
                        Id = 12,
                        Name = "Cartwheel",
                        BasePrice = 6000,
                        UpgradeStage = 3,
                        Grip = 8.5f,
                        Durability = 650f,
                    },
                    Model: new(Spokes: 12, Root: 0.014f, Tip: 0.014f, Ring: Metals.Red)
                ),
                (
                    new()
                    {
                        Id = 13,
                        Name = "Cyclone",
                        BasePrice = 7600,
                        UpgradeStage = 4,
                        Grip = 9f,
                        Durability = 690f,
                    },
                    Model: new(Spokes: 9, Root: 0.012f, Tip: 0.05f, Twist: -0.09f, Ring: Metals.Loud)
                ),
                (
                    new()
                    {
                        Id = 15,
                        Name = "Gold rush",
                        BasePrice = 7600,
                        UpgradeStage = 4,
                        Grip = 9.5f,
                        Durability = 720f,
                    },
                    Model: new(Spokes: 16, Root: 0.01f, Tip: 0.01f, Ring: Metals.Copper)
                ),
                (
                    new()
                    {
                        Id = 17,
                        Name = "Crown jewel",
                        BasePrice = 7600,
                        UpgradeStage = 4,
                        Grip = 10f,
                        Durability = 750f,
                    },
                    Model: new(Spokes: 5, Root: 0.02f, Tip: 0.085f, Ring: Metals.Chrome)
                ),
                (
                    new()
                    {
                        Id = 14,
                        Name = "Zudezi",
                        BasePrice = 8800,
                        UpgradeStage = 4,
                        Grip = 10f,
                        Durability = 750f,
                    },
                    Model: new(Spokes: 10, Root: 0.016f, Tip: 0.03f, Twist: -0.04f, Ring: Metals.Yellow)
                ),
                (
                    new()
                    {
                        Id = 16,
                        Name = "Vozi rear",
                        BasePrice = 8800,
                        UpgradeStage = 4,
                        Grip = 10f,
                        Durability = 750f,
                    },
                    Model: new(Holes: 12, Ring: Metals.Copper)
                ),
                (
                    new()
                    {
                        Id = 18,
                        Name = "Vozi front",
                        BasePrice = 8800,
                        UpgradeStage = 4,
                        Grip = 10f,
                        Durability = 750f,
                    },
                    Model: new(Spokes: 6, Root: 0.03f, Tip: 0.075f, Ring: Metals.Copper)
                ),
            ]
        );
}
